// Two buttons in one place, of which the one that shows names the present difficulty: "Prefab/Main/Quest/Difficulty".
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

class DifficultySwitch : public Component {
public:
    // Without a hard mode neither shows.
    void Set(bool hasHardMode, bool isHard);
    bool IsHard() const { return hardButton->IsActive(); }

    // Writes the main story's difficulty into the save file, if that has changed.
    static void Remember(bool isHard);

    Event<bool> onSwitch;

private:
    void OnClick(bool isHard);

    Ref<Object> normalButton, hardButton;

    DESCRIBE(DifficultySwitch, (Component), onSwitch, normalButton, hardButton, OnClick)
};

} // namespace game
