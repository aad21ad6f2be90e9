/*
 * Turns plain parameters into tween options, wrapping each notice in a callback that calls an
 * operation by name on its target. The `MakeHash` functions only build descriptions; a tween
 * begins when `Start` is called on one.
 */
#include "game/framework/obx/TweenHash.h"

#include "engine/scene/Object.h"

namespace game::Obx::TweenHash {

void Notice::Call(std::string_view argument) const
{
    if (target && method != disibleMethod)
        target->Call(method, argument);
}

Tween Scale::Start(Object& object) const
{
    return Tweens::ScaleTo(object, {scale, object.scale.z}, options);
}

Tween Value::Start(Object& host) const
{
    const auto step = [notice = onupdate](float value) { notice.Call(fmt::to_string(value)); };
    return Tweens::Number(host, from, to, step, options);
}

TweenOptions MakeHash_Base(float time, const Extras& extras)
{
    // Each callback holds its own copy of the notice, so it does not depend on `extras` staying
    // alive.
    const auto calling = [](const Notice& notice) { return [notice] { notice.Call(); }; };
    return {.seconds = time,
        .delay = std::max(extras.delay, 0.0f),
        .ease = extras.easeType,
        .loop = extras.loopType,
        .onStart = calling(extras.onstart),
        .onStep = calling(extras.onupdate),
        .onEnd = calling(extras.oncomplete)};
}

Move MakeHash_Move(Vec3 position, float time, const Extras& extras)
{
    return {position, MakeHash_Base(time, extras)};
}

Scale MakeHash_Scale(Vec2 scale, float time, const Extras& extras)
{
    return {scale, MakeHash_Base(time, extras)};
}

Value MakeHash_Value(float fromVal, float toVal, float time, Extras extras)
{
    // Moved out of `extras`, so that `MakeHash_Base` gets an empty notice and each step calls the
    // operation once, with the value.
    const Notice onupdate = std::exchange(extras.onupdate, {});
    return {fromVal, toVal, onupdate, MakeHash_Base(time, extras)};
}

} // namespace game::Obx::TweenHash
