/*
 * Turns a string into glyphs and draws them in up to three passes: shadow, stroke and face. Parsed
 * reads the tags, then Layout or Measure sets the lines, and both steps do work only when their
 * inputs differ from those noted in the Cache. The Cache is made on first use and keeps one
 * setting for the object's rectangle and two for measuring, so a question about size doesn't
 * discard the layout that is drawn.
 */
#include "engine/ui/Text.h"

#include "engine/base/Clock.h"
#include "engine/base/Service.h"
#include "engine/graphics/Painter.h"
#include "engine/scene/Object.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/TextStyles.h"

namespace engine {
namespace {

// No colour that anybody can name: it tells that the template has left the colour to the style.
constexpr Color STYLE_COLOR = {-1, -1, -1, 1};
constexpr float SAME_SCALE = 1e-4f;

struct Setting {
    std::optional<TextFormat> format; // that the layout was made with
    TextLayout layout;

    // Compares the format alone, not the text. Whoever changes the text must first empty `format`,
    // as ForgetLayout does, or the old lines stay.
    TextLayout& Update(const MarkedText& text, const TextFormat& wanted)
    {
        if (format != wanted)
            layout = LayOutText(text, wanted);
        format = wanted;
        return layout;
    }
};

} // namespace

Vec2 SharesOf(Align align)
{
    // Columns count from the left, rows from the top. Right is 5: 5 % 3 = 2 gives 1 across, 5 / 3
    // = 1 gives 1 - 0.5 = 0.5 up.
    return {float(ToInt(align) % 3) / 2, 1 - float(ToInt(align) / 3) / 2};
}

struct Text::Cache {
    std::string source;
    bool markup = true;
    std::vector<std::string> ownTags;
    bool isLight = false; // the text around the tags
    std::shared_ptr<Font> font; // whose typeface the layouts point to

