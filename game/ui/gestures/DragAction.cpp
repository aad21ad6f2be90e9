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

void DragAction::OnUpdate()
{
    if (onEnable && !Input::Touches().empty())
        callback(Hit(Input::Touches().front().position));
}

} // namespace game
