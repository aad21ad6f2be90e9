// Components that adapt something to the device's screen, once. Nothing in the game uses them yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

// Has a screen of more lines than `maxHeight` drawn with that many, and enlarged.
class ScreenScale final : public Component {
    void OnStart() override;

    int maxHeight = 1024;

    DESCRIBE(ScreenScale, (Component), maxHeight)
};

// Lets a finger's travel of `cm` start a drag, however dense the screen.
class ScreenDragCast final : public Component {
    void OnStart() override;

    float cm = 0.5f;

    DESCRIBE(ScreenDragCast, (Component), cm)
};

// On a camera: stretches a quad of one unit over all it sees, and then disables itself.
class AutoScaleQuad final : public Component {
public:
    NESTED_ENUM(ScaleType, Fit, Box) // exactly the view, or a square that covers it

private:
    void OnUpdate() override;

    Ref<Object> targetQuad;
    ScaleType scaleType = ScaleType::Box;
    bool scalableMask = false; // the quad's square texture stays square, and centred

    DESCRIBE(AutoScaleQuad, (Component), targetQuad, scaleType, scalableMask)
};

} // namespace game
