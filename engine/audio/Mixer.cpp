/*
 * Starts voices, moves them on once a frame and decides which output they sound through. Advance,
 * run as a world system, notices a lost device, looks for another, mixes the frame's recording and
 * then advances the voices that someone still holds. While there is a listener but no output,
 * streamed voices keep the time until MoveTo gives them a device.
 */
#include "engine/audio/Mixer.h"

#include "engine/audio/AudioOutput.h"
#include "engine/audio/SilentVoice.h"
#include "engine/audio/StreamedVoice.h"
#include "engine/base/Clock.h"
#include "engine/base/Service.h"
#include "engine/scene/World.h"

namespace engine {

constexpr double SECONDS_BETWEEN_LOOKS = 3;

Mixer::Mixer()
{
    // Late in the frame, so that a recording has each sound in the frame that started it.
    World::Get().AddSystem(World::Phase::Layout, [] { Service<Mixer>().Advance(Clock::RealDelta()); });
}

void Mixer::OpenSpeakers()
{
    output.reset();
    hasListener = true;
    isRecording = false;
    LookForSpeakers();
}

void Mixer::StartRecording()
{
    output = std::make_shared<AudioOutput>(AudioOutput::Kind::Loopback);
    hasListener = isRecording = true;
}

std::shared_ptr<Voice> Mixer::Start(const SoundFormat& format, const OpenReader& open, const Voice::Setup& setup)
{
    std::shared_ptr<Voice> voice;
    // Goes by the listener and not by output: a StreamedVoice without an output can be moved to
    // one later, while a SilentVoice ignores MoveTo.
    if (hasListener)
        voice = std::make_shared<StreamedVoice>(output, open(), setup);
    else
        voice = std::make_shared<SilentVoice>(format, setup);
    voices.push_back(voice);
    return voice;
}

void Mixer::Advance(double seconds)
{
    if (output && !output->IsConnected()) {
        Log::Warning("The sound device is gone. Playing on without sound until there is another");
        MoveTo(nullptr);
    }
    if (hasListener && !output)
        LookForSpeakers();
    if (output)
        output->Tidy();
    if (isRecording) {
        // A frame of 1/60 second makes 735 samples, so 1470 values.
        size_t count = std::lround(seconds * AudioOutput::LOOPBACK_RATE) * AudioOutput::LOOPBACK_CHANNELS;
        recording.resize(recording.size() + count);
        output->Render(std::span(recording).last(count));
    }
    // With the expired gone, lock() below finds a voice.
    std::erase_if(voices, [](const std::weak_ptr<Voice>& voice) { return voice.expired(); });
    for (const std::weak_ptr<Voice>& voice : voices)
        voice.lock()->Advance(seconds);
}

void Mixer::LookForSpeakers()
{
    // One look runs at a time and is polled each frame, so a slow sound server does not hold up
    // the game.
    if (!look && Clock::RealTime() >= nextLook)
        look = AudioOutput::OpenSoundCard();
    if (!look || !look->IsDone())
        return;
    // nextLook is 0 only until the first look ends, so later looks that find nothing are not
    // logged.
    if (const std::shared_ptr<AudioOutput> found = look->Take())
        MoveTo(found);
    else if (nextLook == 0)
        Log::Warning("There is no sound device. Playing without sound until there is one");
    look.reset();
    nextLook = Clock::RealTime() + SECONDS_BETWEEN_LOOKS;
}

void Mixer::MoveTo(std::shared_ptr<AudioOutput> other)
{
    // Null matters to the voices too: they share the lost device, which closes only once they let
    // go of it.
    output = std::move(other);
    for (const std::weak_ptr<Voice>& voice : voices)
        if (const std::shared_ptr<Voice> living = voice.lock())
            living->MoveTo(output);
}

} // namespace engine
