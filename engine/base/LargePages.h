// A hint to the system about a block of fresh memory that is about to be filled to its end.
#pragma once

#include <cstddef>

namespace engine {

// The first touch of each page is a trip to the kernel, and for a block of many megabytes those trips cost more than
// filling it. Where the system has large pages it then makes a few instead of thousands; elsewhere nothing changes.
void PreferLargePages(const void* block, size_t bytes);

} // namespace engine
