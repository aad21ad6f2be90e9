#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRoot.h"

#include <benchmark/benchmark.h>

#include <fstream>
#include <unistd.h>

namespace engine {
namespace {

double ResidentMegabytes()
{
    double allPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * getpagesize() / (1 << 20);
}

void ShowSampleHome(World& world)
{
    Spawn("Sample/Home", &NewObject("Root").Add<UiRoot>().Host());
    world.Step();
    Service<Renderer>().DrawFrame();
    Service<Gpu>().Finish();
}

// From the text with its tags to placed glyphs. Wanted: under 0.1 ms.
void LabelOf200Characters(benchmark::State& state)
{
    World world;
    Text& label = NewObject("Label").Add<Text>();
    label.Host().size = {560, 400};
    label.wrap = true;
    std::string texts[2];
    for (int i = 0; i < 10; ++i) {
        texts[0] += "星灯りを手に、勇者たちは雲の海を渡った。";
        texts[1] += "「夕暮れの島へ行こう」と彼女は言いました";
    }
    size_t turn = 0;
    for (auto _ : state) {
        label.text = texts[++turn % 2];
        benchmark::DoNotOptimize(label.Layout().size);
    }
    state.counters["characters"] = label.Length();
}
BENCHMARK(LabelOf200Characters)->Unit(benchmark::kMicrosecond);

// A logic frame and its draw list, without the driver.
void SampleHomeComposed(benchmark::State& state)
{
    World world;
    ShowSampleHome(world);
    for (auto _ : state) {
        world.Step();
        Service<Renderer>().ComposeScreen();
    }
}
BENCHMARK(SampleHomeComposed)->Unit(benchmark::kMillisecond);

// Wanted: under 2 ms, 40 draw calls and 250 MB. The CPU time is the main thread's; the real time of a software driver
// includes its painting. For the memory, run this one alone.
void SampleHomeDrawn(benchmark::State& state)
{
    World world;
    ShowSampleHome(world);
    for (auto _ : state) {
        world.Step();
        Service<Renderer>().DrawFrame();
        Service<Gpu>().Finish();
    }
    state.counters["drawCalls"] = Service<Gpu>().drawCalls;
    state.counters["megabytes"] = ResidentMegabytes();
}
BENCHMARK(SampleHomeDrawn)->Unit(benchmark::kMillisecond)->Iterations(200);

// From nothing to the finished picture: driver, fonts, template, textures, glyphs. Wanted: under 0.7 s, run alone.
void FirstPicture(benchmark::State& state)
{
    for (auto _ : state) {
        World world;
        ShowSampleHome(world);
    }
}
BENCHMARK(FirstPicture)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
} // namespace engine
