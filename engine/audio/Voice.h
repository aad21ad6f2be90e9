// One sound under way. It starts when it is made (see Mixer::Start) and falls silent when it is destroyed.
#pragma once

#include <cstdint>
#include <memory>

namespace engine {

class AudioOutput;

class Voice {
public:
    struct Setup {
        int64_t firstSample = 0;
        float volume = 1;
        bool loops = false;
        bool paused = false;
    };

    virtual ~Voice() = default;

    // Keeps it going; the mixer calls this once a frame with the frame's real duration.
    virtual void Advance(double seconds) = 0;
    // It goes on from where it is. Without an output it only keeps the time.
    virtual void MoveTo(std::shared_ptr<AudioOutput> output) = 0;

    virtual bool HasEnded() const = 0;
    // In samples from the beginning of the sound.
    virtual int64_t Position() const = 0;
    virtual void Seek(int64_t sample) = 0;

    // Heard within 0 to 1.
    virtual void SetVolume(float volume) = 0;
    virtual void SetLoops(bool loops) = 0;
    virtual void SetPaused(bool paused) = 0;
};

} // namespace engine
