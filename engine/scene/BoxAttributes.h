// The attributes that place an object (x, y, w, h, left, right, top, bottom, inset, anchor), gathered over every
// element that speaks of it and turned into a placement at the end, when its picture's size is known.
#pragma once

#include "engine/scene/Placement.h"

#include <array>

namespace engine {

class BoxAttributes {
public:
    // An element that places the object along an axis replaces how earlier ones did; the size stays.
    void BeginElement();
    static bool IsBoxAttribute(std::string_view name);
    // False if the value is no number.
    bool Set(std::string_view name, std::string_view value);

    bool LacksSize() const;
    void ApplyTo(Placement& placement, Vec2 naturalSize) const;

private:
    struct Axis {
        std::optional<float> low, high, position, size;
        float anchorMin = 0.5f, anchorMax = 0.5f;
        bool placedByThisElement = false;

        Axis& Placing();
    };

    std::array<Axis, 2> axes;
};

} // namespace engine
