// What the rows of results, presents and achievements are made of.
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/player/AchievementData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/CharaIconParam.h"
#include "game/model/present/AchievementEntries.h"
#include "game/model/present/AchievementParam.h"
#include "game/model/present/ReceiveBaseParam.h"
#include "game/model/result/BootyParam.h"
#include "game/ui/icons/ItemIconParam.h"
#include "tests/support/Game.h"

namespace game {
namespace {

using KindParam::Category;
using Present::Enum::PresentFrom;
using PresentKind = Present::Enum::PresentObject::Type;
using RarityParam::Rarity;
using testing::ElementsAre;
using testing::FieldsAre;

struct RewardRecords : Game {
    // Two units share SSR on purpose: only then can the id, and after it the newness, decide
    // between drops of equal rarity.
    static constexpr int COMMON = 1, RARE = 2, OTHER_RARE = 3;

    void Start() override
    {
        Game::Start();
        SetTable(&UnitListData::id,
            {UnitRow(COMMON, Rarity::R), UnitRow(RARE, Rarity::SSR), UnitRow(OTHER_RARE, Rarity::SSR)});
    }

    static UnitListData UnitRow(int id, Rarity rarity)
    {
        UnitListData row;
        row.id = id;
        row.rarity = rarity;
        row.unit_name = "灯守";
        return row;
    }

    // `stock` serves as the drop's label.
    static ResultDropParam Drop(
        int label, Category kind, int id, ResultSpecialDropType reason = {}, TreasureColor chest = TreasureColor::BROWN)
    {
        ResultDropParam drop;
        drop.Set(id, kind, label, reason, chest);
        return drop;
    }

