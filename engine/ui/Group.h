// Components that act on all that is drawn at and below their object. A disabled one does nothing.
#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Opacity multiplies downwards. What is transparent still takes touches, unless the group lets none through.
class Group final : public Component {
public:
    float alpha = 1;
    bool takesTouches = true;

    DESCRIBE(Group, (Component), alpha, takesTouches)
};

// The children show, and take touches, only within the object's rectangle. Cheap; if turned, its upright bounds count.
class Clip final : public Component {
    DESCRIBE(Clip, (Component))
};

// The children show as far as the object's own graphic is opaque, or, inverted, as far as it is not.
class Mask final : public Component {
public:
    bool showsGraphic = false;
    bool inverted = false;

    DESCRIBE(Mask, (Component), showsGraphic, inverted)
};

} // namespace engine
