// Chooses a count from 1 to a maximum with a plus and a minus button, which repeat while held ("ui/SelectNumber").
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;

class SelectNumberUI final : public Component {
public:
    // Takes the buttons over. It happens by itself at the start.
    void Init();

    int Num() const { return num; }
    // Neither keeps the number in range or tells anybody: the next step does.
    void SetNum(int value);
    void SetMax(int value);

    Event<int> onChangeNum;
    float keyRepeat = 0.15f; // seconds from the first step of a long press to the second; then one a frame
    float longPressRate = 1; // by which each of those steps is larger than the last

private:
    void OnStart() override { Init(); }
    void Bind(ButtonEx& button, int direction);
    void Step(int amount);
    Task CoPress(Ref<ButtonEx> button, int direction);
    void UpdateButtonInteravtable();

    Ref<Text> textNumber;
    Ref<ButtonEx> plusButton, minusButton;
    int num = 0, max = 0;

    DESCRIBE(SelectNumberUI, (Component), onChangeNum, keyRepeat, longPressRate, textNumber, plusButton, minusButton)
};

} // namespace game
