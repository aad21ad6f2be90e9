/*
 * Checks how the login's reply is turned into the game's model. Each test fills a reply, passes it
 * to SetLoginData and reads the result back through Model(), against the small tables of the rules
 * fixture. What matters is what is replaced, limited or left out on the way. The last test uses
 * the full sample game instead and follows one unit from the login to its battle values.
 */
#include "tests/game/core/RulesFixture.h"

#include "game/core/rules/UnitParameters.h"
#include "game/core/state/LoginData.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/utils/Tutorial.h"
#include "game/model/Chara.h"
#include "game/net/messages/account/LoginMessages.h"

namespace game {
namespace {

template <class Record>
SharedList<Record> One(Record record)
{
    return {std::make_shared<Record>(record)};
}

using LoginData = Rules;

TEST_F(LoginData, AReplyTakesThePlaceOfAllThatWasThere)
{
    Own({.masterId = giftedUnit});
    // A public id that is already saved wins over the 78 in the reply, so the user keeps 77.
    Share::Get().saveLogin.publicUserId = 77;
    ReceiveMainLogin login;
    login.unitList = One(StockUnitInfo{.uniqueId = plainUnit, .masterId = plainUnit});
    login.weaponList = One(StockWeaponInfo{.uniqueId = 8, .masterId = sword, .strVal = 2});
    // The tables do not know item 999, so the item list ends up empty.
    login.itemList = One(StockItemInfo{999, 1});
    login.edit[19][6] = 7;
    login.publicId = 78;
    // Gold is limited to 999,999,999.
    login.gold = 1'500'000'000;
    login.userExp = 100;
    login.maxAp = 50;
    login.apTime = startTime - 400;
    // The stamp that is listed twice is kept once.
    login.stampIds = {3, 3, 5};
    // The reply counts these flags from 0 and the model from 1, so index 6 answers to 7.
    login.popTutorialFlags[6] = true;
    ASSERT_TRUE(Utils::SetLoginData(login));

    const UserInfo& user = Model().userInfo;
    EXPECT_EQ(std::tuple(user.public_userId, user.Gold(), user.Rank(), user.friendMax, user.ap),
        std::tuple(77, 999'999'999, 2, 11, 2));
    // The unit owned before the login is gone, because the reply's list replaces the old one and
    // is not added to it.
    EXPECT_FALSE(Model().GetStockUnitInfo(giftedUnit));
    EXPECT_EQ(Model().GetStockUnitInfo(plainUnit)->evoltree->lvMax, 2);
    EXPECT_EQ(Model().GetStockWeaponInfo(8)->tandemMId, 92);
    EXPECT_EQ(Model().StockItemListCount(), 0);
    EXPECT_EQ(Model().party.edit[19][6], 7);
    EXPECT_THAT(Model().stamp.haveStamp, testing::ElementsAre(3, 5));
    EXPECT_TRUE(Model().GetPopupTutorialFlag(7));
}

TEST_F(LoginData, WhatTheTablesLackIsLeftOut)
{
    ReceiveMainLogin login;
    login.unitList = One(StockUnitInfo{.uniqueId = 999, .masterId = 999});
    // A known unit follows the unknown one, to show that skipping an entry does not end the
    // reading of the list.
    login.unitList.push_back(
        std::make_shared<StockUnitInfo>(StockUnitInfo{.uniqueId = plainUnit, .masterId = plainUnit}));
    login.weaponList = One(StockWeaponInfo{.uniqueId = 8, .masterId = 999});
    login.accessoryList = One(StockAccessoryInfo{.uniqueId = 9, .masterId = 999});
    ASSERT_TRUE(Utils::SetLoginData(login));
    EXPECT_TRUE(Model().GetStockUnitInfo(plainUnit));
    EXPECT_FALSE(Model().GetStockUnitInfo(999) || Model().GetStockWeaponInfo(8) || Model().GetStockAccessoryInfo(9));
}

TEST_F(Game, TheSamplePlayersPartyCanFight)
{
    EXPECT_TRUE(Utils::IsTutorialEnd());
    auto leader = Model().GetStockUnitInfo(Model().party.edit[0][0]);
    // The leader is used below without another check, so the test must stop here if the party's
    // first place names no owned unit.
    ASSERT_TRUE(leader);
    Chara chara;
    Utils::SetParamChara(chara, *leader);
    EXPECT_GT(chara.hp, 0);
    EXPECT_NE(chara.skill.id, 0);
}

} // namespace
} // namespace game
