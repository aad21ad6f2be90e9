/*
 * Turns requests for named motions into plays and fades on one animator, which Attach must bind
 * first. Play and PlayCrossFade start a motion and leave it at that; CoPlayCrossFadeIdle also
 * waits for its end and goes back to "idle". Overlapping waits are settled by number: each takes
 * the next value of `latestCountdown`, and one that no longer holds the latest gives up. The cheer
 * is a separate loop, held in `winLoop`, which runs until it is stopped.
 */
#include "game/battle/staging/BattleMotion.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/framework/kro/Anime.h"

namespace game {

REGISTER(BattleMotion)

namespace {

constexpr float SHARE_BEFORE_IDLE = 0.8f;
constexpr float LONGEST_WIN_DELAY = 1.4f;
constexpr float SHARE_OF_WIN_LOOP = 0.9f;
// Of units that are monsters, who cheer in step.
constexpr float PurelyMonsterWinTime = 3.13333f, PurelyMonsterIdleTime = 2;

} // namespace

void BattleMotion::Attach()
{
    // A model that was replaced stays until the frame ends, before the new one.
    for (Animator* found : Host().AllBelow<Animator>()) {
        if (!found->Host().IsDoomed()) {
            // An animator without a controller has no motions to play, so it counts as no model.
            animator = found->GetController() ? found : nullptr;
            break;
        }
    }
    const auto length = [&](const char* name) { return Kro::Anime::GetTime(animator, name); };
    attackTime = length(ATTACK);
    winTime = length(WIN);
    skillTime = length(SKILL);
    idleTime = length(IDLE);
    criticalDamageTime = length(CRITICAL_DAMAGE);
    damageTime = length(DAMAGE);
    entryTime = length(ENTRY);
    deathTime = length(DEATH);
    clipName.clear();
    isCountingDown = false;
    // A wait begun on the old model finds its number outdated and ends without touching the new
    // one.
    ++latestCountdown;
}

void BattleMotion::Detach()
{
    animator = nullptr;
}

float BattleMotion::Speed(std::string_view name) const
{
    return name == ENTRY || name == DEATH ? 1 : SPEED2;
}

bool BattleMotion::IsPlaying() const
{
    return Kro::Anime::IsPlay(animator);
}

bool BattleMotion::IsCancel() const
{
    // "death" blocks other motions only while it is still playing.
    return IsPlaying() && animator->StateName() == DEATH;
}

void BattleMotion::Stop()
{
    if (animator)
        animator->speed = 0;
}

void BattleMotion::Play(const std::string& name)
{
    if (disable || !animator || IsCancel())
        return;
    // Undoes any turn of the model before the motion starts over; the fades leave its rotation
    // alone.
    animator->Host().SetDegrees({});
    animator->speed = Speed(name);
    Kro::Anime::Play(animator, name, true);
}

void BattleMotion::PlayCrossFade(const std::string& name)
{
    if (disable || !animator)
        return;
    animator->speed = Speed(name);
    // With nothing playing there is no pose to fade from, so the motion starts directly.
    if (!IsPlaying())
        Play(name);
    else if (!IsCancel())
        animator->FadeIntoOverShare(name, crossFade);
}

void BattleMotion::PlayCrossFadeIdle(const std::string& name, bool isBoss, float delay)
{
    if (Host().IsShown())
        Run(CoPlayCrossFadeIdle(name, isBoss, delay));
}

// The name is taken by value, since the task outlives the caller's string.
Task BattleMotion::CoPlayCrossFadeIdle(std::string name, bool isBoss, float delay)
{
    if (disable)
        co_return;
    if (delay != 0)
        co_await Seconds(delay);
    if (!animator || !animator->Host().IsShown()) {
        // Takes a frame even with nothing to play, so a caller that awaits this in a loop still
        // gives way.
        co_await NextFrame();
        co_return;
    }
    animator->speed = Speed(name);
    // A boss who is already flinching isn't made to flinch again by the next hit.
    const bool bossFlinches = isBoss && name == DAMAGE && clipName == DAMAGE && IsPlaying();
    if (IsCancel() || skillmotion || clipName == SKILL || bossFlinches)
        co_return;

    // Drawn only after the checks above, so a refused request doesn't cut short the one that is
    // running.
    const int countdown = ++latestCountdown;
    // The frame lets the earlier wait notice its outdated number and end. If requests 2 and 3 both
    // arrive during 1, then 2 wakes up, sees 3 and leaves, and only 3 plays.
    if (std::exchange(isCountingDown, true))
        co_await NextFrame();
    if (countdown != latestCountdown)
        co_return;
    Begin(name);
    const double end = Clock::Time() + SecondsBeforeIdle(name);
    co_await Until([&] { return countdown != latestCountdown || Clock::Time() > end; });
    if (countdown != latestCountdown)
        co_return;

    isCountingDown = false;
    clipName = IDLE;
    if (animator && !disable && !skillmotion && !IsCancel())
        animator->FadeInto(IDLE, crossFade);
}

void BattleMotion::Begin(const std::string& name)
{
    // "skill" starts over even if it is playing. Any other motion that is asked for again just
    // runs on, and only its deadline is renewed.
    if (!IsPlaying() || name == SKILL) {
        Play(name);
    } else if (name != clipName && !IsCancel()) {
        const float length = animator->LengthOf(name);
        // The fade has to end within the motion: at a `crossFade` of 0.3, one of 0.2 seconds gets
        // a fade of 0.19.
        animator->FadeInto(name, length < crossFade ? length - 0.01f : crossFade);
    }
    clipName = name;
}

float BattleMotion::SecondsBeforeIdle(const std::string& name) const
{
    const bool whole =
        isSpecialBossEntry && (name == ENTRY || name == DEATH || (isSpecialBossAttack && name == ATTACK));
    // At a `crossFade` of 0.3, a motion of 1 second gives 0.8, less 0.1, so 0.7. One of 0.4 gives
    // 0.32, which is too short to trim further.
    const float time = Kro::Anime::GetTime(animator, name) * (whole ? 1 : SHARE_BEFORE_IDLE);
    return time > crossFade + 0.1f ? time - 0.1f : time;
}

void BattleMotion::PlayWin(float random_time)
{
    const bool isFixed = random_time >= 0;
    if (isFixed) {
        // Fixed lengths replace the model's own, so that different models stay in step. They
        // remain until the next Attach.
        winTime = PurelyMonsterWinTime;
        idleTime = PurelyMonsterIdleTime;
    }
    winLoop.Stop();
    winLoop = Run(CoWinLoop(random_time, isFixed));
}

// With a fixed delay of 0.5 a round takes 0.5, then 0.5 + 2.82 for "win" and 1.8 for "idle", about
// 5.62 seconds. Otherwise each round draws a new delay, so the units drift apart.
Task BattleMotion::CoWinLoop(float delay, bool isFixed)
{
    for (;;) {
        if (!isFixed)
            delay = BattleUtils::RandomFloat(0, LONGEST_WIN_DELAY);
        co_await Seconds(delay);
        FadeOverShare(WIN);
        co_await Seconds(delay + SHARE_OF_WIN_LOOP * winTime);
        FadeOverShare(IDLE);
        co_await Seconds(SHARE_OF_WIN_LOOP * idleTime);
    }
}

void BattleMotion::FadeOverShare(const char* name)
{
    // Asked at each step, as the model may be detached while the loop waits.
    if (!animator)
        return;
    animator->speed = Speed(name);
    animator->FadeIntoOverShare(name, crossFade);
}

void BattleMotion::StopWin()
{
    // Leaves the model in whatever motion it is in; the caller starts the next.
    winLoop.Stop();
}

} // namespace game
