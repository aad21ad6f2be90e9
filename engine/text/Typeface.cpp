/*
 * Shapes text with HarfBuzz and paints glyphs with FreeType, both reading the bytes of one font
 * file. The constructors build the Shaper, whose blob holds or points to those bytes, and refuse a
 * font without glyphs. Shape gives glyph ids and lengths as shares of the font size; Render takes
 * such an id with a size in pixels. The first Render opens the Rasteriser on the Shaper's blob, so
 * the Shaper must outlive it. A stroke is made by widening the filled bitmap.
 */
#include "engine/text/Typeface.h"

#include "engine/base/Error.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb.h>

#include <algorithm>
#include <atomic>
#include <cmath>

namespace engine {
namespace {

// HarfBuzz and FreeType must open the same face of a collection, or the ids from Shape would name
// other glyphs in Render.
constexpr int JAPANESE_FACE = 0;
constexpr const char* SYSTEM_FONT_FOLDER = "/usr/share/fonts/opentype/noto/"; // of the package fonts-noto-cjk

uint64_t NextId()
{
    // Starts at zero, so the first id is 1 and 0 stays free.
    static std::atomic<uint64_t> last;
    return ++last;
}

// FreeType counts in 64ths of a pixel.
FT_Pos ToFixed(float pixels)
{
    return std::lround(pixels * 64);
}

// The control box may exceed the ink but never cuts it. Edges are rounded outwards to whole
// pixels: from -70 to 70 in 64ths gives -2 to 2, a width of 4.
GlyphBitmap BlankBitmapAround(const FT_Outline& outline)
{
    FT_BBox box;
    FT_Outline_Get_CBox(&outline, &box);
    GlyphBitmap bitmap;
    bitmap.left = int(box.xMin >> 6);
    bitmap.top = int((box.yMax + 63) >> 6);
    bitmap.width = int((box.xMax + 63) >> 6) - bitmap.left;
    bitmap.height = bitmap.top - int(box.yMin >> 6);
    bitmap.coverage.resize(size_t(bitmap.width) * bitmap.height);
    return bitmap;
}

// Lays a glyph onto another at that place, with its edges moved outwards by `gain` of 255 parts of a pixel. Bytes all
// the way let the compiler work on many pixels at a time.
void Overlay(const GlyphBitmap& glyph, int gain, GlyphBitmap& onto, int left, int top)
{
    // At most one of the two is above zero. A gain of 100 turns 80 into 180 and 200 into 255, as
    // `most` caps the ink at 155 before the sum could wrap round; a gain of -100 turns them into 0
    // and 100.
    const auto more = uint8_t(std::clamp(gain, 0, 255)), less = uint8_t(std::clamp(-gain, 0, 255));
    const uint8_t most = 255 - more;
    for (int row = 0; row < glyph.height; ++row) {
        const uint8_t* from = glyph.coverage.data() + row * glyph.width;
        uint8_t* to = onto.coverage.data() + (top + row) * onto.width + left;
        for (int column = 0, end = glyph.width; column < end; ++column) {
            const uint8_t ink = from[column] - std::min(from[column], less);
            // Blank pixels stay blank whatever the gain, and where copies overlap the strongest
            // counts, not the sum.
            to[column] = std::max(to[column], uint8_t(ink > 0 ? std::min(ink, most) + more : 0));
        }
    }
}

// The glyph with a round rim about it, which costs a fifth of stroking its contours.
GlyphBitmap Widened(const GlyphBitmap& glyph, float rim)
{
    constexpr float FARTHEST = 3; // a wider rim grows in several rounds, each over fewer pixels
    // The offsets tried grow with the square of the rim: 5 in one go takes 121 of them, 3 and then
    // 2 only 49 and 25.
    if (rim > FARTHEST)
        return Widened(Widened(glyph, FARTHEST), rim - FARTHEST);

    const int reach = int(std::ceil(rim));
    GlyphBitmap wide{glyph.left - reach, glyph.top + reach, glyph.width + 2 * reach, glyph.height + 2 * reach};
    wide.coverage.resize(size_t(wide.width) * wide.height);
    for (int y = -reach; y <= reach; ++y) {
        for (int x = -reach; x <= reach; ++x) {
            // With a rim of 1.5, a copy shifted by one pixel gains 128 parts, and one shifted by
            // two loses 128. At a gain of -1 or less nothing would be left of it.
            const float gain = rim - std::hypot(float(x), float(y));
            if (gain > -1)
                Overlay(glyph, int(std::lround(gain * 255)), wide, reach + x, reach + y);
        }
    }
    return wide;
}

Typeface& OpenOnce(std::unique_ptr<Typeface>& typeface, const char* file)
{
    // If opening throws, the pointer stays empty and the next call tries again.
    if (!typeface)
        typeface = std::make_unique<Typeface>(std::string(SYSTEM_FONT_FOLDER) + file);
    return *typeface;
}

} // namespace

struct Typeface::Shaper {
    explicit Shaper(hb_blob_t* file)
        : blob(file), face(hb_face_create(file, JAPANESE_FACE)), font(hb_font_create(face)), buffer(hb_buffer_create())
    {
    }

    ~Shaper()
    {
        hb_buffer_destroy(buffer);
        hb_font_destroy(font);
        hb_face_destroy(face);
        hb_blob_destroy(blob);
    }

    // Members are initialised in this order, and `font` is made from `face`, so it must come after
    // it.
    hb_blob_t* blob;
    hb_face_t* face;
    hb_font_t* font;
    hb_buffer_t* buffer;
};

struct Typeface::Rasteriser {
    // This frees the face too, as a library closes all faces opened through it.
    ~Rasteriser() { FT_Done_FreeType(library); }

