// Where all sound of a world goes: Service<Mixer>(). At first nobody listens: sounds take their time, by the frames'
// real durations, but are never decoded. The player's program opens the speakers; a test may record instead.
// Either choice holds for the sounds that start after it.
#pragma once

#include "engine/audio/SampleReader.h"
#include "engine/audio/Voice.h"
#include "engine/base/Errand.h"

#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace engine {

class AudioOutput;

class Mixer {
public:
    using OpenReader = std::function<std::unique_ptr<SampleReader>()>;

    Mixer();

    // They open within some frames. Without a sound card, or once it is lost, this logs a warning, and the game goes on
    // in silence. Every few seconds it looks for another, where the sounds then go on.
    void OpenSpeakers();
    // Mixes each frame's sound into `recording`: left and right in turn, 44100 of each a second.
    void StartRecording();

    // The voice sounds for as long as the caller keeps it.
    std::shared_ptr<Voice> Start(const SoundFormat& format, const OpenReader& open, const Voice::Setup& setup);

    std::vector<int16_t> recording;

private:
    void Advance(double seconds);
    void LookForSpeakers();
    void MoveTo(std::shared_ptr<AudioOutput> other);

    std::shared_ptr<AudioOutput> output;
    bool hasListener = false, isRecording = false;
    std::optional<Errand<std::shared_ptr<AudioOutput>>> look;
    double nextLook = 0;
    std::vector<std::weak_ptr<Voice>> voices;
};

} // namespace engine
