// The room left for downloads. A download needs at least its own size.
#pragma once

#include "engine/io/Files.h"

namespace game::StorageSize {

constexpr int64_t MEGA_BYTES = 1048576;

inline int64_t AvailableStorageMB()
{
    return engine::Files::FreeMegabytes();
}

} // namespace game::StorageSize
