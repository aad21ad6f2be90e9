/*
 * Asks the kernel for large pages over the whole 2 MiB pages inside a block.
 */
#include "engine/base/LargePages.h"

#include <memory>
#include <sys/mman.h>

namespace engine {

void PreferLargePages(const void* block, size_t bytes)
{
    constexpr size_t LARGE_PAGE = 2 << 20;
    void* start = const_cast<void*>(block);
    // Moves `start` up to a 2 MiB boundary and takes the skipped bytes off `bytes`; without one
    // whole page there it fails.
    if (std::align(LARGE_PAGE, LARGE_PAGE, start, bytes))
        madvise(start, bytes - bytes % LARGE_PAGE, MADV_HUGEPAGE);
}

} // namespace engine
