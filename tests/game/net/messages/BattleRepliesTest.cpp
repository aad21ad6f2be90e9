// The replies of quests, union battles, raids and the labyrinth.
#include "game/data/records/goods/ItemListData.h"
#include "game/net/messages/base/RewardParsers.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/net/messages/labyrinth/LabyrinthMessages.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "tests/game/net/messages/Messages.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using KindParam::Category;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::Pointee;

// One empty list for each of the eleven kinds that `ParseBooty` reads by position, so the number
// of lists matters.
constexpr std::string_view NO_BOOTY = "[[], [], [], [], [], [], [], [], [], [], []]";
constexpr std::string_view LENDER = R"([7, "lender", 30, 101, 1, 0, 2, 301, 4, 1500])";
// One more than a signed 32-bit number can hold. A time cut to that width would come out negative.
constexpr int64_t AFTER_2038 = 2'147'483'648;

// The ten leading fields of a quest's end, without the outer brackets, so that a test can close
// the body at once or put more fields behind them. `points` is the text of a whole list.
std::string Rewards(std::string_view points)
{
    return fmt::format(
        "0, [[true, 5], [false, 0], [true, 0], 0], [900, 50], [[7, 101, 400, 40, 1]], [100, 10], {}, {}, {}, true, 77",
        points, NO_BOOTY, LENDER);
}

TEST_F(Messages, BootyListsItsDropsByKindAndSparesShortOnes)
{
    using enum ResultSpecialDropType;
    using enum TreasureColor;
    // The lists are, in order: units, grown units, summons, grown summons, weapons, accessories,
    // materials, items, gold, diamonds and magic stones.
    const PackDocument block = Body(R"([[[7, 101, 1500, 1]], [[8, 102, 3, 1, 20, 5, 9, 1501]], [[301, 1502]],
        [[302, 4, 1, 10, 1503, 2, 3]], [[41, 401, 1504, 0, 2, true]], [[42, 501, 1505, 0, 0, false]],
        [[9, 6, 1506, 0, 1, true]], [[74, 2, 6, 0, false]], [[500]], [[5, 0, 4]], [[601, 2, 1507, 7]]])");
    const BootyNet booty = ParseBooty(block.Root());
    // The drops are held by pointer, and their fields are compared by position in the order they
    // are declared.
    const auto drop = [](auto... fields) { return Pointee(FieldsAre(fields...)); };
    // The grown units and summons go to lists of their own. In [41, 401, 1504, 0, 2, true] the 0
    // gives NORMAL, the 2 GOLD and the true is taken as it is. Units and summons have no such flag
    // in the body and yet come out true, while the gold row [500] falls back to NORMAL, BROWN and
    // false.
    EXPECT_THAT(booty.listDrop,
        ElementsAre(drop(7, 101, 1500, 0, 0, MVP, Category::Unit, BROWN, true),
            drop(0, 301, 1502, 0, 0, NORMAL, Category::Summon, BROWN, true),
            drop(41, 401, 1504, 0, 0, NORMAL, Category::Weapon, GOLD, true),
            drop(42, 501, 1505, 0, 0, NORMAL, Category::Accessory, BROWN, false),
            drop(0, 9, 1506, 6, 0, NORMAL, Category::Material, SILVER, true),
            drop(0, 74, 0, 2, 0, FIRST, Category::Item, BROWN, false),
            drop(0, 0, 0, 500, 0, NORMAL, Category::Gold, BROWN, false),
            drop(0, 0, 0, 5, 0, NORMAL, Category::Diamond, RED, false),
            drop(0, 601, 1507, 0, 2, BOOST, Category::MagicStone, BROWN, false)));
    // This row ends before type and colour, which become NORMAL and BROWN.
    EXPECT_THAT(*booty.listGrowUnit.at(0), FieldsAre(8, 102, 3, 1, 20, 5, 9, 1501, NORMAL, BROWN));
    EXPECT_THAT(*booty.listGrowSummon.at(0), FieldsAre(302, 4, 1, 10, 1503, HOST, PURPLE));
}

