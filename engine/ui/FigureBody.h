// Says how much room a figure takes, whatever its pose and whichever way its card is turned.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class FigureBody final : public Component {
public:
    Vec3 WorldSize() const;

    Ref<Object> rootBone; // which all else hangs from
    Vec3 center{0}, size{0}; // a box in the root bone's space

    DESCRIBE(FigureBody, (Component), rootBone, center, size)
};

} // namespace engine
