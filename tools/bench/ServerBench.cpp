// The local server must never be what a measurement of the client waits for.

#include "server/Server.h"
#include "server/base/Crypto.h"
#include "server/base/Files.h"
#include "tests/support/ServerDevice.h"

#include <benchmark/benchmark.h>

namespace server {
namespace {

// Account and login come before the loop, so only the requests are timed. The benchmarks below
// count the processor time of the whole process, which includes work done on threads other than
// this one.
void ServerRequest(benchmark::State& state, const std::string& path)
{
    Server server;
    Device device(server);
    device.CreateAccount();
    device.Login();
    for (auto _ : state)
        device.Ask(path);
}
BENCHMARK_CAPTURE(ServerRequest, Echo, "/sample/repeat")->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ServerRequest, Home, "/main/mypage")->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);

void ServerFileOf100Kilobytes(benchmark::State& state)
{
    // Declared before the server, and so destroyed after it: the folder outlasts the server that
    // reads from it.
    const TemporaryFolder pack;
    // The device fetches this file as "/file", without the folder "host" in front.
    WriteFile(pack.path / "host/file", RandomBytes(100'000));
    Server server({.pack = pack.path, .settings = PackBesideProgram() / "settings.json"});
    Device device(server);
    for (auto _ : state)
        device.Fetch("/file");
}
BENCHMARK(ServerFileOf100Kilobytes)->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace server
