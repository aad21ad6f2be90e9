// Looks along its object's z axis, and draws the interface roots that name it or that stand in a layer it sees.
// Enabled cameras draw in their order; the lens of a disabled one can still be read. The plain interface needs none.
#pragma once

#include "engine/graphics/Effect.h"
#include "engine/graphics/View.h"
#include "engine/scene/Object.h"

namespace engine {

class Camera : public Component {
public:
    NESTED_ENUM(Lens, Interface, Flat, Perspective)
    NESTED_ENUM(Clears, Nothing, Depth, All)

    // The enabled cameras on active objects, the first to draw first.
    static std::vector<Camera*> All();
    // Of those, the last from which sound is heard; null if none. Sounds have no place, so the mix is the same for all.
    static Camera* Hearing();

    // A screen point is pixels from the lower left corner, and as z the distance ahead of the camera.
    Vec3 WorldToScreen(Vec3 world) const { return OnScreen().ToScreen(world); }
    Vec3 ScreenToWorld(Vec3 screen) const { return OnScreen().ToWorld(screen); }
    Ray RayThrough(Vec2 screen) const { return OnScreen().RayThrough(screen); }
    float Aspect() const; // width to height
    float HeightSeen() const; // in world units, through a lens without perspective
    bool Sees(Layer layer) const;

    View OnScreen() const;
    View OnTarget(Vec2 targetSize) const;
    Rect PixelsOf(Vec2 targetSize) const;

    Lens lens = Lens::Interface; // which sees what the plain interface does, and takes no notice of the next two
    float heightSeen = 11.36f;
    float fieldOfView = 60; // degrees from bottom to top
    float nearLimit = 0.3f;
    Rect viewport = {0, 0, 1, 1}; // shares of the screen
    int order = 0;
    std::vector<Layer> layers; // that it sees; none means all
    Clears clears = Clears::Nothing; // figures are drawn back to front, so there is no depth to clear
    Color background = Color::Black();
    Effect filter = Effect::None; // Grey, Sepia or Blur, on each thing it draws in place of that thing's own
    bool hearsSound = true;

    DESCRIBE(Camera, (Component), lens, heightSeen, fieldOfView, nearLimit, viewport, order, layers, clears, background,
        filter, hearsSound)

protected:
    void OnEnable() override;
    void OnDisable() override;
};

// A component that implements this is told before each graphic of its object is drawn, once for every camera that
// draws it: the time to set its colours and material. What it moves or hides shows from the next picture.
class DrawListener {
public:
    virtual void OnBeforeDraw(const Camera& camera) = 0;

protected:
    ~DrawListener() = default;
};

} // namespace engine
