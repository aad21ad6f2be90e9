#include "engine/base/Clock.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/MainScene.h"
#include "tests/support/Road.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

class ReturningPlayer : public Road {
public:
    // The first start fills the caches.
    ReturningPlayer()
    {
        Start();
        Register();
        GoHome();
    }

    // From the launch, with the two taps on the title.
    void GoHome()
    {
        AwaitScene("Title");
        TapNamed("ScreenButton");
        TapNamed("ScreenButton");
        StepUntil([] { return MainScene::FindHub() && MainScene::Pages().GetCurrentPage() && !AreTouchesBlocked(); });
    }

private:
    void TestBody() override {}
};

// Frames run back to back and are not drawn. The processor time is the whole process's, with the server's.
void SecondStartToTheHomePage(benchmark::State& state)
{
    ReturningPlayer player;
    for (auto _ : state) {
        player.Restart();
        player.GoHome();
    }
    state.counters["gameSeconds"] = Clock::RealTime();
}
BENCHMARK(SecondStartToTheHomePage)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
} // namespace game
