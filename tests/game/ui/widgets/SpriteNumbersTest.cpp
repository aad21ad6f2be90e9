/*
 * Checks the widgets that write numbers with digit pictures. The tests set a value and read the
 * pictures back as text, using the end of each sprite's name and its place on screen, so they see
 * what a player would see and not the stored value. Covered are limits, signs, rounding, times,
 * alignment, copies and rows of fixed size. The last test concerns a lookup of listed child
 * objects instead.
 */
#include "engine/ui/Image.h"
#include "game/ui/widgets/Layout.h"
#include "game/ui/widgets/MyNumber.h"
#include "game/ui/widgets/NumSprite.h"
#include "game/ui/widgets/NumberImages.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

class SpriteNumbers : public Stage {
public:
    // The attributes are pasted into the tag, so they must be written with single quotes or none
    // at all.
    MyNumber& Number(const std::string& attributes)
    {
        return SpawnXml("<MyNumber name='N' from='ui/Number' " + attributes + "/>", &Ui()).At<MyNumber>();
    }

    // The list runs from 0 to 9, so a sprite's place in it is its digit.
    static std::string DigitSprites()
    {
        std::string list = "ui/digits/light-0";
        for (int digit = 1; digit <= 9; ++digit)
            list += fmt::format(", ui/digits/light-{}", digit);
        return list;
    }

    // What the pictures on show spell, from left to right.
    static std::string Read(const Object& root)
    {
        const std::map<std::string, std::string> signs = {
            {"plus", "+"}, {"minus", "-"}, {"comma", ","}, {"dot", "."}, {"colon", ":"}, {"percent", "%"}};
        std::vector<Image*> images = root.AllBelow<Image>();
        // Sorted by position, because the order of the objects needn't be the order on screen.
        std::ranges::sort(images, {}, [](const Image* image) { return image->Host().WorldPosition().x; });
        std::string text;
        for (const Image* image : images) {
            // Pictures that are hidden are passed over, so spare ones from a longer number don't
            // count. One that is shown must have a sprite.
            if (!image->IsLive())
                continue;
            // Takes what follows the last hyphen: "ui/digits/light-percent" gives "percent", which
            // becomes "%". A digit stands for itself.
            const std::string glyph = image->sprite->name.substr(image->sprite->name.rfind('-') + 1);
            text += signs.contains(glyph) ? signs.at(glyph) : glyph;
        }
        return text;
    }
};

TEST_F(SpriteNumbers, WholeNumbersReplaceWhatWasShown)
{
    const std::tuple<std::string, int, std::string> cases[] = {
        {"", 12345, "9999"},
        {"", -12345, "-9999"},
        {"", 42, "42"},
        {"isMinusSymbol='false'", -42, "42"},
        {"isPlusSymbol='true'", 0, "+0"},
        {"isZeroPadding='true'", 42, "0042"},
        {"isComma='true' maxValueInt='9999999'", 1234567, "1,234,567"},
        {"isComma='true' maxValueInt='9999999'", 999, "999"},
        {"isComma='true' maxValueInt='2147483647'", INT_MIN, "-2,147,483,647"},
    };
    for (const auto& [attributes, value, expected] : cases) {
        MyNumber& number = Number(attributes);
        // A long negative number first, so that any digit or minus left over from it would turn up
        // in the reading.
        number.Set(-8888888);
        number.Set(value);
        EXPECT_EQ(Read(number.Host()), expected) << attributes;
    }
}

TEST_F(SpriteNumbers, FractionsAreRoundedDownAndKeepADigitGainedThereby)
{
    const std::tuple<std::string, float, std::string> cases[] = {
        {"maxValueFloat='99.99'", 0.05f, "0.05"},
        {"maxValueFloat='99.99'", -1.257f, "-1.26"},
        {"", -9.9375f, "-10.0"},
        {"isComma='true'", 1e9f, "9,999.9"},
        {"isZeroPadding='true'", 1.25f, "0001.2"},
    };
    for (const auto& [attributes, value, expected] : cases) {
        MyNumber& number = Number(attributes);
        number.Set(value);
        EXPECT_EQ(Read(number.Host()), expected) << value;
    }
}

