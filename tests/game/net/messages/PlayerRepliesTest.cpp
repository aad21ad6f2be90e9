// The replies about the player: login, home, and what is owned, bought and drawn.
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/StartupMessages.h"
#include "game/net/messages/equipment/CraftMessages.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/net/messages/home/UnitPresentCampaignMessages.h"
#include "game/net/messages/info/AchievementMessages.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/net/messages/shop/PurchaseMessages.h"
#include "game/net/messages/units/EvolTreeMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/net/messages/units/UnitMessages.h"
#include "tests/game/net/messages/Messages.h"

namespace game {
namespace {

using KindParam::Category;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;

// A login body, with one position written otherwise or, if `text` is empty, ending before it.
std::string Login(size_t position = 0, std::string_view text = "0")
{
    // One entry for each position of the body, 27 in all, from 0 to 26. The tests refer to these
    // indices: 14 is the gold, 24 the quest under way, 25 the raid and 26 the labyrinth.
    std::vector<std::string_view> body{"0",
        R"([[7, 101, "any", 5000000000, true, 3, 2, 41, 42, [4, [true, false, true]], 1500]])", "[[301, 2, 1501]]",
        "[[74, 5]]", "[[9, 6, 1502]]", "[[41, 401, 10, 3, true, 1503]]", "[[42, 501, false, 1504]]",
        R"([[5, 9, 9, 9, 9, 9, 9, 9, "old"], [5, 1, 2, 3, 4, 5, 6, 301, "new"]])", "[1, 2, 3, 4, 5, 6, 7, 8]", "123456",
        "7", R"("name")", "900", "null", "100", "20", "30", "200", "[1505, 80, 35]", "[3, 4]", "true", "240",
        "[true, false, false, false, false, false, true, true]", "[66, 1]", R"([120, "phone"])", "[]", "[]"};
    // With the default arguments this writes "0" over the "0" at position 0, so Login() is the
    // plain body.
    body[position] = text;
    // Cuts off the position itself and whatever follows it. Login(26, "") keeps positions 0 to 25,
    // and the reader misses 26.
    if (text.empty())
        body.resize(position);
    return fmt::format("[{}]", fmt::join(body, ","));
}

TEST_F(Messages, LoginHandsOverWhatThePlayerOwns)
{
    const auto login = Read<SendMainLogin>(Login());
    // The row's third entry is the text "any", yet abilityId stays 0 and nothing complains, as
    // this position is not read. The experience of 5,000,000,000 needs more than 32 bits.
    const StockUnitInfo& unit = *login.unitList.at(0);
    EXPECT_THAT(std::tie(unit.uniqueId, unit.masterId, unit.abilityId, unit.exp, unit.technic, unit.limit),
        FieldsAre(7, 101, 0, 5'000'000'000, 3, 2));
    EXPECT_THAT(
        std::tie(unit.weaponUid, unit.accessoryUid, unit.evoltree->lv, unit.unixGetTime), FieldsAre(41, 42, 4, 1500));
    // Three flags are enough; they fill the first places of Acquires, and the others stay false.
    EXPECT_EQ(unit.evoltree->acquires, (EvolTreeInfo::Acquires{true, false, true}));
    EXPECT_THAT(*login.summonList.at(0), FieldsAre(0, 301, 2, 1501));
    EXPECT_THAT(*login.itemList.at(0), FieldsAre(74, 5));
    EXPECT_THAT(*login.materialList.at(0), FieldsAre(9, 6, 1502));
    // The fields are not in the order of the row. The 3 that follows the 10 in the body is the
    // struct's last field, and the third field, 0, has no entry in the row.
    EXPECT_THAT(*login.weaponList.at(0), FieldsAre(41, 401, 0, 10, true, 1503, 3));
    EXPECT_THAT(*login.accessoryList.at(0), FieldsAre(42, 501, false, 1504));

    // Party 5 is stored at index 4. The body has two rows for it, and the later one replaces both
    // the members and the name of the first.
    EXPECT_THAT(login.edit[4], ElementsAre(1, 2, 3, 4, 5, 6, 301));
    EXPECT_EQ(login.partyName[4], "new");
    // A party without a row keeps its default slots.
    EXPECT_EQ(login.edit[5], Party::Slots{});
    // Eight ids are sent and the first six kept. Fewer than six are an error, as
    // AnUnreadableLoginNamesItsPosition shows.
    EXPECT_THAT(login.supportSummons, ElementsAre(1, 2, 3, 4, 5, 6));
    // The comment is null in the body and arrives as empty text. The 80 and 35 come from the list
    // at position 18, behind its time.
    EXPECT_THAT(std::tie(login.userComment, login.gold, login.payDiamond, login.freeDiamond, login.maxAp, login.nowAp),
        FieldsAre("", 100, 20, 30, 80, 35));
    // The quest's pair at position 24 sets its flag, id and terminal together, while the empty
    // lists at 25 and 26 leave the other two flags false.
    EXPECT_THAT(std::tie(login.isQuest, login.nowQuestId, login.nowQuestTerminal, login.isRaid, login.isLabyrinth),
        FieldsAre(true, 120, "phone", false, false));
}

TEST_F(Messages, ALoginTellsOfARaidOrLabyrinthBattleUnderWay)
{
    // The boss's id is above the 32-bit range and must arrive uncut. The sample's quest stays in
    // place, since the three kinds of battle are read independently.
    const auto raid = Read<SendMainLogin>(Login(25, R"([5000000000, "tablet"])"));
    EXPECT_THAT(std::tie(raid.isRaid, raid.nowRaidBossUniqueId, raid.nowRaidTerminal, raid.isLabyrinth),
        FieldsAre(true, 5'000'000'000, "tablet", false));
    const auto maze = Read<SendMainLogin>(Login(26, R"([12, "tablet"])"));
    EXPECT_THAT(std::tie(maze.isLabyrinth, maze.nowLabyrinthIconId, maze.nowLabyrinthTerminal, maze.isRaid),
        FieldsAre(true, 12, "tablet", false));
}

TEST_F(Messages, AnUnreadableLoginNamesItsPosition)
{
    // Each pair spoils one position. Thirteen flags are too many for a unit's tree; party numbers
    // 0 and 21 lie on either side of the range 1 to 20; a party row here needs its name; five
    // support summons are one too few; 2147483648 is one more than a signed 32-bit integer holds;
    // 1 is not taken for true; a raid needs its terminal too; and the empty text ends the body
    // before position 26.
    const std::pair<size_t, std::string_view> faults[]{
        {1, "[[7,1,0,0,true,0,0,0,0,[1,[true,true,true,true,true,true,true,true,true,true,true,true,true]],0]]"},
        {7, R"([[0, 1, 2, 3, 4, 5, 6, 301, ""]])"},
        {7, R"([[21, 1, 2, 3, 4, 5, 6, 301, ""]])"},
        {7, "[[1, 1, 2, 3, 4, 5, 6, 301]]"},
        {8, "[1, 2, 3, 4, 5]"},
        {14, "2147483648"},
        {20, "1"},
        {25, "[5]"},
        {26, ""},
    };
    for (const auto& [position, text] : faults) {
        // The message names the outermost position, however deep the fault lies: thirteen flags
        // inside a unit's tree are still reported as array[1].
        EXPECT_THAT(Complaint(ConnectID::MAIN_LOGIN, Login(position, text)),
            HasSubstr(fmt::format("ログインデータエラー:array[{}]の取得に失敗しました", position)));
    }
}

TEST_F(Messages, NoMaintenanceMayBeNil)
{
    EXPECT_EQ(Read<SendMaintenanceGet>("[0, 0, null, null, null]").message, "");
}

TEST_F(Messages, HomeFoldsItsShortLists)
{
    // The three parameters are the parts that vary: the events at position 3, the chat rooms at 15
    // and the popup at 16.
    const auto read = [&](std::string_view events, std::string_view rooms, std::string_view popup) {
        return Read<SendMainMypage>(fmt::format(
            "[[[1500, 80, 35], 900, 100, 20, 30], [[2, 5, 99]], [11], {}, [12, 13], [101, 4, 1600], [1, 2, 3, -1, 5], "
            "[true, false, true, false, false], [1, 0, 2], [14], [false, true], "
            "[[10, 3, false], [20, 1, false], [30, 7, true], [40, 0, false]], [15], {}, {}, [16]]",
            events, rooms, popup));
    };
    // Of two events the first counts, 31, but of two chat rooms the last, 9.
    const auto home = read("[31, 40]", "[5, 9]", "[true, 1200]");
    EXPECT_THAT(
        std::tie(home.eventId, home.chatRoomId, home.maxAp, home.nowAp, home.friendCount), FieldsAre(31, 9, 80, 35, 5));
    EXPECT_THAT(home.eventParam, testing::Optional(FieldsAre(true, 1200)));
    // The 99 in the body's row does not arrive; the third field keeps its 0.
    EXPECT_THAT(*home.bonusParamList.at(0), FieldsAre(2, 5, 0));
    EXPECT_THAT(std::tie(home.campaignBonusList.at(0)->id, home.infoBanner.at(1)->id, home.infoList.at(0)->id),
        FieldsAre(11, 13, 15));
    // A pack's second number tells which field its id goes to: 1 makes 20 the skip pack, and 7
    // makes 30 the AP pack, along with that row's flag. The rows with 3 and 0 touch neither.
    EXPECT_THAT(std::tie(home.buySkipPackId, home.buyApPackId, home.buyApPackExpired), FieldsAre(20, 30, true));

    // Empty lists are valid and mean that there is nothing: both ids are 0 and the popup's
    // parameter has no value, rather than one full of zeros.
    const auto quiet = read("[]", "[]", "[]");
    EXPECT_THAT(std::tie(quiet.eventId, quiet.chatRoomId), FieldsAre(0, 0));
    EXPECT_FALSE(quiet.eventParam);
}

TEST_F(Messages, PartiesGoByTheirNumbers)
{
    // The first row has no name and the second has one. Here both are whole, while a login insists
    // on the name.
    const auto parties =
        Read<SendPartyGetAll>(R"([[3, 1, 2, 3, 4, 5, 6, 301], [20, 0, 0, 0, 0, 0, 0, 0, "last"]])").partys;
    // Parties without a row stay empty, so a caller has to check before using one.
    EXPECT_FALSE(parties[0]);
    // Party 3 goes to index 2, and its missing name is made from that index, not from the number:
    // "party2".
    EXPECT_THAT(parties[2], testing::Optional(FieldsAre(ElementsAre(1, 2, 3, 4, 5, 6), 301, "party2")));
    EXPECT_EQ(parties[19].value().partyName, "last");
}

TEST_F(Messages, SupportSummonsGoByTheirLists)
{
    // The user's row goes into a map by its id, 7. The summons come as a list of lists in which
    // the outer index stands for the element, so the second list belongs to WATER. Empty lists
    // count too, which is why the size is 3.
    const auto data = Read<SendSupportList>(R"([[[7, "a", 3, 2, 1500]], [[], [[7, 301, 4]], []]])").data;
    EXPECT_EQ(data.userList.At(7)->ship, FriendShip::GROUP);
    EXPECT_EQ(data.summonInfoList.size(), 3u);
    EXPECT_THAT(*data.summonInfoList.At(ElementParam::Element::WATER).at(0), FieldsAre(7, 301, 4));
}

TEST_F(Messages, AnAcquisitionTellsWhetherItCostDiamonds)
{
    // An empty last list means that no diamonds were spent. Three numbers there fill the struct
    // and set its flag, which has no entry of its own in the body.
    EXPECT_FALSE(Read<SendEvolTreeSet>("[2, [true], [[5, 9, 3]], []]").info.useDiamondInfo.isUseDiamond);
    EXPECT_THAT(Read<SendEvolTreeSetAll>("[2, [], [], [10, 20, 5]]").info.useDiamondInfo, FieldsAre(10, 20, 5, true));
}

// Two neighbouring positions of a draw's reply, the units and then the list of bonuses, to be
// pasted in behind the first three. The bonuses go by their place: title, weapons, accessories,
// materials, items, gold, diamonds.
constexpr std::string_view DRAWN = R"([[101, 101, 3, 8, false, 1, 2, 4, 5, 1500, 1.5]],
    ["title", [[41, 401, 1501, true]], [[42, 501, 1503, false]], [[9, 6, 2, 1502, false]], [[74, 8, 3, true]],
     [[100, 10, false], [150, 50, true]], []])";

TEST_F(Messages, ADrawBringsUnitsBonusesAndTheNewStatus)
{
    const auto draw = Read<SendLotteryExecute>(
        fmt::format("[[[5, 0, 1, 2, 3, -1, 0, 1, 2, 3, 1, -1, 7, 12, 1600]], [20, 30], [[74, 2]], {}]", DRAWN));
    // The entries 3 and 8 are the unit's limit and technic, while the 1 after the flag and the
    // closing 1.5 belong to the draw and not to the unit.
    const auto& unit = *draw.unitList.at(0);
    EXPECT_THAT(std::tie(unit.unitInfo->limit, unit.unitInfo->technic, unit.autoSynthesisLimit, unit.magnification),
        FieldsAre(3, 8, 1, 1.5f));
    EXPECT_EQ(draw.weaponList.at(0)->category, Category::Weapon);
    EXPECT_THAT(draw.accessoryList.at(0)->stockAccessory, FieldsAre(42, 501, false, 1503));
    EXPECT_THAT(draw.materialList.at(0)->stockMaterial, FieldsAre(9, 6, 1502));
    const auto& item = *draw.itemList.at(0);
    EXPECT_THAT(std::tie(item.stockItem, item.addNum, item.isPopupWindow), FieldsAre(FieldsAre(74, 8), 3, true));
    // The body has two gold rows, but there is room for one: the last wins, with 150 in stock and
    // 50 added.
    EXPECT_THAT(std::tie(draw.goldParsm.category, draw.goldParsm.stockGoldNum, draw.goldParsm.addNum),
        FieldsAre(Category::Gold, 150, 50));
    // Without a diamond row the category stays None, which is how a user of the reply can tell
    // that there was no such bonus.
    EXPECT_EQ(draw.diamondParsm.category, Category::None);

    using enum GachaParam::LotteryStatus;
    // Has to stop the test here, because the next lines reach into the optional.
    ASSERT_TRUE(draw.status);
    EXPECT_THAT(draw.status->statusList.at(0)->type1, FieldsAre(LOTTERY, SHORTAGE, NUM_LIMIT, CLOSE));
    EXPECT_THAT(draw.status->statusList.at(0)->type2, FieldsAre(CLOSE, NONE, LOTTERY, SHORTAGE));
}

TEST_F(Messages, ADrawKeepsItsUnitsWhenOnlyTheStatusIsUnreadable)
{
    // The status row ends after two entries. That costs the reply its status and logs one error,
    // but the units drawn are still delivered. Losing them would hide from the player what was
    // already paid for.
    const auto draw = Read<SendLotteryExecute>(fmt::format("[[[5, 0]], [20, 30], [], {}]", DRAWN));
    EXPECT_FALSE(draw.status);
    EXPECT_EQ(draw.unitList.size(), 1u);
    // Complaint can't be used here, as it expects a reply with an error to be missing altogether.
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(Messages, ListsThatTheLocalServerLeavesEmptyAreReadToo)
{
    // The diamonds are the last list of the bonuses, and a single row there is enough to set the
    // category, though all other lists are empty.
    const auto diamonds =
        Read<SendLotteryExecute>(R"([[], [0, 0], [], [], ["", [], [], [], [], [], [[90, 5, true]]]])").diamondParsm;
    EXPECT_THAT(
        std::tie(diamonds.category, diamonds.stockDiamondNum, diamonds.addNum), FieldsAre(Category::Diamond, 90, 5));
    EXPECT_THAT(*Read<SendEquipmentEnhance>("[0, 2, 900, [], [[74, 3]]]").itemList.at(0), FieldsAre(74, 3));
    EXPECT_THAT(Read<SendUnitEquipList>("[[1], [2, 3]]").accessoryRemoveUnitIds, ElementsAre(2, 3));
    EXPECT_THAT(Read<SendUnitPresentCampaignIsLotteryPulled>("[true, [25, 29]]").listId, ElementsAre(25, 29));
    const auto stories = Read<SendScenarioProgress>(R"([4, ["chara"], ["event"]])");
    EXPECT_THAT(std::tie(stories.charaScenarioProgress, stories.eventScenarioProgress),
        FieldsAre(ElementsAre("chara"), ElementsAre("event")));
}

TEST_F(Messages, AReceiptsMessageBeginsWithItsCode)
{
    // The code is both checked and shown: it is put in brackets on a line of its own before the
    // server's text.
    EXPECT_EQ(Read<SendIAPReceipt>(R"([10000, "ok", 1, 2])").message, "[10000]\nok");
}

TEST_F(Messages, GrantedObjectsAreReadByTheirKind)
{
    using Present::Object::ReceiveObject;
    // Each group is a kind and its rows, and the kind decides how the rows are laid out: 1 is a
    // unit, 2 a summon, 4 equipment, 5 an item, 7 money, 10 an item used at once and 11 a magic
    // stone. 99 stands for a kind the client does not know.
    const auto groups = Read<SendPresentReceiveAll>(R"([0, 5, [[1, [101, true, 1, 0, 2, 0, 0, 0, 1500]],
        [2, [301, false, 3, 1, 10, 1501]], [5, [[5, 3], [6, 1, 1502]]], [7, [[500], [250]]], [99, [[1]]],
        [4, [[5000000000, 501, 1503]]], [10, [[11]]], [11, [[601, 2, 1504]]]]])")
                            .objectList;
    const auto entry = [&](int group, int index) { return groups.at(group)->baseObjectList.at(index); };
    // The flag is the opposite of the row's second entry: true gives false for this unit, and
    // false gives true for the summon below.
    EXPECT_FALSE(entry(0, 0)->As<ReceiveObject::Unit>()->autoGrowFlag);
    EXPECT_EQ(entry(0, 0)->As<ReceiveObject::Unit>()->totalTechnic, 2);
    EXPECT_TRUE(entry(1, 0)->As<ReceiveObject::Summon>()->autoGrowFlag);
    // An item's time may be left out and is 0 then.
    EXPECT_EQ(entry(2, 0)->As<ReceiveObject::Item>()->updateUnixTime, 0);
    EXPECT_EQ(entry(2, 1)->As<ReceiveObject::Item>()->updateUnixTime, 1502);
    EXPECT_EQ(entry(3, 1)->As<ReceiveObject::Money>()->num, 250);
    // The unknown group stays in the list without entries. It raises no error, and the groups
    // after it keep their indices.
    EXPECT_TRUE(groups.at(4)->baseObjectList.empty());
    EXPECT_EQ(entry(5, 0)->As<ReceiveObject::Equipment>()->uniqueId, 5'000'000'000);
    EXPECT_EQ(entry(6, 0)->As<ReceiveObject::AutoUseItem>()->itemMId, 11);
    EXPECT_EQ(entry(7, 0)->As<ReceiveObject::MagicStone>()->level, 2);
}

TEST_F(Messages, AnAchievementsTabIsTheListItCameIn)
{
    // The tab is not part of a row. It follows from the index of the outer list, where 1 is MAIN
    // and 2 is DAILY. The empty list at 0 still takes its place.
    const auto list = Read<SendAchievementListAll>("[[], [[1, 2, 0], [3, 4, 0]], [[5, 6, 1500]]]").list;
    ASSERT_EQ(list.size(), 3u);
    EXPECT_EQ(list[1]->tab, Achievement::Common::Tab::MAIN);
    EXPECT_THAT(std::tie(list[2]->tab, list[2]->progress, list[2]->unixTime),
        FieldsAre(Achievement::Common::Tab::DAILY, 6, 1500));
}

} // namespace
} // namespace game
