// The client's own requests against the server's rules. Each field is filled by name with a value that no other field
// of its request could take, so that two which travel swapped are refused or change the wrong thing.
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/StartupMessages.h"
#include "game/net/messages/account/TutorialMessages.h"
#include "game/net/messages/equipment/CraftMessages.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "game/net/messages/info/AchievementMessages.h"
#include "game/net/messages/info/OptionMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/net/messages/shop/ExchangeMessages.h"
#include "game/net/messages/shop/PurchaseMessages.h"
#include "game/net/messages/shop/ShopMessages.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/net/messages/units/EvolTreeMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/net/messages/units/UnitGrowthMessages.h"
#include "game/net/messages/units/UnitMessages.h"
#include "server/player/Player.h"
#include "tests/support/Online.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::FieldsAre;
using testing::Pointee;

// Of a new player, in the sample tables.
constexpr int ALEX = 2, LIZA = 6, RANDY = 21;
constexpr int OWN_SUMMON = 41, SPARE_SUMMON = 39, LENT_SUMMON = 31, LENDER = 3;
// CHARM has the same number as RANDY, as they are ids of different kinds. A request that carried
// both could not show that they were swapped.
constexpr int64_t WORN_SWORD = 19, SPARE_SWORD = 20, CHARM = 21;
constexpr int AP_POTION = 11, SMALL_EXP = 56, SKIP_TICKET = 74, ORE = 310;
constexpr int PROLOGUE = 1, FIRST_BATTLE = 2;

struct PlayLoop : OnlineGame {
    // Returns a new copy of what the server holds at that moment. Changing it does not reach the
    // server; for that there is EditPlayer.
    server::Player Me() const { return server.GetPlayer(); }

    template <class Send>
    static Send IntoFirstBattle()
    {
        // Starting and skipping a quest take the same four fields, so one template fills both
        // requests.
        Send request;
        request.questId = FIRST_BATTLE;
        request.partyNo = 4;
        request.supportSummonMasterId = LENT_SUMMON;
        request.supportUserId = LENDER;
        return request;
    }

    void BeginFirstBattle()
    {
        SendQuestScenario story;
        story.questId = PROLOGUE;
        EXPECT_EQ(Ask(story)->addFreeDiamond, 10);
        EXPECT_EQ(Ask(IntoFirstBattle<SendQuestStart>())->subResult, SubResult::SUCCESS);
        SendQuestBattle battle;
        battle.questId = FIRST_BATTLE;
        // The cost shows in the reply to the battle request: of 20 AP, 1 is paid and 19 are left.
        const auto paid = Ask(battle);
        EXPECT_THAT(std::tie(paid->maxAp, paid->nowAp, paid->costAp), FieldsAre(20, 19, 1));
    }

    // Needs a battle in progress, so BeginFirstBattle comes first. There is one entry for each of
    // the quest's three missions, true for one that has now been fulfilled.
    auto Win(std::deque<bool> missions)
    {
        SendQuestEnd end;
        end.result = SendQuestEnd::Result::Cleared;
        end.newMissions = std::move(missions);
        return Ask(end);
    }
};

TEST_F(PlayLoop, APartyAndItsLendersAreThereAtTheNextLogin)
{
    SendPartySetAll party;
    // The empty places have to keep their positions: 6, 0, 0, 2, 0, 21 comes back in this order at
    // the login, with the summon 41 as a seventh entry.
    party.party = {.no = 4, .units = {LIZA, 0, 0, ALEX, 0, RANDY}, .summon = OWN_SUMMON};
    Ask(party);
    SendPartyName name;
    name.idx = 4;
    name.name = "散歩";
    Ask(name);
    SendSetPartner partner;
    partner.partnerUId = LIZA;
    Ask(partner);
    SendBeastLend lend;
    // The third place is used and the first two stay empty, so a list that closes its gaps would
    // not compare equal.
    lend.lendIds[2] = OWN_SUMMON;
    EXPECT_EQ(Ask(lend)->lendsId, lend.lendIds);

    LogIn();
    const auto login = Api().RecvLogin();
    // Requests count parties from 1 and the login's lists count from 0, so party 4 is found at
    // index 3.
    EXPECT_THAT(login->edit[3], ElementsAre(LIZA, 0, 0, ALEX, 0, RANDY, OWN_SUMMON));
    EXPECT_THAT(std::tie(login->partyName[3], login->partnerUid), FieldsAre("散歩", LIZA));
    EXPECT_EQ(login->supportSummons, lend.lendIds);
}

