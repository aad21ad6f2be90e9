/*
 * Tests delayed callbacks, the pool of hidden objects and the camera shake by stepping a stage
 * frame by frame. Callbacks append words to the stage's trace, so one string shows which of them
 * came and in what order. Scaling the clock to 0 separates what follows game time from what runs
 * on regardless.
 */
#include "game/framework/kro/ObjectManager.h"
#include "game/framework/kro/Shake.h"
#include "game/framework/kro/SimpleCB.h"
#include "tests/support/Stage.h"

namespace game::Kro {
namespace {

struct KroComponents : Stage {
    Callback<> Note(const std::string& word)
    {
        return [this, word] { trace += word; };
    }

    // Clears the trace first, so only a callback from now on counts. The limit of 100 frames ends
    // the loop when none comes.
    int FramesUntilNoted()
    {
        int frames = 0;
        for (trace.clear(); trace.empty() && frames < 100; ++frames)
            Step();
        return frames;
    }

    // The manager exists only once something has been invoked, so call this after an Invoke.
    static Object& Pool() { return *World::Get().FindRoot("SimpleCB_Manager"); }
};

TEST_F(KroComponents, ACallbackComesOnceAfterItsDelayUnlessCancelled)
{
    EXPECT_EQ(SimpleCB::Invoke(Note("now "), 0), 2);
    SimpleCB::Invoke([&](std::string word) { trace += word; }, 0.5f, std::string("later "));
    SimpleCB::Cancel(SimpleCB::Invoke(Note("never "), 0));
    // An id that was never handed out is ignored.
    SimpleCB::Cancel(77);
    // Even a delay of 0 waits for the next step and doesn't call back from within Invoke.
    EXPECT_EQ(trace, "");
    Step();
    EXPECT_EQ(trace, "now ");
    StepSeconds(2);
    EXPECT_EQ(trace, "now later ");
}

TEST_F(KroComponents, WithTheClockStoppedOnlyAnUnscaledCallbackComes)
{
    Clock::SetScale(0);
    SimpleCB::Invoke(Note("scaled"), 0.1f);
    // At 60 frames a second 0.5 takes 30 frames, but 1.0 and 0.1 take one more than 60 and 6.
    for (const auto& [delay, frames] : {std::pair{0.5f, 30}, {1.0f, 61}, {0.1f, 7}}) {
        SimpleCB::Invoke(Note("unscaled"), delay, SimpleCB::UpdateMode::UNSCALEDTIME);
        EXPECT_EQ(FramesUntilNoted(), frames);
    }
    Clock::SetScale(1);
    // The scaled callback was held back, not dropped, and comes once the clock runs again.
    EXPECT_EQ(FramesUntilNoted(), 3);
}

TEST_F(KroComponents, ThePoolOfCallbacksIsReusedFreedAndLostWithItsScene)
{
    SimpleCB::Invoke({}, 0);
    Step();
    SimpleCB::Invoke({}, 15);
    // The second callback reuses the first one's object and renames it after its own id.
    EXPECT_EQ(Pool().ChildAt(0).name, "SimpleCB_3");
    StepSeconds(14);
    EXPECT_EQ(Pool().ChildCount(), 1);
    // The callback was due at 15 seconds. By 22 its object has been idle long enough to be freed.
    StepSeconds(8);
    EXPECT_EQ(Pool().ChildCount(), 0);

    SimpleCB::Invoke(Note("old "), 1);
    // The waiting callback goes with its pool, and the next Invoke builds a new one.
    Destroy(Pool());
    SimpleCB::Invoke(Note("new "), 1);
    StepSeconds(2);
    EXPECT_EQ(trace, "new ");
}

TEST_F(KroComponents, APoolHandsOutHiddenMembersAndThenItsOriginal)
{
    auto& pool =
        SpawnXml(R"(<ObjectManager name="Pool" cloneObj="Number"><Shake name="Number" x="5"/></ObjectManager>)")
            .At<ObjectManager>();
    Step();
    pool.Create(2);
    // A hidden member counts as free, so each must be shown before the next is asked for. Clones
    // come before the original, and keep its position.
    for (const char* name : {"Number0", "Number1", "Number"}) {
        Object& member = pool.FindFree<Shake>()->Host();
        EXPECT_EQ(member.name, name);
        EXPECT_EQ(member.anchoredPosition.x, 5);
        Show(member);
    }
    EXPECT_EQ(pool.FindFreeNull<Shake>(), nullptr);
    Hide(pool.list[1]);
    EXPECT_EQ(pool.FindFreeNull<Shake>()->Host().name, "Number1");
}

TEST_F(KroComponents, AShakeFreezesWithTheClockAndEndsAtTheOrigin)
{
    Shake& shake = NewObject("Camera").Add<Shake>();
    shake.Begin();
    Step();
    const Vec3 shaken = shake.Host().LocalPosition();
    EXPECT_NE(shaken, Vec3());
    EXPECT_LE(std::max(std::abs(shaken.x), std::abs(shaken.y)), shake.range);
    Clock::SetScale(0);
    Step(20);
    EXPECT_EQ(shake.Host().LocalPosition(), shaken);
    Clock::SetScale(1);
    // The shake must put the position back when it ends, not just stop where it is.
    StepSeconds(0.3);
    EXPECT_EQ(shake.Host().LocalPosition(), Vec3());
}

} // namespace
} // namespace game::Kro
