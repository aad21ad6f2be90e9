/*
 * Tries out the displays and scene objects meant for developers: readings of memory and polygons,
 * an animation chosen by file name, dropped copies and a bouncing object. Each is spawned from a
 * prefab or from XML written in the test, then stepped until its text or place can be checked.
 * Where exact memory figures matter, GiveMemory puts a service in place whose numbers the test
 * sets.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/FreeBody.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Text.h"
#include "game/ui/developer/ProfilerEx.h"
#include "game/ui/developer/SceneTestObjects.h"
#include "tests/support/Shot.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using testing::HasSubstr;
using DeveloperObjects = Stage;

constexpr int64_t GIGABYTE = int64_t{1} << 30;

struct GivenMemory : Memory {
    Usage Measure() override { return usage; }
    Usage usage;
};

// The reference leads into the service itself, so a test can change the figures between steps and
// the next measurement returns them. It is valid only as long as this service stays in place.
Memory::Usage& GiveMemory()
{
    SetService<Memory, GivenMemory>();
    return static_cast<GivenMemory&>(Service<Memory>()).usage;
}

TEST_F(DeveloperObjects, TheProfilerCountsBeyondTwoGigabytesAndKeepsPeaks)
{
    Memory::Usage& usage = GiveMemory();
    usage = {.reserved = 16 * GIGABYTE, .resident = 4 * GIGABYTE, .heapSize = 6 * GIGABYTE, .heapUsed = 3 * GIGABYTE};
    const Text& values = Spawn("Prefab/Developer/ProfilerEx", &Ui()).At<Text>("Values");
    Step();
    // Resident memory is shown as a share of the reserved: 4 of 16 gigabytes are 25.0 percent.
    EXPECT_THAT(values.text, testing::StartsWith("17179869184 byte\n(25.0%)  4294967296 byte\n"));

    usage.heapUsed = GIGABYTE;
    Step();
    // One of 6 gigabytes is 16.7 percent, and the peak of 3 stays at 50.0 although the use has
    // fallen. The last figure is 0 until unused resources are released; then it keeps the use as
    // it stood at that moment, one gigabyte, even when the use drops to 0.
    EXPECT_THAT(values.text, HasSubstr("(16.7%)  1073741824 byte\n(50.0%)  3221225472 byte\n0 byte\n"));

    Resources::ReleaseUnused();
    usage.heapUsed = 0;
    Step(2);
    EXPECT_THAT(values.text, HasSubstr("3221225472 byte\n1073741824 byte\n"));
}

TEST_F(DeveloperObjects, TheProfilerShowsOnlyWhatIsSwitchedOn)
{
    auto& profiler = Spawn<ProfilerEx>("Prefab/Developer/ProfilerEx", &Ui());
    profiler.showMemory = profiler.showTime = false;
    Step();
    Shot("polygons");
    Step();
    EXPECT_EQ(profiler.At<Text>("Titles").text, "\nPolygons\n");
    EXPECT_GT(std::stoi(profiler.At<Text>("Values").text), 0);

    profiler.showRenderingData = false;
    Step();
    EXPECT_FALSE(profiler.At("Box").IsShown());
}

TEST_F(DeveloperObjects, UsedMemoryIsShownInKilobytesAndMegabytes)
{
    // Asks the machine's own measure, so it must come before GiveMemory replaces the service.
    EXPECT_GT(Service<Memory>().Measure().resident, 0);
    GiveMemory().resident = 2048 * 1024;
    Spawn("Prefab/Developer/UIViewUsedMemory", &Ui());
    Step();
    EXPECT_TRUE(Sees("2048KB  2MB"));
}

TEST_F(DeveloperObjects, AFileNameTellsWhichAnimationToPlay)
{
    // The state is what stands between the @ and the extension, and only if a model's name comes
    // before the @.
    for (auto [file, state] : {std::pair{"models/hero@Run.fbx", "Run"}, {"hero.fbx", ""}, {"@Run.fbx", ""}, {"", ""}}) {
        Object& model = SpawnXml(fmt::format(R"(<SimpleAnimationController name="Model" assetPath="models" fbxName="{}">
            <Animator><states name="Run" length="1"/></Animator></SimpleAnimationController>)",
            file));
        Step();
        EXPECT_EQ(model.At<Animator>().StateName(), state) << file;
    }
}

TEST_F(DeveloperObjects, DroppedCopiesArePushedForASecondAndGoAfterThirty)
{
    SpawnXml(R"(<InstantateObjects name="Source" interval="20">
        <FreeBody name="Original"><SteadyForce force="2 0 0"/></FreeBody></InstantateObjects>)");
    StepSeconds(3);
    const Ref<FreeBody> first = Ui().At<FreeBody>("/Original(Clone)");
    // A force of 2 for one second gives a speed of about 2; pushed for all three seconds, the copy
    // would be near 6.
    EXPECT_NEAR(first->velocity.x, 2, 0.15);
    EXPECT_LT(first->Host().WorldPosition().y, -40);
    EXPECT_GT(first->spin.z, 0);
    // This makes 30.5 seconds in all: the first copy is past its thirty, while the one dropped at
    // 20 is still there.
    StepSeconds(27.5);
    EXPECT_FALSE(first);
    EXPECT_TRUE(Ui().Find("/Original(Clone)"));
}

TEST_F(DeveloperObjects, BounceTurnsAtBothEnds)
{
    Object& scene = SpawnXml(R"(<Object name="Scene"><Object name="A"/><Object name="B"/>
        <Bounce name="Ball" pointA="A" pointB="B" speed="5"/></Object>)");
    scene.At("B").SetWorldPosition({10, 0, 0});
    // At speed 5 the way of 10 takes two seconds, so the ball is at B after the second step and
    // back at A after the fourth.
    for (float expected : {5, 10, 5, 0, 5}) {
        StepSeconds(1);
        EXPECT_NEAR(scene.At("Ball").WorldPosition().x, expected, 0.2);
    }
}

} // namespace
} // namespace game