TEST_F(SpriteNumbers, TimesLeaveOutWholeDays)
{
    MyNumber& number = Number("");
    // 25 hours are one day and one hour; the day is dropped and 01 remains.
    number.Set(std::chrono::seconds(25 * 3600 + 2 * 60 + 3));
    EXPECT_EQ(Read(number.Host()), "01:02:03");
    number.Set(DateTime{.hour = 23, .minute = 59});
    EXPECT_EQ(Read(number.Host()), "23:59:00");
}

TEST_F(SpriteNumbers, TheAlignedSideStaysInPlace)
{
    // The space of 2 is also kept at the aligned side. The last digit therefore ends at 100 - 2 =
    // 98 and, in the other number, the first begins at 100 + 2 = 102, for one digit as for four.
    MyNumber& right = Number("x='100' my.pivot='Right' space='2'");
    MyNumber& left = Number("x='100' space='2'");
    for (const int value : {7, 1234}) {
        right.Set(value);
        left.Set(value);
        EXPECT_FLOAT_EQ(right.Host().Children().back()->RectIn(Ui()).Max().x, 98);
        EXPECT_FLOAT_EQ(left.Host().Children().front()->RectIn(Ui()).Min().x, 102);
    }
}

TEST_F(SpriteNumbers, ACopyTakesOverTheGlyphs)
{
    MyNumber& number = Number("");
    number.Set(-1234);
    MyNumber& copy = Copy(number, &Ui());
    // The copy comes with five glyphs from "-1234". It must know them as its own, or the four it
    // no longer needs would stay on show.
    copy.Set(5);
    EXPECT_EQ(Read(copy.Host()), "5");
}

TEST_F(SpriteNumbers, AFixedRowHidesLeadingZeros)
{
    // The images are listed from the ones upwards: A is furthest right and C, furthest left, holds
    // the hundreds.
    Object& row = SpawnXml("<NumberImages name='Row' imageNums='A, B, C' sprNumbers='" + DigitSprites()
            + "'><Image name='A' x='20'/><Image name='B'/><Image name='C' x='-20'/></NumberImages>",
        &Ui());
    // Three images can show 999 at most, and a negative value becomes 0. Zero itself still keeps
    // one digit.
    for (const auto& [value, expected] : {std::pair{1234, "999"}, {0, "0"}, {40, "40"}, {-3, "0"}}) {
        row.At<NumberImages>().Set(value);
        EXPECT_EQ(Read(row), expected);
    }
}

TEST_F(SpriteNumbers, ARateIsBuiltAnewWithAGapBeforeItsSign)
{
    Object& rate = SpawnXml("<NumSprite name='Rate' width='14' heigth='30' anything='ui/digits/light-percent' digits='"
            + DigitSprites() + "'><Object name='ShowSprite'/></NumSprite>",
        &Ui());
    rate.At<NumSprite>().SetValue(100);
    // The second value has a digit less, so anything left of the first would show in the reading.
    rate.At<NumSprite>().SetValue(75);
    Step();
    EXPECT_EQ(Read(rate), "75%");
    // Two digits of width 14 and a gap as wide as one more put the sign at 3 * 14 = 42.
    EXPECT_EQ(rate.At("percent").anchoredPosition.x, 42);
    EXPECT_EQ(rate.At("ShowSprite").size, Vec2(42, 30));
}

TEST_F(Stage, LayoutKnowsOnlyTheListedParts)
{
    Object& view = SpawnXml("<Layout name='View' parts='Icon'><Image name='Icon'/><Image name='Other'/></Layout>");
    Layout& layout = view.At<Layout>();
    EXPECT_EQ(layout.GetParts<Image>("Icon"), &view.At<Image>("Icon"));
    // The child exists but isn't listed, so the lookup gives null.
    EXPECT_EQ(layout.GetParts<Image>("Other"), nullptr);
    layout.parts.push_back(&view.At("Other"));
    EXPECT_FALSE(layout.Contain("Other"));
    // A part added later is found only after Init has run again.
    layout.Init();
    EXPECT_TRUE(layout.Contain("Other"));
}

} // namespace
} // namespace game
