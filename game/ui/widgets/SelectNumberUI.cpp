/*
 * Taps and held presses both go through `Step`, which keeps the range, plays the sound, updates
 * text and buttons and then tells the listeners.
 */
#include "game/ui/widgets/SelectNumberUI.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(SelectNumberUI)

void SelectNumberUI::Init()
{
    Bind(*plusButton, +1);
    Bind(*minusButton, -1);
}

void SelectNumberUI::Bind(ButtonEx& button, int direction)
{
    button.onClick.Set(Guard(this, [this, direction] { Step(direction); }));
    button.onPress.Set(Guard(this, [this, held = Ref<ButtonEx>(button), direction] { Run(CoPress(held, direction)); }));
}

void SelectNumberUI::SetNum(int value)
{
    num = value;
    textNumber->text = std::to_string(num);
    UpdateButtonInteravtable();
}

void SelectNumberUI::SetMax(int value)
{
    max = value;
    UpdateButtonInteravtable();
}

void SelectNumberUI::Step(int amount)
{
    // At the limit a step does nothing, without sound or event.
    if (amount > 0 ? num >= max : num <= 1)
        return;
    PlaySound("Swipe");
    // The sum is made in 64 bits, as a large step could overflow an int. At 95, a step of 10 with
    // a maximum of 99 gives 99. A maximum below 1 counts as 1, which keeps the limits in order.
    SetNum(static_cast<int>(std::clamp<int64_t>(int64_t(num) + amount, 1, std::max(max, 1))));
    onChangeNum(num);
}

Task SelectNumberUI::CoPress(Ref<ButtonEx> button, int direction)
{
    Step(direction);
    co_await Seconds(keyRepeat);
    // With a `longPressRate` of 2 the steps are 1, 2, 4, 8 and so on, up to `max`.
    for (float size = 1; button->IsPressed(); size = std::min(size * longPressRate, static_cast<float>(max))) {
        Step(direction * std::max(ToInt(size), 1));
        co_await NextFrame();
    }
}

// Setting a button's state again would end its pressed look.
void SelectNumberUI::UpdateButtonInteravtable()
{
    for (const auto& [button, wanted] : {std::pair{plusButton, num < max}, std::pair{minusButton, num > 1}}) {
        if (button->Interavtable() != wanted)
            button->SetInteravtable(wanted);
    }
}

} // namespace game
