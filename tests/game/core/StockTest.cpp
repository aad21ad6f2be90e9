/*
 * Exercises the player's holdings: units, weapons, stacked items and materials, currencies, party
 * slots, action points and the notices tied to them. A test fills the model through helpers such
 * as Own and Give or through the Add and Set calls, then reads it back through the counting
 * functions, so both sides have to agree on the same stock. Several tables of cases run against
 * one model without resetting it, which makes the order of their rows part of the expectation. The
 * last test leaves the stock aside and checks how kinds turn into counting words and bit flags.
 */
#include "tests/game/core/RulesFixture.h"

#include "engine/base/Clock.h"
#include "engine/device/Notifications.h"
#include "game/core/rules/BitFlags.h"
#include "game/core/rules/KindParamExt.h"
#include "game/core/rules/ParamExt.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Save.h"
#include "game/core/state/Stock.h"
#include "game/core/utils/LocalNotifications.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/model/GrowParam.h"
#include "game/quest/list/MainQuestList.h"

namespace game {
namespace {

using namespace Utils;
using KindParam::Category;
using testing::ElementsAre;

using Stock = Rules;

TEST_F(Stock, AddingWhatIsOwnedOverwritesItInPlace)
{
    StockUnitInfo& unit = Own({.masterId = giftedUnit});
    unit.flagEdit = true;
    // The reference from the first call is read after this second one, so the record has to be
    // updated where it lies. The hand-set flagEdit survives while exp becomes 5, which rules out
    // replacing the record with a fresh one.
    Own({.masterId = giftedUnit, .exp = 5});

    EXPECT_EQ(Model().StockUnitListCount(), 1);
    EXPECT_EQ(std::tuple(unit.exp, unit.flagEdit, unit.abilityId), std::tuple(5, true, 100));
}

TEST_F(Stock, RemovingKeepsTheOrderAndWhatOthersHold)
{
    for (int uniqueId : {5, 3, 9})
        Model().AddStockWeapon(uniqueId, sword, 0);
    // Fetched before the removal and read after it: whoever holds a weapon's info must be able to
    // go on reading it once the stock has let go of it.
    auto held = Model().GetStockWeaponInfo(5);
    Model().RemoveStockWeapon(5);
    // No weapon has the id 77, so this call must change nothing; the count of 2 below confirms it.
    Model().RemoveStockWeapon(77);

    EXPECT_EQ(held->tandemMId, 90);
    EXPECT_FALSE(Model().GetStockWeaponInfo(5));
    ASSERT_EQ(Model().StockEquipListCount(), 2);
    // The ids were added as 5, 3, 9. With 5 gone the list is 3, 9: the rest move up in the order
    // they were added and are not sorted by id.
    EXPECT_EQ(Model().stockWeaponInfoList[0]->uniqueId, 3);
}

TEST_F(Stock, WhatTheTablesDoNotKnowNeverEnters)
{
    EXPECT_THROW(Own({.masterId = 999}), Error);
    EXPECT_THROW(Model().AddStockWeapon(1, 999, 0), Error);
    // Unlike units and weapons, which raise an error for an unknown master id, items and materials
    // are dropped without one.
    Model().SetStockItem(999, 1);
    Model().SetStockMaterial(999, 1);
    EXPECT_EQ(Model().StockUnitListCount() + Model().StockEquipListCount() + Model().StockItemListCount()
            + Model().StockMaterialListCount(),
        0);
}

TEST_F(Stock, AStackIsCappedEvenWhenTheSumOverflowsAndGoesWhenEmpty)
{
    Model().AddStockMaterial(ore, 5, 100);
    // 5 + INT_MAX does not fit an int, so the sum must be limited before it can wrap to a negative
    // number. The stack stops at 9,999,999.
    Model().AddStockMaterial(ore, INT_MAX, 200);
    EXPECT_EQ(GetMaterialNum(ore), 9'999'999);
    EXPECT_EQ(Model().GetMaterialStockCount(), 1);
    Model().SetStockMaterial(ore, 3);
    // Setting a count passes no time, so the time of the latest addition, 200, stays.
    EXPECT_EQ(Model().GetStockMaterialInfo(ore)->unixAddTime, 200);

    Model().AddStockItem(potion, 3);
    Model().AddStockItem(potion, INT_MAX);
    EXPECT_EQ(GetItemNum(potion), 9'999'999);
    // Adding a negative number takes away. The result is far below zero, and the entry then
    // disappears instead of staying with a count of 0.
    Model().AddStockItem(potion, INT_MIN);
    EXPECT_EQ(Model().StockItemListCount(), 0);
}

TEST_F(Stock, ClearingKeepsOnlyWhatOutlivesALogin)
{
    Own({.masterId = plainUnit});
    Model().SetPopupTutorialFlag(7);
    Model().mainSceneData.FindOrAdd<MainQuestList::Cookie>();
    Model().numFrendRequest = 2;
    UnionBattle::RoomDetail{.comment = "host"}.Save(UnionBattle::MyselfInfo::State::HOST);
    // The guest's detail is saved last, yet after Clear the room shows the host's comment, so the
    // two states must be stored apart from each other.
    UnionBattle::RoomDetail{.comment = "guest"}.Save(UnionBattle::MyselfInfo::State::FIND_GUEST);
    Model().Clear();

    EXPECT_FALSE(Model().GetStockUnitInfo(plainUnit));
    EXPECT_FALSE(Model().GetPopupTutorialFlag(7));
    EXPECT_FALSE(Model().mainSceneData.Find<MainQuestList::Cookie>());
    // The number of friend requests is not part of what Clear resets.
    EXPECT_EQ(Model().numFrendRequest, 2);
    EXPECT_EQ(Model().unionRoom.detail.comment, "host");
}

TEST_F(Stock, CostsAreHeldByCategory)
{
    Model().userInfo.SetGold(499);
    Model().userInfo.payDiamond = 4;
    Model().userInfo.freeDiamond = 6;
    Model().SetStockItem(potion, 3);
    // Diamonds are judged by the paid and free ones together, 4 + 6 = 10. A cost of category None
    // counts as held whatever its number, one missing cost fails the whole list, and a weapon that
    // is not owned fails even when zero are asked for.
    const std::pair<std::vector<ItemInfo>, bool> cases[] = {
        {{}, true},
        {{{Category::Gold, 0, 499}, {Category::Diamond, 0, 10}, {Category::None, 0, 9}, {Category::Item, potion, 3}},
            true},
        {{{Category::Gold, 0, 500}}, false},
        {{{Category::Item, potion, 3}, {Category::Material, ore, 1}}, false},
        {{{Category::Weapon, sword, 0}}, false},
    };
    for (const auto& [costs, held] : cases)
        EXPECT_EQ(HasItem(costs), held) << &costs - &cases[0].first;
}

TEST_F(Stock, WhatIsGivenIsHeldAndWhatIsLeftIsSet)
{
    Model().userInfo.SetDiamonds(4, 6);
    // The rows build on each other: the second sword makes 2, and diamonds go from 10 to 15 to 22.
    // Asking for 2 to be left cannot create a second sword and does not touch gold or diamonds,
    // whereas stacks of materials and items really drop to 2.
    const std::tuple<Gift, int, int> cases[] = { // how many are held then, and after that 2 should be left
        {{.category = Category::Weapon, .masterId = sword, .uniqueId = 5}, 1, 1},
        {{.category = Category::Weapon, .masterId = sword, .uniqueId = 6}, 2, 2},
        {{.category = Category::Accessory, .masterId = ring, .uniqueId = 7}, 1, 1},
        {{.category = Category::Material, .masterId = ore, .num = 3, .unixTime = 100}, 3, 2},
        {{.category = Category::Item, .masterId = potion, .num = INT_MAX}, Param::MAX_STACK, 2},
        {{.category = Category::Gold, .num = INT_MAX}, UserInfo::MAX_GOLD, UserInfo::MAX_GOLD},
        {{.category = Category::Diamond, .num = 5}, 15, 15},
        {{.category = Category::Diamond, .num = 7, .isPaid = true}, 22, 22},
        {{.category = Category::None, .masterId = 1}, 0, 0},
    };
    for (const auto& [gift, held, left] : cases) {
        SCOPED_TRACE(&gift - &std::get<0>(cases[0]));
        Give(gift);
        EXPECT_EQ(GetStockCount(gift.category, gift.masterId), held);
        SetStockCount(gift.category, gift.masterId, 2);
        EXPECT_EQ(GetStockCount(gift.category, gift.masterId), left);
    }
    // With a unique id the count is of that one copy, so it is 1 although two swords are held.
    EXPECT_EQ(GetStockCount(Category::Weapon, sword, 6), 1);
    EXPECT_EQ(Model().GetStockMaterialInfo(ore)->unixAddTime, 100);
    // Gifts go to the purse that isPaid names: 4 + 7 = 11 paid and 6 + 5 = 11 free.
    EXPECT_EQ(std::pair(Model().userInfo.payDiamond, Model().userInfo.freeDiamond), std::pair(11, 11));
}

TEST_F(Stock, ADuplicateGrowsWhatIsOwnedAndNothingElse)
{
    // Neither the unit nor the summon is owned yet, so no growth happens and no medals are handed
    // out either.
    StockUnitGrow({.masterId = plainUnit, .addMedal = 1});
    StockSummonGrow({.summonMasterId = 7, .addMedal = 1});
    EXPECT_EQ(Model().StockItemListCount(), 0);

    StockUnitInfo& unit = Own({.masterId = plainUnit});
    Model().AddStockSummon(7, 0, 0);
    StockUnitGrow({.masterId = plainUnit,
        .beforeLimit = 1,
        .addLimit = 1,
        .addTechnic = 3,
        .addTechItem = 2,
        .techItemMId = potion});
    // The fields are given by position: summon 7 goes from arousal 4 by 1 to 5 and yields 6
    // medals.
    StockSummonGrow({7, 4, 1, 6});

    EXPECT_EQ(std::tuple(unit.limit, unit.technic, Model().GetStockSummonInfo(7)->arousal), std::tuple(2, 3, 5));
    EXPECT_EQ(std::tuple(GetItemNum(potion), GetItemNum(summonMedal)), std::tuple(2, 6));
    EXPECT_EQ(Model().GetStockItemInfo(unitMedal)->stockNum, 0);
}

TEST_F(Stock, ACharacterIsOwnedInAnyOfItsForms)
{
    // The twin has another master id but is the same character, so giftedUnit no longer counts as
    // new.
    Own({.masterId = giftedUnitsTwin});
    EXPECT_FALSE(IsNotGetSameChara(giftedUnit));
    EXPECT_TRUE(IsNotGetSameChara(plainUnit));
}

TEST_F(Stock, TheNextUnitOfAPartyIsFoundRoundTheEnd)
{
    Party& party = Model().party;
    // Slots 1 and 3 are filled. The search begins with the given slot itself, so 3 yields 3, and
    // it wraps at both ends: 4 yields 1 and -1 backwards yields 3. The 7 in slot 6 is passed over.
    party.edit[2] = {0, 1, 0, 2, 0, 0, 7};
    for (auto [from, next, slot] : {std::tuple{3, true, 3}, {4, true, 1}, {6, true, 1}, {-1, false, 3}, {0, false, 3}})
        EXPECT_EQ(GetNextPartyUnitIndex(2, from, next), slot) << from;

    party.SetCurrent(2);
    // Choosing a party also moves the saved index to its first filled slot, here 1. Party 3 was
    // not filled, and the index returns to 0.
    EXPECT_EQ(Share::Get().save.mypageStandCharaIndex, 1);
    party.SetCurrent(3);
    EXPECT_EQ(Share::Get().save.mypageStandCharaIndex, 0);
}

TEST_F(Stock, ApComesBackAndTheBegunPeriodCarriesOver)
{
    const UserInfo& user = Model().userInfo;
    // A point takes 180 seconds: 500 seconds give 2 points and leave 500 - 360 = 140. At 49 of 50
    // one point fills the gauge, but all five whole periods are used up, leaving 1000 - 900 = 100.
    // A gauge above its maximum and a time in the future stay as they are.
    const std::tuple<int, int, int, int> cases[] = {
        // ap of 50, seconds since its last point; the same afterwards
        {10, 500, 12, 140},
        {49, 1000, 50, 100},
        {10, 179, 10, 179},
        {60, 1000, 60, 1000},
        {10, -400, 10, -400},
    };
    for (auto [ap, age, newAp, newAge] : cases) {
        SetAp(ap, 50, startTime - age);
        EXPECT_EQ(std::pair(user.ap, startTime - user.apTime), std::pair(newAp, int64_t{newAge}));
    }
}

TEST_F(Stock, NoticesFollowApAndTheSettings)
{
    auto& scheduled = Service<Notifications>().scheduled;
    SetAp(97, 100, startTime - 30);
    // Three points are lacking and 30 seconds have already passed: 3 * 180 - 30 = 510.
    EXPECT_EQ(scheduled.at(1).secondsFromNow, 510);
    SetAp(100, 100, startTime);
    EXPECT_TRUE(scheduled.empty());

    NotificationExpedition(60);
    // A negative time must leave the notice already set for 60 seconds alone. With the settings
    // off, the later calls add nothing either, so that one is still the sole entry.
    NotificationExpedition(-1);
    Share::Get().save.config = {.isAPFullNotice = false, .isExpeditionEnd = false};
    NotificationExpedition(90);
    SetAp(1, 100, startTime);
    ASSERT_EQ(scheduled.size(), 1u);
    EXPECT_EQ(scheduled.at(2).secondsFromNow, 60);
    CancelNotificationExpedition();
    EXPECT_TRUE(scheduled.empty());
    EXPECT_NO_THROW(CancelNotificationEp()); // its row is missing
}

TEST_F(Stock, KindsHaveTheirWordsAndBits)
{
    using ElementParam::Element;
    EXPECT_EQ(
        KindParamExt::NumName(Category::Item, gachaTicket) + KindParamExt::NumName(Category::Item, potion), "枚個");
    // An item without a known id has no counting word, and the answer is an empty text instead of
    // an error.
    EXPECT_EQ(KindParamExt::NumName(Category::Item) + KindParamExt::NumName(Category::Item, 999), "");
    auto [id, category] = KindParamExt::UnpackMasterID(KindParamExt::PackMasterID(100101, Category::MagicStone));
    EXPECT_EQ(std::pair(id, category), std::pair(100101, Category::MagicStone));
    EXPECT_EQ(ParamExt::CharaId2EnemyId2(2) + ParamExt::CharaId2EnemyId2(80011) + ParamExt::CharaId2EnemyId2(1000000),
        "aleair_001");

    // The leftmost digit stands for FIRE, so 110001 picks the first, second and last of six
    // elements.
    EXPECT_THAT(GetBitFlagElements("110001"), ElementsAre(Element::FIRE, Element::WATER, Element::DARK));
    EXPECT_THAT(GetBitFlagElements("x"), ElementsAre());
    EXPECT_THAT(GetBitFlagRarities("11000"), ElementsAre(RarityParam::Rarity::SSR, RarityParam::Rarity::UR));
    EXPECT_THAT(GetBitFlagUnitJobs("100001"), ElementsAre(UnitParam::Job::Knight, UnitParam::Job::Healer));
    // FIRE is the leftmost of six bits, 100000 or 32, which matches the texts above. NONE sets all
    // six, giving 63.
    EXPECT_EQ(
        std::pair(GetElementBitFlag(Element::FIRE, false), GetElementBitFlag(Element::NONE, false)), std::pair(32, 63));
}

} // namespace
} // namespace game