TEST_F(PlayLoop, AQuestIsFoughtContinuedAndWon)
{
    BeginFirstBattle();
    // Copied, because Me() returns a temporary and std::tie keeps references to the fields.
    const server::QuestRun run = Me().run;
    EXPECT_THAT(std::tie(run.questId, run.party, run.supporter), FieldsAre(FIRST_BATTLE, 4, LENDER));
    const auto continued = Ask(SendQuestContinue{});
    // The free diamonds are compared with what the server has left, so the reply cannot report one
    // amount while another is stored.
    EXPECT_THAT(std::tie(continued->payDiamond, continued->freeDiamond), FieldsAre(0, Me().freeDiamonds));

    const auto won = Win({true, true, false});
    // A fulfilled mission brings 5, the missed one 0. The 1000 gold is added to the 30000 the
    // player began with, which makes 31000.
    EXPECT_THAT(won->mission, ElementsAre(FieldsAre(true, 5), FieldsAre(true, 5), FieldsAre(false, 0)));
    EXPECT_THAT(std::tie(won->nowGold, won->addGold, won->support.userId), FieldsAre(31000, 1000, LENDER));
    const auto quests = Ask(SendQuestMap{})->mainQuestList;
    ASSERT_EQ(quests.size(), 3u);
    // The quest just won is the second in the list, and its missions must be stored exactly as Win
    // sent them.
    EXPECT_THAT(quests[1]->mission, ElementsAre(true, true, false));
}

TEST_F(PlayLoop, AMasteredQuestIsSkippedAndApComesFromAnItem)
{
    BeginFirstBattle();
    // Here all three missions are fulfilled, unlike in the test above, so that the skip is tried
    // on a quest with nothing left to do.
    Win({true, true, true});
    auto skip = IntoFirstBattle<SendQuestSkip>();
    skip.skipTicketCount = 2;
    EXPECT_THAT(Ask(skip)->ticketList, ElementsAre(Pointee(FieldsAre(SKIP_TICKET, 3, 2))));

    SendStaminaItem drink;
    drink.itemMasterId = AP_POTION;
    drink.itemCount = 2;
    const auto drunk = Ask(drink);
    EXPECT_THAT(std::tie(drunk->usedItemMasterId, drunk->itemCount, drunk->usedCount), FieldsAre(AP_POTION, 1, 2));
    // Read after the request, so the AP in the reply is checked against what was really stored.
    EXPECT_EQ(drunk->nowAp, Me().ap);
}

TEST_F(PlayLoop, ADrawGivesUnitsForDiamondsAndEntersTheHistory)
{
    SendLotteryRate rate;
    rate.id = 101;
    // The line-up is fetched before the draw, so that the drawn units can be held against it.
    const auto lineUp = Ask(rate)->data.rateUnit;
    SendLotteryExecute draw;
    draw.id = 101;
    draw.type_Id = GachaParam::LotteryType::TYPE2_DIA;
    const auto drawn = Ask(draw);

    ASSERT_EQ(drawn->unitList.size(), 10u);
    for (const auto& unit : drawn->unitList) {
        EXPECT_TRUE(lineUp.Find(unit->unitInfo->masterId));
        // A unit must be in the reply and also in the player's possession on the server.
        EXPECT_TRUE(Me().units.contains(unit->unitInfo->masterId));
    }
    EXPECT_THAT(std::tie(drawn->status->diamond, drawn->status->freeDiamond), FieldsAre(0, 2500));
    // The history has an entry for each unit, not for each draw: one draw gives ten.
    EXPECT_EQ(Ask(SendLotteryHistory{})->historyList.size(), 10u);
}

