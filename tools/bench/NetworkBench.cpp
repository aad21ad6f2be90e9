/*
 * Times the client's side of a request in two ways: sealing a body of about a kilobyte on its own,
 * and sending batches through the queue to a server started by the benchmark until all are
 * answered.
 */
#include "engine/base/MainThread.h"
#include "game/data/kinds/AppRevision.h"
#include "game/net/api/Framing.h"
#include "game/net/messages/sample/RepeatMessages.h"
#include "tests/support/Online.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

// The two assignments replace what SetTestData put into these fields, so they must come after it.
SendRepeat RequestOfAKilobyte()
{
    SendRepeat request;
    request.SetTestData();
    request.s.assign(300, 'a');
    request.nums.assign(210, 1000);
    return request;
}

void SealARequestOfAKilobyte(benchmark::State& state)
{
    World world;
    Framing framing;
    const SendRepeat request = RequestOfAKilobyte();
    for (auto _ : state)
        benchmark::DoNotOptimize(framing.Seal(request, AppRevision::APP_REVISION, 1));
    // The packed body before sealing, which shows how near to a kilobyte it really is.
    state.counters["bodyBytes"] = static_cast<double>(request.Pack().size());
}
BENCHMARK(SealARequestOfAKilobyte)->Unit(benchmark::kMicrosecond);

// Frames run back to back; the main thread sleeps only until the answer is there.
void SendFromTheQueue(benchmark::State& state)
{
    constexpr int BATCH = 20;
    // Declared before the world, so it is destroyed after it and is there as long as the world is.
    const server::Server server;
    World world;
    LoadSettingsFor(server);
    SendRepeat request;
    request.SetTestData();
    int64_t answered = 0;
    for (auto _ : state) {
        for (int count = 0; count < BATCH; ++count)
            Api().Connect(request, [&] { ++answered; }, Network::CheckNoneFlags, Network::IndicatorId::NONE);
        // The queue is emptied before the next batch, so no more than 20 requests wait at once.
        while (Api().ConnectCount() > 0) {
            MainThread::AwaitPendingWork(std::chrono::milliseconds(100));
            world.Step();
        }
    }
    // Counts the callbacks that ran, not the requests sent.
    state.SetItemsProcessed(answered);
}
// The rate goes by real time, while the processor time covers all threads of the process.
BENCHMARK(SendFromTheQueue)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

} // namespace
} // namespace game
