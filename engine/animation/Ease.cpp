/*
 * Shapes a progress from 0 to 1 by a curve. Only the form that starts slowly is written out for
 * each; Out and InOut derive the others from it, and EaseNamed finds an Ease by its spelling.
 */
#include "engine/animation/Ease.h"

#include "engine/base/Math.h"

#include <numbers>

namespace engine {
namespace {

using Curve = float (*)(float);

float Sine(float t)
{
    return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
}

float Quad(float t)
{
    return t * t;
}

float Cubic(float t)
{
    return t * t * t;
}

float Expo(float t)
{
    return std::exp2(10 * (t - 1));
}

float Back(float t)
{
    constexpr float OVERSHOOT = 1.70158f;
    return t * t * ((OVERSHOOT + 1) * t - OVERSHOOT);
}

float Out(Curve in, float t)
{
    // Runs the curve backwards and upside down: at 0.25 Quad gives 0.0625, and its Out form 1 -
    // 0.75 * 0.75 = 0.4375.
    return 1 - in(1 - t);
}

float InOut(Curve in, float t)
{
    return t < 0.5f ? in(2 * t) / 2 : (1 + Out(in, 2 * t - 1)) / 2;
}

} // namespace

float Eased(Ease ease, float t)
{
    // Makes both ends exact, which the curves alone do not: Expo(0) is 1/1024, not 0.
    if (t <= 0 || t >= 1)
        return Clamp01(t);
    switch (ease) {
    case Ease::InSine: return Sine(t);
    case Ease::OutSine: return Out(Sine, t);
    case Ease::InOutSine: return InOut(Sine, t);
    case Ease::InQuad: return Quad(t);
    case Ease::OutQuad: return Out(Quad, t);
    case Ease::InOutQuad: return InOut(Quad, t);
    case Ease::InCubic: return Cubic(t);
    case Ease::OutCubic: return Out(Cubic, t);
    case Ease::InOutCubic: return InOut(Cubic, t);
    case Ease::InExpo: return Expo(t);
    case Ease::OutExpo: return Out(Expo, t);
    case Ease::InBack: return Back(t);
    case Ease::OutBack: return Out(Back, t);
    case Ease::Step: return 0;
    default: return t;
    }
}

std::optional<Ease> EaseNamed(std::string_view name)
{
    constexpr std::string_view PREFIX = "ease";
    return name == "linear" ? Ease::Linear
                            : ParseEnum<Ease>(name.starts_with(PREFIX) ? name.substr(PREFIX.size()) : name);
}

} // namespace engine