TEST_F(PlayLoop, UnitsAndSummonsGrow)
{
    SendUnitLevelup level;
    level.unitUId = ALEX;
    level.items = {{.masterId = SMALL_EXP, .count = 3}};
    const auto trained = Ask(level);
    EXPECT_THAT(trained->items, ElementsAre(Pointee(FieldsAre(SMALL_EXP, 7))));
    EXPECT_THAT(std::tie(trained->exp, trained->gold), FieldsAre(Me().units[ALEX].exp, Me().gold));

    // All three values start at 2, so the results differ from the counts sent: 2 + 1 = 3 for limit
    // and arousal, 2 + 2 = 4 for technic. A reply that merely returned the count would fail.
    server.EditPlayer([](server::Player& player) {
        player.units[ALEX].limit = player.units[RANDY].technic = player.summons[SPARE_SUMMON].arousal = 2;
    });
    SendUnitBreak limit;
    limit.targetUId = ALEX;
    limit.count = 1;
    EXPECT_EQ(Ask(limit)->afterLimit, 3);
    SendUnitTechnic technic;
    technic.targetUId = RANDY;
    technic.count = 2;
    EXPECT_EQ(Ask(technic)->afterTechnic, 4);
    SendBeastEnhance arouse;
    arouse.targetMId = SPARE_SUMMON;
    arouse.count = 1;
    EXPECT_EQ(Ask(arouse)->afterArousal, 3);

    SendEvolTreeSet icon;
    icon.unitId = ALEX;
    icon.acquires[1] = true;
    EXPECT_EQ(Ask(icon)->info.useItemInfoList.size(), 2u);
    // The ore is taken away before the whole map is bought with diamondCode, and the diamonds in
    // the reply have to agree with what the server has left.
    server.EditPlayer([](server::Player& player) { player.materials.erase(ORE); });
    SendEvolTreeSetAll map;
    map.unitId = ALEX;
    map.diamondCode = 1;
    const auto tree = Ask(map)->info;
    EXPECT_THAT(std::tie(tree.evoltreeLv, tree.useDiamondInfo.currentFreeDiamond), FieldsAre(2, Me().freeDiamonds));
}

TEST_F(PlayLoop, EquipmentIsCraftedAndImproved)
{
    SendEquipmentCreate craft;
    craft.masterId = 10;
    const auto crafted = Ask(craft);
    // The piece is looked up under the uniqueId from the reply; at() throws if the server has
    // stored nothing there.
    EXPECT_THAT(std::tie(crafted->type, crafted->masterId), FieldsAre(2, Me().equipment.at(crafted->uniqueId).id));

    SendEquipmentEnhance enhance;
    enhance.uniqueId = WORN_SWORD;
    // One of the player's ten ore is used, so 9 are left.
    EXPECT_THAT(Ask(enhance)->materialList, ElementsAre(Pointee(FieldsAre(ORE, 9, startTime))));
    SendEquipmentGrant grant;
    grant.uniqueId = WORN_SWORD;
    // The test does not fix which ability is granted, so the number is remembered and looked for
    // in the list afterwards.
    const int ability = Ask(grant)->abilityNum;
    SendEquipmentFavorite favorite;
    favorite.favoriteUId = WORN_SWORD;
    favorite.isFavorite = true;
    Ask(favorite);

    const auto sword = Ask(SendEquipmentGetList{})->weaponList.at(0);
    // Three separate requests changed the same sword; reading it back once shows that none of them
    // undid another.
    EXPECT_THAT(std::tie(sword->strVal, sword->abilityNo, sword->flagFavorite), FieldsAre(1, ability, true));
}

