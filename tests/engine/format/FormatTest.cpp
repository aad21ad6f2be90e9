#include "engine/format/Format.h"

#include "engine/base/Error.h"
#include "engine/format/Dates.h"
#include "engine/format/Numbers.h"
#include "engine/format/Regex.h"
#include "engine/format/Strings.h"
#include "engine/format/Url.h"
#include "engine/format/Utf16.h"

namespace engine {
namespace {

using testing::ElementsAre;

ENUM(Weather, Sun, Rain = 7)

TEST(Format, StylesNumbers)
{
    const std::tuple<FormatArgument, const char*, const char*> cases[] = {
        {0.1f, "", "0.1"},
        {1e10f, "", "10000000000"},
        {true, "", "True"},
        {Weather::Rain, "", "Rain"},
        {Weather::Rain, "D2", "07"},
        {0, "D", "0"},
        {-1, "D2", "-01"},
        {INT64_MIN, "D", "-9223372036854775808"},
        {7, "0000", "0007"},
        {0, "0", "0"},
        {2.5f, "0", "3"},
        {-0.2f, "0", "0"},
        {12500, "#,0", "12,500"},
        {-123456, "#,0", "-123,456"},
        {0, "#,0", "0"},
        {999.995, "N2", "1,000.00"},
        {0.75f, "F3", "0.750"},
        {0.25f, "f1", "0.3"},
        {2.675f, "0.00", "2.68"},
        {0.5f, "(##.0", "(.5"},
        {16.66, "0.0ms", "16.7ms"},
        {5, "+#;-#;0", "+5"},
        {-5, "+#;-#;0", "-5"},
        {0, "+#;-#;0", "0"},
        {0, "+0;-0", "+0"},
        {3.5f, "+#.###;-#.###;0", "+3.5"},
        {0.5f, "+#.###;-#.###;0", "+.5"},
        {-0.0001f, "+#.###;-#.###;0", "0"},
        {10, "x2", "0a"},
        {-1, "X2", "FFFFFFFF"},
        {NAN, "0.0", "NaN"},
    };
    for (const auto& [value, style, expected] : cases)
        EXPECT_EQ(FormatValue(value, style), expected) << style;
}

TEST(Format, FillsPlacesInOnePassAndLeavesWhatItCannotFill)
{
    EXPECT_EQ(Format("{1}を{0:D2}個", 3, "{0}"), "{0}を03個");
    EXPECT_EQ(Format("[{0, 4}|{0,-3}]", "あ"), "[   あ|あ  ]");
    EXPECT_EQ(Format("{{{0}}} {1} {x} {-1} {", 5), "{5} {1} {x} {-1} {");
    EXPECT_LT(Format("{0,2147483647}{0,-2147483648}{0:D2147483647}", 1).size(), 1000u);
}

TEST(Numbers, AreReadWholeOrNotAtAll)
{
    EXPECT_EQ(ParseInt(" +12\n"), 12);
    EXPECT_EQ(ParseInt("101", 2), 5);
    EXPECT_EQ(ParseLong("-9999999999"), -9999999999);
    for (const char* text : {"", " ", "-", "+-1", "1 2", "1.0", "12a", "2147483648"})
        EXPECT_EQ(ParseInt(text), std::nullopt) << text;
    EXPECT_EQ(ParseFloat("1,234.5e1"), 12345.0f);
    EXPECT_EQ(ParseFloat(".5"), 0.5f);
    for (const char* text : {"", "nan", "inf", "1e99", "1.2,3", ",1"})
        EXPECT_EQ(ParseFloat(text), std::nullopt) << text;
    EXPECT_THROW(RequireInt("x"), Error);
}

TEST(Strings, SplitTrimAndReplace)
{
    EXPECT_THAT(Split("a,,b,", ','), ElementsAre("a", "", "b", ""));
    EXPECT_EQ(Trim("\u3000 あ い\t\n"), "あ い");
    EXPECT_EQ(Trim(" \u3000"), "");
    EXPECT_EQ(Replace("aaa", "aa", "ba"), "baa");
    EXPECT_EQ(Replace("a", "", "b"), "a");
}

TEST(Utf16, CountsPairsTwiceAndNeverSplitsThem)
{
    const std::string text = "aあ😀b";
    EXPECT_EQ(Utf16Length(text), 5);
    EXPECT_EQ(Utf16Substring(text, 0, 3), "aあ");
    EXPECT_EQ(Utf16Substring(text, 1, 3), "あ😀");
    EXPECT_EQ(Utf16Substring(text, 3), "b");
    EXPECT_EQ(Utf16Substring(text, 9), "");
    EXPECT_EQ(ToUtf8(ToUtf16(text)), text);
    EXPECT_EQ(ValidUtf8("a\xE3\x81"), "a\uFFFD");
}

TEST(Dates, AreWrittenAndReadBack)
{
    const DateTime date{2018, 2, 9, 5, 4, 3};
    EXPECT_EQ(FormatDate(date, "yy/MM/dd HH:mm:ss.ff", 987), "18/02/09 05:04:03.98");
    EXPECT_EQ(FormatDate(date, "yyyy年M月d日"), "2018年2月9日");
    EXPECT_EQ(ParseDate("20180209050403", "yyyyMMddHHmmss"), date);
    EXPECT_EQ(ParseDate("2018020905040", "yyyyMMddHHmmss"), std::nullopt);
    EXPECT_EQ(ParseDate("2018-02-09 5:04:03"), date);
    EXPECT_EQ(ParseDate("2018/2/9"), (DateTime{2018, 2, 9}));
    for (const char* text : {"", "2018/2", "2018/2/29", "2018/13/1", "2018/2/9 24:00", "soon"})
        EXPECT_EQ(ParseDate(text), std::nullopt) << text;
    EXPECT_EQ(ParseHttpDate("Mon, 01 Jan 2018 00:00:00 GMT"), 1514764800);
    EXPECT_EQ(ParseHttpDate("Mon, 01 Foo 2018 00:00:00 GMT"), std::nullopt);
}

TEST(Regex, KnowsUnicodeAndGivesUpOnRunaways)
{
    const auto match = Regex(R"((\p{Han})\1(x)?)").Find("😀の人人");
    ASSERT_TRUE(match);
    EXPECT_EQ(match->index, 3);
    EXPECT_THAT(match->groups, ElementsAre("人人", "人", ""));
    EXPECT_EQ(Regex("<(b)>", Regex::Case::Ignore).Replace("1<B>2<b>3", "[$1]"), "1[B]2[b]3");
    EXPECT_EQ(Regex("a*").FindAll("baa").size(), 3u);
    EXPECT_THROW(Regex("("), Error);
    EXPECT_THROW(Regex("^(a+)+$").IsMatch(std::string(60, 'a') + "b"), Error);
}

TEST(Url, IsTakenApartAndJoined)
{
    const std::string address = "game://host:81/お知らせ?a=1+%E3%81%82&b#top";
    const auto url = Url::Parse(address);
    ASSERT_TRUE(url);
    EXPECT_EQ(std::tie(url->host, url->port, url->path), std::tuple("host", 81, "/お知らせ"));
    EXPECT_EQ(SplitQuery(url->query), (FormFields{{"a", "1 あ"}, {"b", ""}}));
    EXPECT_EQ(url->ToString(), address);
    EXPECT_EQ(Url::Parse("https://trusted.example@other.example/")->host, "other.example");
    EXPECT_FALSE(Url::Parse("/page?next=http://host"));
    EXPECT_EQ(Url::WithoutPassword("https://me:secret@host/page"), "https://host/page");
    EXPECT_EQ(JoinQuery({{"q", "a b&c+"}}), "q=a+b%26c%2B");
    EXPECT_EQ(PercentDecode("100%zz%4"), "100%zz%4");
}

} // namespace
} // namespace engine
