/*
 * Plays motions on a small animator built from XML and watches the state on the game clock. A
 * motion played with PlayCrossFadeIdle starts a countdown that leads back to idle, and the tests
 * check what may replace, outlast or cancel that countdown.
 */
#include "game/battle/staging/BattleMotion.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

class Motions : public Stage {
protected:
    void SetUp() override
    {
        Object& holder = SpawnXml(R"(<BattleMotion name="Obj"><Animator name="Model">
            <states name="idle" length="1" loop="true"/><states name="attack" length="1.5"/>
            <states name="skill" length="2"/><states name="damage" length="0.4"/><states name="win" length="1"/>
            <states name="entry" length="3"/><states name="death" length="1"/></Animator></BattleMotion>)");
        // The model must exist as a child before Attach, and idle is the state that each test
        // starts from.
        motion = &holder.At<BattleMotion>();
        motion->Attach();
        motion->Play("idle");
    }

    std::string State() const { return std::string(motion->animator->StateName()); }

    double SecondsUntilIdle()
    {
        const double start = Clock::Time();
        StepUntil([&] { return State() == "idle"; }, 5);
        return Clock::Time() - start;
    }

    Ref<BattleMotion> motion;
};

TEST_F(Motions, AMotionGoesBackToIdleShortlyBeforeItsEnd)
{
    motion->isSpecialBossEntry = true;
    // The lengths are 0.4, 1.5 and 3, so the return comes 0.08, 0.4 and 0.1 early.
    for (const auto& [name, seconds] : {std::pair("damage", 0.32), {"attack", 1.1}, {"entry", 2.9}}) {
        motion->PlayCrossFadeIdle(name);
        EXPECT_EQ(State(), name);
        EXPECT_NEAR(SecondsUntilIdle(), seconds, 0.04) << name;
    }
}

TEST_F(Motions, ALaterMotionEndsTheEarlierCountdownButNothingInterruptsASkill)
{
    motion->PlayCrossFadeIdle("damage");
    motion->PlayCrossFadeIdle("skill");
    // Longer than the 0.32 of the damage countdown, which would have cut the skill off if it still
    // ran.
    StepSeconds(0.6);
    motion->PlayCrossFadeIdle("damage");
    Step(2);
    EXPECT_EQ(State(), "skill");
    EXPECT_NEAR(SecondsUntilIdle(), 0.9, 0.07);
}

TEST_F(Motions, NothingStartsOrResumesWhileItDies)
{
    motion->SPEED2 = 2;
    motion->PlayCrossFadeIdle("damage");
    motion->Play("death");
    // Dying runs at normal speed although SPEED2 is 2.
    EXPECT_EQ(motion->animator->speed, 1);
    motion->Play("win");
    StepSeconds(0.5);
    motion->PlayCrossFade("attack");
    motion->PlayCrossFadeIdle("attack");
    EXPECT_EQ(State(), "death");
}

TEST_F(Motions, ItCheersUntilItIsToldToStop)
{
    motion->PlayWin(0);
    StepSeconds(0.1);
    EXPECT_EQ(State(), "win");
    EXPECT_NEAR(SecondsUntilIdle(), 2.76, 0.07);
    StepSeconds(2);
    EXPECT_EQ(State(), "win");
    motion->StopWin();
    // Longer than the 2.76 after which it fell back to idle before, so a countdown still running
    // would show.
    StepSeconds(5);
    EXPECT_EQ(State(), "win");
}

TEST_F(Motions, AModelThatGoesInTheMiddleOfAMotionDoesNoHarm)
{
    motion->PlayCrossFadeIdle("damage");
    motion->PlayCrossFadeIdle("attack");
    motion->PlayWin(-1);
    // Countdowns and cheering are still under way when their animator goes.
    Destroy(motion->animator->Host());
    motion->Detach();
    motion->PlayCrossFadeIdle("skill");
    StepSeconds(4);
    EXPECT_EQ(motion->clipName, "idle");
}

} // namespace
} // namespace game
