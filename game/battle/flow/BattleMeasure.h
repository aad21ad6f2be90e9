// Measures an actor's box, for the size of its effects and the height of its gauge.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleMeasure : public Component {
public:
    // The extent of the turned box, together with the origin.
    Vec3 Size(Vec3 boxSize, Vec3 offset, Quat rotation);
    // The highest corner in the world; the first if none is above the ground.
    Vec3 PositionY() const;

    Vec3 size{0};

private:
    std::array<Vec3, 8> corners{};

    DESCRIBE(BattleMeasure, (Component))
};

} // namespace game
