/*
 * Maps points between an object's plane and the screen with one matrix, the root's view times the
 * object's world matrix, and gathers touched objects by asking a UiTree for each turn.
 */
#include "engine/ui/ScreenPoints.h"

#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Object.h"
#include "engine/ui/UiRoot.h"
#include "engine/ui/UiTree.h"

namespace engine {
namespace {

Mat4 ToPixels(const Object& object)
{
    const UiRoot* root = UiRoot::Of(object);
    const View view = root ? root->OnScreen() : View::OfInterface(Service<Screen>().Size());
    return view.toPixels * object.WorldMatrix();
}

} // namespace

std::vector<Object*> ObjectsAt(Vec2 screenPoint)
{
    std::vector<Object*> touched;
    for (const Camera* camera : UiTree::Turns())
        UiTree(camera, Service<Screen>().Size(), UiTree::Purpose::Touching).FindTouched(screenPoint, touched);
    // Turns run from the first camera to the plain interface and each tree appends back to front,
    // so one reversal of the whole list puts the frontmost object first.
    std::ranges::reverse(touched);
    return touched;
}

Vec2 ScreenToLocal(const Object& object, Vec2 screenPoint)
{
    return PointOnPlane(ToPixels(object), screenPoint).value_or(Vec2(0));
}

Vec2 LocalToScreen(const Object& object, Vec2 localPoint)
{
    // Under perspective w is not 1, and only the division gives pixels.
    const Vec4 pixel = ToPixels(object) * Vec4(localPoint, 0, 1);
    return Vec2(pixel) / pixel.w;
}

Rect LocalRectToScreen(const Object& object, const Rect& localRect)
{
    const Vec2 a = LocalToScreen(object, localRect.Min()), b = LocalToScreen(object, localRect.Max());
    return Rect::Between(glm::min(a, b), glm::max(a, b));
}

} // namespace engine
