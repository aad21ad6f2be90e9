/*
 * Tests animators, tweens and particles on a stage whose frames are stepped by hand, a thirtieth
 * of a second each. Most tests share one animator with three states, play one, step an exact
 * number of frames and compare the pose, the state or the notes that its events left. The expected
 * numbers follow from the state lengths: "In" takes nine frames and one pass of "Spin" six.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Particles.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Receives the animation events, which find Ring and Halt by name through DESCRIBE. Halt stops the
// animator from within its own event, and onEnable lets a test run code at the moment the
// component is switched on.
struct Bell : Component {
    void Ring(std::string note) { notes += note; }
    void Halt() { At<Animator>().Stop(); }
    void OnEnable() override { onEnable(); }

    std::string notes;
    Callback<> onEnable;
    DESCRIBE(Bell, (), Ring, Halt)
};
REGISTER(Bell)

class Animations : public Stage {
public:
    // Track values are added to the template's, so "In" moves Box from 10 + 90 to 10. A track
    // without a target works on the root itself. The event of "Spin" falls on the third frame of
    // each pass. This member must stay above the two below, which are looked up in it.
    Object& root = SpawnXml(R"(<Animator name="Root"><Bell/>
        <states name="In" length="0.3">
            <tracks target="Box" property="X" values="90, 0"/><tracks property="Alpha" values="0, 1"/>
        </states>
        <states name="Away"><tracks target="Box" property="Y" values="500"/></states>
        <states name="Spin" length="0.2" loop="true">
            <events time="0.1" call="Ring" argument="c"/><transitions to="In" trigger="Go" atEnd="true"/>
        </states>
        <Object name="Box" x="10"/></Animator>)");
    Animator& animator = root.At<Animator>();
    Object& box = root.At("Box");
};

TEST_F(Animations, PoseAtOnceRelativeToTheTemplateAndEndOnTheFrame)
{
    animator.Play("Away");
    EXPECT_EQ(box.anchoredPosition, Vec2(10, 500));
    animator.Play("In");
    // Playing "In" also takes back the 500 that "Away" had put on Y.
    EXPECT_EQ(box.anchoredPosition, Vec2(100, 0));
    EXPECT_EQ(root.At<Group>().alpha, 0);

    // Eight frames are 0.27 seconds, and the ninth reaches the 0.3 of the state.
    Step(8);
    EXPECT_FALSE(animator.HasEnded("In"));
    Step();
    EXPECT_TRUE(animator.HasEnded("In"));
    EXPECT_FALSE(animator.HasEnded("Away"));
    EXPECT_EQ(box.anchoredPosition, Vec2(10, 0));
}

TEST_F(Animations, RebindingGivesBackWhatCodeHasNotChangedSince)
{
    animator.Play("In");
    box.anchoredPosition.x = 7;
    animator.Rebind();

    // The pose had written 100 and the test 7 since, so 7 is kept. Alpha still holds the 0 of the
    // pose and goes back to 1.
    EXPECT_EQ(box.anchoredPosition.x, 7);
    EXPECT_EQ(root.At<Group>().alpha, 1);
}

TEST_F(Animations, LoopsSendTheirEventsEveryPassAndATriggerWaitsForItsUse)
{
    animator.Play("Spin");
    animator.SetTrigger("Go");
    animator.ResetTrigger("Go");
    // Fifteen frames are half a second, with events at 0.1, 0.3 and 0.5. The trigger was taken
    // back, so the state doesn't change.
    Step(15);
    EXPECT_EQ(root.At<Bell>().notes, "ccc");

    animator.Play("Spin");
    animator.SetTrigger("Go");
    // The trigger is set from the start, but atEnd holds the transition until the sixth frame
    // completes the pass.
    Step(5);
    EXPECT_EQ(animator.StateName(), "Spin");
    Step();
    EXPECT_EQ(animator.StateName(), "In");
}

TEST_F(Animations, AMissingStateIsLoggedOnceAndEnds)
{
    animator.Play("Nothing");
    // The second request for the same missing state adds no second error, and whoever waits for it
    // is let go.
    const TaskHandle task = animator.Run(animator.CoPlay("Nothing"));
    Step(3);

    EXPECT_TRUE(task.HasEnded());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no animation state \"Nothing\"")));
}

TEST_F(Animations, TweensRunSideBySideAndStopWithoutNotice)
{
    Tweens::To(box, Property::X, 40, {.seconds = 0.1f, .delay = 0.1f, .onEnd = [&] { trace += "end "; }});
    Tweens::ScaleTo(box, Vec3(2), {.seconds = 9, .onEnd = [&] { trace += "never "; }});
    // Two frames are still within the delay of three. After six, the move is complete, while the
    // scaling has most of its nine seconds left and is stopped without its onEnd.
    Step(2);
    EXPECT_EQ(box.anchoredPosition.x, 10);
    Step(4);
    Tweens::StopAll(box);
    Settle();

    EXPECT_EQ(box.anchoredPosition.x, 40);
    EXPECT_EQ(trace, "end ");
}

TEST(Eases, HaveAShortAndALongName)
{
    const std::pair<std::string_view, std::optional<Ease>> cases[] = {
        {"linear", Ease::Linear}, {"easeOutSine", Ease::OutSine}, {"OutSine", Ease::OutSine}, {"easeNothing", {}}};
    for (const auto& [name, ease] : cases)
        EXPECT_EQ(EaseNamed(name), ease) << name;
}

TEST_F(Animations, ParticlesThatLiveFinishAfterAStop)
{
    Particles& sparks = SpawnXml(R"(<Particles name="Sparks" rate="30" life="0.5"/>)").At<Particles>();
    Step(5);
    // Stopping ends only the supply. The particles already there live out their 0.5 seconds, which
    // 0.6 covers.
    sparks.Stop();
    EXPECT_TRUE(sparks.IsAlive());
    StepSeconds(0.6);
    EXPECT_FALSE(sparks.IsAlive());
}

TEST_F(Animations, AFadeOverAShareIsMeasuredByTheStateItLeaves)
{
    animator.Play("Spin");
    // A share of 1 is one whole pass of "Spin", six frames. Three of them bring Y halfway to 500.
    animator.FadeIntoOverShare("Away", 1);
    Step(3);
    EXPECT_NEAR(box.anchoredPosition.y, 250, 0.1);
    Step(4);
    EXPECT_EQ(box.anchoredPosition.y, 500);
}

TEST_F(Animations, OneBegunInPhaseWithAnotherStaysSo)
{
    Animator& other = Copy(animator);
    animator.Play("Spin");
    Step(8);
    root.At<Bell>().onEnable = [&] { other.PlayInPhaseWith(animator, "Spin"); };
    root.At<Bell>().SetEnabled(false);
    // The copy starts from the bell's hook before the animators move in that frame. Both then
    // stand at 8 + 4 = 12 frames, two passes of six. A start one frame off would show as a sixth
    // of a pass.
    World::Get().AddSystem(World::Phase::Input, [&] { root.At<Bell>().SetEnabled(true); }); // early in a frame
    Step(4);
    EXPECT_NEAR(other.NormalizedTime(), 2, 0.001);
    EXPECT_NEAR(animator.NormalizedTime(), 2, 0.001);
}

TEST_F(Animations, AStopKeepsThePoseEndsAWaitAndFollowsNoTransition)
{
    AnimationState& in = *animator.GetController()->Find("In");
    // The event comes in the third frame, a third of the way, where X is 10 + 60 = 70. The trigger
    // set just before must not lead to "Away", and the wait ends although the state never does.
    in.events.push_back({.time = 0.1f, .call = "Halt"});
    in.transitions.push_back({.to = "Away", .trigger = "Go"});
    const TaskHandle task = animator.Run(animator.CoPlay("In"));
    Step(2);
    animator.SetTrigger("Go");
    Step(20);

    EXPECT_NEAR(box.anchoredPosition.x, 70, 0.1);
    EXPECT_FALSE(animator.HasEnded("In"));
    EXPECT_TRUE(task.HasEnded());
}

TEST_F(Animations, ShowingAgainRestartsAndHiddenHasEnded)
{
    animator.Play("In");
    Step(4);
    Hide(root);
    EXPECT_TRUE(animator.HasEnded("In"));
    Show(root);
    // Back at the first pose, not where the fourth frame had left it.
    EXPECT_EQ(box.anchoredPosition.x, 100);
}

TEST_F(Animations, AHookMayReplaceTheControllerInTheMiddleOfAPose)
{
    Object& lamp = SpawnXml(R"(<Animator name="Lamp"><Bell name="Light" active="false"/></Animator>)");
    TakeErrors(); // it has no controller yet
    Animator& player = lamp.At<Animator>();
    player.SetController(std::make_shared<Controller>());
    // The first track switches Light on, and its hook drops the controller while the second track,
    // with its 50, is still to come. The lamp staying at 0 shows that the rest of the pose was
    // given up.
    player.GetController()->states.push_back(
        {.name = "On", .tracks = {{.target = "Light", .property = Property::Active, .values = {1}}, {.values = {50}}}});
    lamp.At<Bell>("Light").onEnable = [&] { player.SetController(nullptr); };

    player.Play("On");
    EXPECT_EQ(lamp.anchoredPosition.x, 0);
}

TEST_F(Animations, AFadedImageThatGetsAChildShowsAgain)
{
    Object& image = SpawnXml(R"(<Image name="Image"><Animator>
        <states name="Hide"><tracks property="Alpha" values="0"/></states>
        <states name="Show"><tracks property="Alpha" values="1"/></states></Animator></Image>)");
    image.At<Animator>().Play("Hide");
    NewObject("Icon", &image);
    image.At<Animator>().Play("Show");
    // Either the colour or the group may carry the fade, so only their product tells what is seen.
    EXPECT_EQ(image.At<Image>().color.a * image.At<Group>().alpha, 1);
}

TEST_F(Animations, ParticlesDieWhenHiddenAndAPlayCallsOffTheirFade)
{
    Particles& sparks = SpawnXml(R"(<Particles name="Sparks" warm="true"/>)").At<Particles>();
    sparks.FadeOut(0.1f);
    sparks.Play();
    // Nine frames go well past the 0.1 seconds of the fade, so it would have finished had Play not
    // called it off.
    Step(9);
    EXPECT_TRUE(sparks.IsLive());

    sparks.FadeOut(0.1f);
    Step(9);
    EXPECT_FALSE(sparks.IsLive());
    EXPECT_FALSE(sparks.IsAlive());
}

TEST_F(Animations, FollowTheTimeScaleUnlessTheyTakeRealTime)
{
    // With the scale at 0 the state stands still for any number of frames. On real time it needs
    // its usual nine.
    Clock::SetScale(0);
    animator.Play("In");
    Step(20);
    EXPECT_EQ(animator.NormalizedTime(), 0);
    animator.realTime = true;
    Step(9);
    EXPECT_TRUE(animator.HasEnded());
}

} // namespace
} // namespace engine
