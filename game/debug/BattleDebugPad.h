// The number pad of the battle's panel: an id is typed or stepped to, and "go" tries it.
#pragma once

#include "engine/controls/Toggle.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"

#include <map>

namespace game {

class BattleDebug;

class BattleDebugPad : public Component {
public:
    NESTED_ENUM(Mode, Map, Quest, UnitModel, MonsterModel, Skill, Summon, DamageMulti)

    void Set(Mode mode); // and shows it

private:
    void SetId(int number);
    std::map<int, std::string> Names() const; // of what the mode's table offers; none without a table
    void OnNumberButton(int digit);
    void OnStepButton(int step); // to the next id of the table, and past its ends to 0
    void OnClrButton();
    void OnCloseButton();
    void OnGoButton();
    void OnScaleButton(float step);
    void StartQuest();

    Mode mode{};
    int id = 0;
    Ref<BattleDebug> debug;
    Ref<Text> display, modeText, scaleText;
    Ref<Toggle> toggle; // "go" also closes the pad
    Ref<Object> questButtons, scaleObj;

    DESCRIBE(BattleDebugPad, (Component), debug, display, modeText, scaleText, toggle, questButtons, scaleObj, SetId,
        OnNumberButton, OnStepButton, OnClrButton, OnCloseButton, OnGoButton, OnScaleButton)
};

} // namespace game
