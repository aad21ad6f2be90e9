#include "engine/base/LargePages.h"

#include <memory>
#include <sys/mman.h>

namespace engine {

void PreferLargePages(const void* block, size_t bytes)
{
    constexpr size_t largePage = 2 << 20;
    void* start = const_cast<void*>(block);
    if (std::align(largePage, largePage, start, bytes))
        madvise(start, bytes - bytes % largePage, MADV_HUGEPAGE);
}

} // namespace engine
