/*
 * Helpers for copying objects, calling them by name, switching their hit boxes, carrying points
 * between cameras and reading the pointer. The box functions for many objects share one recursive
 * walk. The pointer questions share one gate, which is open at first; code that asks `Input`
 * directly is not held back by it.
 */
#include "game/framework/kro/ObjectUtils.h"

#include "engine/format/Strings.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/hits/HitBox.h"
#include "engine/input/Input.h"
#include "game/framework/kro/Debug.h"

namespace game::Kro::Utils {
namespace {

struct Gate {
    bool input = true;
};

// The walk stops at a hidden object, so everything below it keeps its boxes as they were. A spared
// object is passed over alone: its children are still switched. Null spares nothing.
void SetBoxesBelow(Object& object, bool flag, const Object* spared = nullptr, const Object* alsoSpared = nullptr)
{
    if (!object.IsShown())
        return;
    if (&object != spared && &object != alsoSpared)
        SetBoxCollider(object, flag);
    for (Object* child : object.Children())
        SetBoxesBelow(*child, flag, spared, alsoSpared);
}

} // namespace

Object* Clone(const Object* original, Object* parent)
{
    if (!original) {
        Log::Message("Clone NG");
        return nullptr;
    }
    Object& copy = Copy(*original, parent);
    copy.name = Replace(copy.name, "(Clone)", "");
    return &copy;
}

void SendMessage(Object* object, std::string_view operation, std::string_view value)
{
    if (!object || operation.empty())
        return;
    // A hidden object is not called, and that is only noted in the development log; a missing
    // operation on a shown one is an error.
    if (!object->IsShown())
        Dev::Log(fmt::format("SendMessage WRN:{}.{}()", object->name, operation));
    else if (!object->Call(operation, value))
        Log::Error("{} has no operation {}", object->Path(), operation);
}

void SetBoxCollider(Object& object, bool flag)
{
    if (HitBox* box = object.Find<HitBox>())
        box->SetEnabled(flag);
}

void SetBoxColliderInChildren(Object& object, bool flag)
{
    SetBoxesBelow(object, flag);
}

void SetBoxColliderAll(const Object* spared, const Object* alsoSpared, bool flag)
{
    for (Object* root : World::Get().Roots())
        SetBoxesBelow(*root, flag, spared, alsoSpared);
}

Vec3 Point2d(Vec3 point, const Camera& perspective, const Camera& flat)
{
    return {Vec2(Point3d(point, perspective, flat)), 0};
}

// The point goes to the screen through one camera and back through the other, keeping its place in
// relation to each camera's pixels. If the first covers x from 0 to 100 and the second from 200 to
// 400, a point seen at 25 lands on 200 + 0.25 * 200 = 250. The depth from the first camera is
// handed on unchanged.
Vec3 Point3d(Vec3 point, const Camera& perspective, const Camera& flat)
{
    const Vec2 screen(Service<Screen>().width, Service<Screen>().height);
    const Rect from = perspective.PixelsOf(screen), to = flat.PixelsOf(screen);
    const Vec3 seen = perspective.WorldToScreen(point);
    return flat.ScreenToWorld({to.Min() + (Vec2(seen) - from.Min()) / from.Size() * to.Size(), seen.z});
}

void SetMultiTouch(bool flag)
{
    Input::SetMultiTouch(flag);
}

void SetInput(bool open)
{
    Service<Gate>().input = open;
}

bool GetMouseButtonDown()
{
    return Service<Gate>().input && Input::WentDown();
}

bool GetMouseButton()
{
    return Service<Gate>().input && Input::IsHeld();
}

bool GetMouseButtonUp()
{
    return Service<Gate>().input && Input::WentUp();
}

} // namespace game::Kro::Utils
