/*
 * Plays the busy sign in or out, and sets `cover` first, so that touches are held before the sign
 * has come.
 */
#include "game/ui/global/Indicator.h"

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(Indicator)

namespace {

constexpr auto ANIM_INDICATOR_IN = "Indicator@In";
constexpr auto ANIM_INDICATOR_OUT = "Indicator@Out";
constexpr auto ANIM_RING_LOOP = "Ring@Loop";

} // namespace

void Indicator::Show(bool flag, Callback<> callback)
{
    // Disabled, a new hold is refused but a release still passes.
    if (enable || !flag)
        cover->Set(flag);
    if (!enable || flag == active) {
        callback();
        return;
    }
    active = flag;
    SetActive(animator, true);
    if (flag) {
        ringAnimator->Play(ANIM_RING_LOOP);
        animator->Play(ANIM_INDICATOR_IN, callback);
    } else {
        // The host goes inactive only when the way out has played, so `IsActive` is true until
        // then.
        animator->Play(ANIM_INDICATOR_OUT, [this, callback] {
            SetActive(animator, false);
            callback();
        });
    }
}

bool Indicator::IsActive() const
{
    return animator->Host().IsActive();
}

} // namespace game
