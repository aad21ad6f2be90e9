/*
 * Checks the helpers that turn text into numbers and numbers, times and sizes into Japanese text,
 * and those that clean what a player types. Most are plain functions tried on tables of input and
 * expected output, with the edges of their ranges among them. The tag search is compared with a
 * regular expression on random text, and the log collection is filled past its capacity.
 */
#include "game/core/utils/Texts.h"
#include "game/core/state/LogCollection.h"
#include "game/core/state/StringExtension.h"
#include "game/core/utils/Durations.h"
#include "game/core/utils/Parsing.h"

#include "engine/base/Random.h"
#include "engine/format/Regex.h"

namespace game {
namespace {

using namespace Utils;
using namespace StringExtension;

TEST(CoreTexts, WhatIsNoNumberGivesTheDefault)
{
    EXPECT_EQ(Utils::ToInt(" 7 ", -1), 7);
    EXPECT_EQ(Utils::ToInt("12a", -1), -1);
    // This is one more than the largest 64-bit value, so it counts as no number.
    EXPECT_EQ(ToLong("9223372036854775808", -1), -1);
    EXPECT_EQ(Utils::ParseFloat({{"rate", "1.5"}}, "rate", 2), 1.5f);
    EXPECT_EQ(Utils::ParseFloat({{"rate", "1.5"}}, "other", 2), 2);

    EXPECT_EQ(ToFlag("101", -2), 5);
    // 32 ones fill an int completely and give -1, which is why the default here is -2. A 33rd
    // digit would not fit and gives the default.
    EXPECT_EQ(ToFlag(std::string(32, '1'), -2), -1);
    for (std::string text : {std::string(), std::string("2"), std::string("-1"), std::string(33, '1')})
        EXPECT_EQ(ToFlag(text, -2), -2) << text;
}

TEST(CoreTexts, ATimeDifferenceTakesTheLargestUnitAllowed)
{
    // Positive seconds lie in the past and negative ones ahead, and a unit is cut, not rounded:
    // 5400 seconds are 1 hour. INT64_MIN has no positive counterpart, so its size cannot be had by
    // negating it. With all units switched off, minutes remain: 90000 / 60 = 1500.
    const std::tuple<int64_t, TimeStyle, std::string> cases[] = {
        {59, {}, "0分前"},
        {5400, {}, "1時間前"},
        {-90000, {}, "1日後"},
        {WEEK_SEC - 1, {}, "6日前"},
        {WEEK_SEC, {}, "7日以上前"},
        {INT64_MIN, {}, "7日以上後"},
        {WEEK_SEC, {.flagAddFuturePast = false}, "7日以上"},
        {2 * WEEK_SEC, {.useMax = false}, "2週間前"},
        {8 * DAY_SEC + 5, {false, false, false, true, false}, "8日"},
        {90000, {false, false, false, false, false}, "1500分"},
    };
    for (const auto& [seconds, style, text] : cases)
        EXPECT_EQ(GetTimeDifference(seconds, style), text);
}

TEST(CoreTexts, ADurationLeavesOutEmptyUnits)
{
    // The two functions differ at zero and below, where the first gives an empty text and the
    // second 0 minutes.
    const std::tuple<int64_t, std::string, std::string> cases[] = {
        {-4000, "", "0分"},
        {0, "", "0分"},
        {59, "0分", "0分"},
        {60, "1分", "1分"},
        {3661, "1時間1分", "1時間"},
        {DAY_SEC + 60, "1日1分", "1日"},
        {9 * DAY_SEC + 3661, "9日1時間1分", "9日"},
    };
    for (const auto& [seconds, whole, largest] : cases) {
        EXPECT_EQ(GetTimeString(seconds), whole);
        EXPECT_EQ(GetTimeString2(seconds), largest);
    }
    EXPECT_EQ(GetTimeDif(100, 7300), "2時間");
    // Both count from 0 but start on different days: ToWeek turns 0 into 6 and 1 into 0.
    EXPECT_EQ(GetWeekDay(6) + std::to_string(ToWeek(0)) + std::to_string(ToWeek(1)), "土60");
}

TEST(CoreTexts, SizesRoundTiesToEven)
{
    EXPECT_EQ(GetSizeString(1023, Size::Byte, 0), "1023Byte");
    EXPECT_EQ(GetSizeString(1536, Size::Byte, 1), "1.5KB");
    // 2560 bytes are exactly 2.5 KB, and the tie goes to the even 2.
    EXPECT_EQ(GetSizeString(2560, Size::Byte, 0), "2KB");
    EXPECT_EQ(GetSizeString(3 << 20, Size::KB, 2), "3GB");
    // TB is the largest unit, so the number grows past 1024 instead of moving on.
    EXPECT_EQ(GetSizeString(int64_t{2} << 50, Size::Byte, 0), "2048TB");
    EXPECT_EQ(ToStringComma(-1500), "-1,500");
}

TEST(CoreTexts, PlacesAreColouredAndDigitsGrouped)
{
    EXPECT_EQ(FormatColorChange("攻撃{0}%、速さ{1}", "red"), "攻撃<color=red>{0}%</color>、速さ<color=red>{1}</color>");
    // Without a {0} the text comes back unchanged, even though it has a {1}.
    EXPECT_EQ(FormatColorChange("速さ{1}", "red"), "速さ{1}");
    EXPECT_EQ(PutInString("12345", "-", 2), "12-34-5");
    EXPECT_EQ(PutInString("あいうえ", " ", 2), "あい うえ");
    EXPECT_EQ(PutInString("12", "-", 0), "12");
}

TEST(CoreTexts, TypedTextIsCleaned)
{
    // The emoji counts as two, so it needs a limit of 2 + 2 = 4. With 3 it is dropped whole and
    // not split.
    EXPECT_EQ(Validate("あい😀う", 3), "あい");
    EXPECT_EQ(Validate("あい😀う", 4), "あい😀");
    EXPECT_EQ(RemoveNewLineAndWhiteSpace("a b\u3000c\td\\s\r\ne"), "abc\tde");
    EXPECT_EQ(CharRestriction("勇者ー1！?★😀𠮷_\\ ¥"), "勇者ー1！?_ ¥");
    // The 1 goes together with the keycap mark that follows it, while the plain 2 and 3 stay.
    EXPECT_EQ(RemoveEmoji("©1\u20E32🇯🇵★あ3"), "2あ3");
    EXPECT_EQ(RegexNumeral("a1-2３3"), "123");
    EXPECT_EQ(HalfSpaceReplaceNoBreak("a b"), "a\u00A0b");
}

TEST(CoreTexts, TagPairsAreFoundAsAPatternWouldFindThem)
{
    const Regex pattern("<(.+)(=.*)?>.*</\\1>");
    const std::array pieces{"<", ">", "</", "=", "b", "<b", "</b>", "\n"};
    // A fixed seed makes a failing text come up again on the next run.
    Random::Seed(1);
    int found = 0;
    for (int round = 0; round < 5000; ++round) {
        std::string text;
        for (int count = 0; count < 9; ++count)
            text += pieces[Random::Range(0, static_cast<int>(pieces.size()))];
        ASSERT_EQ(IsHTMLTag(text), pattern.IsMatch(text)) << text;
        found += IsHTMLTag(text);
    }
    // Makes sure that the comparison met enough texts with a tag pair, since agreement on refusals
    // alone would prove little.
    EXPECT_GT(found, 100);
    // Too long a text to hand to the backtracking pattern, so just the search itself is tried.
    EXPECT_FALSE(IsHTMLTag(std::string(2000, '<') + std::string(2000, '=') + std::string(2000, '>') + "</a>"));
}

TEST(CoreTexts, AFullLogKeepsItsBeginningAndTheLatestValue)
{
    LogCollection<int> log;
    log.Start();
    for (int value = 1; value <= 1002; ++value)
        log.Update(value);
    log.End();
    log.Update(0);
    // The log holds 1000 values. Once it is full the last place is overwritten, so 1001 and then
    // 1002 land at index 999 and the value 999 before it stays. The 0 sent after End is ignored.
    ASSERT_EQ(log.Get().size(), 1000u);
    EXPECT_EQ(log.Get()[998], 999);
    EXPECT_EQ(log.Get()[999], 1002);
}

} // namespace
} // namespace game
