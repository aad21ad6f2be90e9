#include "game/events/top/MainEventRanking.h"
#include "game/ui/framework/Main.h"
#include "tests/support/MainScene.h"
#include "tests/support/RaidScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

template <class Fixture>
class Running : public Fixture {
public:
    Running() { this->SetUp(); }
    ~Running() override { this->TearDown(); }

    // In milliseconds of the main thread.
    double TimedStep()
    {
        const double start = bench::ThreadMilliseconds();
        this->Step();
        return bench::ThreadMilliseconds() - start;
    }

private:
    void TestBody() override {}
};

// From the request for 20 of a thousand places until they stand, without drawing.
void ShowRankingSlice(benchmark::State& state)
{
    Running<GrownPlayer> game;
    MainEvent::Store(1);
    game.Open(SubPage::EventRanking);
    auto& page = game.Page<MainEventRanking>();
    int place = 1;
    for (auto _ : state) {
        const TaskHandle slice = page.Run(page.EventRankingNet(MainEventRanking::ScrollSetType::TOP, place += 40));
        double total = 0;
        while (slice.IsRunning())
            total += game.TimedStep();
        state.SetIterationTime(total / 1000);
        if (page.net.listRank.size() != 20)
            state.SkipWithError("The slice did not come");
    }
}
BENCHMARK(ShowRankingSlice)->UseManualTime()->Iterations(20)->Unit(benchmark::kMillisecond);

// The longest frame in 20 s of a raid with its polls and saves, without drawing.
void PollARaid(benchmark::State& state)
{
    Running<RaidScene> game;
    game.EnterRaid();
    for (auto _ : state) {
        double longest = 0;
        for (int frame = 0; frame < 20 * Clock::FRAME_RATE; ++frame)
            longest = std::max(longest, game.TimedStep());
        state.SetIterationTime(longest / 1000);
    }
    if (game.server.Requests("/raid_battle/update").size() < 5)
        state.SkipWithError("The raid was not polled");
}
BENCHMARK(PollARaid)->UseManualTime()->Iterations(1)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
