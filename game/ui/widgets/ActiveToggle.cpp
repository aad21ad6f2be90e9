/*
 * Shows one of several toggles as on and the others as off. Set chooses the toggle without calling
 * back; a tap goes through SetLocal, which also calls the callback.
 */
#include "game/ui/widgets/ActiveToggle.h"

#include "engine/scene/Object.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(ActiveToggle)

void ActiveToggle::Set(int index, OnClick onClick)
{
    Listen();
    onClickEvent = std::move(onClick);
    // Count() itself is allowed and matches no toggle, so all of them show off; a negative index
    // becomes 0.
    current = std::clamp(index, 0, Count());
    Refresh();
}

void ActiveToggle::SetLocal(int index)
{
    Listen();
    current = std::clamp(index, 0, Count());
    onClickEvent(current);
    Refresh();
}

void ActiveToggle::Listen()
{
    // The buttons are connected on the first call only; later calls change just the callback and
    // the choice.
    if (std::exchange(once, true))
        return;
    for (int i = 0; i < Count(); ++i) {
        for (const auto& button : {toggles[i].onButton, toggles[i].offButton})
            button->onClick.Set(Guard(this, [this, i] { SetLocal(i); }));
    }
}

void ActiveToggle::Refresh()
{
    for (int i = 0; i < Count(); ++i) {
        SetActive(toggles[i].onButton, i == current);
        SetActive(toggles[i].offButton, i != current);
    }
}

} // namespace game
