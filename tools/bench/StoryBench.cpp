/*
 * Times a long story scene: first its loading, then its reading by taps from beginning to end. A
 * script of two speakers is generated and published when the fixture is made, and Load begins it
 * and steps until the player has finished loading. The second benchmark also records the longest
 * frame and the memory that a repeated reading leaves behind.
 */
#include "engine/base/Service.h"
#include "engine/render/Renderer.h"
#include "game/story/player/Adv.h"
#include "game/story/player/AdvManager.h"
#include "game/story/player/AdvPlayer.h"
#include "game/story/player/window/AdvUI.h"
#include "tests/support/WrittenStory.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

constexpr size_t ROWS = 500;

// A long talk of two, published and not yet begun.
class LongStory : public WrittenStory {
public:
    LongStory()
    {
        SetUp();
        Script rows = {Row("Bg", {"bac_001_01", "true"}), Row("Character", {"ale_001", "", "true", "left_2", "0"}),
            Row("Character", {"liz_001", "", "true", "right_2", "0"}), Row("GlobalFade/In")};
        // Stops one short of ROWS to leave room for the End row, which makes it 500 exactly.
        while (rows.size() < ROWS - 1) {
            const std::string line =
                fmt::format("{}行目の<ruby=ほしあかり>星灯</ruby>が、\n雲海の上でまたたいた。", rows.size());
            // The row number decides: multiples of ten shake the screen, other even numbers are
            // spoken by liz_001 and odd ones by ale_001. Around row 10, ale_001 therefore speaks
            // both 9 and 11.
            rows.push_back(rows.size() % 10 == 0
                    ? Row("Effect/Shake", {"", "", "縦横", "中"})
                    : Row("", {"名前", rows.size() % 2 ? "ale_001" : "liz_001", "笑い", "", "", "", "", "", line}));
        }
        rows.push_back(Row("End"));
        Publish(Json(rows));
    }
    ~LongStory() override { TearDown(); }

    void Load()
    {
        Begin();
        StepUntil([] { return !Share::Get().Adv()->IsLoading(); });
    }

private:
    void TestBody() override {}
};

// From the change of scene until the first row plays. Pictures are decoded on other threads, so the CPU time is without
// them.
void StoryReady(benchmark::State& state)
{
    for (auto _ : state) {
        state.PauseTiming();
        // Built and destroyed with the clock paused, so that each iteration loads in a fresh game
        // and only Load is timed.
        std::optional<LongStory> story(std::in_place);
        state.ResumeTiming();
        story->Load();
        state.PauseTiming();
        story.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(StoryReady)->Unit(benchmark::kMillisecond)->Iterations(5);

// Read twice by taps, of which the first time fills the caches.
void StoryPlayed(benchmark::State& state)
{
    LongStory story;
    double worstFrame = 0, before = 0;
    for (auto _ : state) {
        // Overwritten in each iteration. After two, it holds the heap before the second reading,
        // so the difference at the end leaves out the caches filled by the first.
        before = bench::HeapMegabytes();
        story.Load();
        // Looked up again for each frame, since a step may end the story and take the window with
        // it. That is also what ends the loop.
        while (auto* window = World::Get().Find<adv::AdvUI>()) {
            const double start = bench::ThreadMilliseconds();
            window->OnMessTap();
            story.Step();
            // Nothing is drawn here, so composing is called by hand to have its cost in the frame.
            Service<Renderer>().ComposeScreen();
            worstFrame = std::max(worstFrame, bench::ThreadMilliseconds() - start);
        }
        // The window can be gone before the scene is. The next reading, and the heap figure after
        // the last, have to wait until the story has been left.
        story.StepUntil([] { return !IsInStory(); });
        story.Settle();
    }
    state.counters["worstFrameMs"] = worstFrame;
    state.counters["megabytesKept"] = bench::HeapMegabytes() - before;
}
BENCHMARK(StoryPlayed)->Unit(benchmark::kMillisecond)->Iterations(2);

} // namespace
} // namespace game