    void Open(const std::string& name, hb_blob_t* blob)
    {
        unsigned length = 0;
        const auto* bytes = reinterpret_cast<const FT_Byte*>(hb_blob_get_data(blob, &length));
        // FreeType doesn't copy the bytes. Typeface declares its rasteriser after the shaper, so
        // the face is gone before the blob is.
        if (FT_Init_FreeType(&library) || FT_New_Memory_Face(library, bytes, length, JAPANESE_FACE, &face))
            Raise("The font {} is damaged", name);
    }

    // The outline belongs to the face's glyph slot: it lasts until the next Load, and Paint moves
    // it. Null means that there is nothing to paint, as for a space.
    FT_Outline* Load(const GlyphRequest& request)
    {
        // With a resolution of 0 FreeType assumes 72 dots per inch, which makes a point one pixel.
        if (FT_Set_Char_Size(face, 0, ToFixed(request.size), 0, 0)
            || FT_Load_Glyph(face, request.id, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)
            || face->glyph->outline.n_points == 0)
            return nullptr;
        FT_Outline_Translate(&face->glyph->outline, ToFixed(request.shiftX), 0);
        return &face->glyph->outline;
    }

    void Paint(FT_Outline& outline, GlyphBitmap& bitmap)
    {
        FT_Bitmap target = {};
        target.rows = bitmap.height;
        target.width = bitmap.width;
        // A positive pitch puts the top row first, as GlyphBitmap wants it.
        target.pitch = bitmap.width;
        target.buffer = bitmap.coverage.data();
        target.num_grays = 256;
        target.pixel_mode = FT_PIXEL_MODE_GRAY;
        // Brings the box's bottom left corner to the origin, where the bitmap begins. With left
        // -2, top 10 and height 14 that is 2 pixels right and 4 up.
        FT_Outline_Translate(&outline, -bitmap.left * 64, (bitmap.height - bitmap.top) * 64);
        FT_Outline_Get_Bitmap(library, &outline, &target);
    }

    GlyphBitmap Fill(FT_Outline& outline)
    {
        GlyphBitmap bitmap = BlankBitmapAround(outline);
        Paint(outline, bitmap);
        return bitmap;
    }

    FT_Library library = nullptr;
    FT_Face face = nullptr;
};

Typeface::Typeface(const std::string& path)
    : name(path), id(NextId()), shaper(std::make_unique<Shaper>(hb_blob_create_from_file(path.c_str())))
{
    RefuseIfEmpty();
}

Typeface::Typeface(std::string name, Bytes file) : name(std::move(name)), id(NextId()), file(std::move(file))
{
    // The parameter of the same name has been moved from, hence the member. HarfBuzz reads its
    // bytes in place, so `file` must not change while the shaper lives.
    const std::string_view bytes = AsText(this->file);
    shaper = std::make_unique<Shaper>(
        hb_blob_create(bytes.data(), unsigned(bytes.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr));
    RefuseIfEmpty();
}

// Defined here because the two nested types are incomplete in the header.
Typeface::~Typeface() = default;

void Typeface::RefuseIfEmpty() const
{
    // HarfBuzz reports no error for a file it can't read, but hands out an empty face.
    if (hb_face_get_glyph_count(shaper->face) == 0)
        Raise("The font {} is missing or damaged", name);
}

void Typeface::Shape(std::u16string_view text, int begin, int end, std::vector<ShapedGlyph>& glyphs)
{
    // Without ligatures every letter can be shown, and reached by a caret, on its own.
    constexpr hb_feature_t NO_LIGATURES = {HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END};

    hb_buffer_t* buffer = shaper->buffer;
    // This also forgets direction, script and language, so they are set anew for each call.
    hb_buffer_clear_contents(buffer);
    // HarfBuzz gets the whole text, so letters around the range serve as context and clusters
    // count from the start of the text, not from `begin`.
    hb_buffer_add_utf16(buffer, reinterpret_cast<const uint16_t*>(text.data()), int(text.size()), begin, end - begin);
    hb_buffer_set_direction(buffer, HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, HB_SCRIPT_HAN);
    hb_buffer_set_language(buffer, hb_language_from_string("ja", -1));
    hb_shape(shaper->font, buffer, &NO_LIGATURES, 1);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
    // A new font's scale is its units per em: of 1000, an advance of 500 becomes 0.5.
    const float unit = 1.0f / float(hb_face_get_upem(shaper->face));
    for (unsigned i = 0; i < count; ++i) {
        glyphs.push_back({infos[i].codepoint, int(infos[i].cluster), float(places[i].x_advance) * unit,
            float(places[i].x_offset) * unit, float(places[i].y_offset) * unit});
    }
}

GlyphBitmap Typeface::Render(const GlyphRequest& request)
{
    if (!rasteriser) {
        rasteriser = std::make_unique<Rasteriser>();
        rasteriser->Open(name, shaper->blob);
    }
    // The face is null if an earlier Open failed; the glyph then comes out blank.
    FT_Outline* outline = rasteriser->face ? rasteriser->Load(request) : nullptr;
    if (!outline)
        return {};
    GlyphBitmap bitmap = rasteriser->Fill(*outline);
    return request.outline > 0 ? Widened(bitmap, request.outline / 2) : bitmap;
}

Typeface& Typefaces::Sans(bool bold)
{
    return bold ? OpenOnce(sansBold, "NotoSansCJK-Bold.ttc") : OpenOnce(sans, "NotoSansCJK-Regular.ttc");
}

Typeface& Typefaces::Serif()
{
    return OpenOnce(serif, "NotoSerifCJK-Bold.ttc");
}

} // namespace engine
