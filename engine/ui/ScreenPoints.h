// Between the screen's pixels, counted from its lower left corner, and the objects of the interface.
#pragma once

#include "engine/base/Math.h"

#include <vector>

namespace engine {

class Object;

// The objects whose graphics take a touch there, front to back. Orders, clips, masks' rectangles and groups count.
std::vector<Object*> ObjectsAt(Vec2 screenPoint);

// A local point is in the object's own units, from its pivot. An object without a UiRoot above it is taken to be seen
// like the plain interface; for one scaled to nothing, every screen point is its pivot.
Vec2 ScreenToLocal(const Object& object, Vec2 screenPoint);
Vec2 LocalToScreen(const Object& object, Vec2 localPoint);
// Between the two corners, whichever way the object is turned.
Rect LocalRectToScreen(const Object& object, const Rect& localRect);

} // namespace engine
