#include "engine/base/Memory.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <fstream>

namespace engine {
namespace {

constexpr int LARGEST_SHARED_BLOCK = 32 << 20; // the most that the heap accepts
constexpr int NEVER = -1;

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
    // Pictures too shall find pages that others have left, which go back only when GiveBackFreePages says so: in the
    // middle of a frame that would take longer than the frame.
    mallopt(M_MMAP_THRESHOLD, LARGEST_SHARED_BLOCK);
    mallopt(M_TRIM_THRESHOLD, NEVER);
}

void Memory::GiveBackFreePages()
{
    malloc_trim(0);
}

Memory::Block Memory::TakePages(size_t size)
{
    const size_t pageSize = sysconf(_SC_PAGESIZE);
    Block block(static_cast<char*>(std::malloc(size)), std::free);
    for (size_t offset = 0; block && offset < size; offset += pageSize)
        static_cast<volatile char*>(block.get())[offset] = 0;
    return block;
}

bool Memory::PassOn(Block& block, size_t size)
{
    const auto address = reinterpret_cast<uintptr_t>(block.get());
    block.reset();
    const Block next(static_cast<char*>(std::malloc(size)), std::free);
    return reinterpret_cast<uintptr_t>(next.get()) == address;
}

} // namespace engine
