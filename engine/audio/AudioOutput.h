// An open OpenAL device with its context: the sound card, or a loopback device that mixes only when asked.
// Voices share in owning it, so it closes after the last of them.
#pragma once

#include <cstdint>
#include <memory>
#include <span>

namespace engine {

class AudioOutput {
public:
    enum class Kind { SoundCard, Loopback };
    static constexpr int loopbackRate = 44100;
    static constexpr int loopbackChannels = 2;

    // Raises when the device cannot be had.
    explicit AudioOutput(Kind kind);
    ~AudioOutput();

    // OpenAL's calls go to whichever context is current; call this before them.
    void Use() const;
    // Until the sound card is unplugged or fails, which is for good.
    bool IsConnected() const;
    // Loopback only: mixes the next values, and so moves all voices on.
    void Render(std::span<int16_t> values);

private:
    struct Handles;
    std::unique_ptr<Handles> handles;
};

} // namespace engine
