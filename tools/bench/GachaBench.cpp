/*
 * Finds the longest main-thread frame of a ten draw. The benchmark class opens the gacha page for
 * a grown player and taps its way from the draw button to the result, while its frame hook keeps
 * the largest time between two frames. The timed loop hands that maximum over as the iteration's
 * time, so the benchmark shows the worst hitch and not the length of the draw. GoBack must follow
 * each draw, as the next one starts from the page before it.
 */
#include "engine/ui/Text.h"
#include "tests/support/MainScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {

namespace {

class Gambler : public GrownPlayer {
public:
    Gambler()
    {
        Start();
        Open(SubPage::GachaHome);
    }

    ~Gambler() override { TearDown(); }

    // The main thread's longest frame, without drawing, from the tap through every reveal to the result.
    double DrawTen()
    {
        TapNamed("MultiButton");
        Settle();
        // Forgets what the settling frames recorded, so that only frames after the tap count.
        longest = 0;
        frameStart = bench::ThreadMilliseconds();
        TapText("ガチャを引く");
        while (!Sees("ガチャ結果"))
            TapAt({320, 500});
        Settle();
        return longest;
    }

    void GoBack()
    {
        TapNamed("BackButton");
        Settle();
    }

private:
    void AfterFrame() override
    {
        const double now = bench::ThreadMilliseconds();
        // The exchange makes this frame's end the next one's start. Work between frames, such as
        // handling a tap, therefore counts towards the frame that follows it.
        longest = std::max(longest, now - std::exchange(frameStart, now));
    }

    void TestBody() override {}

    double longest = 0, frameStart = 0;
};

void LongestFrameOfATenDraw(benchmark::State& state)
{
    Gambler game;
    // A first draw outside the loop, so that what it loads for good is already in the heap before
    // the first reading.
    game.DrawTen();
    game.GoBack();
    const double heapBefore = bench::HeapMegabytes();
    for (auto _ : state) {
        state.SetIterationTime(game.DrawTen() / 1000);
        game.GoBack();
    }
    // The growth over all five draws together, not for each.
    state.counters["MB kept"] = bench::HeapMegabytes() - heapBefore;
}
BENCHMARK(LongestFrameOfATenDraw)->UseManualTime()->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace game