TEST_F(PlayLoop, EquipmentIsHandedOnAndSold)
{
    SendUnitEquip equip;
    equip.unitUId = RANDY;
    equip.type = SendUnitEquip::EquipType::WEAPON;
    equip.equipUId = WORN_SWORD;
    // The sword starts out with ALEX, so handing it to RANDY names ALEX as the one who loses it.
    // The next request gives it back and must name RANDY; the two steps depend on this order.
    EXPECT_EQ(Ask(equip)->removeUId, ALEX);
    SendUnitEquipList equipAll;
    equipAll.dataList = {{.unitId = ALEX, .weaponUId = WORN_SWORD, .accessoryUId = CHARM}};
    EXPECT_THAT(Ask(equipAll)->weaponRemoveUnitIds, ElementsAre(RANDY));
    EXPECT_EQ(Me().units[ALEX].accessory, CHARM);

    SendEquipmentSell sell;
    sell.sellUIds = {SPARE_SWORD};
    // The balance after the first sale is the base for the second: 4 ore bring 40 gold, and 10 - 4
    // = 6 ore remain.
    const int gold = Ask(sell)->gold;
    EXPECT_FALSE(Me().equipment.contains(SPARE_SWORD));
    SendMaterialSell sellOre;
    sellOre.sellMats = {{.mId = ORE, .num = 4}};
    const auto sold = Ask(sellOre);
    EXPECT_THAT(std::tie(sold->nowGold, sold->addGold), FieldsAre(gold + 40, 40));
    EXPECT_EQ(Me().materials[ORE], 6);
}

TEST_F(PlayLoop, PresentsAndRewardsAreReceived)
{
    SendPresentReceive one;
    one.receiveCode = Present::Enum::ReceiveCode::RECEIVE_ONE;
    one.presentId = 5;
    EXPECT_EQ(Ask(one)->objectList.at(0)->objectType, KindParam::Category::Gold);
    // The present adds 5000 to the 30000 a new player has.
    EXPECT_EQ(Me().gold, 35000);
    EXPECT_EQ(Ask(SendPresentReceiveAll{})->receiveCount, 3);
    // One received alone and three together make four entries.
    EXPECT_EQ(Ask(SendPresentHistory{})->list.size(), 4u);

    SendAchievementReceive reward;
    reward.receiveCode = Present::Enum::ReceiveCode::RECEIVE_ONE;
    reward.receoveCodeId = 201;
    EXPECT_EQ(Ask(reward)->receiveCount, 1);
    EXPECT_EQ(Ask(SendAchievementHistoryAll{})->list.at(0)->achievementId, 201);
}

TEST_F(PlayLoop, TheShopsSell)
{
    SendShopBuy buy;
    buy.id = 6;
    buy.num = 3;
    const auto bought = Ask(buy);
    EXPECT_THAT(
        std::tie(bought->freeDiamondNum, bought->CompensationDiamondNum, bought->goldNum), FieldsAre(2700, 0, 30000));
    SendExchangeExcute exchange;
    exchange.id = 102;
    exchange.num = 1;
    EXPECT_EQ(Ask(exchange)->response, ReceiveExchangeExcute::Response::SUCCESS);

    SendPurchaseSetBirthday birthday;
    // Year and month cannot pass for each other, as 2000 is no month.
    birthday.year = 2000;
    birthday.month = 4;
    EXPECT_TRUE(Ask(birthday)->isSuccess);
    SendIAPReceipt receipt;
    receipt.purchaseId = 101;
    receipt.payload = "receipt";
    EXPECT_EQ(Ask(receipt)->payDiamond, 98);
    SendExecuteCheck check;
    // Asks about the same purchase whose receipt was handed in just before.
    check.AddPurchaseID(101);
    EXPECT_THAT(Ask(check)->purchaceContentList, ElementsAre(Pointee(FieldsAre(101, 80002, 0))));
}

TEST_F(PlayLoop, PreferencesAreKept)
{
    SendSetPushConfig pushes;
    // One flag of three is set, and it must arrive in the third place with the other two still
    // false; a flag sent in the wrong order would light up another.
    pushes.invitePushFlag = true;
    Ask(pushes);
    SendSetPopUpStatus popup;
    popup.popupId = TutorialPopupID::EVOLTREE;
    Ask(popup);
    SendBundleSet bundles;
    bundles.bundleVer = 7;
    Ask(bundles);

    // One copy is taken after all three requests, so a later one that overwrote an earlier
    // preference would be noticed.
    const server::Preferences kept = Me().preferences;
    EXPECT_THAT(kept.pushes, ElementsAre(false, false, true));
    EXPECT_THAT(std::tie(kept.seenPopups[2], kept.bundleVersion), FieldsAre(true, 7));
}

} // namespace
} // namespace game
