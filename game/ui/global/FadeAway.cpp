/*
 * Fades the object out under a touch hold, and hides it before its old alpha is put back.
 */
#include "game/ui/global/FadeAway.h"

#include "engine/animation/Tween.h"
#include "engine/ui/Group.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr float SECONDS = 0.15f;

} // namespace

Task CoFadeAway(Ref<Object> object)
{
    const TouchHold hold;
    Group& group = object->FindOrAdd<Group>();
    const float alpha = group.alpha;
    co_await Tweens::To(*object, Property::Alpha, 0, {.seconds = SECONDS});
    // The object may have gone during the fade, and `group` with it.
    if (!object)
        co_return;
    Hide(object);
    group.alpha = alpha;
}

} // namespace game
