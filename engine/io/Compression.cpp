/*
 * Wraps zlib and libzip in calls that take and give whole buffers. Deflate and Inflate both use
 * the raw format, so their window setting must stay the same. Unzip opens the archive over the
 * caller's bytes, holds each file's stated size against the room left, and only then lets
 * ReadEntry unpack it; one bad file refuses the whole archive. Calls share no state.
 */
#include "engine/io/Compression.h"

#include "engine/base/Error.h"
#include "engine/io/Files.h"

#define ZLIB_CONST
#include <zip.h>
#include <zlib.h>

namespace engine {
namespace {

constexpr int RAW_WINDOW_BITS = -15; // negative: no header, no checksum
constexpr int MEMORY_LEVEL = 8;
constexpr size_t FIRST_OUTPUT_SIZE = 4096;
constexpr size_t BEST_DEFLATE_RATIO = 1032;

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

Archive OpenArchive(ByteView bytes)
{
    // The 0 leaves the bytes with the caller: libzip reads them in place, so they must outlive the
    // archive.
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
    zip_t* archive = source ? zip_open_from_source(source, ZIP_RDONLY, nullptr) : nullptr;
    // Only a successful open takes over the source; after a failed one it is still ours to free.
    if (!archive)
        zip_source_free(source);
    return {archive, zip_discard};
}

std::optional<Bytes> ReadEntry(zip_t* archive, const zip_stat_t& entry)
{
    const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, entry.index, 0), zip_fclose);
    if (!file)
        return {};
    Bytes content(entry.size);
    if (!content.empty() && zip_fread(file.get(), content.data(), content.size()) != std::ssize(content))
        return {};
    // Reading past the end has the checksum compared, and shows up a size that was given too small.
    uint8_t surplus;
    if (zip_fread(file.get(), &surplus, 1) != 0)
        return {};
    return content;
}

} // namespace

uint32_t Crc32(ByteView data)
{
    return crc32_z(0, data.data(), data.size());
}

Bytes Deflate(ByteView data)
{
    z_stream stream{.next_in = data.data(), .avail_in = static_cast<uInt>(data.size())};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, RAW_WINDOW_BITS, MEMORY_LEVEL, Z_DEFAULT_STRATEGY)
        != Z_OK)
        Raise("Cannot start compressing");
    // The bound depends on the settings given to deflateInit2, so it is asked for afterwards. With
    // that much space a single Z_FINISH call can end the stream.
    Bytes packed(deflateBound(&stream, data.size()));
    stream.next_out = packed.data();
    stream.avail_out = packed.size();
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::optional<Bytes> Inflate(ByteView packed, size_t limit)
{
    z_stream stream{.next_in = packed.data(), .avail_in = static_cast<uInt>(packed.size())};
    Bytes data;
    int result = inflateInit2(&stream, RAW_WINDOW_BITS);
    while (result == Z_OK && stream.total_out <= limit) {
        // The buffer doubles from 4096 bytes but stops one past the limit: with a limit of 10 it
        // gets 11, and a filled 11th byte proves the data too long. Inflate thus has space on
        // every turn, and a stream cut short ends in an error instead of looping.
        data.resize(std::min(std::max(stream.total_out * 2, FIRST_OUTPUT_SIZE), limit + 1));
        stream.next_out = data.data() + stream.total_out;
        stream.avail_out = data.size() - stream.total_out;
        result = inflate(&stream, Z_NO_FLUSH);
    }
    data.resize(stream.total_out);
    inflateEnd(&stream);
    if (result != Z_STREAM_END || data.size() > limit)
        return {};
    return data;
}

std::optional<std::vector<ZipEntry>> Unzip(ByteView bytes, size_t limit)
{
    const Archive archive = OpenArchive(bytes);
    if (bytes.empty() || !archive)
        return {};
    // Stated sizes are not believed beyond what deflate can reach: 100 bytes of archive get room
    // for at most 103200, shared by all its files.
    size_t room = std::min(limit, bytes.size() * BEST_DEFLATE_RATIO);
    std::vector<ZipEntry> entries;
    for (zip_int64_t index = 0; index < zip_get_num_entries(archive.get(), 0); ++index) {
        zip_stat_t entry;
        if (zip_stat_index(archive.get(), index, 0, &entry) != 0 || entry.size > room)
            return {};
        if (std::string_view(entry.name).ends_with('/'))
            continue;
        auto content = ReadEntry(archive.get(), entry);
        if (!content || !Files::IsPlainPath(entry.name))
            return {};
        room -= entry.size;
        entries.push_back({entry.name, std::move(*content)});
    }
    return entries;
}

} // namespace engine
