#include "engine/animation/Tween.h"

#include "engine/animation/AnimatedValue.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"

namespace engine {

struct Tween::State {
    void Advance()
    {
        elapsed += options.realTime ? Clock::RealDelta() : Clock::Delta();
        const double seconds = elapsed - std::max(options.delay, 0.0f) + Clock::TOLERANCE;
        if (seconds < 0)
            return;
        if (!std::exchange(begun, true))
            options.onStart();
        if (over)
            return;

        const double passes = options.seconds > 0 ? seconds / options.seconds : 1;
        const bool ends = options.loop == TweenOptions::Loop::None && passes >= 1;
        const bool returning = options.loop == TweenOptions::Loop::PingPong && std::fmod(passes, 2) >= 1;
        const float share = ends ? 1 : static_cast<float>(std::fmod(passes, 1));
        apply(Eased(options.ease, returning ? 1 - share : share));
        options.onStep();
        if (ends && !std::exchange(over, true))
            options.onEnd();
    }

    TweenOptions options;
    Callback<float> apply;
    double elapsed = 0;
    bool begun = false, over = false;
};

namespace {

class Tweener final : public Component {
public:
    bool IsMoving() const override
    {
        return std::ranges::any_of(
            tweens, [](const auto& tween) { return tween->options.loop == TweenOptions::Loop::None; });
    }

    void StopAll()
    {
        for (const auto& tween : std::exchange(tweens, {}))
            tween->over = true;
    }

    std::vector<std::shared_ptr<Tween::State>> tweens;

private:
    void OnAnimate() override
    {
        for (const auto& tween : std::vector(tweens)) {
            if (!tween->over)
                tween->Advance();
        }
        std::erase_if(tweens, [](const auto& tween) { return tween->over; });
    }

    void OnDisable() override { StopAll(); }

    DESCRIBE(Tweener, (Component))
};
REGISTER(Tweener)

Tween Start(Object& host, Callback<float> apply, TweenOptions options)
{
    const auto state = std::make_shared<Tween::State>(Tween::State{std::move(options), std::move(apply)});
    return Tween(host.FindOrAdd<Tweener>().tweens.emplace_back(state));
}

Tween StartProperty(Object& object, Property property, Vec4 to, TweenOptions options)
{
    auto apply = [value = AnimatedValue(object, property), from = std::optional<Vec4>(), to](float progress) mutable {
        from = from.value_or(value.Read());
        value.Write(glm::mix(*from, to, progress));
    };
    return Start(object, std::move(apply), std::move(options));
}

} // namespace

Tween::Tween(std::weak_ptr<State> state) : state(std::move(state)) {}

bool Tween::IsRunning() const
{
    const auto held = state.lock();
    return held && !held->over;
}

void Tween::Stop() const
{
    if (const auto held = state.lock())
        held->over = true;
}

namespace Tweens {

Tween To(Object& object, Property property, float value, TweenOptions options)
{
    return StartProperty(object, property, Vec4(value), std::move(options));
}

Tween MoveTo(Object& object, Vec3 localPosition, TweenOptions options)
{
    auto apply = [&object, from = std::optional<Vec3>(), localPosition](float progress) mutable {
        from = from.value_or(object.LocalPosition());
        object.SetLocalPosition(glm::mix(*from, localPosition, progress));
    };
    return Start(object, std::move(apply), std::move(options));
}

Tween ScaleTo(Object& object, Vec3 scale, TweenOptions options)
{
    return StartProperty(object, Property::Scale, Vec4(scale, 1), std::move(options));
}

Tween ColorTo(Object& object, Color color, TweenOptions options)
{
    return StartProperty(object, Property::Color, AsVector(color), std::move(options));
}

Tween Shake(Object& object, Vec3 amount, TweenOptions options)
{
    auto apply = [&object, offset = Vec3(), amount](float progress) mutable {
        const Vec3 jolt{Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)};
        const Vec3 previous = std::exchange(offset, jolt * amount * (1 - progress));
        object.SetLocalPosition(object.LocalPosition() - previous + offset);
    };
    return Start(object, std::move(apply), std::move(options));
}

Tween Number(Object& host, float from, float to, Callback<float> step, TweenOptions options)
{
    return Start(host, [=](float progress) { step(glm::mix(from, to, progress)); }, std::move(options));
}

Tween Vector(Object& host, Vec3 from, Vec3 to, Callback<Vec3> step, TweenOptions options)
{
    return Start(host, [=](float progress) { step(glm::mix(from, to, progress)); }, std::move(options));
}

void StopAll(Object& object)
{
    if (Tweener* tweener = object.Find<Tweener>())
        tweener->StopAll();
}

} // namespace Tweens
} // namespace engine
