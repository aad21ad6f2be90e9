#include "engine/base/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

namespace engine {
namespace {

constexpr int LARGEST_SHARED_BLOCK = 32 << 20; // the most that the heap accepts

} // namespace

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
    // Pictures too shall find pages that others have left.
    mallopt(M_MMAP_THRESHOLD, LARGEST_SHARED_BLOCK);
    mallopt(M_TRIM_THRESHOLD, 2 * LARGEST_SHARED_BLOCK);
}

void Memory::GiveBackFreePages()
{
    malloc_trim(0);
}

void Memory::TouchFreePages(const std::vector<size_t>& sizes)
{
    const size_t pageSize = sysconf(_SC_PAGESIZE);
    std::vector<char*> blocks;
    for (const size_t size : sizes) {
        const size_t rounded = size + size / 64 + 4 * pageSize; // the driver aligns rows and levels
        char* block = blocks.emplace_back(static_cast<char*>(std::malloc(rounded)));
        for (size_t offset = 0; block && offset < rounded; offset += pageSize)
            static_cast<volatile char*>(block)[offset] = 0;
    }
    std::ranges::for_each(blocks, std::free);
}

} // namespace engine
