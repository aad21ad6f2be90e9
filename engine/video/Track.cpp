/*
 * Opens a movie file with FFmpeg, picks one stream and decodes it frame by frame. Open runs in a
 * fixed order: the file, then the stream's index, then the decoder set up from that stream. Next
 * pulls a frame and feeds packets just when the decoder asks for them. The stream's time base,
 * stored in the codec, converts between seconds and timestamps in both directions.
 */
#include "engine/video/Track.h"

#include "engine/base/Error.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace engine {

namespace {

constexpr int64_t MOST_PIXELS = 4096 * 4096;

// FFmpeg reports failure by negative numbers; these are raised with its own description.
void Check(int result, std::string_view doing)
{
    if (result >= 0)
        return;
    char reason[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, reason, sizeof reason);
    Raise("{}: {}", doing, reason);
}

} // namespace

std::unique_ptr<Track> Track::Open(const std::filesystem::path& file, Kind kind)
{
    // Owned from the start, so if a later step raises, the destructor frees what was opened so
    // far.
    std::unique_ptr<Track> track(new Track);
    track->OpenFile(file);
    AVMediaType type = kind == Kind::Picture ? AVMEDIA_TYPE_VIDEO : AVMEDIA_TYPE_AUDIO;
    track->stream = av_find_best_stream(track->container, type, -1, -1, nullptr, 0);
    if (track->stream < 0)
        return nullptr;
    track->OpenDecoder();
    return track;
}

Track::~Track()
{
    av_frame_free(&frame);
    av_packet_free(&packet);
    avcodec_free_context(&codec);
    avformat_close_input(&container);
}

void Track::OpenFile(const std::filesystem::path& file)
{
    av_log_set_level(AV_LOG_QUIET);
    // Left to itself FFmpeg also follows play lists, which name other files and hosts.
    AVDictionary* options = nullptr;
    av_dict_set(&options, "protocol_whitelist", "file", 0);
    // These are names of FFmpeg's demuxers: "mov" reads MP4, and "matroska" reads WebM.
    av_dict_set(&options, "format_whitelist", "mov,matroska", 0);
    // The prefix keeps a colon in the file's name from being read as a protocol.
    int result = avformat_open_input(&container, ("file:" + file.string()).c_str(), nullptr, &options);
    // Freed before the check, which may raise.
    av_dict_free(&options);
    Check(result, "opening the movie");
    Check(avformat_find_stream_info(container, nullptr), "reading the movie's streams");
}

void Track::OpenDecoder()
{
    const AVCodecParameters* parameters = container->streams[stream]->codecpar;
    const AVCodec* decoder = avcodec_find_decoder(parameters->codec_id);
    if (!decoder)
        Raise("no decoder for {}", avcodec_get_name(parameters->codec_id));
    codec = avcodec_alloc_context3(decoder);
    packet = av_packet_alloc();
    frame = av_frame_alloc();
    // Copying the parameters and setting the limits must come before the decoder is opened.
    Check(avcodec_parameters_to_context(codec, parameters), "setting up the decoder");
    codec->max_pixels = MOST_PIXELS;
    codec->pkt_timebase = container->streams[stream]->time_base;
    Check(avcodec_open2(codec, decoder, nullptr), "starting the decoder");
}

const AVFrame* Track::Next()
{
    int result = avcodec_receive_frame(codec, frame);
    // EAGAIN means that the decoder needs more input. The end and real errors both leave the loop
    // and give null.
    while (result == AVERROR(EAGAIN)) {
        SendPacket();
        result = avcodec_receive_frame(codec, frame);
    }
    return result == 0 ? frame : nullptr;
}

// After the last packet the decoder is told to give up the frames it still holds.
void Track::SendPacket()
{
    while (av_read_frame(container, packet) >= 0) {
        // Packets of other streams, and those the decoder refuses, are dropped and the next one is
        // tried.
        bool isTaken = packet->stream_index == stream && avcodec_send_packet(codec, packet) >= 0;
        av_packet_unref(packet);
        if (isTaken)
            return;
    }
    avcodec_send_packet(codec, nullptr);
}

void Track::Seek(double seconds)
{
    // With a time base of 1/90000, 2.5 seconds become 225000.
    av_seek_frame(container, stream, std::llround(seconds / av_q2d(codec->pkt_timebase)), AVSEEK_FLAG_BACKWARD);
    // Drops frames from before the jump, and lets decoding resume after the end had been reached.
    avcodec_flush_buffers(codec);
}

double Track::TimeOf(const AVFrame& decoded) const
{
    int64_t stamp = decoded.best_effort_timestamp;
    // A frame without a timestamp counts as time 0.
    return stamp == AV_NOPTS_VALUE ? 0 : double(stamp) * av_q2d(codec->pkt_timebase);
}

double Track::Duration() const
{
    // An unknown duration is a negative number in FFmpeg and becomes 0.
    return double(std::max<int64_t>(container->duration, 0)) / AV_TIME_BASE;
}

} // namespace engine
