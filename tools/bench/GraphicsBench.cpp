/*
 * Times two pieces of the drawing path. One lays out a wrapped label again and again, the other
 * makes a single picture in a new world and waits for the GPU to finish it.
 */
#include "engine/base/Service.h"
#include "engine/render/Gpu.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRoot.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// From the text with its tags to placed glyphs.
void LabelOf200Characters(benchmark::State& state)
{
    World world;
    Text& label = NewObject("Label").Add<Text>();
    label.Host().size = {560, 400};
    label.wrap = true;
    std::string texts[2];
    // Both sentences have 20 characters, so ten of each give two different texts of the same
    // length, 200.
    for (int i = 0; i < 10; ++i) {
        texts[0] += "星灯りを手に、勇者たちは雲の海を渡った。";
        texts[1] += "「夕暮れの島へ行こう」と彼女は言いました";
    }
    size_t turn = 0;
    for (auto _ : state) {
        // Switching between the texts gives the label a changed text in each round, so a layout
        // kept from the last round cannot answer.
        label.text = texts[++turn % 2];
        benchmark::DoNotOptimize(label.Layout().size);
    }
    state.counters["characters"] = label.Length();
}
BENCHMARK(LabelOf200Characters)->Unit(benchmark::kMicrosecond);

// From nothing to the finished picture: driver, fonts, template, textures, glyphs.
void FirstPicture(benchmark::State& state)
{
    for (auto _ : state) {
        World world;
        Spawn("Sample/List", &NewObject("Root").Add<UiRoot>().Host());
        world.Step();
        Service<Renderer>().DrawFrame();
        Service<Gpu>().Finish();
    }
}
// One iteration only, because a second in the same process could find things already started or
// loaded.
BENCHMARK(FirstPicture)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
} // namespace engine
