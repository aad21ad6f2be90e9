/*
 * Parses small JSON texts into result types and checks which fields are filled when a key is
 * missing or a value is out of range.
 */
#include "game/net/api/ReceiveHttp.h"

namespace game::ReceiveHttp {
namespace {

using testing::ElementsAre;

template <class Result>
Result Read(std::string_view text)
{
    const JsonDocument document(text);
    Result result;
    result.Parse(document.Root());
    return result;
}

TEST(ReceiveHttp, AQuestMapKeepsWhatCameBeforeAGap)
{
    const auto map =
        Read<QuestMap>(R"({"quests": [{"new": false, "clear": true, "id": 7}, {"new": true, "clear": true}, {}]})");
    EXPECT_TRUE(map.isError);
    // The gap has no id, so its entry stays at 0 and false although its "clear" is true; the 7
    // before it survives.
    EXPECT_THAT(map.ids, ElementsAre(7, 0, 0));
    EXPECT_THAT(map.clearflags, ElementsAre(true, false, false));
}

TEST(ReceiveHttp, ASynthesisIsReadOnlyWithAKnownLevel)
{
    const std::string rest = R"(, "exp_before": 1, "exp_add": 2, "skill_star_before": 3, "skill_star_add": 4,
        "gold_before": 5, "gold_add": 6, "unit_medal_before": 7, "unit_medal_add": 8, "limit_level_before": 9,
        "limit_level_add": 10})";
    // The fraction is cut off, so 2.9 counts as level 2.
    const auto good = Read<Synthesize>(R"({"success_level": 2.9)" + rest);
    EXPECT_EQ(std::tie(good.isError, good.success_level, good.unit_coin_add), std::tuple(false, 2, 8));
    const auto bad = Read<Synthesize>(R"({"success_level": 3)" + rest);
    // Level 3 is stored but refused, and the fields after it stay 0.
    EXPECT_EQ(std::tie(bad.isError, bad.success_level, bad.unit_coin_add), std::tuple(true, 3, 0));
    EXPECT_TRUE(Read<Synthesize>(R"({"success_level": 1})").isError);
}

} // namespace
} // namespace game::ReceiveHttp
