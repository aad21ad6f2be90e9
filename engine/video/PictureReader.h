// A movie's pictures by time, as bitmaps. Pictures that are already late are decoded but not converted.
#pragma once

#include <memory>

struct AVFrame;
struct SwsContext;

namespace engine {

class Track;
struct Bitmap;

class PictureReader {
public:
    // Raises when the track has no picture that can be decoded.
    explicit PictureReader(std::unique_ptr<Track> track);
    ~PictureReader();

    // Goes on to the picture that is due at that time; false when it is the same as before.
    bool AdvanceTo(double seconds);
    void Seek(double seconds);
    // Writes the present picture.
    void Convert(Bitmap& target);

    double Duration() const;

private:
    std::unique_ptr<Track> track;
    const AVFrame* next = nullptr;
    AVFrame* present = nullptr;
    SwsContext* converter = nullptr;
};

} // namespace engine
