#include "engine/audio/StreamedVoice.h"

#include "engine/audio/AudioOutput.h"
#include "engine/base/Error.h"

#include <AL/alext.h>

namespace engine {

namespace {

constexpr int samplesInPiece = 8192;
constexpr size_t piecesAhead = 6;

} // namespace

StreamedVoice::StreamedVoice(
    std::shared_ptr<AudioOutput> sharedOutput, std::unique_ptr<SampleReader> reader, Setup setup)
    : output(std::move(sharedOutput)), reader(std::move(reader)), setup(setup)
{
    output->Use();
    alGenSources(1, &source);
    if (!alIsSource(source))
        Raise("too many sounds at once");
    // Stereo goes to the speakers as it was mixed, without OpenAL's virtual room.
    alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    SetVolume(setup.volume);
    Seek(setup.firstSample);
}

StreamedVoice::~StreamedVoice()
{
    output->Use();
    DropAll();
    alDeleteSources(1, &source);
}

void StreamedVoice::Advance(double)
{
    DropPieces(Ask(AL_BUFFERS_PROCESSED));
    KeepGoing();
}

int64_t StreamedVoice::Position() const
{
    int64_t position = queueStart + Ask(AL_SAMPLE_OFFSET);
    return setup.loops ? position % reader->format.samples : position;
}

void StreamedVoice::Seek(int64_t sample)
{
    output->Use();
    DropAll();
    reader->Seek(sample);
    queueStart = sample;
    KeepGoing();
}

void StreamedVoice::SetVolume(float volume)
{
    output->Use();
    alSourcef(source, AL_GAIN, std::clamp(volume, 0.0f, 1.0f));
}

void StreamedVoice::SetLoops(bool loops)
{
    if (loops == setup.loops || HasEnded())
        return;
    // What is queued was read with the other answer to "what follows the end?".
    int64_t position = Position();
    setup.loops = loops;
    Seek(position);
}

void StreamedVoice::SetPaused(bool paused)
{
    setup.paused = paused;
    output->Use();
    if (paused)
        alSourcePause(source);
    else
        Advance(0);
}

int StreamedVoice::Ask(int property) const
{
    output->Use();
    ALint value = 0;
    alGetSourcei(source, property, &value);
    return value;
}

bool StreamedVoice::QueuePiece()
{
    const SoundFormat& format = reader->format;
    std::array<int16_t, 2 * samplesInPiece> storage;
    std::span values = std::span(storage).first(samplesInPiece * format.channels);
    Piece piece{.samples = reader->Read(values)};
    if (piece.samples == 0 && setup.loops) {
        reader->Seek(0);
        piece.samples = reader->Read(values);
    }
    if (piece.samples == 0)
        return false;

    alGenBuffers(1, &piece.buffer);
    alBufferData(piece.buffer, format.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, values.data(),
        piece.samples * format.channels * int(sizeof(int16_t)), format.rate);
    alSourceQueueBuffers(source, 1, &piece.buffer);
    queue.push_back(piece);
    return true;
}

void StreamedVoice::DropPieces(int count)
{
    for (; count > 0; --count) {
        Piece piece = queue.front();
        queue.pop_front();
        alSourceUnqueueBuffers(source, 1, &piece.buffer);
        alDeleteBuffers(1, &piece.buffer);
        queueStart += piece.samples;
    }
}

void StreamedVoice::DropAll()
{
    alSourceRewind(source);
    alSourcei(source, AL_BUFFER, AL_NONE);
    for (const Piece& piece : std::exchange(queue, {})) {
        alDeleteBuffers(1, &piece.buffer);
        queueStart += piece.samples;
    }
}

// Also starts the source again when it ran dry during a very long frame.
void StreamedVoice::KeepGoing()
{
    if (Ask(AL_SOURCE_STATE) == AL_STOPPED)
        DropAll();
    bool wasPlaying = Ask(AL_SOURCE_STATE) == AL_PLAYING;
    while (queue.size() < piecesAhead && QueuePiece()) {}
    if (!wasPlaying && !setup.paused && !queue.empty())
        alSourcePlay(source);
}

} // namespace engine
