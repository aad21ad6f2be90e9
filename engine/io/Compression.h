// CRC-32, raw DEFLATE and zip archives, on any thread. Damaged input, or input that would unpack to more than `limit`
// bytes, gives nothing.
#pragma once

#include "engine/base/Bytes.h"

#include <optional>
#include <string>

namespace engine {

constexpr size_t DEFAULT_UNPACK_LIMIT = 256 << 20;

uint32_t Crc32(ByteView data);

Bytes Deflate(ByteView data);
std::optional<Bytes> Inflate(ByteView packed, size_t limit = DEFAULT_UNPACK_LIMIT);

struct ZipEntry {
    std::string name; // always a plain path: an archive with any other name is refused
    Bytes content;
};

// The archive's files in their order, without its folders.
std::optional<std::vector<ZipEntry>> Unzip(ByteView archive, size_t limit = DEFAULT_UNPACK_LIMIT);

} // namespace engine
