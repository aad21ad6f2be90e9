#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/PicturePreloader.h"
#include "engine/render/Renderer.h"
#include "tests/support/MainScene.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

// The real page under header and footer, with its own server.
class AtHome : public BeforeMainScene {
public:
    AtHome()
    {
        SetService<Preparer, PicturePreloader>();
        SetUp();
        EnterMain();
    }
    ~AtHome() override { TearDown(); }

private:
    void TestBody() override {}
};

// A logic frame and its draw list, without the driver.
void HomeComposed(benchmark::State& state)
{
    AtHome home;
    for (auto _ : state) {
        home.Step();
        Service<Renderer>().ComposeScreen();
    }
}
BENCHMARK(HomeComposed)->Unit(benchmark::kMillisecond);

// The CPU time is the main thread's; the real time of a software driver includes its painting.
void HomeDrawn(benchmark::State& state)
{
    AtHome home;
    Service<Renderer>().DrawFrame();
    for (auto _ : state) {
        home.Step();
        Service<Renderer>().DrawFrame();
        Service<Gpu>().Finish();
    }
    state.counters["drawCalls"] = Service<Gpu>().drawCalls;
}
BENCHMARK(HomeDrawn)->Unit(benchmark::kMillisecond)->Iterations(200);

} // namespace
} // namespace game
