#include "engine/graphics/Surface.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace engine {
namespace {

// In further ones, neighbours in an atlas would run into each other.
constexpr size_t MOST_LEVELS = 3;

} // namespace

void Surface::Decode()
{
    if (!bitmap.pixels.empty())
        return;
    levels.clear();
    try {
        bitmap = DecodePicture(file);
        for (const Bitmap* last = &bitmap; levels.size() < MOST_LEVELS && std::max(last->width, last->height) > 1;
             last = &levels.back())
            levels.push_back(Halved(*last));
    } catch (const Error& error) {
        Log::Error("The picture {} is damaged: {}", name, error.what());
        bitmap = {1, 1, Bytes(4)};
        file.clear();
    }
}

void Surface::TakePixels(Surface& other)
{
    bitmap = std::move(other.bitmap);
    levels = std::move(other.levels);
    file = std::move(other.file);
}

size_t Surface::SizeWithLevels() const
{
    size_t size = bitmap.pixels.size();
    for (const Bitmap& level : levels)
        size += level.pixels.size();
    return size;
}

void Surface::MarkChanged(int first, int end)
{
    firstChangedRow = firstChangedRow < endOfChangedRows ? std::min(firstChangedRow, first) : first;
    endOfChangedRows = std::max(endOfChangedRows, end);
}

} // namespace engine
