// A union battle of four, and its exchange with the server.
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/core/state/Share.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "tests/support/UnionScene.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

class InUnionBattle : public UnionScene {
public:
    InUnionBattle()
    {
        SetUp();
        Join();
    }
    ~InUnionBattle() override { TearDown(); }

private:
    void TestBody() override {}
};

// Taking a reply in, and the save that follows it.
void UnionReply(benchmark::State& state)
{
    InUnionBattle battle;
    SendCoopStart request;
    request.sessionId = SaveQB().unionSessionId;
    const auto reply = battle.Ask(request);
    for (auto _ : state) {
        battle.Fight().coUnion->RecvUpdate(reply->update);
        Share::Get().FileSaveQB();
    }
}
BENCHMARK(UnionReply)->Unit(benchmark::kMillisecond);

// Half a minute of fighting and polling.
void UnionFrames(benchmark::State& state)
{
    InUnionBattle battle;
    double longest = 0;
    for (auto _ : state) {
        const double start = bench::ThreadMilliseconds();
        battle.Step();
        longest = std::max(longest, bench::ThreadMilliseconds() - start);
    }
    state.counters["longest_ms"] = longest;
}
BENCHMARK(UnionFrames)->Unit(benchmark::kMillisecond)->Iterations(30 * Clock::FRAME_RATE);

} // namespace
} // namespace game
