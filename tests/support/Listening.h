// For tests that listen: what the mixer recorded, once Service<Mixer>().StartRecording() was called.
#pragma once

#include "engine/audio/Mixer.h"
#include "engine/base/Service.h"

namespace engine {

// The loudest value since the last call, from 0 to 1. The mixer's dither counts as silence.
inline float TakePeak()
{
    constexpr int DITHER = 2;
    int peak = 0;
    for (int16_t value : std::exchange(Service<Mixer>().recording, {}))
        peak = std::max(peak, std::abs(value));
    return peak <= DITHER ? 0 : float(peak) / 32768;
}

} // namespace engine
