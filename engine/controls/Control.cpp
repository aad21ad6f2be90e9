/*
 * Turns a control's states into animator states of the same name. Pressing and releasing play
 * theirs only while the control is interactable; enabling it or setting `interactable` plays the
 * resting look.
 */
#include "engine/controls/Control.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Graphic.h"

namespace engine {

void MakeTouchable(Object& object)
{
    if (Graphic* graphic = object.Find<Graphic>())
        graphic->takesTouches = true;
    else
        object.Add<TouchArea>();
}

void Control::SetInteractable(bool value)
{
    interactable = value;
    PlayRestingLook();
}

void Control::OnPointerDown(const PointerEvent&)
{
    if (interactable)
        PlayLook(pressedTrigger);
}

void Control::OnPointerUp(const PointerEvent&)
{
    if (interactable)
        PlayLook(releasedTrigger);
}

void Control::OnCreate()
{
    MakeTouchable(Host());
}

void Control::OnEnable()
{
    PlayRestingLook();
}

void Control::PlayLook(const std::string& state)
{
    Animator* animator = isPlayAnimation ? Find<Animator>() : nullptr;
    // The parameter serves as a declaration that the look exists; without it the control keeps its
    // present look.
    if (animator && animator->IsEnabled() && animator->HasParameter(state))
        animator->Play(state, 0);
}

void Control::PlayRestingLook()
{
    PlayLook(interactable ? normalTrigger : disabledTrigger);
}

} // namespace engine
