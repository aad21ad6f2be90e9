// A movie's sound as 16-bit stereo, decoded as it is read.
#pragma once

#include "engine/audio/SampleReader.h"

#include <memory>
#include <vector>

struct SwrContext;

namespace engine {

class Track;

class SoundtrackReader : public SampleReader {
public:
    explicit SoundtrackReader(std::unique_ptr<Track> track);
    ~SoundtrackReader() override;

    int Read(std::span<int16_t> values) override;
    void Seek(int64_t sample) override;

private:
    bool DecodeMore();

    std::unique_ptr<Track> track;
    SwrContext* converter = nullptr;
    std::vector<int16_t> decoded;
    int64_t soughtSample = 0; // what is decoded before it is thrown away
};

} // namespace engine
