#include "engine/base/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

namespace engine {

Memory::Usage Memory::Measure()
{
    int64_t reservedPages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> reservedPages >> residentPages;
    const int64_t pageSize = sysconf(_SC_PAGESIZE);

    // Large blocks are mapped apart from the arenas.
    const struct mallinfo2 heap = mallinfo2();
    return {.reserved = reservedPages * pageSize,
        .resident = residentPages * pageSize,
        .heapSize = static_cast<int64_t>(heap.arena + heap.hblkhd),
        .heapUsed = static_cast<int64_t>(heap.uordblks + heap.hblkhd)};
}

void Memory::ShareOneHeap()
{
    mallopt(M_ARENA_MAX, 1);
}

void Memory::GiveBackFreePages()
{
    malloc_trim(0);
}

} // namespace engine