TEST_F(Messages, AQuestsEndBringsItsRewards)
{
    const auto end = Read<SendQuestEnd>(fmt::format("[{}]", Rewards("[31, 2147483647, 2, -3, 4]")));
    // The lone 0 behind the three pairs is no mission and adds none.
    EXPECT_THAT(end.mission, ElementsAre(FieldsAre(true, 5), FieldsAre(false, 0), FieldsAre(true, 0)));
    EXPECT_THAT(*end.partyExp.at(0), FieldsAre(7, 101, 400, 40, 1));
    // Of the five points the first is the event, the second `nowPoint1` and the fourth
    // `nowPoint2`. 2147483647 is the largest value that still fits.
    EXPECT_THAT(
        std::tie(end.eventId, end.nowPoint1, end.nowPoint2, end.releaseHiddenID), FieldsAre(31, 2147483647, -3, 77));
    EXPECT_THAT(end.support, FieldsAre(7, "lender", 30, 101, 1, 0, Relevance::OTHERS, 301, 4, 1500));

    // An empty list means that no event took part, and is no error.
    EXPECT_EQ(Read<SendQuestEnd>(fmt::format("[{}]", Rewards("[]"))).eventId, 0);
    // A list cut short is refused, and so is a number one beyond either end of the 32-bit range,
    // even in the last place, which the checks above do not read.
    for (const char* points : {"[31, 1, 2]", "[31, 2147483648, 2, 3, 4]", "[31, 1, 2, 3, -2147483649]"})
        EXPECT_NE(Complaint(ConnectID::QUEST_END, fmt::format("[{}]", Rewards(points))), "") << points;
}

TEST_F(Messages, ASkipTellsTheApEvenWhenRefused)
{
    // The last block holds the time, the highest AP and the present AP, so `nowAp` is 90.
    const auto skip = Read<SendQuestSkip>(fmt::format("[{}, [[74, 3, 2]], [1500, 120, 90, 0]]", Rewards("[]")));
    EXPECT_THAT(std::tie(skip.nowGold, skip.ticketList.at(0)->count, skip.nowAp), FieldsAre(100, 3, 90));

    // The nulls hold the places of the missing rewards, so the AP block is still the twelfth field
    // and can be read although the result is a refusal.
    const auto refused =
        Read<SendQuestSkip>("[2, null, null, null, null, null, null, null, null, null, null, [1500, 120, 15, 0]]");
    EXPECT_THAT(std::tie(refused.result, refused.maxAp, refused.nowAp), FieldsAre(SubResult::NO_STAMINA, 120, 15));
}

TEST_F(Messages, BattlesStillWorkAfter2038)
{
    EXPECT_EQ(Read<SendQuestBattle>(fmt::format("[0, [{}, 80, 35, 5]]", AFTER_2038)).unixTime, AFTER_2038);
    const auto result = Read<SendCoopResult>(
        fmt::format(R"([[{}, 80, 35, 5], [900, 50], [], [100, 10], [], [], {}, {}, [[8, "b", 1, 600]]])", AFTER_2038,
            NO_BOOTY, LENDER));
    EXPECT_EQ(result.updateTime, AFTER_2038);
    // The row has four fields. The 1 becomes FRIEND, and the record's fifth field stays 0.
    EXPECT_THAT(*result.battleRank.ranks.at(0), FieldsAre(8, "b", Relevance::FRIEND, 600, 0));
}

TEST_F(Messages, DropsBecomeTheTextOfTheDropFile)
{
    const auto start = Read<SendQuestStart>("[0, [1500, 80, 35, 5], [[1, 2, 3, 4], [2, 1, 0, 0]]]");
    EXPECT_EQ(ReceiveQuestStart::ToJson(start.dropList), "[[1,2,3,4],[2,1,0,0]]");
    // No drops still make a valid empty array, not an empty text.
    EXPECT_EQ(ReceiveQuestStart::ToJson({}), "[]");
}

