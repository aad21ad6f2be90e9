/*
 * Shows the object whose index is the state and hides the others. A tap calls `Next`, which
 * returns to 0 after the last.
 */
#include "game/ui/widgets/NewToggle.h"

#include "engine/scene/Object.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(NewToggle)

void NewToggle::SetState(int newState)
{
    state = std::min(newState, Count() - 1);
    SetView();
}

void NewToggle::Next()
{
    SetState(state + 1 < Count() ? state + 1 : 0);
}

void NewToggle::SetView()
{
    for (int i = 0; i < Count(); ++i)
        SetActive(buttonList[i], i == state);
}

void NewToggle::OnStart()
{
    const auto callsNext = [](const EventBase::Binding& binding) { return binding.operation->name == "Next"; };
    for (const auto& object : buttonList) {
        ButtonEx* button = object->Find<ButtonEx>();
        // A button that the template has already bound to `Next` gets no second listener, or one
        // tap would move on two states.
        if (button && std::ranges::none_of(button->onClick.bindings, callsNext))
            button->onClick.Add(Guard(this, [this] { Next(); }));
    }
    SetView();
}

} // namespace game
