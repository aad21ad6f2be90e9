// What benchmarks measure beside their own time.
#pragma once

#include <ctime>
#include <fstream>
#include <malloc.h>
#include <unistd.h>

namespace bench {

// The processor time of the calling thread, which the machine's load hardly changes.
inline double ThreadMilliseconds()
{
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return now.tv_sec * 1e3 + now.tv_nsec / 1e6;
}

// What is allocated now, by all threads; with a software driver that includes the textures.
inline double HeapMegabytes()
{
    const auto heap = mallinfo2();
    return double(heap.uordblks + heap.hblkhd) / (1 << 20);
}

inline double ResidentMegabytes()
{
    double allPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> allPages >> residentPages;
    return residentPages * getpagesize() / (1 << 20);
}

} // namespace bench
