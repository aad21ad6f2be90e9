// Loading as the player meets it: through the real scenes, with every frame drawn.
#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/PicturePreloader.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Scenes.h"
#include "game/assets/DataLoader.h"
#include "game/boot/Boot.h"
#include "game/core/state/FileLoader.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/MainScene.h"
#include "tests/support/Walk.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

template <class Fixture>
class Drawn : public Fixture {
public:
    Drawn()
    {
        SetService<Preparer, PicturePreloader>();
        this->SetUp();
    }
    ~Drawn() override { this->TearDown(); }

    void RunUntil(const std::function<bool()>& condition)
    {
        while (!condition())
            DrawnFrame();
    }

    void RunFrames(int count)
    {
        RunUntil([&] { return count-- == 0; });
    }

    void RunToScene(std::string_view name)
    {
        RunUntil([&] { return Scenes::ActiveName() == name; });
    }

    double longestFrame = 0; // of the main thread's time, which leaves out a software driver's painting

private:
    void DrawnFrame()
    {
        const double start = bench::ThreadMilliseconds();
        this->Step();
        Service<Renderer>().DrawFrame();
        Service<Gpu>().Finish();
        const double spent = bench::ThreadMilliseconds() - start;
        longestFrame = std::max(longestFrame, spent);
    }

    void TestBody() override {}
};

class DrawnGame : public Drawn<BeforeMainScene> {
public:
    DrawnGame()
    {
        Await(Share::Get().fileLoader.CoLoadVersion());
        // As in the game, the title comes first, and pays for the fonts and the driver's shaders.
        ChangeScene("Title");
        RunFrames(90);
    }

    void RunToTheHomePage()
    {
        RunUntil([] { return FindHub() && Pages().GetCurrentPage() && !AreTouchesBlocked(); });
    }
};

// Until the splash shows the screen is black, and the driver starts.
void LaunchDrawn(benchmark::State& state)
{
    for (auto _ : state) {
        Drawn<Walk> game;
        game.RunToScene("Boot");
        state.counters["longest_black_frame_ms"] = std::exchange(game.longestFrame, 0);
        game.RunUntil([] { return Service<Boot::Progress>().isLogoEnd; });
        state.counters["longest_logo_frame_ms"] = std::exchange(game.longestFrame, 0);
        game.RunToScene("Title");
        game.RunFrames(180);
        state.counters["longest_title_frame_ms"] = game.longestFrame;
    }
}
BENCHMARK(LaunchDrawn)->Iterations(1)->Unit(benchmark::kMillisecond);

// Slides, movie, all bundles, and then the home page.
void FirstDownloadDrawn(benchmark::State& state)
{
    DrawnGame game;
    for (auto _ : state) {
        Share::Get().dataloader->LoadAllBundles("Main", true);
        game.RunToScene("DownloadAssetBundle");
        game.longestFrame = 0;
        game.RunToScene("Main");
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
    std::optional<double> afterFirst;
    for (auto _ : state) {
        ChangeScene("Main");
        game.RunToTheHomePage();
        state.counters["at_home_mb"] = bench::HeapMegabytes();
        ChangeScene("MemoryRelease");
        game.RunFrames(30);
        game.server.ForgetRequests();
        const double heap = bench::HeapMegabytes();
        afterFirst = afterFirst.value_or(heap);
        state.counters["grown_mb"] = heap - *afterFirst;
    }
}
BENCHMARK(HeapAfterVisitsToMain)->Iterations(10)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
