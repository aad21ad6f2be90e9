/*
 * Packs rendered glyphs onto one square surface and remembers where each lies. Find turns a
 * request into a rounded key and renders only at the first meeting; Add copies the pixels to a
 * place that FindShelf gives. When the shelves run out, the glyph is kept as blank and `full` is
 * set, until MakeRoom empties everything. That also ends the life of the entries Find has
 * returned.
 */
#include "engine/graphics/GlyphAtlas.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int SIDE = 2048;
constexpr int MARGIN = 1; // clear pixels around a glyph, which keep its edge soft when it is stretched
constexpr int SHELF_STEP = 4;
constexpr float STEPS = 4; // of a pixel
// In quarter steps these come to 4000 and 252, which fit the key's 16 and 8 bits.
constexpr float LARGEST_SIZE = 1000, LARGEST_OUTLINE = 63;

int ToSteps(float pixels, float largest)
{
    return ToInt(std::clamp(pixels, 0.0f, largest) * STEPS + 0.5f);
}

} // namespace

size_t GlyphAtlas::KeyHash::operator()(const Key& key) const
{
    // The parts may overlap in the hash; equal hashes cost only time, since the map compares whole
    // keys.
    return key.typeface << 52 ^ uint64_t(key.glyph) << 32 ^ uint64_t(key.size) << 16 ^ key.outline << 8 ^ key.shift;
}

GlyphAtlas::GlyphAtlas() : surface(std::make_shared<Surface>())
{
    surface->name = "glyphs";
    surface->format = Surface::Format::Coverage;
    surface->bitmap = {SIDE, SIDE, Bytes(SIDE * SIDE)};
}

const GlyphAtlas::Entry& GlyphAtlas::Find(Typeface& typeface, const GlyphRequest& request)
{
    const Key key = {typeface.Id(), request.id, uint16_t(ToSteps(request.size, LARGEST_SIZE)),
        uint8_t(ToSteps(request.outline, LARGEST_OUTLINE)), uint8_t(ToSteps(request.shiftX, 1))};
    const auto [entry, isNew] = entries.try_emplace(key);
    // Rendering uses the key's rounded values, not the request's, so all requests that share an
    // entry get the same glyph. Size zero stays blank.
    if (isNew && key.size > 0)
        entry->second = Add(typeface.Render({key.glyph, key.size / STEPS, key.outline / STEPS, key.shift / STEPS}));
    return entry->second;
}

bool GlyphAtlas::MakeRoom()
{
    if (!std::exchange(full, false))
        return false;
    entries.clear();
    shelves.clear();
    // Add writes no margins, so they are clear only because old pixels are wiped here.
    std::ranges::fill(surface->bitmap.pixels, 0);
    surface->MarkChanged(0, SIDE);
    return true;
}

GlyphAtlas::Entry GlyphAtlas::Add(const GlyphBitmap& glyph)
{
    const int width = glyph.width + 2 * MARGIN, height = glyph.height + 2 * MARGIN;
    // A glyph larger than the surface is turned away before FindShelf can set `full`, as emptying
    // the atlas wouldn't help it.
    Shelf* shelf = glyph.coverage.empty() || std::max(width, height) > SIDE ? nullptr : FindShelf(width, height);
    if (!shelf)
        return {};

    const int left = std::exchange(shelf->used, shelf->used + width);
    for (int row = 0; row < glyph.height; ++row) {
        std::copy_n(&glyph.coverage[row * glyph.width], glyph.width,
            &surface->bitmap.pixels[(shelf->top + MARGIN + row) * SIDE + left + MARGIN]);
    }
    surface->MarkChanged(shelf->top, shelf->top + height);
    // With 10 rows and a top of 8, the height with margins is 12 and the low edge is 8 + 1 - 12 =
    // -3. The rows run downwards but v runs upwards, hence the subtraction from SIDE below.
    const Vec2 low(glyph.left - MARGIN, glyph.top + MARGIN - height);
    return {low, low + Vec2(width, height), Vec2(left, SIDE - shelf->top - height) / float(SIDE),
        Vec2(left + width, SIDE - shelf->top) / float(SIDE)};
}

GlyphAtlas::Shelf* GlyphAtlas::FindShelf(int width, int height)
{
    // Rounding up, such as 13 to 16, lets glyphs of nearly equal height share a shelf.
    height = (height + SHELF_STEP - 1) / SHELF_STEP * SHELF_STEP;
    for (Shelf& shelf : shelves) {
        if (shelf.height == height && shelf.used + width <= SIDE)
            return &shelf;
    }
    const int top = shelves.empty() ? 0 : shelves.back().top + shelves.back().height;
    if (top + height <= SIDE)
        return &shelves.emplace_back(top, height, 0);
    full = true;
    return nullptr;
}

} // namespace engine