    MarkedText marked;
    Setting shown, unwrapped, wrapped;
    float lastPixelsPerUnit = 0;
    int64_t lastDrawnFrame = -2;
};

REGISTER(Text);

Text::Text()
{
    color = STYLE_COLOR;
}

Text::~Text() = default;

void Text::OnCreate()
{
    TakeStyleColor();
}

void Text::TakeStyleColor()
{
    // A negative red marks STYLE_COLOR. The alpha set beside it survives: 0.5 on a style's opaque
    // colour gives that colour at half strength.
    if (color.r < 0)
        color = TextStyles::Find(style).color * Color::White().WithAlpha(color.a);
}

void Text::SetStyle(const std::string& name)
{
    style = name;
    color = TextStyles::Find(style).color;
    // These go back to "ask the style", while `font` and `serif` are left as they are.
    size = 0;
    bold.reset();
    outline.reset();
    outlineColor.reset();
}

float Text::Size() const
{
    return size > 0 ? size : TextStyles::Find(style).size;
}

TextFormat Text::Format() const
{
    TextFormat format = {.size = Size(),
        .lineSpacing = lineSpacing,
        .letterSpacing = letterSpacing,
        .prose = prose,
        .typed = !markup};
    Typefaces& system = Service<Typefaces>();
    // A font of its own or the serif face has no bold variant here, so `bold` counts for the sans
    // face alone.
    if (font || serif) {
        format.typeface = font ? &font->typeface : &system.Serif();
    } else {
        format.typeface = &system.Sans(bold ? *bold : TextStyles::Find(style).bold);
        format.boldTypeface = &system.Sans(true);
    }
    return format;
}

MarkedText Text::ReadTags(Color around) const
{
    MarkedText marked = ParseMarkup(text, ownTags);
    for (TextSpan& span : marked.spans) {
        if (span.color)
            span.color = TextStyles::InkFor(*span.color, around);
    }
    return marked;
}

Text::Cache& Text::Parsed()
{
    if (!cache)
        cache = std::make_unique<Cache>();
    // A text may be measured before it has taken its style's colour, so the marker is looked up
    // here without being replaced.
    const Color around = color.r < 0 ? TextStyles::Find(style).color : color;
    const bool isLight = TextStyles::IsLight(around);
    // Of the colour only its lightness counts, since InkFor looks at nothing else. A fade or a
    // change between two light colours therefore costs no new parsing.
    if (cache->source != text || cache->markup != markup || cache->ownTags != ownTags || cache->isLight != isLight
        || cache->font != font) {
        cache->source = text;
        cache->markup = markup;
        cache->ownTags = ownTags;
        cache->isLight = isLight;
        // Held here so that the typeface outlives a change of `font` for as long as the formats
        // and layouts point to it.
        cache->font = font;
        cache->marked = markup ? ReadTags(around) : PlainText(text);
        ForgetLayout();
    }
    return *cache;
}

void Text::ForgetLayout()
{
    if (cache)
        cache->shown.format = cache->unwrapped.format = cache->wrapped.format = std::nullopt;
}

TextLayout& Text::Layout()
{
    TextFormat format = Format();
    format.alignment = SharesOf(align);
    format.box = Host().LocalRect().Size();
    format.wrap = wrap && format.box.x > 0;
    // With minSize 12 and size 24 the layout may go down to a scale of 0.5. The floor of 1 keeps a
    // minSize of 0 from allowing a scale of 0.
    format.smallestScale = shrink ? std::max(minSize, 1.0f) / format.size : 1;
    Cache& parsed = Parsed();
    return parsed.shown.Update(parsed.marked, format);
}

Vec2 Text::Measure(std::optional<float> width)
{
    TextFormat format = Format();
    format.box.x = width.value_or(0);
    format.wrap = width.has_value();
    Cache& parsed = Parsed();
    return (width ? parsed.wrapped : parsed.unwrapped).Update(parsed.marked, format).size;
}

float Text::PreferredWidth()
{
    return Measure({}).x;
}

float Text::WidthWithin(float width)
{
    return Measure(width).x;
}

float Text::PreferredHeight(float width)
{
    // A width of 0 sets no limit, so the text is then measured on unwrapped lines.
    return Measure(wrap && width > 0 ? std::optional(width) : std::nullopt).y;
}

float Text::PreferredHeight()
{
    return PreferredHeight(Host().LocalRect().width);
}

int Text::Length()
{
    return int(Parsed().marked.text.size());
}

Vec2 Text::LayoutOrigin() const
{
    const Rect rect = Host().LocalRect();
    return {rect.x, rect.Max().y};
}

void Text::Draw(Painter& painter)
{
    if (text.empty())
        return;
    TakeStyleColor();
    // Must come before the passes: it makes the cache that ChoosePixelsPerUnit and DrawPass use
    // without checking.
    Layout();
    const TextStyle& look = TextStyles::Find(style);
    // White with the text's alpha, so that shadow and stroke fade together with the face.
    const Color fade = Color::White().WithAlpha(color.a);
    const float stroke = outline.value_or(look.outline);
    const float scale = ChoosePixelsPerUnit(painter);

    if (shadow != Vec2(0))
        DrawPass(painter, {.color = shadowColor * fade, .outline = stroke, .offset = shadow, .pixelsPerUnit = scale});
    if (stroke > 0)
        DrawPass(painter,
            {.color = outlineColor.value_or(look.outlineColor) * fade, .outline = stroke, .pixelsPerUnit = scale});
    DrawPass(painter, {.color = color, .takesTagColors = true, .pixelsPerUnit = scale});
}

void Text::DrawPass(Painter& painter, GlyphPass pass)
{
    pass.tint = Tinted(Color::White());
    pass.offset += LayoutOrigin();
    pass.visibleLength = visibleLength;
    painter.Draw(cache->shown.layout.glyphs, pass);
    painter.Draw(cache->shown.layout.rubyGlyphs, pass);
}

// A text at rest is rendered for its very size. One that grows or shrinks is stretched from its unscaled size, or
// every frame would render all its glyphs anew.
float Text::ChoosePixelsPerUnit(const Painter& painter)
{
    const float present = painter.PixelsPerUnit();
    const float last = std::exchange(cache->lastPixelsPerUnit, present);
    // Only a text that was also drawn in the frame before can be seen changing its scale. The
    // count starts at -2, so a first draw in frame 0 doesn't pass for a second one.
    const bool justDrawn = std::exchange(cache->lastDrawnFrame, Clock::Frame()) == Clock::Frame() - 1;
    return justDrawn && std::abs(present - last) > SAME_SCALE ? painter.restingPixelsPerUnit : present;
}

} // namespace engine
