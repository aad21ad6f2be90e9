// Pixels that can be drawn from. They stay in memory until the first drawing hands them to the driver, so nothing
// here needs one; the driver's copy goes when the surface has gone.
#pragma once

#include "engine/graphics/Bitmap.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {

class Surface : public std::enable_shared_from_this<Surface> {
public:
    enum class Format { Color, Coverage }; // four bytes a pixel, or one

    // Makes the pixels from the file unless they are there. A failure is logged and leaves one clear pixel.
    void Decode();
    // What another surface has decoded from the same file.
    void TakePixels(Surface& other);
    // What the driver's copy of a picture takes, in bytes, with its rows aligned as drivers do.
    size_t SizeInDriver() const;
    // The rows from `first` up to `end`, counted from the top, have to be handed over again.
    void MarkChanged(int first, int end);

    std::string name;
    Format format = Format::Color;
    Bitmap bitmap;
    std::vector<Bitmap> levels; // of a file's picture, for drawing it smaller: each half the size of the one before
    Bytes file; // if there is one, the pixels are dropped once the driver has them
    bool repeats = false;
    int firstChangedRow = 0, endOfChangedRows = 0;
};

} // namespace engine
