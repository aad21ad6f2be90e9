// A voice for when nobody listens: it decodes nothing and only keeps the time, so the game behaves the same.
#pragma once

#include "engine/audio/SampleReader.h"
#include "engine/audio/Voice.h"

#include <cmath>

namespace engine {

class SilentVoice : public Voice {
public:
    SilentVoice(SoundFormat format, Setup setup) : format(format), setup(setup), position(setup.firstSample) {}

    void Advance(double seconds) override
    {
        if (setup.paused || HasEnded())
            return;
        position += std::llround(seconds * format.rate);
        if (setup.loops)
            position %= format.samples;
    }

    void MoveTo(std::shared_ptr<AudioOutput>) override {}
    bool HasEnded() const override { return position >= format.samples; }
    int64_t Position() const override { return position; }
    void Seek(int64_t sample) override { position = sample; }
    void SetVolume(float) override {}
    void SetLoops(bool loops) override { setup.loops = loops; }
    void SetPaused(bool paused) override { setup.paused = paused; }

protected:
    SoundFormat format;
    Setup setup;
    int64_t position;
};

} // namespace engine