    // Builds the server's record and runs it through Parse, so the tests look at the finished row.
    // Left out, the title is empty, which is what brings the fallback name into play.
    static MainPresentParam Row(PresentKind kind, int id, std::string title = "", PresentFrom from = PresentFrom::ADMIN)
    {
        return Present::ListData{{.objectTypeId = id, .objectType = kind, .title = title, .fromType = from}}.Parse();
    }
};

// Each label is the place its drop must end up in. The reasons and chests put 1 to 3 ahead, and
// the last unit, the same as in 4, falls behind even the items. Among the SSR units id 2 comes
// before id 3, while among the items 7 comes before 5.
TEST_F(RewardRecords, DropsGoByPriorityKindRarityIdAndNewness)
{
    using enum ResultSpecialDropType;
    // Differs from drops 6 and 7 by its label and isNew alone, so it has to lead them, yet it
    // stays behind 4, whose id is lower: newness is weighed after the id.
    ResultDropParam fresh = Drop(5, Category::Unit, OTHER_RARE);
    fresh.isNew = true;
    std::vector<int> labels;
    for (const ResultDropParam& drop : SortDropList({
             Drop(11, Category::Unit, RARE, NORMAL, TreasureColor::RED),
             Drop(10, Category::Item, 5),
             Drop(9, Category::Item, 7),
             Drop(8, Category::Unit, COMMON),
             Drop(6, Category::Unit, OTHER_RARE),
             Drop(7, Category::Unit, OTHER_RARE),
             fresh,
             Drop(4, Category::Unit, RARE),
             Drop(3, Category::Unit, RARE, TOUGH),
             Drop(2, Category::Gold, 0, HOST),
             Drop(1, Category::Diamond, 0, BEST3, TreasureColor::PURPLE),
         }))
        labels.push_back(drop.stock);
    EXPECT_THAT(labels, ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11));
}

// The index of each window is its drop's label, so the result shows the order directly. MVP lifts
// a COMMON unit to the front, while the other COMMON one stays behind both SSR units.
TEST_F(RewardRecords, PopUpsFollowTheirDrops)
{
    std::vector<BootyParam::WindowParam> windows;
    for (const ResultDropParam& drop : {Drop(4, Category::Unit, COMMON), Drop(3, Category::Unit, OTHER_RARE),
             Drop(2, Category::Unit, RARE), Drop(1, Category::Unit, COMMON, ResultSpecialDropType::MVP)})
        windows.emplace_back().SetWindowResultDrop(BootyParam::WindowType::UNIT_GROW, drop.stock, drop);
    std::vector<int> labels;
    for (const auto& window : SortBootyWindow(windows))
        labels.push_back(window.index);
    EXPECT_THAT(labels, ElementsAre(1, 2, 3, 4));
}

// The item must match in both use and keyword. For an SSR unit, item 1 has the keyword but the
// wrong use, item 2 the use but the wrong keyword, and only 3 fits.
TEST_F(RewardRecords, ADuplicatesTechnicItemsAreThoseOfItsRarity)
{
    SetTable(&ItemListData::id,
        {{.id = 1, .typeUse = ItemUseType::LIMIT_BREAK, .keyword = "SSR"},
            {.id = 2, .typeUse = ItemUseType::TECHNIC_RISE, .keyword = "SR"},
            {.id = 3, .typeUse = ItemUseType::TECHNIC_RISE, .keyword = "SSR"}});
    UnitGrowParam growth;
    growth.Set(RARE, 1, 2, 3, 4, 5, 6);
    // FieldsAre takes the struct apart by position, so the eighth value is the item id that Set
    // looked up by itself. A field added to the struct needs a value here too.
    EXPECT_THAT(growth, FieldsAre(RARE, 1, 2, 3, 4, 5, 6, 3));
    // No item carries the keyword of rarity R. That is accepted as id 0 while the last argument is
    // 0; with 1 there the same lookup throws.
    growth.Set(COMMON, 0, 0, 0, 0, 0, 0);
    EXPECT_EQ(growth.techItemMId, 0);
    EXPECT_THROW(growth.Set(COMMON, 0, 0, 0, 0, 0, 1), Error);
}

// A title of its own wins, then the unit's name, then the name of the currency. A stamp has none
// of these and gets an empty name, not an error.
TEST_F(RewardRecords, APresentWithoutATitleIsNamedAfterItsObject)
{
    EXPECT_EQ(Row(PresentKind::UNIT, RARE, "紹介状").name, "紹介状");
    EXPECT_EQ(Row(PresentKind::UNIT, RARE).name, "灯守");
    EXPECT_EQ(Row(PresentKind::GOLD, 0).name, "ゴールド");
    EXPECT_EQ(Row(PresentKind::STAMP, 1).name, "");
}

TEST_F(RewardRecords, APresentsIconFollowsItsKindAndOrigin)
{
    // The cast to a reference throws when the icon is of another type, so this checks the type
    // along with the value.
    const auto technicFrom = [](PresentFrom from) {
        return dynamic_cast<UnitIconParam&>(*Row(PresentKind::UNIT, RARE, "", from).iconParam).technic;
    };
    EXPECT_EQ(technicFrom(PresentFrom::EXCHANGE), 0);
    EXPECT_EQ(technicFrom(PresentFrom::EXCHANGE_STARLIGHT), Common::EXCHANGE_STARLIGHT_GRANT_TECHNIC());
    EXPECT_TRUE(std::dynamic_pointer_cast<OtherItemIconParam>(Row(PresentKind::STAMP, 1).iconParam));
    EXPECT_FALSE(Row(PresentKind::AUTO_ITEM, 1).iconParam);

    // A kind without a counterpart still parses, to Max and no icon. The row needs a name because
    // std::tie binds to lvalues.
    const MainPresentParam unknown = Row(static_cast<PresentKind>(99), 1);
    EXPECT_THAT(std::tie(unknown.category, unknown.iconParam), FieldsAre(ReceiveBaseParam::Category::Max, nullptr));
}

// Goes from the present's number to the receive category, where only the name has to agree, and on
// to KindParam's category, which must bring back the number it began with.
TEST_F(RewardRecords, TheTwoNumberingsOfKindsMeetByName)
{
    for (int number = ToInt(PresentKind::UNIT); number <= ToInt(PresentKind::MAGIC_STONE); number++) {
        const auto category = Present::Enum::PresentObjectExtension::ToCategory(static_cast<PresentKind>(number));
        EXPECT_EQ(NameOf(category), NameOf(static_cast<PresentKind>(number)));
        EXPECT_EQ(ToInt(ReceiveBaseParamExt::ToCategory(category)), number);
    }
    EXPECT_EQ(ReceiveBaseParamExt::ToCategory(ReceiveBaseParam::Category::Max), Category::None);
}

TEST_F(RewardRecords, OnlyAWaitingPresentHasADeadline)
{
    const Present::BaseData gold{.objectType = PresentKind::GOLD, .sendUnixTime = 10};
    // The tuple holds copies, so it doesn't depend on the temporary row it was read from.
    const auto times = [](const MainPresentParam& row) {
        return std::tuple(
            row.presentId, row.receptionUnixTime, row.deadLineUnixTime, row.flagInfinity, row.receivedUnixTime);
    };
    EXPECT_THAT(times(Present::ListData{gold, 7, 20}.Parse()), FieldsAre(7, 10, 20, false, 0));
    EXPECT_THAT(times(Present::ListData{gold, 7, 0}.Parse()), FieldsAre(7, 10, 0, true, 0));
    // A deadline of 0 means endless just for a waiting present. The history leaves it at 0 too,
    // but without the flag.
    EXPECT_THAT(times(Present::HistoryData{gold, 30}.Parse()), FieldsAre(0, 10, 0, false, 30));

    // Only the largest unit is told and the rest is cut off: 90,000 seconds are 25 hours and read
    // as one day. A deadline already past reads as 0 minutes.
    for (const auto& [rest, text] : {std::pair{90'000, "あと1日"}, {86'399, "あと23時間"}, {3600, "あと1時間"},
             {3599, "あと59分"}, {-600, "あと0分"}})
        EXPECT_EQ(ReceiveBaseParam::TimeLeftText(startTime + rest), text);
}

TEST_F(RewardRecords, AnAchievementIsAchievedFromItsTargetOnAndInTheHistory)
{
    using namespace Achievement::Common;
    const AchievementData data{.max_count = 5};
    const AchievementRewardData reward{.objectType = Category::AutoItem, .objectId = 11};
    // The extra parentheses keep the macro from splitting its argument at the comma inside the
    // braces.
    for (const auto& [progress, isAchieved] : {std::pair{4, false}, {5, true}, {6, true}})
        EXPECT_EQ((ListData{{}, progress}.Parse(data, reward, false).flagAchievement), isAchieved);

    // A history record brings no progress of its own, so the target, 5, is filled in as the
    // progress.
    const AchievementParam collected = HistoryData().Parse(data, reward);
    EXPECT_THAT(std::tie(collected.progressNow, collected.flagAchievement, collected.current),
        FieldsAre(5, true, Current::HISTORY));
    EXPECT_EQ(dynamic_cast<OtherItemIconParam&>(*collected.objectParam).masterId, 11);
    // The reverse of the presents, where a stamp has an icon and an automatic item has none.
    EXPECT_FALSE(BaseData::GetObjectParam(Category::Stamp, 1));
}

} // namespace
} // namespace game
