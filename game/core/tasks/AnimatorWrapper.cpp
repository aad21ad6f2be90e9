/*
 * Plays the animator's states one at a time and watches each for its end. Play keeps the name,
 * speed and callback, and Begin starts the state together with CoCheckLoop, which waits for the
 * end and then calls back or stops. Pause drops that watch, and Resume starts a new one through
 * Begin.
 */
#include "game/core/tasks/AnimatorWrapper.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"

namespace game {

REGISTER(AnimatorWrapper)

Animator* AnimatorWrapper::GetAnimator()
{
    if (!animator)
        animator = Find<Animator>();
    return animator;
}

void AnimatorWrapper::Play(const std::string& animName, AnimEndCallback endCallback)
{
    Play(animName, 1, 0, 0, std::move(endCallback));
}

void AnimatorWrapper::Play(
    const std::string& animName, float speed, int layer, float normalizedTime, AnimEndCallback endCallback)
{
    animSpeed = speed;
    if (!GetAnimator())
        return;
    aName = animName;
    callback = std::move(endCallback);
    animator->Rebind();
    Begin(layer, normalizedTime);
}

void AnimatorWrapper::Begin(int layer, float normalizedTime)
{
    checkLoop.Stop();
    animator->speed = animSpeed;
    animator->Play(aName, layer, normalizedTime);
    // A pose may be set on a hidden object; only a callback that cannot come deserves the engine's complaint.
    if (!Host().IsShown() && !callback)
        return;
    // The check may end within this call, and its callback start another.
    if (TaskHandle check = Run(CoCheckLoop(layer)); check.IsRunning())
        checkLoop = check;
}

Task AnimatorWrapper::CoCheckLoop(int layer)
{
    // The end is asked for by layer, not by name, so without this wait the end of the state before
    // could be taken for this one's.
    co_await Until([&] { return IsName(aName, layer); });
    bool loops = GetPlayAnimLoop(layer);
    co_await Until([&] { return IsEndAnim(layer); });
    // A loop plays on after its callback; Stop would halt it.
    if (loops)
        callback(aName);
    else
        Stop();
}

void AnimatorWrapper::Pause()
{
    if (!GetAnimator())
        return;
    // A second Pause must not store the 0 that the first one set: after a play at 1.5, Resume
    // would otherwise stand still.
    if (animator->speed != 0)
        animSpeed = std::exchange(animator->speed, 0);
    checkLoop.Stop();
}

void AnimatorWrapper::Resume(int layer)
{
    if (!GetAnimator())
        return;
    animator->speed = animSpeed;
    aName = GetPlayAnimName(layer);
    // Goes on from the present time and without a Rebind, so the pose stays. The callback of the
    // last Play is still the one that is called.
    if (!aName.empty())
        Begin(layer, animator->NormalizedTime(layer));
}

void AnimatorWrapper::Seek(float normalizedTime, int layer)
{
    if (std::string name = GetPlayAnimName(layer); !name.empty())
        animator->Play(name, layer, normalizedTime);
}

void AnimatorWrapper::Stop()
{
    if (GetAnimator())
        animator->Stop();
    checkLoop.Stop();
    // Comes last because the callback may start another play, which the two stops would otherwise
    // cut short.
    callback(aName);
}

bool AnimatorWrapper::IsEndAnim(std::string_view animName, int layer)
{
    return !GetAnimator() || animator->HasEnded(animName, layer);
}

bool AnimatorWrapper::IsEndAnim(int layer)
{
    return !GetAnimator() || animator->HasEnded(layer);
}

bool AnimatorWrapper::IsName(std::string_view animName, int layer)
{
    return GetAnimator() && animator->StateName(layer) == animName;
}

std::string AnimatorWrapper::GetPlayAnimName(int layer)
{
    return GetAnimator() ? std::string(animator->StateName(layer)) : "";
}

bool AnimatorWrapper::GetPlayAnimLoop(int layer)
{
    return GetAnimator() && animator->Loops(layer);
}

} // namespace game
