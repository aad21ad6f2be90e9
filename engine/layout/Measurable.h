// A component that knows how much room it wants: layouts ask it, and so does a template that gives no size.
#pragma once

#include "engine/base/Math.h"

namespace engine {

class Measurable {
public:
    virtual float PreferredWidth() = 0;
    virtual float PreferredHeight(float width) = 0;

    // The size its object gets where the template names none: a picture's own.
    virtual Vec2 NaturalSize() { return {}; }

protected:
    ~Measurable() = default;
};

} // namespace engine
