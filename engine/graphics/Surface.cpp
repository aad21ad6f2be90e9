#include "engine/graphics/Surface.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace engine {

void Surface::Decode()
{
    if (!bitmap.pixels.empty())
        return;
    try {
        bitmap = DecodePicture(file);
    } catch (const Error& error) {
        Log::Error("The picture {} is damaged: {}", name, error.what());
        bitmap = {1, 1, Bytes(4)};
        file.clear();
    }
}

void Surface::MarkChanged(int first, int end)
{
    firstChangedRow = firstChangedRow < endOfChangedRows ? std::min(firstChangedRow, first) : first;
    endOfChangedRows = std::max(endOfChangedRows, end);
}

} // namespace engine
