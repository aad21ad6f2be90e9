/*
 * Places the glyphs of a marked text in a box whose origin is its top left corner, with y growing
 * upwards, so lines lie at negative heights. Glyphs are shaped once at full size. Lines are
 * broken, and broken again at smaller scales, until they fit, and only then are positions and
 * sizes scaled. Until that point every width, top and layout.size is at full size. Glyphs have to
 * stand in rising order of text index, since they are found by binary search.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Service.h"
#include "engine/text/LineBreaks.h"
#include "engine/text/Typeface.h"

#include <algorithm>

namespace engine {
namespace {

constexpr float LINE_HEIGHT = 4.0f / 3;
// A Japanese character fills a square that reaches this share of its size above the baseline.
constexpr float SQUARE_TOP = 0.88f;
constexpr float SQUARE_MIDDLE = SQUARE_TOP - 0.5f;
// A box made exactly as wide as its text must not wrap it.
constexpr float TOLERANCE = 0.01f;
constexpr float SHRINK_STEP = 0.96f;
// So much of a line may stay empty to keep a phrase whole.
constexpr float PHRASE_GAP = 0.4f;
constexpr int EVENING_STEPS = 7; // finds a width to less than a hundredth of the box
constexpr int FEWEST_LAST_LETTERS = 5;

// Sets the text at its full size and, if it has to shrink, in a box that is larger by as much; then scales it.
class Typesetter {
public:
    Typesetter(const MarkedText& marked, const TextFormat& format) : marked(marked), format(format) {}

    TextLayout Set()
    {
        layout.length = int(marked.text.size());
        layout.glyphs.reserve(marked.text.size());
        for (const TextSpan& span : marked.spans)
            Shape(span);
        MarkRuns();
        BreakToFit();
        PlaceLines();
        // Readings come after the lines, since they take the final position and size from the
        // glyphs of their word.
        for (const Ruby& ruby : marked.rubies)
            PlaceRuby(ruby);
        return std::move(layout);
    }

private:
    char16_t CharacterOf(int glyph) const { return marked.text[layout.glyphs[glyph].index]; }
    bool IsBlank(int glyph) const { return CharacterOf(glyph) == u' ' || CharacterOf(glyph) == u'\u3000'; }

    // Takes text indices, not glyph numbers. The result is empty if no glyph stands in between.
    std::span<PlacedGlyph> GlyphsBetween(int begin, int end)
    {
        return {std::ranges::lower_bound(layout.glyphs, begin, {}, &PlacedGlyph::index),
            std::ranges::lower_bound(layout.glyphs, end, {}, &PlacedGlyph::index)};
    }

    // Until the lines are placed, x and y hold a glyph's offset from the pen.
    void Shape(const TextSpan& span)
    {
        Typeface* typeface = span.bold && format.boldTypeface ? format.boldTypeface : format.typeface;
        const float size = span.size.value_or(format.size);
        shaped.clear();
        typeface->Shape(marked.text, span.begin, span.end, shaped);
        for (const ShapedGlyph& glyph : shaped) {
            // Control characters, line breaks among them, get no glyph, so from there on glyph
            // numbers and text indices differ.
            if (marked.text[glyph.index] < u' ')
                continue;
            layout.glyphs.push_back({typeface, glyph.id, glyph.offsetX * size, glyph.offsetY * size,
                glyph.advance * size + format.letterSpacing, size, span.color, glyph.index});
        }
    }

    void MarkRuns()
    {
        // Runs come in the order in which they closed, so where two nest the outer one is marked
        // last and stays. Place and length count text units.
        for (const TaggedRun& run : marked.runs) {
            for (PlacedGlyph& glyph : GlyphsBetween(run.begin, run.end)) {
                glyph.tag = run.tag;
                glyph.indexInRun = glyph.index - run.begin;
                glyph.runLength = run.end - run.begin;
            }
        }
    }

    void BreakToFit()
    {
        // A wrapped text tries 1, 0.96, 0.92 and so on, and is broken anew each time. An unwrapped
        // one that is 200 wide in a box of 100 goes straight to about 0.5. Neither goes below
        // smallestScale, even if the text still sticks out.
        BreakLines();
        while (scale > format.smallestScale && FittingScale() < scale) {
            // A wrapped text gains lines' worth of room by shrinking a little; any other has to shrink all the way.
            scale = std::max(format.wrap ? scale * SHRINK_STEP : FittingScale(), format.smallestScale);
            BreakLines();
        }
    }

    // The space above the first line and below the last may stick out of the box.
    float FittingScale() const
    {
        // A single line of size 30 is 40 high, but only 30 of that has to fit.
        const float inkHeight = layout.size.y - format.size * (LINE_HEIGHT - 1);
        const auto fitting = [](float room, float need) {
            // A side of the box that is zero sets no limit.
            return room > 0 && need > 0 ? (room + TOLERANCE) / need : 1;
        };
        return std::min(fitting(format.box.x, layout.size.x), fitting(format.box.y, inkHeight));
    }

    void BreakLines()
    {
        layout.lines.clear();
        layout.size = {0, 0};
        // The `<=` gives an empty text, and one that ends in a line break, a last empty line:
        // "a\n" yields the paragraphs 0 to 1 and 2 to 2. CaretAt and IndexAt need at least one
        // line.
        for (int begin = 0, end = 0; begin <= layout.length; begin = end + 1) {
            end = int(std::min(marked.text.find(u'\n', begin), marked.text.size()));
            BreakParagraph(begin, end);
        }
    }

    void BreakParagraph(int begin, int end)
    {
        const std::span<PlacedGlyph> glyphs = GlyphsBetween(begin, end);
        int first = int(glyphs.data() - layout.glyphs.data());
        const int last = first + int(glyphs.size());
        for (const int next : format.wrap ? WrappedLines(first, last) : std::vector{last}) {
            // A wrapped line ends at the text index where the next one begins, so the lines cover
            // the paragraph without gaps.
            const int lineEnd = next < last ? layout.glyphs[next].index : end;
            AddLine({.begin = begin, .end = lineEnd, .firstGlyph = first, .glyphCount = next - first}, next < last);
            begin = lineEnd;
            first = next;
        }
    }

    // Where each line ends. A centred paragraph gets lines of about one length, as a single word below them looks lost.
    std::vector<int> WrappedLines(int first, int last)
    {
        // The room grows as the scale falls: at 0.5 a box of 400 is broken as if it were 800 wide.
        float enough = format.box.x / scale, tooNarrow = 0;
        std::vector<int> ends = LinesWithin(enough, first, last);
        // Halves the span between a width that works and one that is too narrow. With 400 it tries
        // 200, then 300 if that failed or 100 if it worked. A width works if it needs no extra
        // line and breaks only between phrases.
        for (int halvings = 0; format.alignment.x == 0.5f && ends.size() > 1 && halvings < EVENING_STEPS; ++halvings) {
            const float room = (enough + tooNarrow) / 2;
            std::vector<int> evener = LinesWithin(room, first, last);
            if (evener.size() == ends.size() && KeepsPhrases(evener)) {
                ends = std::move(evener);
                enough = room;
            } else {
                tooNarrow = room;
            }
        }
        if (format.prose && !format.typed)
            FillLastLine(ends, first);
        return ends;
    }

    // Rather than a letter or two, the last line of prose has its whole phrase.
    void FillLastLine(std::vector<int>& ends, int first)
    {
        const size_t lines = ends.size();
        if (lines < 2 || ends[lines - 1] - ends[lines - 2] >= FEWEST_LAST_LETTERS)
            return;
        int& start = ends[lines - 2];
        // The line before gives up no more than half of its glyphs. With ends 20 and 22 and a
        // first glyph 0, the places 20 down to 11 are tried, and the latest phrase boundary wins.
        const int middle = ((lines > 2 ? ends[lines - 3] : first) + start) / 2;
        for (int earlier = start; earlier > middle; --earlier) {
            if (BreakBefore(earlier) == LineBreak::BetweenPhrases) {
                start = earlier;
                return;
            }
        }
    }

    std::vector<int> LinesWithin(float room, int first, int last)
    {
        std::vector<int> ends;
        // The body runs at least once, so a paragraph without glyphs still gets one line.
        do {
            ends.push_back(first = StartOfNextLine(room + TOLERANCE, first, last));
        } while (first < last);
        return ends;
    }

    bool KeepsPhrases(std::span<const int> ends)
    {
        return std::ranges::all_of(ends.first(ends.size() - 1),
            [this](int glyph) { return BreakBefore(glyph) == LineBreak::BetweenPhrases; });
    }

    // Prefers a phrase boundary near the end of the line, then any permitted break, then a cut
    // where the room ends. The result is always past `first` if glyphs remain, even if one glyph
    // is wider than the room, or LinesWithin would not end.
    int StartOfNextLine(float room, int first, int last)
    {
        int tooFar = first;
        for (float width = 0; tooFar < last; ++tooFar) {
            width += layout.glyphs[tooFar].advance;
            // Blanks may run past the room without causing a break. AddLine then leaves them out
            // of the width.
            if (width > room && tooFar > first && !IsBlank(tooFar))
                break;
        }
        if (tooFar == last)
            return last;
        // If 10 glyphs fit, a phrase boundary is sought at most 4 glyphs back. Prose skips this
        // and fills its lines.
        for (int start = tooFar; !format.prose && tooFar - start <= (tooFar - first) * PHRASE_GAP; --start) {
            if (BreakBefore(start) == LineBreak::BetweenPhrases)
                return start;
        }
        for (int start = tooFar; start > first; --start) {
            if (BreakBefore(start) != LineBreak::Forbidden)
                return start;
        }
        return tooFar;
    }

    LineBreak BreakBefore(int glyph)
    {
        // Found once and kept for all later passes, since the text does not change. A reading over
        // 3 to 6 forbids breaks at 4 and 5, so its word stays on one line where it can, but may
        // still begin a new one.
        if (breaks.empty()) {
            breaks = Service<LineBreaks>().Find(marked.text);
            for (const Ruby& ruby : marked.rubies)
                std::fill(breaks.begin() + ruby.begin + 1, breaks.begin() + ruby.end, LineBreak::Forbidden);
        }
        return breaks[layout.glyphs[glyph].index];
    }

    void AddLine(TextLine line, bool wrapped)
    {
        // A line without glyphs gets its height from the format, so that empty lines take up room.
        float largest = line.glyphCount ? 0 : format.size;
        for (const PlacedGlyph& glyph : layout.GlyphsOf(line)) {
            line.width += glyph.advance;
            largest = std::max(largest, glyph.size);
        }
        for (int i = line.firstGlyph + line.glyphCount - 1; wrapped && i >= line.firstGlyph && IsBlank(i); --i)
            line.width -= layout.glyphs[i].advance;

        line.height = largest * LINE_HEIGHT;
        const float gap = layout.lines.empty() ? 0 : line.height * (format.lineSpacing - 1);
        line.top = -(layout.size.y + gap);
        // Centres the character square in the line. At size 30 the line is 40 high and the
        // baseline lies 31.4 below its top, so the square has 5 free above and 5 below.
        line.baseline = line.top - line.height / 2 - largest * SQUARE_MIDDLE;
        layout.size = {std::max(layout.size.x, line.width), line.height - line.top};
        layout.lines.push_back(line);
    }

    void PlaceLines()
    {
        layout.size *= scale;
        // Vertical alignment 1 puts the text at the top of the box and 0 at the bottom: a text 40
        // high in a box of 100 then starts at -60. A text that is too high sticks out at both ends
        // when centred.
        const float top = (layout.size.y - format.box.y) * (1 - format.alignment.y);
        for (TextLine& line : layout.lines) {
            line.width *= scale;
            line.height *= scale;
            line.left = (format.box.x - line.width) * format.alignment.x;
            line.top = top + line.top * scale;
            line.baseline = top + line.baseline * scale;
            PlaceGlyphs(line);
        }
    }

    // Replaces the offsets in x and y with positions, so it may run only once for each glyph.
    void PlaceGlyphs(const TextLine& line)
    {
        float pen = line.left;
        for (PlacedGlyph& glyph : layout.GlyphsOf(line)) {
            glyph.x = pen + glyph.x * scale;
            glyph.y = line.baseline + glyph.y * scale;
            glyph.size *= scale;
            glyph.advance *= scale;
            pen += glyph.advance;
        }
    }

    // A short reading is spread over its word, a long one is centred and sticks out. It takes no room of its own.
    void PlaceRuby(const Ruby& ruby)
    {
        const std::span<PlacedGlyph> word = GlyphsBetween(ruby.begin, ruby.end);
        shaped.clear();
        format.typeface->Shape(ruby.reading, 0, int(ruby.reading.size()), shaped);
        if (word.empty() || shaped.empty())
            return;

        const float size = word[0].size * ruby.scale;
        float spare = 0;
        for (const PlacedGlyph& glyph : word)
            spare += glyph.advance;
        for (const ShapedGlyph& glyph : shaped)
            spare -= glyph.advance * size;
        // Two glyphs of 30 under three reading letters of 15 leave 15 spare: the gap is 5, and the
        // reading starts 2.5 in. Five letters are 15 too wide, so the gap is 0 and 7.5 sticks out
        // on either side.
        const float gap = std::max(spare, 0.0f) / float(shaped.size());
        float pen = word[0].x + (std::min(spare, 0.0f) + gap) / 2;
        // Puts the bottom of the reading's square on the top of the word's square.
        const float baseline = word[0].y + word[0].size * SQUARE_TOP + size * (1 - SQUARE_TOP);
        for (size_t i = 0; i < shaped.size(); ++i) {
            // Spreads the letters over the glyphs for colour and index: of three above two, the
            // first two belong to the first glyph.
            const PlacedGlyph& below = word[i * word.size() / shaped.size()];
            layout.rubyGlyphs.push_back({format.typeface, shaped[i].id, pen, baseline, shaped[i].advance * size, size,
                ruby.color ? ruby.color : below.color, below.index});
            pen += shaped[i].advance * size + gap;
        }
    }

    const MarkedText& marked;
    const TextFormat& format;
    TextLayout layout;
    float scale = 1;
    std::vector<ShapedGlyph> shaped;
    std::vector<LineBreak> breaks; // found when a line first turns out too long
};

} // namespace

std::span<PlacedGlyph> TextLayout::GlyphsOf(const TextLine& line)
{
    return std::span(glyphs).subspan(line.firstGlyph, line.glyphCount);
}

std::span<const PlacedGlyph> TextLayout::GlyphsOf(const TextLine& line) const
{
    return std::span(glyphs).subspan(line.firstGlyph, line.glyphCount);
}

Rect TextLayout::CaretAt(int index) const
{
    // The last line that begins at or before the index, so at a wrap the caret stands on the new
    // line. The clamp to 0 makes sure there is such a line.
    const TextLine& line = *std::prev(std::ranges::upper_bound(lines, std::max(index, 0), {}, &TextLine::begin));
    float x = line.left;
    for (const PlacedGlyph& glyph : GlyphsOf(line))
        x += glyph.index < index ? glyph.advance : 0;
    return {x, line.top - line.height, 0, line.height};
}

int TextLayout::IndexAt(Vec2 point) const
{
    const auto reachesDown = [&](const TextLine& line) { return point.y >= line.top - line.height; };
    // The search stops before the last line, so a point below all lines falls on that one. A point
    // above them falls on the first.
    const TextLine& line = *std::find_if(lines.begin(), lines.end() - 1, reachesDown);
    for (const PlacedGlyph& glyph : GlyphsOf(line)) {
        // The left half of a glyph gives its own index, the right half passes on to the next.
        if (point.x < glyph.x + glyph.advance / 2)
            return glyph.index;
    }
    return line.end;
}

TextLayout LayOutText(const MarkedText& text, const TextFormat& format)
{
    return Typesetter(text, format).Set();
}

} // namespace engine
