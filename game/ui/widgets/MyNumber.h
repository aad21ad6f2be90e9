// A number or a time drawn with one picture for each glyph. Its templates are "ui/Number", "ui/NumberInk" and
// "ui/NumberLarge":
//
//     <MyNumber name="Gold" from="ui/Number" right="12" my.pivot="Right" maxValueInt="999999999" isComma="true"/>
//
// The object becomes as wide as what it shows, and keeps the side that `pivot` names in its place, so a child that is
// anchored to the other side moves along. Glyph images are made when first needed, in the number's `color`; a template
// may bring its own, with "number", "symbol", "comma", "dot" or "colon" in their names.
#pragma once

#include "engine/base/Clock.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <chrono>

namespace engine {
class Image;
class Sprite;
} // namespace engine

namespace game {

class MyNumber : public Component {
public:
    NESTED_ENUM(Pivot, Left, Right, Center)

    // Numbers are kept within the maximum, on both sides of 0. Decimals are rounded down.
    void Set(int val);
    void Set(float val);
    // As 12:34:56. A span's whole days are left out.
    void Set(const DateTime& date);
    void Set(std::chrono::seconds time);

    void SetColor(Color newColor);
    // The glyphs on show as characters, such as "-1,234.5".
    const std::string& Shown() const { return shown; }

    // Changes to these show with the next value.
    std::vector<std::shared_ptr<Sprite>> numberSprite;
    std::shared_ptr<Sprite> plus, minus, comma, dot, colon;
    Pivot pivot = Pivot::Left;
    float space = 0; // on each side of every glyph but the sign
    int maxValueInt = 9999;
    float maxValueFloat = 9999.9f; // also tells how many decimals are shown
    bool isPlusSymbol = false, isMinusSymbol = true;
    bool isZeroPadding = false; // to the length of the maximum
    bool isComma = false;

    int valueInt = 0;
    float valueFloat = 0;

private:
    enum Glyph { Digit, Symbol, Comma, Dot, Colon, GLYPH_KINDS };

    void OnceInit();
    std::string Spell(int64_t number, int decimals, int positions) const;
    void Draw(std::string glyphs);
    std::pair<Glyph, std::shared_ptr<Sprite>> GlyphOf(char character) const;
    Image& ImageAt(Glyph kind, size_t index);
    void TakeWidth(float width);

    Color color;
    std::array<std::vector<Ref<Image>>, GLYPH_KINDS> images;
    std::string shown;
    bool onceInit = false;

    DESCRIBE(MyNumber, (Component), numberSprite, plus, minus, comma, dot, colon, pivot, space, maxValueInt,
        maxValueFloat, isPlusSymbol, isMinusSymbol, isZeroPadding, isComma, color)
};

} // namespace game
