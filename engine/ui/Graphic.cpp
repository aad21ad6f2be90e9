/*
 * Works out a graphic's fade and tint, and resizes its object in place.
 */
#include "engine/ui/Graphic.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace engine {

REGISTER(TouchArea);

void Graphic::FadeTo(float alpha, float seconds)
{
    // Read before the fields below change, so that a new fade takes over from a running one
    // without a jump.
    fadeFrom = FadedAlpha();
    fadeTo = alpha;
    fadeSeconds = seconds;
    fadeStart = Clock::RealTime();
}

float Graphic::FadedAlpha() const
{
    // Without a duration 0 < 0 fails, so `fadeTo` holds at once and nothing is divided by zero.
    const float passed = fadeSeconds > 0 ? float(Clock::RealTime() - fadeStart) : 0;
    return passed < fadeSeconds ? Lerp(fadeFrom, fadeTo, passed / fadeSeconds) : fadeTo;
}

Color Graphic::Tinted(Color own) const
{
    return material ? own * tint * material->color : own * tint;
}

void Graphic::TakeSize(Vec2 size)
{
    Object& object = Host();
    const Vec3 position = object.LocalPosition();
    // Anchors 0 and 1 with a pivot of 0.5 both become 0.5. The position is put back afterwards, as
    // it depends on them.
    object.anchorMin = object.anchorMax = object.anchorMin + (object.anchorMax - object.anchorMin) * object.pivot;
    object.size = size;
    object.SetLocalPosition(position);
}

} // namespace engine
