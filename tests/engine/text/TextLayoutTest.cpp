/*
 * Sets marked text in a small box and checks where lines break, how they align and shrink, and
 * where glyphs, rubies and the caret come to stand. Set parses and lays out with the shared
 * format, so a test changes that format first, and a change holds for the rest of the test. Lines
 * turns the result into text with a bar after each line. Y runs downwards as negative numbers from
 * the top of the box.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Error.h"
#include "engine/format/Utf16.h"
#include "engine/text/Typeface.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// Kanji are squares of 30 here, and lines 40 high.
struct TextLayoutTest : testing::Test {
    TextLayout Set(std::string_view text) { return LayOutText(ParseMarkup(text), format); }

    std::string Lines(std::string_view text)
    {
        const std::u16string plain = ParseMarkup(text).text;
        std::string lines;
        for (const TextLine& line : Set(text).lines)
            lines += ToUtf8(plain.substr(line.begin, line.end - line.begin)) + "|";
        return lines;
    }

    Typefaces typefaces;
    TextFormat format = {.typeface = &typefaces.Sans(false), .size = 30, .box = {120, 200}};
};

} // namespace

TEST_F(TextLayoutTest, BreaksLinesByJapaneseRules)
{
    format.wrap = true;
    // The box of 120 holds four squares. 。 and っ may not begin a line, so 四 goes down with them,
    // and 「 may not end one. A closing line break adds an empty line, and empty text still has one
    // line.
    const std::pair<const char*, const char*> cases[] = {
        {"一二三四五", "一二三四|五|"},
        {"一二三四。五", "一二三|四。五|"},
        {"一二三「四」", "一二三|「四」|"},
        {"一二三四っ", "一二三|四っ|"},
        {"一二三word", "一二三|word|"},
        {"一二三四 五", "一二三四 |五|"},
        {"WWWWWW", "WWWW|WW|"},
        {"一二三<ruby=しご>四五</ruby>", "一二三|四五|"},
        {"一\n\n二\n", "一||二||"},
        {"", "|"},
    };
    for (const auto& [text, lines] : cases)
        EXPECT_EQ(Lines(text), lines);

    // Even a box without width takes one character a line.
    format.box.x = 0;
    EXPECT_EQ(Lines("一二"), "一|二|");
}

TEST_F(TextLayoutTest, MeasuresAndAligns)
{
    format.lineSpacing = 1.5f;
    format.alignment = {1, 0};
    // The first line is 30 + 60 = 90 wide and 80 high, the second 40 * 1.5 = 60 high. Aligned
    // right in 120, they begin at 30 and 90, and the last line ends on the floor of the box at
    // -200.
    const TextLayout layout = Set("一<size=60>二</size>\n三");
    EXPECT_EQ(layout.size, Vec2(90, 80 + 60));
    EXPECT_FLOAT_EQ(layout.lines[0].left, 30);
    EXPECT_FLOAT_EQ(layout.lines[1].left, 90);
    EXPECT_FLOAT_EQ(layout.lines[1].top - layout.lines[1].height, -200);
    EXPECT_EQ(layout.glyphs[0].y, layout.glyphs[1].y);
}

TEST_F(TextLayoutTest, ShrinksOnlyAsFarAsNeededAndAllowed)
{
    format.box.y = 30;
    format.smallestScale = 0.5f;
    // A box lower than one line shrinks nothing here. Five squares need 150 of the 120, so 30
    // becomes 24; ten would need 12 but stop at half size, 15.
    EXPECT_EQ(Set("一二三四").glyphs[0].size, 30);
    EXPECT_NEAR(Set("一二三四五").glyphs[0].size, 24, 0.01);
    EXPECT_EQ(Set("一二三四五六七八九十").glyphs[0].size, 15);

    format.wrap = true;
    // Five a line need size 24, where two lines of about 32 go into 70.
    format.box.y = 70;
    EXPECT_EQ(Lines("一二三四五六七八九十"), "一二三四五|六七八九十|");
}

TEST_F(TextLayoutTest, KeepsPhrasesWholeUnlessThatEmptiesTheLine)
{
    format.wrap = true;
    format.box.x = 10 * format.size;
    // Ten squares fit, but a phrase that would be cut moves down whole. コミュニケーション is split all the
    // same, as moving it would leave just 星の above.
    const std::pair<const char*, const char*> cases[] = {
        {"遊ぶときの大切な約束です。", "遊ぶときの大切な|約束です。|"},
        {"得てからご利用ください。", "得てからご利用|ください。|"},
        {"島で星の話を集めましょう。", "島で星の話を|集めましょう。|"},
        {"いま貸した本は「空」です", "いま貸した本は|「空」です|"},
        {"この島で始めると別端末で", "この島で始めると|別端末で|"},
        {"とてもとても安い回復薬です", "とてもとても安い|回復薬です|"},
        {"とても遠くの島で進行中の話", "とても遠くの島で|進行中の話|"},
        {"星のコミュニケーション", "星のコミュニケーショ|ン|"},
    };
    for (const auto& [text, lines] : cases)
        EXPECT_EQ(Lines(text), lines);
    format.prose = true;
    // Prose fills the line even inside a phrase, unless only い。 would be left below. With typed
    // set as well, even that is let through.
    EXPECT_EQ(Lines("得てからご利用ください。ではまた"), "得てからご利用くださ|い。ではまた|");
    EXPECT_EQ(Lines("得てからご利用ください。"), "得てからご利用|ください。|") << "no letter is left alone";
    format.typed = true;
    EXPECT_EQ(Lines("得てからご利用ください。"), "得てからご利用くださ|い。|");
}

TEST_F(TextLayoutTest, CentredLinesBecomeAboutAsLongAsEachOther)
{
    format.wrap = true;
    format.box.x = 420;
    const char* text = "指でつなぐと、タンデムが始まります。\nおわり";
    // Fourteen squares fit. Filled from the left, the sentence breaks into 12 and 6 characters;
    // centred, into 7 and 11, which are closer in length.
    EXPECT_EQ(Lines(text), "指でつなぐと、タンデムが|始まります。|おわり|");
    format.alignment.x = 0.5f;
    EXPECT_EQ(Lines(text), "指でつなぐと、|タンデムが始まります。|おわり|");
    EXPECT_EQ(Lines("アイウエオカキクケコサシスセソタ"), "アイウエオカキクケコサシスセ|ソタ|") << "it splits no word for it";
}

TEST_F(TextLayoutTest, CaretAndPointAgreeAcrossPairsAndLines)
{
    const TextLayout layout = Set("𠮷田\n家");
    // 𠮷 is units 0 and 1, 田 is 2, the line break 3 and 家 4. No point may give 1, the middle of the
    // pair, and points outside the text go to the nearest line and end.
    EXPECT_EQ(layout.CaretAt(2), (Rect{30, -40, 0, 40}));
    EXPECT_EQ(layout.CaretAt(5), (Rect{30, -80, 0, 40}));
    EXPECT_EQ(layout.IndexAt({20, -10}), 2);
    EXPECT_EQ(layout.IndexAt({500, 500}), 3);
    EXPECT_EQ(layout.IndexAt({-5, -500}), 4);
}

TEST_F(TextLayoutTest, RubyStandsCentredAboveItsWord)
{
    const TextLayout layout = Set("一<ruby=灯灯灯>星</ruby>");
    ASSERT_EQ(layout.rubyGlyphs.size(), 3u);
    // 星 lies from 30 to 60, with its middle at 45. Three readings of half size are 45 wide
    // together, so they begin 22.5 before it.
    EXPECT_FLOAT_EQ(layout.rubyGlyphs[0].x, 45 - 22.5f);
    EXPECT_GT(layout.rubyGlyphs[0].y, layout.glyphs[1].y + 26);
    EXPECT_EQ(layout.rubyGlyphs[2].index, 1);
}

TEST_F(TextLayoutTest, AnOutlineReachesHalfItsWidthBeyondTheGlyph)
{
    const uint32_t id = Set("国").glyphs[0].id;
    // A width of 6 adds 3 on each side, so the bitmap grows by 6 across but its top by only 3.
    const GlyphBitmap plain = format.typeface->Render({id, 30}), outlined = format.typeface->Render({id, 30, 6});
    EXPECT_EQ(outlined.width, plain.width + 6);
    EXPECT_EQ(outlined.top, plain.top + 3);
    EXPECT_THROW(Typeface("broken.otf", Bytes(100, 7)), Error);
}

} // namespace engine
