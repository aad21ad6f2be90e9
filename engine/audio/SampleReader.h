// Sound that is read piece by piece, wherever it comes from. A sample is one instant: a 16-bit value a channel.
#pragma once

#include <cstdint>
#include <span>

namespace engine {

struct SoundFormat {
    int channels = 1; // 1 or 2
    int rate = 44100; // samples a second
    int64_t samples = 0;

    double Seconds() const { return double(samples) / rate; }
};

class SampleReader {
public:
    virtual ~SampleReader() = default;

    // Fills as much of `values` as it can and answers the number of samples; 0 at the end or at damaged data.
    virtual int Read(std::span<int16_t> values) = 0;
    virtual void Seek(int64_t sample) = 0;

    SoundFormat format;
};

} // namespace engine
