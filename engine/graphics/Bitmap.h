// Pixels in memory, and the way from and to picture files (PNG and WebP). Any thread may use these.
// A damaged file, or one of more than 8192 pixels a side, raises.
#pragma once

#include "engine/base/Bytes.h"

#include <array>
#include <string>

namespace engine {

// Red, green, blue and alpha, the top row first. The colours are already multiplied by the alpha.
struct Bitmap {
    int width = 0, height = 0;
    Bytes pixels;

    // `y` counts from the top.
    std::array<uint8_t, 4> At(int x, int y) const;
};

struct PictureInfo {
    int width = 0, height = 0;
    float density = 1; // pixels per interface unit: a PNG has it as resolution, a WebP in a chunk "dens"
};

// Finds cut and altered files without the cost of decoding them.
PictureInfo InspectPicture(ByteView file);
Bitmap DecodePicture(ByteView file);
// Half as wide and high, rounded down, but at least one pixel.
Bitmap Halved(const Bitmap& bitmap);
Bytes EncodePng(const Bitmap& bitmap);
// For pictures that a developer asks for, anywhere on the disk. Makes the folder; raises on failure.
void SavePng(const Bitmap& bitmap, const std::string& path);

} // namespace engine
