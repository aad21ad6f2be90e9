/*
 * Supplies a track's sound as interleaved 16-bit stereo at the track's own rate. Read decodes
 * frame by frame into a buffer until the request is covered, and what is left over waits for the
 * next Read. After a Seek, samples before the sought one are dropped while decoding.
 */
#include "engine/video/SoundtrackReader.h"

#include "engine/video/Track.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libswresample/swresample.h>
}

namespace engine {

SoundtrackReader::SoundtrackReader(std::unique_ptr<Track> soundTrack)
    : track(std::move(soundTrack)), converter(swr_alloc())
{
    // At least 1, because Seek divides by the rate.
    int rate = std::max(track->Codec().sample_rate, 1);
    format = {.channels = 2, .rate = rate, .samples = std::max<int64_t>(std::llround(track->Duration() * rate), 1)};
}

SoundtrackReader::~SoundtrackReader()
{
    swr_free(&converter);
}

int SoundtrackReader::Read(std::span<int16_t> values)
{
    while (decoded.size() < values.size() && DecodeMore()) {}
    size_t count = std::min(values.size(), decoded.size());
    std::copy_n(decoded.begin(), count, values.begin());
    decoded.erase(decoded.begin(), decoded.begin() + count);
    // Counts samples per channel: 1024 values are 512 samples. Fewer than asked for means that
    // decoding has ended or failed.
    return int(count) / format.channels;
}

void SoundtrackReader::Seek(int64_t sample)
{
    // The track may land before the sample, so the exact place is remembered for DecodeMore.
    track->Seek(double(sample) / format.rate);
    decoded.clear();
    soughtSample = sample;
}

bool SoundtrackReader::DecodeMore()
{
    const AVFrame* frame = track->Next();
    if (!frame)
        return false;

    std::unique_ptr<AVFrame, void (*)(AVFrame*)> stereo(av_frame_alloc(), [](AVFrame* used) { av_frame_free(&used); });
    // The converter reads its target from these three fields, sets itself up on first use and
    // allocates the frame's data.
    av_channel_layout_default(&stereo->ch_layout, format.channels);
    stereo->format = AV_SAMPLE_FMT_S16;
    stereo->sample_rate = format.rate;
    if (swr_convert_frame(converter, stereo.get(), frame) < 0)
        return false;

    int64_t firstSample = std::llround(track->TimeOf(*frame) * format.rate);
    // If sample 48000 is sought and a frame of 1024 begins at 47500, 500 are skipped and 524 kept.
    // A frame wholly before it adds nothing but still returns true, so Read goes on.
    int64_t skipped = std::clamp<int64_t>(soughtSample - firstSample, 0, stereo->nb_samples);
    const auto* values = reinterpret_cast<const int16_t*>(stereo->data[0]);
    decoded.insert(decoded.end(), values + skipped * format.channels, values + stereo->nb_samples * format.channels);
    return true;
}

} // namespace engine