TEST_F(Messages, TheQuestMapKeepsBothDifficultiesApart)
{
    // A main quest's row holds two flags and three missions for the normal difficulty, then the
    // same again for the hard one: places 3 to 5 and 8 to 10, counted from 0. An event's row has a
    // day count after each half and a time at its end that needs more than 32 bits.
    const auto map = Read<SendQuestMap>(R"([[[[1, false, true, true, false, true, true, false, false, true, false]], [],
        [[2, true, false, false, false, false, 3, false, true, true, true, false, 4, 5000000000]]],
        [[31, 60, true, 5, 2], [32, 60, true, -1, 0]], [true, false], false, [], [2, 1], [[74, 3]]])");
    EXPECT_THAT(map.mainQuestList.at(0)->mission, ElementsAre(true, false, true));
    EXPECT_THAT(map.mainQuestList.at(0)->missionHard, ElementsAre(false, true, false));
    const auto& event = *map.eventQuestList.at(0);
    EXPECT_THAT(std::tie(event.tryDayCount, event.clearFlagHard, event.tryDayCountHard, event.limitTime),
        FieldsAre(3, true, 4, 5'000'000'000));
    EXPECT_TRUE(map.eventBannerList.at(0)->openKey);
    EXPECT_FALSE(map.eventBannerList.at(1)->openKey);
}

TEST_F(Messages, AUnionBattleStartsWithAWholeUpdate)
{
    const auto update = Read<SendCoopStart>(R"([1, [[0, "host", 900, 301, 302]],
        [0, 1.5, 60, [5000, 1, 16777217, 2, 0, 0, [1, 2, 3, 4, 5], [[6, 7, 8, 9, 10]], [[1, 500, 2.5, 30, 10.0]]],
         [0, []], [800, [[3, 301]]], [0, 2, 0], [], [],
         [[1, 0, 2, 9], [0, 0, 0], [0, 0, 0], [0, 0, 0], [0, 0, 7]], [0, 1]],
        -1, [1500, 80, 35, 5]])")
                            .update;
    // A float has 24 bits of precision, so 16777217 is rounded to its neighbour 16777216.
    EXPECT_EQ(update.boss.breakEndTime, 16777216.0f);
    // The third number of [6, 7, 8, 9, 10].
    EXPECT_EQ(update.boss.statusList.at(0)->charaIndex, 8);
    EXPECT_EQ(update.boss.damageOverTimeList.at(0)->damagePercent, 2.5f);
    EXPECT_EQ(update.boss.damageOverTimeList.at(0)->intervalTime, 10.0f);
    EXPECT_THAT(update.burstTandemRun, FieldsAre(800, ElementsAre(Pointee(FieldsAre(3, 301)))));
    // Only the first three numbers of [1, 0, 2, 9] are kept. Red is read from the last of the five
    // rows.
    EXPECT_THAT(update.dropCount.wood, ElementsAre(1, 0, 2));
    EXPECT_THAT(update.dropCount.red, ElementsAre(0, 0, 7));
}

TEST_F(Messages, ARoomMayHaveEmptySlots)
{
    const auto members = Read<SendUnionRoomGet>(R"([0, 2.0, 5, 1, [8, false, true, "hi"],
        [[], [[7, "guest", 101, 30, 1], [[[], [], []], [[301, 4], []]], 12, 1]]])")
                             .receiveRoomInfo.receiveUserList;
    // An empty slot keeps its place in the list with id 0, so the guest stays at index 1.
    EXPECT_EQ(members.at(0).user.uniqueId, 0);
    const auto& [guest, party] = members.at(1);
    EXPECT_EQ(guest.stampId, 12);
    // An empty unit within the three sent becomes an object that knows its position. The fourth
    // was not sent at all and stays null.
    EXPECT_EQ(party.units[2]->partyPosition, 2);
    EXPECT_FALSE(party.units[3]);
    // The empty support is present too, with id 0, so its value may be read.
    EXPECT_THAT(std::tie(party.summon.value().arousal, party.support.value().masterId), FieldsAre(4, 0));
}

TEST_F(Messages, ARaidBossStateFollowsItsHpAndFlags)
{
    using enum RaidEnum::NodeState;
    // With hp left, the second flag turns NORMAL into JOING. At 0 or below, the flags choose
    // between GENERATING and ACCEPTANCE, and -9 counts as no hp left.
    const std::pair<std::string_view, RaidEnum::NodeState> cases[]{{"1, 5, 2, true, false, true", NORMAL},
        {"1, 5, 2, true, true, true", JOING}, {"0, 5, 2, true, true, false", GENERATING},
        {"-9, 5, 2, true, false, true", ACCEPTANCE}};
    for (const auto& [rest, state] : cases) {
        const auto boss = Read<SendRaidList>(fmt::format("[0, [[9, 1, -5, {}]]]", rest)).list.at(0);
        EXPECT_EQ(boss->stateNode, state) << rest;
        EXPECT_EQ(boss->bossLv, 1);
    }
}

