// Whatever draws in its object's rectangle, or takes touches there. It needs a UiRoot above it. An object is drawn
// before its children, and those in their order. Members may be set at any time, and show in the next picture.
//
// A graphic of own triangles derives from this and fills a mesh in Draw, which is called for every picture.
#pragma once

#include "engine/graphics/Material.h"
#include "engine/scene/Component.h"

namespace engine {

class Painter;

class Graphic : public Component {
public:
    // The second alpha, which multiplies the colour's and moves with real time.
    void FadeTo(float alpha, float seconds);
    float FadedAlpha() const;

    // In the object's own units. The painter already holds the groups' opacity, the second alpha and the effect.
    virtual void Draw(Painter& painter) = 0;

    Color color;
    Color tint; // multiplies the colour; controls use it for their pressed and disabled looks
    std::shared_ptr<Material> material;
    bool takesTouches = false;
    float touchMargin = 0; // by which touches may miss the rectangle

    DESCRIBE(Graphic, (Component), color, material, takesTouches, touchMargin)

protected:
    // What tint and material make of a colour.
    Color Tinted(Color own) const;
    // Gives the object that size about its pivot, and stops it from stretching.
    void TakeSize(Vec2 size);

private:
    float fadeFrom = 1, fadeTo = 1, fadeSeconds = 0;
    double fadeStart = 0;
};

// Draws nothing and takes touches.
class TouchArea : public Graphic {
public:
    TouchArea() { takesTouches = true; }
    void Draw(Painter&) override {}

    DESCRIBE(TouchArea, (Graphic))
};

} // namespace engine
