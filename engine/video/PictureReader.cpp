/*
 * Plays a track's pictures forward with one frame of lookahead: "next" is borrowed from the track,
 * and "present" holds a reference of its own to the picture that is due. AdvanceTo moves along
 * until the lookahead lies in the future, and Convert turns the present frame into RGBA. Convert
 * needs an AdvanceTo that returned true before it.
 */
#include "engine/video/PictureReader.h"

#include "engine/base/Error.h"
#include "engine/graphics/Bitmap.h"
#include "engine/video/Track.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

namespace engine {

PictureReader::PictureReader(std::unique_ptr<Track> pictureTrack)
    : track(std::move(pictureTrack)), next(track ? track->Next() : nullptr)
{
    // Checked before the frame is allocated, because a constructor that raises does not run the
    // destructor.
    if (!next)
        Raise("the movie has no pictures");
    present = av_frame_alloc();
}

PictureReader::~PictureReader()
{
    sws_freeContext(converter);
    av_frame_free(&present);
}

bool PictureReader::AdvanceTo(double seconds)
{
    // Frame times that should be equal differ in their last bits.
    constexpr double TOLERANCE = 0.001;
    bool hasChanged = false;
    // With pictures at 0, 0.04, 0.08 and 0.12, a time of 0.1 ends with 0.08 present and 0.12 next.
    // The reference must be taken before the track's Next, which reuses its frame.
    for (; next && track->TimeOf(*next) <= seconds + TOLERANCE; next = track->Next()) {
        av_frame_unref(present);
        hasChanged = av_frame_ref(present, next) == 0;
    }
    return hasChanged;
}

void PictureReader::Seek(double seconds)
{
    track->Seek(seconds);
    // This may be a key frame before the wanted time; the following AdvanceTo decodes on from
    // there. The present picture stays until then.
    next = track->Next();
}

void PictureReader::Convert(Bitmap& target)
{
    constexpr int BYTES_IN_PIXEL = 4;
    // The converter works in blocks, and may write a few pixels past the last row's end.
    constexpr int SPARE_BYTES = 64 * BYTES_IN_PIXEL;
    int width = present->width, height = present->height;
    // Reuses the converter while size and format stay the same, and replaces it when they change.
    converter = sws_getCachedContext(converter, width, height, AVPixelFormat(present->format), width, height,
        AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!converter)
        Raise("the movie's pictures cannot be converted");

    size_t size = size_t(width) * height * BYTES_IN_PIXEL;
    target.width = width;
    target.height = height;
    // Reserving more than the size leaves the spare bytes allocated behind the last row.
    target.pixels.reserve(size + SPARE_BYTES);
    target.pixels.resize(size);
    uint8_t* planes[4] = {target.pixels.data()};
    int strides[4] = {width * BYTES_IN_PIXEL};
    sws_scale(converter, present->data, present->linesize, 0, height, planes, strides);
}

double PictureReader::Duration() const
{
    return track->Duration();
}

} // namespace engine
