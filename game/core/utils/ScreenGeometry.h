// Between the device's screen and the 640 × 1136 that the interface is made for.
#pragma once

#include "game/Prelude.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game::Utils {

// A camera's viewport, fitted into the middle of a wider or taller screen so that its picture keeps its shape.
Rect GetNowScreenViewPort(Rect view);

// From the device's pixels to the interface's.
Vec2 GetPerResolutionVector(Vec2 pixels);

using Kro::Utils::Point2d;

} // namespace game::Utils
