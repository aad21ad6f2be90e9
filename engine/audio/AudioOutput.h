// An open OpenAL device with its context: the sound card, or a loopback device that mixes only when asked.
// Voices share in owning it, so it closes after the last of them.
#pragma once

#include "engine/base/Errand.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

class AudioOutput {
public:
    enum class Kind { SoundCard, Loopback };
    static constexpr int LOOPBACK_RATE = 44100;
    static constexpr int LOOPBACK_CHANNELS = 2;

    // Takes a while, half a minute if a sound server doesn't answer. Null if there is none.
    static Errand<std::shared_ptr<AudioOutput>> OpenSoundCard();

    // Raises when the device cannot be had.
    explicit AudioOutput(Kind kind);
    ~AudioOutput();

    // OpenAL's calls go to whichever context is current; call this before them.
    void Use() const;
    // Until the sound card is unplugged or fails, which is for good.
    bool IsConnected() const;
    // For a source that stops while it sounds: cut in the middle of a wave, it would click. Takes over its buffers too.
    void FadeOut(unsigned source, std::vector<unsigned> buffers);
    // Once a frame: lets go of what has faded.
    void Tidy();
    // Loopback only: mixes the next values, and so moves all voices on.
    void Render(std::span<int16_t> values);

private:
    struct Handles;
    struct Fading {
        unsigned source = 0;
        std::vector<unsigned> buffers;
        int64_t end = 0; // on the device's clock: a slow phone steps several frames at once
    };

    int64_t Mixed() const; // so many nanoseconds of sound

    std::unique_ptr<Handles> handles;
    std::vector<Fading> fading;
};

} // namespace engine
