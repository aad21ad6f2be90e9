/*
 * Switches a toggle and, when it goes on, turns off the others of its group that lie below the
 * group's host; their events come before its own.
 */
#include "engine/controls/Toggle.h"

#include "engine/scene/Object.h"

namespace engine {

REGISTER(OneOfGroup)
REGISTER(Toggle)

void Toggle::SetOn(bool value, Notify notify)
{
    if (std::exchange(isOn, value) == value)
        return;
    ShowValue();
    if (value && group) {
        for (Toggle* other : group->Host().AllBelow<Toggle>()) {
            if (other != this && other->group == group)
                other->SetOn(false, notify);
        }
    }
    if (notify == Notify::Yes)
        onValueChanged(value);
}

void Toggle::OnPointerClick(const PointerEvent&)
{
    // A click on a toggle that must stay on asks for on again, which SetOn ignores.
    if (IsInteractable())
        SetOn(!isOn || (group && !group->allowsNone));
}

void Toggle::OnEnable()
{
    Control::OnEnable();
    ShowValue();
}

void Toggle::ShowValue()
{
    SetActive(on, isOn);
    SetActive(off, !isOn);
}

} // namespace engine
