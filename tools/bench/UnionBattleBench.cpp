// A union battle of four, and its exchange with the server.
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/core/state/Share.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "tests/support/UnionScene.h"

#include <benchmark/benchmark.h>

#include <chrono>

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

// Taking a reply in, and the save that follows it. Wanted: under 1 ms.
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

// Half a minute of fighting and polling. Wanted: no frame over 33 ms.
void UnionFrames(benchmark::State& state)
{
    InUnionBattle battle;
    std::chrono::duration<double, std::milli> longest{0};
    for (auto _ : state) {
        const auto began = std::chrono::steady_clock::now();
        battle.Step();
        longest = std::max<decltype(longest)>(longest, std::chrono::steady_clock::now() - began);
    }
    state.counters["longest_ms"] = longest.count();
}
BENCHMARK(UnionFrames)->Unit(benchmark::kMillisecond)->Iterations(30 * Clock::FRAME_RATE);

} // namespace
} // namespace game
