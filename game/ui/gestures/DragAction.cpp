/*
 * While switched on, each update takes the first touch, sends a ray through its position and hands
 * the callback the object of the box it meets.
 */
#include "game/ui/gestures/DragAction.h"

#include "engine/hits/HitBox.h"
#include "engine/input/Input.h"

namespace game {

REGISTER(DragAction)

void DragAction::Init(Callback<Object*> action)
{
    RegisterDragAction(std::move(action));
    SetEnable(true);
    SetDisctance(DEFAULT_DINSTANCE);
}

Object* DragAction::Hit(Vec2 position) const
{
    const FlatHitBox* box = Hits::FirstFlatAlong(Hits::RayThrough(position), distance);
    return box ? &box->Host() : nullptr;
}

Object* DragAction::HitByTerminal(const Touch& touch) const
{
    return Hit(touch.position);
}

Object* DragAction::HitByEditor() const
{
    return Input::IsHeld() ? Hit(Input::Position()) : nullptr;
}

void DragAction::OnMonitor()
{
    // Without a touch there is no call at all, so null means a finger over nothing and doesn't
    // report its lifting.
    if (onEnable && !Input::Touches().empty())
        callback(HitByTerminal(Input::Touches().front()));
}

void DragAction::MonitoringStartByEditor()
{
    if (onEnable && Input::IsHeld())
        callback(HitByEditor());
}

} // namespace game
