// Small pictures that are born inside the object's rectangle, fly, and fade. It plays whenever it is shown. A pair of
// numbers is a range from which each particle draws its own, by a source of chance apart from the game's. The systems
// below an object are its sub-systems: `AllBelow<Particles>()`, or one by name with `Find<Particles>(name)`.
//
//     <Particles name="Sparks" inset="0" sprite="ui/star" rate="6" life="2 4" size="8 20" speed="10 30" warm="true"/>
#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/Graphic.h"

namespace engine {

class Sprite;

class Particles final : public Graphic {
public:
    void Play(); // from the beginning
    void Stop(); // gives out no more; the living ones finish
    void Clear();
    bool IsAlive() const;
    void Simulate(float seconds); // at once, hidden or not
    // Fades all that lives, then hides the object.
    void FadeOut(float seconds);

    void Draw(Painter& painter) override;

    std::shared_ptr<Sprite> sprite;
    bool emits = true;
    float rate = 10; // a second
    int burst = 0; // at the start
    float duration = 0; // for which it gives out; 0 is for ever
    float startDelay = 0;
    bool warm = false; // begins as if it had been running for long
    bool worldSpace = false; // the living ones stay behind when the object moves

    Vec2 life{1}, size{16}, speed{0};
    Vec2 direction{0, 360}; // degrees anticlockwise from the right
    Vec2 angle{0}, spin{0};
    Vec2 tilt{0}; // degrees about x and y at birth, which make the flat picture narrower
    bool drifts = false;
    Vec2 drift{0}; // a velocity that all have on top of their own, while `drifts` is on
    Vec2 gravity;
    float drag = 0; // share of the speed lost in a second
    float endScale = 1;
    float fadeIn = 0.2f, fadeOut = 0.5f; // shares of the life
    std::vector<Color> colors; // each takes one of these

    // The sprite may be a sheet: each particle goes through the columns of one row in its life. Row 0 is the top.
    int sheetColumns = 1, sheetRows = 1, sheetRow = 0;

private:
    struct Particle {
        Vec2 position, velocity;
        float age, life, size, angle, spin;
        Color color;
        Vec2 squeeze;
    };

    void OnEnable() override;
    void OnDisable() override;
    void OnAnimate() override;
    Rect PictureAt(float shareOfLife) const;
    void Advance(float seconds);
    void Emit();
    float Within(Vec2 range);

    std::vector<Particle> particles;
    float time = 0, owed = 0;
    bool playing = false, burstDone = false;
    Vec3 lastWorldPosition;
    Tween fading;
    uint32_t chance = 1;

    DESCRIBE(Particles, (Graphic), sprite, emits, rate, burst, duration, startDelay, warm, worldSpace, life, size,
        speed, direction, angle, spin, tilt, drifts, drift, gravity, drag, endScale, fadeIn, fadeOut, colors,
        sheetColumns, sheetRows, sheetRow)
};

} // namespace engine