TEST_F(Messages, TheTwoRaidResultsDifferInRankAndLender)
{
    constexpr std::string_view RANKS = R"([[8, "b", 30, 3, 600]])";
    const auto one = Read<SendRaidBattleResult>(fmt::format("[{}, {}, {}]", NO_BOOTY, LENDER, RANKS));
    // The body has the 30 before relevance and 600, the record has it last.
    EXPECT_THAT(*one.battleRank.ranks.at(0), FieldsAre(8, "b", Relevance::APPLYING, 600, 30));
    const auto many = Read<SendRaidBattleMultiResult>(fmt::format("[{}, [], {}]", NO_BOOTY, RANKS));
    // The same row read by the other reply: its 30 is left out and the last field stays 0.
    EXPECT_THAT(*many.battleRank.ranks.at(0), FieldsAre(8, "b", Relevance::APPLYING, 600, 0));
    // An empty lender comes out as FRIEND.
    EXPECT_EQ(many.support.relevance, Relevance::FRIEND);
}

TEST_F(Messages, TheLabyrinthsSeasonIsReadEvenWhenRefused)
{
    // The 9 is a refusal, and the season's block behind it is read all the same.
    const auto info = Read<SendLabyrinthInfo>(R"([9, [[5, 7, 9], [[3, 1001, 55, 0, 900, 450, 2, 3, true, false]],
        [[1, 1, 2, 3, 4, 5, 6, 301, 7, 8, 9, "corps"]], [[601, 2, 1500]]]])")
                          .info;
    EXPECT_THAT(std::tie(info.bonus.blue, info.bonus.red), FieldsAre(5, 7));
    // The body gives the highest hp before the present one.
    EXPECT_THAT(std::tie(info.unitInfoList.at(0).maxHp, info.unitInfoList.at(0).hp), FieldsAre(900, 450));
    // Parties are numbered from 1 in the body and from 0 in the record, so the leading 1 becomes
    // 0.
    EXPECT_THAT(
        info.partyInfoList.at(0), FieldsAre(0, ElementsAre(1, 2, 3, 4, 5, 6), 301, ElementsAre(7, 8, 9), "corps"));
}

TEST_F(Messages, TheLabyrinthsTopAsksForAResetOutOfSeason)
{
    EXPECT_TRUE(Read<SendLabyrinthTop>("[9, true]").isReset);
    // The first two entries of the status are lists of one value, which are unwrapped to true and
    // 300.
    const auto top = Read<SendLabyrinthTop>("[0, false, false, [[true], [300], [1, 2], 5]]");
    EXPECT_FALSE(top.isReset);
    EXPECT_THAT(top.labyrinthTopStatus, FieldsAre(true, 300, ElementsAre(1, 2), 5));
}

TEST_F(Messages, ALabyrinthBattlesOwnDropsAreFoundByKeyword)
{
    const std::string body =
        fmt::format("[0, [[true, 0], [true, 0], [true, 0]], [900, 50], [[101, 900, 450, 2, -2, 40, 1]], "
                    "[100, 10], [], {}, [[12, 2], [7, 1]], [4, 5, 6]]",
            NO_BOOTY);
    PutRecord(&ItemListData::id, {.id = 61, .keyword = "labyrinth_light_stone"});
    // Only one of the two items has a record yet, and a keyword without a record makes the whole
    // reply fail.
    EXPECT_NE(Complaint(ConnectID::LABYRINTH_QUEST_END, body), "");

    // The keyword has to match letter for letter as spelt here. With both records in place the
    // same body is read.
    PutRecord(&ItemListData::id, {.id = 62, .keyword = "labyrinth_cyrstal"});
    const auto end = Read<SendLabyrinthQuestEnd>(body);
    // The reply names no items: the first pair belongs to this last keyword and the second to the
    // light stone, whatever the order of the records.
    EXPECT_THAT(end.labyrinthDropNet.listDrop,
        ElementsAre(FieldsAre(Category::Item, 62, 12, 2), FieldsAre(Category::Item, 61, 7, 1)));
    // The body has 900 before 450, while the record's fields are declared the other way round.
    EXPECT_THAT(end.partyList.at(0), FieldsAre(101, 450, 900, 2, -2, 40, 1));
    EXPECT_THAT(std::tie(end.isGetBonus, end.bonusNet.blue, end.bonusNet.red), FieldsAre(true, 4, 5));
}

TEST_F(Messages, AnEnhancementsCostsAreTheRestOfItsBody)
{
    // Each list after the first field is one cost, so their number is open and may be zero.
    EXPECT_TRUE(Read<SendMagicStoneEnhance>("[999]").costList.empty());
    EXPECT_THAT(*Read<SendMagicStoneEnhance>("[999, [5, 9, 1, 2], [6, 74, 3, 4]]").costList.at(1),
        FieldsAre(Category::Item, 74, 3, 4));
}

} // namespace
} // namespace game
