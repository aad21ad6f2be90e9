/*
 * Draws the sample's home screen for one frame and holds it to a budget; more than five calls
 * prove that something was drawn.
 */
#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "tests/support/Stage.h"

namespace engine {

using SampleHome = Stage;

TEST_F(SampleHome, TakesAtMostFortyDrawCalls)
{
    SpawnXml(R"(<UiRoot name="Root"><Object name="Home" from="Sample/Home"/></UiRoot>)");
    Step();
    Service<Renderer>().DrawFrame();
    EXPECT_THAT(Service<Gpu>().drawCalls, testing::AllOf(testing::Gt(5), testing::Le(40)));
}

} // namespace engine
