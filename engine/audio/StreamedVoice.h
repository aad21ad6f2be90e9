// A voice that is heard: an OpenAL source whose queue is kept filled from a reader, about a second ahead. Both speakers
// play a mono sound as it is. While it has no device, it goes on in silence.
#pragma once

#include "engine/audio/SilentVoice.h"

#include <deque>

namespace engine {

class StreamedVoice : public SilentVoice {
public:
    // Raises when the device has no source left.
    StreamedVoice(std::shared_ptr<AudioOutput> output, std::unique_ptr<SampleReader> reader, Setup setup);
    ~StreamedVoice() override;

    void Advance(double seconds) override;
    void MoveTo(std::shared_ptr<AudioOutput> other) override;
    bool HasEnded() const override { return IsLost() ? SilentVoice::HasEnded() : queue.empty(); }
    int64_t Position() const override;
    void Seek(int64_t sample) override;
    void SetVolume(float volume) override;
    void SetLoops(bool loops) override;
    void SetPaused(bool paused) override;

private:
    struct Piece {
        unsigned buffer = 0;
        int samples = 0;
    };

    bool IsLost() const;
    void Begin(int64_t sample);
    void End();
    int Ask(int property) const;
    bool QueuePiece();
    void DropPieces(int count);
    void DropAll();
    void KeepGoing();

    std::shared_ptr<AudioOutput> output;
    std::unique_ptr<SampleReader> reader;
    unsigned source = 0;
    std::deque<Piece> queue;
    int64_t queueStart = 0; // counts on through loops
};

} // namespace engine
