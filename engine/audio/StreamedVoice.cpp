/*
 * Streams a sound through an OpenAL source by keeping a short queue of decoded pieces ahead of
 * what is heard. Begin makes a source at a given sample and End hands it to the output to fade, so
 * seeking, pausing and changing devices all replace the source. Each Advance drops heard pieces,
 * refills the queue and notes the position. Without a working output the inherited SilentVoice
 * counts the time from that position. queueStart is the sample at which the queue begins, and must
 * follow each piece that leaves it.
 */
#include "engine/audio/StreamedVoice.h"

#include "engine/audio/AudioOutput.h"
#include "engine/base/Error.h"

#include <AL/alext.h>

namespace engine {

namespace {

constexpr int SAMPLES_IN_PIECE = 8192;
// At 44100 samples a second a piece lasts about 0.19 seconds and six last about 1.1, the longest
// frame the queue can bridge.
constexpr size_t PIECES_AHEAD = 6;
constexpr float FADE_SECONDS = 0.005f;

// The first half holds one channel, and would sound softer than stereo if OpenAL spread it.
void PlayOnBothSides(std::span<int16_t> values)
{
    // Goes backwards, as the pairs overwrite the input: of two samples, values[1] goes to 2 and 3
    // before values[0] goes to 0 and 1.
    for (size_t sample = values.size() / 2; sample-- > 0;)
        values[2 * sample] = values[2 * sample + 1] = values[sample];
}

// A sound that starts in its midst would click.
void FadeIn(std::span<int16_t> stereo, int rate)
{
    // At a rate of 44100 this is 220 samples, so 440 values. A shorter piece fades in over its
    // whole length.
    const size_t length = std::min(stereo.size(), 2 * size_t(FADE_SECONDS * float(rate)));
    for (size_t index = 0; index < length; ++index)
        stereo[index] = int16_t(stereo[index] * int(index) / int(length));
}

} // namespace

// The base is built before the members, so the format is read before openedReader is moved away.
StreamedVoice::StreamedVoice(
    std::shared_ptr<AudioOutput> sharedOutput, std::unique_ptr<SampleReader> openedReader, Setup setup)
    : SilentVoice(openedReader->format, setup), output(std::move(sharedOutput)), reader(std::move(openedReader))
{
    Begin(setup.firstSample);
}

StreamedVoice::~StreamedVoice()
{
    End();
}

void StreamedVoice::MoveTo(std::shared_ptr<AudioOutput> other)
{
    End();
    output = std::move(other);
    Begin(position);
}

bool StreamedVoice::IsLost() const
{
    return !output || !output->IsConnected();
}

void StreamedVoice::Begin(int64_t sample)
{
    if (!output)
        return;
    output->Use();
    alGenSources(1, &source);
    if (!alIsSource(source))
        Raise("too many sounds at once");
    // Straight to the speakers, without OpenAL's virtual room.
    alSourcei(source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    // A new source starts at full gain, so the volume must be set before KeepGoing can play it.
    SetVolume(setup.volume);
    reader->Seek(sample);
    // Needed before KeepGoing, as QueuePiece decides by it whether to fade in.
    queueStart = sample;
    KeepGoing();
}

void StreamedVoice::End()
{
    if (!output)
        return;
    std::vector<unsigned> buffers;
    for (const Piece& piece : std::exchange(queue, {}))
        buffers.push_back(piece.buffer);
    output->FadeOut(std::exchange(source, 0), std::move(buffers));
}

void StreamedVoice::Advance(double seconds)
{
    if (IsLost())
        return SilentVoice::Advance(seconds);
    DropPieces(Ask(AL_BUFFERS_PROCESSED));
    KeepGoing();
    // Should the device be lost, this is what the sound goes on from.
    position = Position();
}

int64_t StreamedVoice::Position() const
{
    if (IsLost())
        return position;
    int64_t heard = queueStart + Ask(AL_SAMPLE_OFFSET);
    if (Ask(AL_SOURCE_STATE) == AL_STOPPED) { // all is heard, but OpenAL goes back to the queue's start
        heard = queueStart;
        for (const Piece& piece : queue)
            heard += piece.samples;
    }
    // queueStart runs on through the loops. In a sound of 10000 samples, 8192 dropped and 3000
    // heard since make 11192, which is sample 1192.
    return setup.loops ? heard % format.samples : heard;
}

void StreamedVoice::Seek(int64_t sample)
{
    position = sample;
    if (IsLost())
        return;
    End();
    Begin(sample);
}

void StreamedVoice::SetVolume(float volume)
{
    setup.volume = volume;
    if (!output)
        return;
    output->Use();
    alSourcef(source, AL_GAIN, std::clamp(volume, 0.0f, 1.0f));
}

void StreamedVoice::SetLoops(bool loops)
{
    if (loops == setup.loops || HasEnded())
        return;
    // What is queued was read with the other answer to "what follows the end?".
    int64_t reached = Position();
    // Changed only after Position(), which must wrap by the old setting.
    setup.loops = loops;
    Seek(reached);
}

void StreamedVoice::SetPaused(bool paused)
{
    // The new state is in place before Seek, so the new source fills its queue but does not play.
    if (paused == std::exchange(setup.paused, paused))
        return;
    // Zero seconds add no time, but KeepGoing starts the source.
    if (!paused)
        Advance(0);
    else if (!HasEnded())
        Seek(Position()); // held in the middle of a wave, it would click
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
    std::array<int16_t, 2 * SAMPLES_IN_PIECE> storage;
    // One channel fills only half of storage, which leaves room to widen it in place.
    const std::span values = std::span(storage).first(SAMPLES_IN_PIECE * format.channels);
    Piece piece{.samples = reader->Read(values)};
    // At the end a loop reads on from the start. A second 0 means nothing can be read, and ends
    // the filling in KeepGoing.
    if (piece.samples == 0 && setup.loops) {
        reader->Seek(0);
        piece.samples = reader->Read(values);
    }
    if (piece.samples == 0)
        return false;

    const std::span stereo = std::span(storage).first(2 * piece.samples);
    if (format.channels == 1)
        PlayOnBothSides(stereo);
    // Asked before the piece joins the queue. It also holds after DropAll, so a sound that ran dry
    // fades in again.
    const bool startsWithin = queue.empty() && queueStart > 0;
    if (startsWithin)
        FadeIn(stereo, format.rate);
    alGenBuffers(1, &piece.buffer);
    alBufferData(piece.buffer, AL_FORMAT_STEREO16, stereo.data(), int(stereo.size_bytes()), format.rate);
    alSourceQueueBuffers(source, 1, &piece.buffer);
    queue.push_back(piece);
    return true;
}

void StreamedVoice::DropPieces(int count)
{
    for (; count > 0; --count) {
        Piece piece = queue.front();
        queue.pop_front();
        // OpenAL does not delete a buffer that is still queued. As the source's offset now counts
        // from the next piece, queueStart moves on by the same length.
        alSourceUnqueueBuffers(source, 1, &piece.buffer);
        alDeleteBuffers(1, &piece.buffer);
        queueStart += piece.samples;
    }
}

void StreamedVoice::DropAll()
{
    // The queue can only be detached from a source that is not playing or paused. Rewinding also
    // ends the stopped state, which KeepGoing asks for.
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
    // Played again with its old queue, a stopped source would repeat what was heard.
    if (Ask(AL_SOURCE_STATE) == AL_STOPPED)
        DropAll();
    // Asked anew, as DropAll may have changed it. Calling alSourcePlay on a playing source would
    // start its queue over.
    bool wasPlaying = Ask(AL_SOURCE_STATE) == AL_PLAYING;
    while (queue.size() < PIECES_AHEAD && QueuePiece()) {}
    if (!wasPlaying && !setup.paused && !queue.empty())
        alSourcePlay(source);
}

} // namespace engine
