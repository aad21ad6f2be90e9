/*
 * Turns an Ogg Vorbis file held in memory into 16-bit samples. The library pulls its bytes through
 * the three callbacks below, which share one offset in a MemoryFile. The constructor opens the
 * file and settles the format; from then on Read goes on from wherever the last Read or Seek
 * stopped.
 */
#include "engine/audio/VorbisReader.h"

#include "engine/base/Error.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

namespace engine {

namespace {

constexpr int LOWEST_RATE = 1000;
constexpr int HIGHEST_RATE = 192000;

struct MemoryFile {
    std::shared_ptr<const Bytes> bytes;
    size_t offset = 0;
};

size_t ReadMemory(void* target, size_t size, size_t count, void* source)
{
    auto& file = *static_cast<MemoryFile*>(source);
    // Hands out whole items only, as fread does. With no bytes left the count becomes 0, which the
    // library takes for the end of the file.
    count = std::min(count, (file.bytes->size() - file.offset) / size);
    std::copy_n(file.bytes->begin() + file.offset, count * size, static_cast<uint8_t*>(target));
    file.offset += count * size;
    return count;
}

int SeekMemory(void* source, ogg_int64_t offset, int origin)
{
    auto& file = *static_cast<MemoryFile*>(source);
    int64_t size = std::ssize(*file.bytes);
    int64_t target = offset + (origin == SEEK_SET ? 0 : origin == SEEK_END ? size : int64_t(file.offset));
    if (target < 0 || target > size)
        return -1;
    file.offset = target;
    return 0;
}

long TellMemory(void* source)
{
    return long(static_cast<MemoryFile*>(source)->offset);
}

} // namespace

struct VorbisReader::Decoder {
    ~Decoder() { ov_clear(&vorbis); }

    MemoryFile file;
    OggVorbis_File vorbis{};
    bool isLost = false; // a seek has failed, after which the library must not be asked to read
};

VorbisReader::VorbisReader(std::shared_ptr<const Bytes> file) : decoder(std::make_unique<Decoder>())
{
    decoder->file.bytes = std::move(file);
    auto* vorbis = &decoder->vorbis;
    if (ov_open_callbacks(&decoder->file, vorbis, nullptr, 0, {ReadMemory, SeekMemory, nullptr, TellMemory}) != 0)
        Raise("not an Ogg Vorbis file");

    const vorbis_info& info = *ov_info(vorbis, 0);
    format = {.channels = info.channels, .rate = int(info.rate), .samples = ov_pcm_total(vorbis, -1)};
    // A chain of several streams could change its format half way.
    if (ov_streams(vorbis) != 1 || info.channels > 2 || info.rate < LOWEST_RATE || info.rate > HIGHEST_RATE)
        Raise("not a single mono or stereo stream");
    if (format.samples <= 0)
        Raise("no sound in the file");
    // Must come after the check above: Seek clamps to between 0 and format.samples, so the total
    // may not be negative.
    Seek(0);
    if (decoder->isLost)
        Raise("the sound cannot be decoded");
}

VorbisReader::~VorbisReader() = default;

int VorbisReader::Read(std::span<int16_t> values)
{
    constexpr int LOW_BYTE_FIRST = 0, IS_SIGNED = 1;
    auto* target = reinterpret_cast<char*>(values.data());
    int size = int(values.size_bytes());
    int filled = 0;
    // One call of ov_read decodes at most one packet, so it is asked again until the span is full
    // or nothing more comes.
    while (filled < size && !decoder->isLost) {
        long got = ov_read(
            &decoder->vorbis, target + filled, size - filled, LOW_BYTE_FIRST, sizeof(int16_t), IS_SIGNED, nullptr);
        if (got <= 0)
            break;
        filled += int(got);
    }
    // From bytes to samples per channel: 4096 bytes are 2048 values, which are 1024 samples in
    // stereo.
    return filled / int(sizeof(int16_t)) / format.channels;
}

void VorbisReader::Seek(int64_t sample)
{
    // A failure sticks: a later seek that succeeds does not clear it, and Read goes on answering
    // 0.
    decoder->isLost |= ov_pcm_seek(&decoder->vorbis, std::clamp<int64_t>(sample, 0, format.samples)) != 0;
}

} // namespace engine
