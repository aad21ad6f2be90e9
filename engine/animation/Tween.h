// A tween moves one value from here to there, for motions whose ends only code knows; all others are animation states.
// Several run on one object. They end without notice when it is hidden or destroyed. A task can await one:
//
//     co_await Tweens::Number(Host(), 0, gold, [this](float shown) { SetGold(shown); }, {.seconds = 0.4f});
#pragma once

#include "engine/animation/Controller.h"
#include "engine/base/Callback.h"
#include "engine/scene/Task.h"

namespace engine {

class Object;

struct TweenOptions {
    enum class Loop { None, Repeat, PingPong };

    float seconds = 1;
    float delay = 0;
    Ease ease = Ease::Linear;
    Loop loop = Loop::None;
    bool realTime = false;
    Callback<> onStart, onStep, onEnd;
};

class Tween final : public Wait {
public:
    struct State;

    Tween() = default;
    explicit Tween(std::weak_ptr<State> state);

    bool IsRunning() const;
    void Stop() const; // without notice
    bool IsOver(const Tick&) override { return !IsRunning(); }

private:
    std::weak_ptr<State> state;
};

namespace Tweens {

// From what the value is when the delay is over. X and Y are the anchored position.
Tween To(Object& object, Property property, float value, TweenOptions options);
Tween MoveTo(Object& object, Vec3 localPosition, TweenOptions options);
Tween ScaleTo(Object& object, Vec3 scale, TweenOptions options);
Tween ColorTo(Object& object, Color color, TweenOptions options);
// Jolts the object by up to `amount`, ever less, and leaves it where it was.
Tween Shake(Object& object, Vec3 amount, TweenOptions options);

Tween Number(Object& host, float from, float to, Callback<float> step, TweenOptions options);
Tween Vector(Object& host, Vec3 from, Vec3 to, Callback<Vec3> step, TweenOptions options);

void StopAll(Object& object);

} // namespace Tweens
} // namespace engine
