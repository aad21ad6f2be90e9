// Loading as the player meets it: through the real scenes, with every frame drawn.
#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "game/assets/DataLoader.h"
#include "game/boot/SceneManagerVeyra.h"
#include "game/core/state/FileLoader.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/MainScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

class DrawnGame : public BeforeMainScene {
public:
    DrawnGame()
    {
        SetUp();
        Await(Share::Get().fileLoader.CoLoadVersion());
        // As in the game, the title comes first, and pays for the fonts and the driver's shaders.
        ChangeScene("Title");
        RunFrames(90);
    }
    ~DrawnGame() override { TearDown(); }

    void RunUntil(const std::function<bool()>& condition)
    {
        while (!condition())
            DrawnFrame();
    }

    void RunFrames(int count)
    {
        RunUntil([&] { return count-- == 0; });
    }

    void RunToTheHomePage()
    {
        RunUntil([] { return FindHub() && Pages().GetCurrentPage() && !AreTouchesBlocked(); });
    }

    double longestFrame = 0; // of the main thread's time, which leaves out a software driver's painting

private:
    void DrawnFrame()
    {
        const double start = bench::ThreadMilliseconds();
        Step();
        Service<Renderer>().DrawFrame();
        Service<Gpu>().Finish();
        const double spent = bench::ThreadMilliseconds() - start;
        longestFrame = std::max(longestFrame, spent);
    }

    void TestBody() override {}
};

// Slides, movie, all bundles, and then the home page. Wanted: no frame over 33 ms.
void FirstDownloadDrawn(benchmark::State& state)
{
    DrawnGame game;
    for (auto _ : state) {
        Share::Get().dataloader->LoadAllBundles("Main", true);
        game.RunUntil([] { return Scenes::ActiveName() == "DownloadAssetBundle"; });
        game.longestFrame = 0;
        game.RunUntil([] { return Scenes::ActiveName() == "Main"; });
        state.counters["longest_download_frame_ms"] = std::exchange(game.longestFrame, 0);
        game.RunToTheHomePage();
        state.counters["longest_home_frame_ms"] = game.longestFrame;
    }
}
BENCHMARK(FirstDownloadDrawn)->Iterations(1)->Unit(benchmark::kMillisecond);

// The heap after leaving the main scene must not grow with the visits.
void HeapAfterVisitsToMain(benchmark::State& state)
{
    DrawnGame game;
    for (auto _ : state) {
        ChangeScene("Main");
        game.RunToTheHomePage();
        state.counters["at_home_mb"] = bench::HeapMegabytes();
        ChangeScene("MemoryRelease");
        game.RunFrames(30);
        state.counters.try_emplace("after_first_mb", bench::HeapMegabytes());
        state.counters["after_last_mb"] = bench::HeapMegabytes();
    }
}
BENCHMARK(HeapAfterVisitsToMain)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
