// One font file: turns text into glyphs, and glyphs into pixels. Needs no graphics driver. Main thread only.
// A damaged or missing file is refused by the constructor, with its name.
#pragma once

#include "engine/base/Bytes.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Lengths are shares of the font size.
struct ShapedGlyph {
    uint32_t id = 0;
    int index = 0; // of its first character in the text
    float advance = 0;
    float offsetX = 0, offsetY = 0;
};

// Lengths are pixels.
struct GlyphRequest {
    uint32_t id = 0;
    float size = 0;
    float outline = 0; // width of a round stroke along the contours, half of which shows outside the glyph
    float shiftX = 0; // the part of a pixel by which the pen stands right of a whole one
};

// Coverage, top row first. `left` and `top` lead from the pen to the top left corner, y upwards.
struct GlyphBitmap {
    int left = 0, top = 0, width = 0, height = 0;
    Bytes coverage;
};

class Typeface {
public:
    explicit Typeface(const std::string& path);
    Typeface(std::string name, Bytes file);
    ~Typeface();

    // Appends the glyphs of text[begin, end).
    void Shape(std::u16string_view text, int begin, int end, std::vector<ShapedGlyph>& glyphs);
    GlyphBitmap Render(const GlyphRequest& request);

    // Never the same for two typefaces of one process, which their addresses may be.
    uint64_t Id() const { return id; }

private:
    struct Shaper;
    struct Rasteriser;

    void RefuseIfEmpty() const;

    std::string name;
    uint64_t id;
    Bytes file;
    std::unique_ptr<Shaper> shaper;
    std::unique_ptr<Rasteriser> rasteriser; // opened by the first Render, as measuring needs none
};

// The typefaces that come with the system, each opened when first asked for.
class Typefaces {
public:
    Typeface& Sans(bool bold);
    Typeface& Serif();

private:
    std::unique_ptr<Typeface> sans, sansBold, serif;
};

} // namespace engine
