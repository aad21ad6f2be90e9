/*
 * Runs the benchmarks chosen by the arguments; the exit code is 0 only if the judged figures keep
 * their limits.
 */
#include "engine/base/Memory.h"
#include "tools/bench/Verdict.h"

int main(int count, char** arguments)
{
    engine::Memory::ShareOneHeap(); // as the game does
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments))
        return 1;
    bench::Verdict verdict;
    benchmark::RunSpecifiedBenchmarks(&verdict);
    return verdict.IsGood() ? 0 : 1;
}
