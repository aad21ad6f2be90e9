/*
 * Holds the pixels of a picture between its file and the driver. Decoding fills the bitmap and its
 * smaller levels from the file, or another surface's results are moved in; later changes are
 * gathered as one span of rows.
 */
#include "engine/graphics/Surface.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// In further ones, neighbours in an atlas would run into each other.
constexpr size_t MOST_LEVELS = 3;

size_t RoundedUp(size_t number, size_t step)
{
    // For a step of 64, 400 becomes 448, and 448 stays.
    return (number + step - 1) / step * step;
}

} // namespace

void Surface::Decode()
{
    if (!bitmap.pixels.empty())
        return;
    levels.clear();
    try {
        bitmap = DecodePicture(file);
        // Each level is made from the one before. A picture of 2 x 2 stops after one level, as
        // nothing is left to halve.
        for (const Bitmap* last = &bitmap; levels.size() < MOST_LEVELS && std::max(last->width, last->height) > 1;
             last = &levels.back())
            levels.push_back(Halved(*last));
    } catch (const Error& error) {
        Log::Error("The picture {} is damaged: {}", name, error.what());
        bitmap = {1, 1, Bytes(4)};
        // Without a file the clear pixel is not dropped, so the damaged data isn't decoded again.
        file.clear();
    }
}

void Surface::TakePixels(Surface& other)
{
    bitmap = std::move(other.bitmap);
    levels = std::move(other.levels);
    file = std::move(other.file);
}

size_t Surface::SizeInDriver() const
{
    const auto sizeOf = [](const Bitmap& level) { return RoundedUp(level.width * 4, 64) * RoundedUp(level.height, 4); };
    size_t size = sizeOf(bitmap);
    for (const Bitmap& level : levels)
        size += sizeOf(level);
    return size;
}

void Surface::MarkChanged(int first, int end)
{
    // An empty range has no start worth keeping. Otherwise the span grows over any gap: rows 5 to
    // 8 and then 2 to 3 give 2 to 8.
    firstChangedRow = firstChangedRow < endOfChangedRows ? std::min(firstChangedRow, first) : first;
    endOfChangedRows = std::max(endOfChangedRows, end);
}

} // namespace engine
