// Components that answer to the shape of the screen. Nothing in the game uses them yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game {

// Lets a flat camera see `height`, or on a narrow portrait screen as much more as it takes to see `width`.
class Orthographic final : public Component {
    void OnUpdate() override;

    Ref<Camera> cam;
    float width = 6.4f, height = 11.36f; // in world units
    float ratio = 0; // the screen's, when last applied

    DESCRIBE(Orthographic, (Component), cam, width, height)
};

// Its object stays only if the screen is longer than the interface is made for. That is looked at once.
class ResolutionBandVertical final : public Component {
    void OnCreate() override;

    DESCRIBE(ResolutionBandVertical, (Component))
};

// The same for a wider screen.
class ResolutionBandHorizon final : public Component {
    void OnCreate() override;

    DESCRIBE(ResolutionBandHorizon, (Component))
};

} // namespace game
