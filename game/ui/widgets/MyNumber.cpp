/*
 * A value is clamped, spelled as text and drawn character by character. Each kind of glyph has its
 * own pool of images, which a value uses from the front; those left over are disabled and wait for
 * a longer one. The pools must hold the template's images before anything is drawn or coloured, so
 * both ways begin with `OnceInit`. At the end the object takes the width of the row.
 */
#include "game/ui/widgets/MyNumber.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(MyNumber)

namespace {

// In the order of `Glyph`, whose values index this list.
constexpr std::array GLYPH_NAMES = {"number", "symbol", "comma", "dot", "colon"};
// In the order of `Pivot`: left, right, centre.
constexpr std::array PIVOT_SHARES = {0.0f, 1.0f, 0.5f};
constexpr int MAX_FLOAT_DIGITS = 7;
constexpr int DIGITS_PER_GROUP = 3;

int DigitCount(int64_t number)
{
    return static_cast<int>(std::to_string(number).size());
}

int DecimalCount(float number)
{
    // The shortest text that reads back as the same float: 9999.9f gives "9999.9" and so one
    // decimal, without the digits of its binary value.
    const std::string shortest = fmt::format("{}", number);
    const size_t point = shortest.find('.');
    return point == shortest.npos ? 0 : static_cast<int>(shortest.size() - point - 1);
}

} // namespace

void MyNumber::Set(int val)
{
    valueInt = std::clamp(val, -maxValueInt, maxValueInt);
    Draw(Spell(valueInt, 0, DigitCount(maxValueInt)));
}

void MyNumber::Set(float val)
{
    valueFloat = std::clamp(val, -maxValueFloat, maxValueFloat);
    const int decimals = DecimalCount(maxValueFloat);
    // For 9999.9 that is 4 + 1 = 5. It matters only for zero padding.
    const int positions = std::min(DigitCount(ToInt64(maxValueFloat)) + decimals, MAX_FLOAT_DIGITS);
    const float shifted = valueFloat * std::pow(10.0f, static_cast<float>(decimals));
    // With one decimal, 12.34 becomes 123 and is shown as 12.3. Flooring goes downwards below 0
    // too: -12.34 becomes -124, shown as -12.4.
    Draw(Spell(ToInt64(std::floor(shifted)), decimals, positions));
}

void MyNumber::Set(const DateTime& date)
{
    Draw(fmt::format("{:02}:{:02}:{:02}", date.hour, date.minute, date.second));
}

void MyNumber::Set(std::chrono::seconds time)
{
    Set(DateTime::FromSeconds(std::max<int64_t>(time.count(), 0)));
}

void MyNumber::SetColor(Color newColor)
{
    OnceInit();
    color = newColor;
    for (const auto& ofKind : images) {
        for (Image* image : ofKind)
            image->color = color;
    }
}

void MyNumber::OnceInit()
{
    if (std::exchange(onceInit, true))
        return;
    std::vector<Image*> given = Host().AllBelow<Image>();
    // The order by name decides which image stands first in the row; images of the same name keep
    // their order.
    std::ranges::stable_sort(given, {}, [](const Image* image) { return image->Host().name; });
    for (Image* image : given) {
        const auto isInName = [&](const char* part) { return image->Host().name.find(part) != std::string::npos; };
        if (const auto kind = std::ranges::find_if(GLYPH_NAMES, isInName); kind != GLYPH_NAMES.end())
            images[kind - GLYPH_NAMES.begin()].push_back(image);
    }
}

// The last `decimals` digits of `number` stand after the point.
std::string MyNumber::Spell(int64_t number, int decimals, int positions) const
{
    // At least one digit must stand before the point: 5 with one decimal is padded to "05" and
    // becomes "0.5".
    std::string text = fmt::format("{:0{}}", std::abs(number), std::max(isZeroPadding ? positions : 0, decimals + 1));
    const int wholeDigits = static_cast<int>(text.size()) - decimals;
    if (decimals > 0)
        text.insert(wholeDigits, ".");
    // Goes leftwards from the end of the whole part, so an inserted comma doesn't shift the places
    // still to come: 1234567 gets commas at 4 and 1. Place 0 is left out, or 123 would begin with
    // a comma.
    for (int place = wholeDigits - DIGITS_PER_GROUP; isComma && place > 0; place -= DIGITS_PER_GROUP)
        text.insert(place, ",");
    // Zero counts as positive, so `isPlusSymbol` makes it "+0".
    if (number < 0 ? isMinusSymbol : isPlusSymbol)
        text.insert(0, number < 0 ? "-" : "+");
    return text;
}

void MyNumber::Draw(std::string glyphs)
{
    OnceInit();
    if (glyphs == shown)
        return;
    shown = std::move(glyphs);

    std::array<size_t, GLYPH_KINDS> used{};
    float pen = 0;
    for (const char character : shown) {
        const auto [kind, sprite] = GlyphOf(character);
        Image& image = ImageAt(kind, used[kind]++);
        image.SetEnabled(sprite != nullptr);
        image.sprite = sprite;
        image.SetNativeSize();

        Object& object = image.Host();
        // A digit 20 wide with a `space` of 2 moves the pen by 24, a sign of that width by 20.
        const float advance = object.size.x + (kind == Symbol ? 0 : 2 * space);
        object.anchorMin = object.anchorMax = {0, 0.5f};
        object.anchoredPosition = {pen + advance / 2, 0};
        pen += advance;
    }
    for (size_t kind = 0; kind < images.size(); ++kind) {
        for (size_t index = used[kind]; index < images[kind].size(); ++index)
            images[kind][index]->SetEnabled(false);
    }
    TakeWidth(pen);
}

std::pair<MyNumber::Glyph, std::shared_ptr<Sprite>> MyNumber::GlyphOf(char character) const
{
    switch (character) {
    case '+': return {Symbol, plus};
    case '-': return {Symbol, minus};
    case ',': return {Comma, comma};
    case '.': return {Dot, dot};
    case ':': return {Colon, colon};
    // Whatever is no sign or separator must be a digit; `numberSprite` holds 0 to 9 in order.
    default: return {Digit, numberSprite.at(character - '0')};
    }
}

// New images are named like given ones, so that a copy of this number takes them over.
Image& MyNumber::ImageAt(Glyph kind, size_t index)
{
    // `Draw` counts up by one from 0, so an index is at most one past the end, and one new image
    // is enough.
    if (index == images[kind].size()) {
        Image& image = NewObject(fmt::format("{}{:02}", GLYPH_NAMES[kind], index), &Host()).Add<Image>();
        image.color = color;
        images[kind].push_back(&image);
    }
    return *images[kind].at(index);
}

void MyNumber::TakeWidth(float width)
{
    Object& host = Host();
    const float share = PIVOT_SHARES.at(ToInt(pivot));
    // Makes up for the change of pivot, so that the object doesn't jump: from 0.5 to 1 at a width
    // of 100 and scale 1, it is 50. This needs the old width and so comes before `SetWidth`.
    host.anchoredPosition.x += (share - host.pivot.x) * host.size.x * host.scale.x;
    host.pivot.x = share;
    host.SetWidth(width);
}

} // namespace game
