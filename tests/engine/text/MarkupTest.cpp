/*
 * Feeds short tagged strings to ParseMarkup and checks the text that remains, the spans of style
 * over it, and the rubies and runs with their positions. Positions count UTF-16 units of the text
 * without its tags.
 */
#include "engine/text/Markup.h"

#include "engine/format/Utf16.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Markup, TagsNestAndTheInnermostWins)
{
    const MarkedText marked =
        ParseMarkup("a<color=red>b<size=26px><color='#00FF0080'>c</color><b>d</b></size></color>e");
    EXPECT_EQ(marked.text, u"abcde");
    ASSERT_EQ(marked.spans.size(), 5u);
    EXPECT_EQ(marked.spans[1].color, Color::Rgb(0xFF0000));
    EXPECT_EQ(marked.spans[2].color, Color::Rgb(0x00FF00, 128 / 255.0f));
    EXPECT_EQ(marked.spans[3].color, Color::Rgb(0xFF0000));
    EXPECT_EQ(marked.spans[3].size, 26);
    EXPECT_TRUE(marked.spans[3].bold);
    EXPECT_FALSE(marked.spans[4].color || marked.spans[4].size || marked.spans[4].bold);
}

TEST(Markup, WhatIsNoGoodTagStaysText)
{
    // None of these may lose a character: a tag or colour nobody knows, a size below zero or not a
    // number, an end without a start, a bare bracket.
    for (const char* text :
        {"<i>a</i>", "<color=plaid>a</color>", "<size=-3>a", "<size=nan>a", "a</b>", "1<2", "<>", "<"})
        EXPECT_EQ(ToUtf8(ParseMarkup(text).text), text);
    EXPECT_EQ(ParseMarkup("1<<b>2</b>").text, u"1<2");
    EXPECT_EQ(PlainText("<b>a</b>").text, u"<b>a</b>");
}

TEST(Markup, RubyAndOwnTagsKnowTheirCharacters)
{
    const std::string own[] = {"wave", "pyonpyon"};
    // 𠮷 takes two UTF-16 units, so 星 is 2 to 3 and だよ 3 to 5. Tag 1 is the index of "pyonpyon" in
    // own, matched whatever the case and left unclosed.
    const MarkedText marked = ParseMarkup("𠮷<ruby=ほし color=red scale=0.6>星</ruby><PyonPyon>だよ", own);
    ASSERT_EQ(marked.rubies.size(), 1u);
    const Ruby& ruby = marked.rubies[0];
    EXPECT_EQ(std::tuple(ruby.begin, ruby.end, ruby.scale), std::tuple(2, 3, 0.6f));
    EXPECT_EQ(ruby.reading, u"ほし");
    EXPECT_EQ(ruby.color, Color::Rgb(0xFF0000));
    ASSERT_EQ(marked.runs.size(), 1u);
    EXPECT_EQ(std::tuple(marked.runs[0].begin, marked.runs[0].end, marked.runs[0].tag), std::tuple(3, 5, 1));
}

} // namespace engine
