/*
 * Times the engine's object trees without the game: making a template from XML, copying it into
 * the world, and running a frame with many components and waiting tasks. The first two share one
 * generated list, and clean up with the clock paused so that only the making counts. A World is
 * set up first in each benchmark, before the objects that live in it.
 */
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// A hundred rows of five objects each, with pictures, texts and a button.
std::string FiveHundredObjects()
{
    std::string xml = R"(<Object name="List" w="600" h="800">)";
    for (int row = 0; row < 100; ++row) {
        xml += fmt::format(R"(<Image name="Row{0}" y="{0}" w="600" h="96" sprite="ui/frame-row">
            <Image name="Icon" left="8" w="80" h="80" sprite="ui/icon-item"/>
            <Text name="Name" x="-40" text="星くず鉄" size="24"/>
            <Button name="Use" x="220" w="120" h="64"><Text name="Label" text="使う"/></Button></Image>)",
            row);
    }
    return xml + "</Object>";
}

// From the XML text.
void TemplateOf500ObjectsMade(benchmark::State& state)
{
    World world;
    const std::string xml = FiveHundredObjects();
    for (auto _ : state) {
        // Held in an optional so that the template can be destroyed at a chosen point, while the
        // clock stands still.
        std::optional<Template> made(std::in_place, "List.xml", xml, Resources::Source());
        state.PauseTiming();
        made.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(TemplateOf500ObjectsMade)->Unit(benchmark::kMillisecond);

// Copied and shown.
void TemplateOf500ObjectsCopied(benchmark::State& state)
{
    World world;
    const Template original("List.xml", FiveHundredObjects(), Resources::Source());
    for (auto _ : state) {
        Object& copy = Copy(original.Root());
        state.PauseTiming();
        // Removed and followed by a frame outside the timing, so that the copies don't pile up in
        // the world from one iteration to the next.
        Destroy(copy);
        world.Step();
        state.ResumeTiming();
    }
}
BENCHMARK(TemplateOf500ObjectsCopied)->Unit(benchmark::kMillisecond);

// Gives each frame two things to do per object: an update to call and a task to keep waiting. The
// wait of 1e9 seconds, more than thirty years, never ends during a run, so the number of tasks
// stays the same.
class Counter final : public Component {
    void OnStart() override { Run(CoWait()); }
    void OnUpdate() override { ++updates; }
    Task CoWait() { co_await Seconds(1e9); }

    int64_t updates = 0;
};

void FrameOf10000UpdatesAnd10000Tasks(benchmark::State& state)
{
    World world;
    Object& root = NewObject("Root");
    for (int i = 0; i < 10000; ++i)
        NewObject("Counter", &root).Add<Counter>();
    // One frame goes ahead of the loop, to keep what only the first one does out of the
    // measurement.
    world.Step();
    for (auto _ : state)
        world.Step();
}
BENCHMARK(FrameOf10000UpdatesAnd10000Tasks)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace engine
