#include "engine/base/Service.h"
#include "engine/render/Renderer.h"
#include "tests/support/MainScene.h"
#include "tests/support/UnionRooms.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>
#include <numeric>

namespace game {
namespace {

class FullLobby : public GrownPlayer {
public:
    FullLobby()
    {
        SetUp();
        SeatInRoom(server, true, {2, 3, 4});
        Open(SubPage::UnionBattleRoom);
        Service<Renderer>().ComposeScreen(); // the page's letters are drawn with its first frame, not with a poll
    }
    ~FullLobby() override { TearDown(); }

private:
    void TestBody() override {}
};

// A minute in a full lobby, which with the argument 1 changes before every poll. What the replies cost is the time
// above that of as many middling frames.
void LobbyPolling(benchmark::State& state)
{
    constexpr int FRAMES = 1800, FRAMES_A_CHANGE = 60;
    FullLobby lobby;
    lobby.server.ForgetRequests();
    std::vector<double> steps;
    double worstFrame = 0;
    for (auto _ : state) {
        for (int frame = 0; frame < FRAMES; ++frame) {
            if (state.range(0) && frame % FRAMES_A_CHANGE == 0)
                EditRoom(lobby.server, [](server::Room&) {});
            const double start = bench::ThreadMilliseconds();
            lobby.Step();
            steps.push_back(bench::ThreadMilliseconds() - start);
            Service<Renderer>().ComposeScreen();
            worstFrame = std::max(worstFrame, bench::ThreadMilliseconds() - start);
        }
    }
    std::ranges::sort(steps);
    const double extra = std::accumulate(steps.begin(), steps.end(), 0.0) - steps[steps.size() / 2] * steps.size();
    state.counters["worstFrameMs"] = worstFrame;
    state.counters["msPerReply"] = extra / lobby.server.Requests("/room/").size();
}
BENCHMARK(LobbyPolling)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(1);

} // namespace
} // namespace game
