// Sets a text in a box. Needs no graphics driver.
//
// Places are measured from the box's top left corner, with y upwards: those inside it have a negative y.
// Indices count UTF-16 units of the text without its tags. A layout points to the typefaces it was made with.
#pragma once

#include "engine/text/Markup.h"

namespace engine {

class Typeface;

struct TextFormat {
    Typeface* typeface = nullptr;
    Typeface* boldTypeface = nullptr; // for <b>; without one, the other serves
    float size = 24;
    float lineSpacing = 1; // 1 makes a line four thirds of its largest size
    float letterSpacing = 0;
    Vec2 alignment = {0, 1}; // 0 is left and bottom, 1 right and top
    Vec2 box = {0, 0};
    bool wrap = false;
    bool prose = false; // wraps as a book does, within phrases too; otherwise these stay whole
    bool typed = false; // what is being written may end in a line of one letter, or words would jump to and fro
    float smallestScale = 1; // below 1, a text that is too large for the box is made smaller, down to this share

    bool operator==(const TextFormat&) const = default;
};

struct PlacedGlyph {
    Typeface* typeface = nullptr;
    uint32_t id = 0;
    float x = 0, y = 0; // the pen, on the baseline
    float advance = 0;
    float size = 0;
    std::optional<Color> color; // from a tag
    int index = 0; // of its character; for a ruby, of the character it appears with
    int tag = -1; // the caller's own tag around it, if any, and where it stands in that run
    int indexInRun = 0, runLength = 0;
};

struct TextLine {
    int begin = 0, end = 0; // characters; a line feed belongs to no line
    int firstGlyph = 0, glyphCount = 0;
    float left = 0, top = 0, width = 0, height = 0;
    float baseline = 0;
};

struct TextLayout {
    std::vector<PlacedGlyph> glyphs, rubyGlyphs;
    std::vector<TextLine> lines; // at least one
    Vec2 size = {0, 0};
    int length = 0;

    std::span<PlacedGlyph> GlyphsOf(const TextLine& line);
    std::span<const PlacedGlyph> GlyphsOf(const TextLine& line) const;

    // Where a caret before that character stands: a rectangle without width, as high as its line.
    Rect CaretAt(int index) const;
    // The caret's index that is nearest to the point.
    int IndexAt(Vec2 point) const;
};

TextLayout LayOutText(const MarkedText& text, const TextFormat& format);

} // namespace engine
