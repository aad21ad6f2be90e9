// The glyphs in use, each rendered once at the very size in pixels at which it is shown, all on one surface.
#pragma once

#include "engine/base/Math.h"
#include "engine/graphics/Surface.h"
#include "engine/text/Typeface.h"

#include <unordered_map>

namespace engine {

class GlyphAtlas {
public:
    struct Entry {
        Vec2 low, high; // pixels from the pen to the lower left and upper right corner; the same for a blank
        Vec2 uvLow, uvHigh;
    };

    GlyphAtlas();

    // Sizes are rounded to a quarter of a pixel. A glyph for which there is no room is blank.
    const Entry& Find(Typeface& typeface, const GlyphRequest& request);

    // Empties the atlas if it has run out of room, and says so: what was drawn from it has to be drawn again.
    bool MakeRoom();
    Surface& GetSurface() const { return *surface; }

private:
    struct Key {
        uint64_t typeface;
        uint32_t glyph;
        uint16_t size;
        uint8_t outline, shift;

        bool operator==(const Key&) const = default;
    };
    struct KeyHash {
        size_t operator()(const Key& key) const;
    };
    struct Shelf {
        int top, height, used;
    };

    Entry Add(const GlyphBitmap& glyph);
    Shelf* FindShelf(int width, int height);

    std::shared_ptr<Surface> surface;
    std::unordered_map<Key, Entry, KeyHash> entries;
    std::vector<Shelf> shelves;
    bool full = false;
};

} // namespace engine
