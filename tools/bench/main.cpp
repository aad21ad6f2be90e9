#include "engine/base/Memory.h"

#include <benchmark/benchmark.h>

int main(int count, char** arguments)
{
    engine::Memory::ShareOneHeap(); // as the game does
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments))
        return 1;
    benchmark::RunSpecifiedBenchmarks();
}
