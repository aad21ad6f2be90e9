#include "engine/audio/Mixer.h"

#include "engine/audio/AudioOutput.h"
#include "engine/audio/SilentVoice.h"
#include "engine/audio/StreamedVoice.h"
#include "engine/base/Clock.h"
#include "engine/base/Error.h"
#include "engine/base/Service.h"
#include "engine/scene/World.h"

namespace engine {

Mixer::Mixer()
{
    // Late in the frame, so that a recording has each sound in the frame that started it.
    World::Get().AddSystem(World::Phase::Layout, [] { Service<Mixer>().Advance(Clock::RealDelta()); });
}

void Mixer::OpenSpeakers()
{
    try {
        output = std::make_shared<AudioOutput>(AudioOutput::Kind::SoundCard);
        isRecording = false;
    } catch (const Error& error) {
        Log::Warning("Playing without sound: {}", error.what());
    }
}

void Mixer::StartRecording()
{
    output = std::make_shared<AudioOutput>(AudioOutput::Kind::Loopback);
    isRecording = true;
}

std::shared_ptr<Voice> Mixer::Start(const SoundFormat& format, const OpenReader& open, const Voice::Setup& setup)
{
    std::shared_ptr<Voice> voice;
    if (output)
        voice = std::make_shared<StreamedVoice>(output, open(), setup);
    else
        voice = std::make_shared<SilentVoice>(format, setup);
    voices.push_back(voice);
    return voice;
}

void Mixer::Advance(double seconds)
{
    if (output && !output->IsConnected()) {
        Log::Warning("The sound device is gone. Playing on without sound");
        output.reset();
    }
    if (output)
        output->Tidy();
    if (isRecording) {
        size_t count = std::lround(seconds * AudioOutput::loopbackRate) * AudioOutput::loopbackChannels;
        recording.resize(recording.size() + count);
        output->Render(std::span(recording).last(count));
    }
    std::erase_if(voices, [](const std::weak_ptr<Voice>& voice) { return voice.expired(); });
    for (const std::weak_ptr<Voice>& voice : voices)
        voice.lock()->Advance(seconds);
}

} // namespace engine
