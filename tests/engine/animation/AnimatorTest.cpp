#include "engine/animation/Animator.h"
#include "engine/animation/Particles.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Group.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Bell : Component {
    void Ring(std::string note) { notes += note; }
    std::string notes;
    DESCRIBE(Bell, (), Ring)
};
REGISTER(Bell)

class Animations : public Stage {
public:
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
    EXPECT_EQ(box.anchoredPosition, Vec2(100, 0));
    EXPECT_EQ(root.At<Group>().alpha, 0);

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

    EXPECT_EQ(box.anchoredPosition.x, 7);
    EXPECT_EQ(root.At<Group>().alpha, 1);
}

TEST_F(Animations, LoopsSendTheirEventsEveryPassAndATriggerWaitsForItsUse)
{
    animator.Play("Spin");
    Step(15);
    EXPECT_EQ(root.At<Bell>().notes, "ccc");

    animator.Play("Spin");
    animator.SetTrigger("Go");
    Step(5);
    EXPECT_EQ(animator.StateName(), "Spin");
    Step();
    EXPECT_EQ(animator.StateName(), "In");
}

TEST_F(Animations, AMissingStateIsLoggedOnceAndEnds)
{
    animator.Play("Nothing");
    const TaskHandle task = animator.Run(animator.CoPlay("Nothing"));
    Step(3);

    EXPECT_TRUE(task.HasEnded());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("no animation state \"Nothing\"")));
}

TEST_F(Animations, TweensRunSideBySideAndStopWithoutNotice)
{
    Tweens::To(box, Property::X, 40, {.seconds = 0.1f, .delay = 0.1f, .onEnd = [&] { trace += "end "; }});
    Tweens::ScaleTo(box, Vec3(2), {.seconds = 9, .onEnd = [&] { trace += "never "; }});
    Step(2);
    EXPECT_EQ(box.anchoredPosition.x, 10);
    Step(4);
    Tweens::StopAll(box);
    Settle();

    EXPECT_EQ(box.anchoredPosition.x, 40);
    EXPECT_EQ(trace, "end ");
}

TEST_F(Animations, ParticlesThatLiveFinishAfterAStop)
{
    Particles& sparks = SpawnXml(R"(<Particles name="Sparks" rate="30" life="0.5"/>)").At<Particles>();
    Step(5);
    sparks.Stop();
    EXPECT_TRUE(sparks.IsAlive());
    StepSeconds(0.6);
    EXPECT_FALSE(sparks.IsAlive());
}

} // namespace
} // namespace engine
