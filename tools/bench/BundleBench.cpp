// Bundles from the local server, with frames run back to back.
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/io/Crypto.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "server/Server.h"
#include "tests/support/BundleFiles.h"
#include "tools/bench/Gauges.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

// Notes how much of the main thread's time the longest frame took.
struct Client {
    explicit Client(const std::string& url) : manager(NewObject("Loader").Add<Component>(), url)
    {
        // Frames run until the manager is ready, so its start is over before a benchmark enters
        // its loop. They do count towards longestFrame, though.
        while (!manager.IsInitialize())
            Step();
    }

    void Step()
    {
        // Gives work from other threads up to 10 ms to arrive, which keeps the loop from spinning.
        // The wait lies before the start of the clock and does not lengthen the frame.
        MainThread::AwaitPendingWork(std::chrono::milliseconds(10));
        const double start = bench::ThreadMilliseconds();
        world.Step();
        const double spent = bench::ThreadMilliseconds() - start;
        longestFrame = std::max(longestFrame, spent);
    }

    void Finish(benchmark::State& state)
    {
        while (manager.HasRequests())
            Step();
        // Requests also come to an end by failing, so an empty queue alone does not prove that the
        // bundles arrived.
        if (manager.IsError())
            state.SkipWithError("A bundle did not arrive");
    }

    // Declared before the manager, whose initializer already creates an object in the world.
    // Members go in reverse order, so the manager is also gone before the world is.
    World world;
    double longestFrame = 0;
    AssetBundleManagerAsync manager;
};

void ThousandBundlesOf100KB(benchmark::State& state)
{
    server::Server server;
    std::map<std::string, std::string> files;
    for (int i = 0; i < 1000; ++i)
        files[fmt::format("noise/{}.bundle", i)] =
            test::BundleFile({{"noise.bytes", std::string(AsText(Crypto::RandomBytes(100'000)))}});
    Client client(test::PublishBundleSet(server, files));
    for (auto _ : state) {
        for (const auto& [name, file] : files)
            client.manager.DownloadBundle({.bundleName = name});
        client.Finish(state);
    }
    state.counters["longest_frame_ms"] = client.longestFrame;
}
BENCHMARK(ThousandBundlesOf100KB)->Iterations(1)->UseRealTime()->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

// The CPU time is the main thread's; checking and decoding show only in the real time.
void PictureFromTheCache(benchmark::State& state, const char* name)
{
    server::Server server;
    Client client(server.Url() + "/ab/v1/");
    // Fetched once outside the loop, so the rounds read from the cache and not from the server.
    client.manager.DownloadBundle({.bundleName = BundleName(name)});
    client.Finish(state);
    for (auto _ : state) {
        client.manager.LoadAsset({.bundleName = BundleName(name)});
        client.Finish(state);
        // Without this the next round would find the bundle still loaded and measure next to
        // nothing.
        client.manager.UnloadBundleAll();
    }
}
BENCHMARK_CAPTURE(PictureFromTheCache, UnitBody, "image/unit_body/0002")->Iterations(50)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(PictureFromTheCache, UnitIcons, "image/unit_icon/0001")
    ->Iterations(50)
    ->Unit(benchmark::kMillisecond);

} // namespace
} // namespace game
