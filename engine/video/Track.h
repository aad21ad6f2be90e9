// One stream of a movie file with its FFmpeg decoder. Picture and sound each open the file for themselves, so that
// neither has to keep the other's packets. Only local MP4 and WebM files are opened.
#pragma once

#include <filesystem>
#include <memory>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;

namespace engine {

class Track {
public:
    enum class Kind { Picture, Sound };

    // Nothing when the movie has no such stream. Raises when the file is no movie or cannot be decoded.
    static std::unique_ptr<Track> Open(const std::filesystem::path& file, Kind kind);
    ~Track();

    // The next frame, good until the next call; nothing at the end, which damaged data also is.
    const AVFrame* Next();
    // Goes to the last key frame at or before that time.
    void Seek(double seconds);

    double TimeOf(const AVFrame& frame) const;
    double Duration() const;
    const AVCodecContext& Codec() const { return *codec; }

private:
    Track() = default;
    void OpenFile(const std::filesystem::path& file);
    void OpenDecoder();
    void SendPacket();

    AVFormatContext* container = nullptr;
    AVCodecContext* codec = nullptr;
    AVPacket* packet = nullptr;
    AVFrame* frame = nullptr;
    int stream = -1;
};

} // namespace engine
