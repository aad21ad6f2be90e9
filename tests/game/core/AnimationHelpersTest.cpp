/*
 * Checks the helpers that play animator states and fade images, by stepping a small stage and
 * comparing what the callbacks wrote. Note() returns a callback that adds the name of the finished
 * state to the trace, so the trace shows which ends were told, how often and in what order. The
 * lengths given to the states in SpawnAnimated decide how far each test has to step.
 */
#include "tests/support/Stage.h"

#include "engine/animation/Animator.h"
#include "engine/ui/Image.h"
#include "game/core/tasks/AnimatorCompanions.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"
#include "game/core/tasks/Fade.h"

namespace game {
namespace {

class AnimationHelpers : public Stage {
protected:
    // The component under test is placed on the same object as the animator. Left to itself the
    // animator begins with Loop, so a test can tell whether the component stepped in.
    Object& SpawnAnimated(std::string component)
    {
        return SpawnXml(
            "<Animator name='A' start='Loop'><states name='Open' length='1'/><states name='Close' length='0.5'/>"
            "<states name='Loop' length='0.5' loop='true'/>"
            + component + "</Animator>");
    }

    AnimatorWrapper& SpawnWrapper() { return SpawnAnimated("<AnimatorWrapper/>").At<AnimatorWrapper>(); }
    Fade& SpawnFade() { return SpawnXml("<Fade name='F'><Image name='Image'/></Fade>").At<Fade>(); }

    AnimatorWrapper::AnimEndCallback Note()
    {
        return [this](std::string name) { trace += name + " "; };
    }
};

TEST_F(AnimationHelpers, ANewPlayTakesThePlaceOfTheOldAndItsEndIsToldOnce)
{
    AnimatorWrapper& wrapper = SpawnWrapper();
    wrapper.Play("Open", Note());
    Step(5);
    wrapper.Play("Loop", Note());
    StepSeconds(2);

    EXPECT_EQ(trace, "Loop ");
    EXPECT_FALSE(wrapper.IsEndAnim("Open"));
    // Two seconds are four rounds of the half-second loop, yet its end was told just once.
    EXPECT_GT(wrapper.GetAnimator()->NormalizedTime(), 3);
}

TEST_F(AnimationHelpers, ACallbackMayPlayTheNextState)
{
    AnimatorWrapper& wrapper = SpawnWrapper();
    // Close lasts 0.5 seconds, so both ends fall within the second stepped below.
    wrapper.Play("Open", 1, 0, 1, [&] { wrapper.Play("Close", Note()); });
    StepSeconds(1);
    EXPECT_EQ(trace, "Close ");
    EXPECT_TRUE(wrapper.IsEndAnim("Close"));
}

TEST_F(AnimationHelpers, APausedPlayGoesOnAtItsOwnSpeed)
{
    AnimatorWrapper& wrapper = SpawnWrapper();
    wrapper.Play("Open", 2, 0, 0, Note());
    StepSeconds(0.3);
    wrapper.Pause();
    // The second pause must not replace the speed that Resume goes back to.
    wrapper.Pause();
    StepSeconds(2);
    EXPECT_EQ(trace, "");

    wrapper.Resume();
    // At double speed the first 0.3 seconds played 0.6 of Open, and the remaining 0.4 takes 0.2
    // seconds. At normal speed it would need 0.4 and miss this check.
    StepSeconds(0.35);
    EXPECT_EQ(trace, "Open ");
}

TEST_F(AnimationHelpers, AOneOffPlayShowsAndHidesItsObject)
{
    AnimatorWrapper& wrapper = SpawnWrapper();
    Hide(wrapper.Host());
    RunDetached(CoUtils::CoPlay(wrapper, "Open"));
    StepSeconds(0.9);
    EXPECT_TRUE(wrapper.Host().IsShown());
    StepSeconds(0.2);
    EXPECT_FALSE(wrapper.Host().IsShown());

    // Without an animator there is nothing to wait for, so the object is hidden at once, before
    // any step.
    AnimatorWrapper& bare = NewObject("Bare").Add<AnimatorWrapper>();
    RunDetached(CoUtils::CoPlay(bare, "Open"));
    EXPECT_FALSE(bare.Host().IsShown());
}

TEST_F(AnimationHelpers, AStateWithASoundIsStartedOnlyOnce)
{
    Object& object = SpawnAnimated("<AnimatorSound animeName='Open' delayTime='0.6' play='true'/>");
    StepSeconds(0.5);
    // One unbroken play of the one-second Open stands at 0.5 here; a later second start would set
    // it back.
    EXPECT_NEAR(object.At<Animator>().NormalizedTime(), 0.5, 0.1);
}

TEST_F(AnimationHelpers, AStoppedAnimatorDoesNotPlayByItself)
{
    Object& object = SpawnAnimated("<AnimatorStop/>");
    Step(10);
    EXPECT_EQ(object.At<Animator>().NormalizedTime(), 0);
}

TEST_F(AnimationHelpers, AFadeTakesTwentyStepsAndThenCallsBack)
{
    Fade& fade = SpawnFade();
    fade.In([&] { trace += "in"; });
    Step(19);
    // The image is already clear after 19 steps, but the callback waits for the twentieth.
    EXPECT_EQ(fade.image->color, Color::Clear());
    EXPECT_EQ(trace, "");
    Step();
    EXPECT_EQ(trace, "in");
    EXPECT_FALSE(fade.image->Host().IsActive());
}

TEST_F(AnimationHelpers, ANewFadeDropsTheRunningOnesCallbackUnlessItGoesTheSameWay)
{
    Fade& fade = SpawnFade();
    fade.In([&] { trace += "dropped "; });
    Step(5);
    fade.SetColor(1, 1, 1);
    fade.Out([&] { trace += "out"; }, true);
    // A fade in the direction already running calls its own callback at once and leaves the first
    // one to finish, hence "already" before "out".
    fade.Out([&] { trace += "already "; }, true);
    Settle();
    EXPECT_EQ(trace, "already out");
    EXPECT_EQ(fade.image->color, Color::White());
}

} // namespace
} // namespace game
