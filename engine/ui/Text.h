// A text in its object's rectangle, with the tags of engine/text/Markup.h. It is set again whenever it is asked about
// or drawn after a change, so its measures are right at once, also on a hidden object.
//
//     <Text name="Title" text="確認" style="title"/>
//     <Text name="Body" style="body" size="22" align="TopLeft" wrap="true" w="400" h="120"/>
//
// A style gives size, weight, colour and outline wherever the text does not say otherwise. A text that is larger than
// its rectangle sticks out of it, unless it may shrink. A side of no length sets no limit: such a text just hangs
// on its object's point.
#pragma once

#include "engine/graphics/Font.h"
#include "engine/layout/Measurable.h"
#include "engine/ui/Graphic.h"

namespace engine {

struct GlyphPass;
struct MarkedText;
struct TextFormat;
struct TextLayout;

ENUM(Align, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// 0 is left and bottom, 1 right and top.
Vec2 SharesOf(Align align);

class Text : public Graphic, public Measurable {
public:
    Text();
    ~Text() override;

    // Takes all that the style gives, whatever was said before.
    void SetStyle(const std::string& name);
    float Size() const;

    // Without wrapping or shrinking.
    float PreferredWidth() override;
    // Of its widest line, wrapped to a box of that width.
    float WidthWithin(float width);
    float PreferredHeight(float width) override;
    float PreferredHeight();

    // Lines and glyphs, good until the next change. A glyph that code moves is drawn there until then.
    TextLayout& Layout();
    int Length(); // in UTF-16 units, without tags
    // The point of the object from which the layout's places are measured.
    Vec2 LayoutOrigin() const;
    void ForgetLayout();

    void Draw(Painter& painter) override;

    std::string text;
    bool markup = true; // off for what other players wrote
    std::vector<std::string> ownTags;
    int visibleLength = -1; // below 0: all

    std::string style;
    float size = 0; // 0: the style's
    std::optional<bool> bold;
    bool serif = false;
    std::shared_ptr<Font> font;
    std::optional<float> outline; // the width of a stroke under the glyphs, half of which shows
    std::optional<Color> outlineColor;
    Vec2 shadow = {0, 0}; // how far it falls
    Color shadowColor = {0, 0, 0, 0.4f};

    Align align = Align::Center;
    bool wrap = false;
    bool prose = false; // for long texts: lines break as in a book, not between phrases only
    bool shrink = false;
    float minSize = 12; // to which it may shrink
    float lineSpacing = 1; // 1 makes a line four thirds of the size
    float letterSpacing = 0;

    DESCRIBE(Text, (Graphic), text, markup, ownTags, visibleLength, style, size, bold, serif, font, outline,
        outlineColor, shadow, shadowColor, align, wrap, prose, shrink, minSize, lineSpacing, letterSpacing)

protected:
    void OnCreate() override;

private:
    struct Cache;

    void TakeStyleColor();
    MarkedText ReadTags(Color around) const;
    TextFormat Format() const;
    Cache& Parsed();
    Vec2 Measure(std::optional<float> width);
    float ChoosePixelsPerUnit(const Painter& painter);
    void DrawPass(Painter& painter, GlyphPass pass);

    std::unique_ptr<Cache> cache; // made when first needed, so that a template's texts cost nothing
};

} // namespace engine
