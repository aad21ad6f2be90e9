#include "game/ui/gestures/DragAction.h"

#include "engine/input/Input.h"
#include "engine/hits/HitBox.h"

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
    return Hits::FirstFlatAlong(Hits::RayThrough(position), distance);
}

void DragAction::OnUpdate()
{
    if (onEnable && !Input::Touches().empty())
        callback(Hit(Input::Touches().front().position));
}

} // namespace game
