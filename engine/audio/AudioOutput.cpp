#include "engine/audio/AudioOutput.h"

#include "engine/base/Error.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <alsa/asoundlib.h>

namespace engine {
namespace {

// OpenAL mixes a few hundredths of a second at a time, and fades at the start of the next.
constexpr int64_t NANOSECONDS_TO_FADE = 100'000'000;

void IgnoreComplaint(const char*, int, const char*, int, const char*, ...) {}

// Without a sound card the drivers would print their complaints at every look, where the caller's one line says it all.
// Who wants them sets ALSOFT_LOGLEVEL.
void HushDrivers()
{
    constexpr const char* LOG_LEVEL = "ALSOFT_LOGLEVEL";
    if (std::getenv(LOG_LEVEL))
        return;
    setenv(LOG_LEVEL, "0", false);
    setenv("PULSE_LOG_SYSLOG", "1", false);
    snd_lib_error_set_handler(IgnoreComplaint);
}

} // namespace

struct AudioOutput::Handles {
    ~Handles()
    {
        if (alcGetCurrentContext() == context)
            alcMakeContextCurrent(nullptr);
        if (context)
            alcDestroyContext(context);
        if (device)
            alcCloseDevice(device);
    }

    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
};

Errand<std::shared_ptr<AudioOutput>> AudioOutput::OpenSoundCard()
{
    HushDrivers(); // here, as it changes the environment
    return Errand<std::shared_ptr<AudioOutput>>([] {
        snd_config_update_free_global(); // it tells of the sound servers that ran when it was read
        try {
            return std::make_shared<AudioOutput>(Kind::SoundCard);
        } catch (const Error&) {
            return std::shared_ptr<AudioOutput>();
        }
    });
}

AudioOutput::AudioOutput(Kind kind) : handles(std::make_unique<Handles>())
{
    static constexpr ALCint LOOPBACK_FORMAT[] = {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT,
        ALC_SHORT_SOFT, ALC_FREQUENCY, LOOPBACK_RATE, 0};
    bool isLoopback = kind == Kind::Loopback;
    handles->device = isLoopback ? alcLoopbackOpenDeviceSOFT(nullptr) : alcOpenDevice(nullptr);
    if (handles->device)
        handles->context = alcCreateContext(handles->device, isLoopback ? LOOPBACK_FORMAT : nullptr);
    if (!handles->context)
        Raise("no sound device could be opened");
}

// A sound server that doesn't answer holds this up as well.
AudioOutput::~AudioOutput()
{
    Errand<void>([closing = std::move(handles)]() mutable { closing.reset(); });
}

void AudioOutput::Use() const
{
    if (alcGetCurrentContext() != handles->context)
        alcMakeContextCurrent(handles->context);
}

bool AudioOutput::IsConnected() const
{
    ALCint isConnected = ALC_FALSE;
    alcGetIntegerv(handles->device, ALC_CONNECTED, 1, &isConnected);
    return isConnected == ALC_TRUE;
}

void AudioOutput::FadeOut(unsigned source, std::vector<unsigned> buffers)
{
    Use();
    alSourcef(source, AL_GAIN, 0);
    fading.push_back({source, std::move(buffers), Mixed() + NANOSECONDS_TO_FADE});
}

void AudioOutput::Tidy()
{
    if (fading.empty())
        return;
    Use();
    std::erase_if(fading, [mixed = Mixed()](const Fading& old) {
        if (mixed < old.end)
            return false;
        alDeleteSources(1, &old.source);
        alDeleteBuffers(int(old.buffers.size()), old.buffers.data());
        return true;
    });
}

int64_t AudioOutput::Mixed() const
{
    ALCint64SOFT nanoseconds = 0;
    alcGetInteger64vSOFT(handles->device, ALC_DEVICE_CLOCK_SOFT, 1, &nanoseconds);
    return nanoseconds;
}

void AudioOutput::Render(std::span<int16_t> values)
{
    alcRenderSamplesSOFT(handles->device, values.data(), ALCsizei(values.size() / LOOPBACK_CHANNELS));
}

} // namespace engine
