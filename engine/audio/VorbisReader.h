// Decodes an Ogg Vorbis file in memory as it is read. What is no mono or stereo Vorbis file raises at once.
#pragma once

#include "engine/audio/SampleReader.h"
#include "engine/base/Bytes.h"

#include <memory>

namespace engine {

class VorbisReader : public SampleReader {
public:
    explicit VorbisReader(std::shared_ptr<const Bytes> file);
    ~VorbisReader() override;

    int Read(std::span<int16_t> values) override;
    void Seek(int64_t sample) override;

private:
    struct Decoder;
    std::unique_ptr<Decoder> decoder;
};

} // namespace engine
