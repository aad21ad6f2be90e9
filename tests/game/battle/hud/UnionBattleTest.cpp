/*
 * Plays battles that several players fight together, with this device as one member and the
 * server's UnionBattle record standing for the rest. Stand logs in, joins and quiets both the
 * local party and the boss; Serve then edits the server's record, and the client hears of the edit
 * with a later exchange. So a test has to wait, by AwaitExchanges or StepUntil, between an edit
 * and the look at its effect. Served gives the server's view, against which damage, counts and
 * states of the client are held. Endings are judged by the battle scene being gone, by the subpage
 * that follows and by whether resumeReq is still set.
 */
#include "engine/base/Service.h"
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/rules/UnionBattle.h"
#include "tests/support/PhoneLine.h"
#include "tests/support/Shot.h"
#include "tests/support/UnionScene.h"

namespace game {
namespace {

using server::List;
using server::UnionBattle;
using server::Value;

// Slot 0 is the host, who alone decides on continuing for everybody; Stand(1) and Stand(2) make
// this device a guest. A size of 1 leaves the player without companions, which keeps the sums of
// damage free of other people's blows.
class UnionFight : public UnionScene {
protected:
    // Nobody on this device acts, and the boss announces nothing.
    void Stand(int slot = 0, int size = 4)
    {
        // The diamonds have to be in the server's record before LogIn, so that the client starts
        // from the same number.
        server.EditPlayer([](server::Player& player) { player.freeDiamonds = 500; });
        LogIn();
        Join(slot, size);
        HoldActors();
        // Puts the boss's announcement off to the time limit. RaiseAura takes this back when a
        // test wants one.
        Serve([](UnionBattle& battle) { battle.auraEnd = UnionBattle::TimeLimit; });
    }

    void Serve(const std::function<void(UnionBattle&)>& edit) { EditUnionBattle(server, edit); }
    static BattleCoUnion& Exchange() { return *Fight().coUnion; }
    static BattleUnionAction& Action() { return *Fight().header->monsterDeck.unionAction; }
    static bool IsPartyDown() { return BattleUtils::CheckAnnihilation(Fight().Units()); }

    // The assertion sits in a helper, so a failure leaves only this function and the test itself
    // runs on. The extra 0.4 seconds let a window finish opening before it is photographed or
    // tapped.
    void Await(std::string_view words, const std::string& shot = "", double seconds = 60)
    {
        ASSERT_TRUE(StepUntil([&] { return Sees(words); }, seconds)) << words << " among " << TextsOnShow();
        StepSeconds(0.4);
        if (!shot.empty())
            Shot(shot);
    }

    // Both halves are needed. With the local party alone down, the battle goes on for the others
    // and the player is offered to cheer; only when the server's fighters are down as well does
    // the host have to decide about a continue.
    void FellEverybody()
    {
        Fell(Fight().Units());
        Serve([](UnionBattle& battle) {
            for (server::Fighter& fighter : battle.fighters)
                fighter.hp = 0;
        });
    }

    void RaiseAura()
    {
        // An end in the past makes the aura due at once, but the countdown starts only after the
        // client has heard of it, hence the wait.
        Serve([](UnionBattle& battle) { battle.auraEnd = -1000; });
        StepUntil([] { return Action().isCountDown; });
    }

    // Its news is under way when this returns.
    void EndBattle(server::UnionState end)
    {
        // The order matters. An exchange is finished first and the requests are forgotten, so that
        // the wait below sees a new one; the delay is set before the state, so that the update
        // carrying the end is the slow one. Callers then have about two seconds in which the
        // battle is over on the server but not here.
        AwaitExchanges(1);
        server.ForgetRequests();
        server.Fail({.path = "/coop/update", .delay = std::chrono::seconds(2)});
        Serve([end](UnionBattle& battle) { battle.state = end; });
        StepUntil([&] { return !server.Requests("/coop/update").empty(); });
    }

    void ContinueDuring(server::UnionState end)
    {
        Stand();
        FellEverybody();
        Await("残り時間以内に");
        EndBattle(end);
        // This tap falls into the two seconds that EndBattle leaves, so the continue and the news
        // of the end cross each other.
        Tap(Fight().defeated->battleContinueWindow->At("ContinueButton"));
    }

    // The way out of a lost battle has two windows, the notice and then the advice, and both want
    // an OK. At the end no battle may be left to resume.
    void LeaveAfter(std::string_view notice, const std::string& shot = "")
    {
        Await(notice, shot, 90);
        TapText("OK");
        Await("アドバイス");
        TapText("OK");
        StepUntil([] { return !FindBattle(); });
        EXPECT_FALSE(SaveQB().resumeReq);
    }
};

TEST_F(UnionFight, IsWonOnAutoBesideSamplePlayers)
{
    // Set before Join, because this fight is to be fought: Join is called without Stand, and the
    // actors are not held.
    Share::Get().save.config.skillAuto = true;
    Join();
    StepSeconds(9);
    Shot("fight");
    ASSERT_TRUE(StepUntil([] { return SaveQB().resultReq; }, 300));
    const UnionBattle served = Served();
    EXPECT_GT(served.fighters[0].damage, 0);
    EXPECT_GT(served.breaks, 0);
    // The treasures counted on this device must be as many as the server has dropped for this
    // fighter.
    EXPECT_EQ(SaveQB().treasure0Count, std::ssize(served.fighters[0].drops));
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, WhatIsAddedDuringAnExchangeGoesWithTheNextAndNothingCountsTwice)
{
    Stand(0, 1);
    server.ForgetRequests();
    // Three answers are cut short, so the client has to report the same things again. The 700 must
    // still come off the boss a single time.
    server.Fail({.path = "/coop/update", .times = 3, .damage = server::Damage::CutShort});
    const int before = SaveQB().givenDamage;
    Fight().Damage(Fight().Boss(), 700, {.summon = true});
    StepUntil([&] { return !server.Requests("/coop/update").empty(); });
    // Pushed while a request is already on its way. If the client emptied its list on the answer
    // to that request, this entry would be lost and the defence debuff of 30 would not arrive.
    Exchange().bossStatusList.push_back(
        {SendCoopUpdate::Status::StateFlag::Add, ToInt(SkillParam::StatusType::DEBUFF_DEFENSE), 0, 60, 0, 30});
    AwaitExchanges(3);
    EXPECT_EQ(Fight().Boss().chara->hp, Fight().Boss().mdata->hp - before - 700);
    EXPECT_EQ(Fight().Boss().chara->debuffParam.defense, 30);
}

TEST_F(UnionFight, ASummonThatHasStruckBeforeItsJoiningWasSentOpensNoBurst)
{
    Stand(0, 1);
    // The summon is entered together with a blow of 700 that it has already struck, before an
    // exchange could report that it joined. The entry must be used up, its state going back to 0,
    // without a burst being opened on the server.
    const int summon = Exchange().summonId = SaveQB().summon.masterIdArray[0];
    Exchange().summonInfo[0] = {summon, 700, 1};
    AwaitExchanges(3);
    EXPECT_EQ(Exchange().summonInfo[0].state, 0);
    EXPECT_TRUE(Served().burst.empty());
}

// The line stays dead here, unlike in the test with three broken answers. The player is sent to
// the title, but resumeReq stays set, so the battle can still be taken up again.
TEST_F(UnionFight, TenLostReportsLeadToTheTitle)
{
    Stand();
    server.Fail({.path = "/coop/update", .times = server::Fault::Always, .damage = server::Damage::HangUp});
    Await("タイトルへ遷移します");
    EXPECT_TRUE(SaveQB().resumeReq);
    TakeErrors();
}

TEST_F(UnionFight, ASummonOpensABurstThatTheOthersJoin)
{
    Stand();
    Serve([](UnionBattle& battle) { battle.clock = battle.fighters[0].polls = 30; });
    // Fills the gauge, as the button is pressed by hand right after.
    SaveQB().summon.gaugeArray[0] = 1;
    Fight().footer->summon->OnSummonButton(0);
    Await("BURST ×3", "ring");
    Await("BURST TANDEM!");
    StepSeconds(0.6);
    Shot("burst");
    StepSeconds(2.5);
    Shot("burst-strike");
    // Read once the party's own blows are over, and compared again after the burst: its damage
    // goes to the boss but must not be added to what this player has given.
    const int own = SaveQB().givenDamage;
    StepUntil([] { return !Exchange().IsBurstTandemRun(); });
    EXPECT_GT(Exchange().burstTandem.burstTandemDamage, 0);
    // The boss's health has to agree with the server's books: full health less the damage of all
    // fighters and less otherDamage.
    EXPECT_EQ(Fight().Boss().chara->hp,
        Fight().Boss().mdata->hp - Served().Sum(&server::Fighter::damage) - Served().otherDamage);
    EXPECT_EQ(SaveQB().givenDamage, own);
}

TEST_F(UnionFight, HitsPreventTheSpecialAction)
{
    Stand(0, 1);
    RaiseAura();
    // Measures the growth of the total, so the cases do not depend on one another. It changes the
    // job of unit 0 as it goes.
    const auto pointsOf = [&](UnitParam::Job job, bool skill, bool tandem, int hits) {
        const int before = Action().totalPreventPoint;
        Unit(0).job = job;
        Action().GaugeValue(Unit(0), skill, tandem, false, hits);
        return Action().totalPreventPoint - before;
    };
    EXPECT_EQ(pointsOf(UnitParam::Job::Mage, true, false, 2), 60);
    EXPECT_EQ(pointsOf(UnitParam::Job::Knight, true, false, 3), 14);
    EXPECT_EQ(pointsOf(UnitParam::Job::Healer, false, false, 1), 5);
    // A tandem earns nothing by itself; the same call gives 100 further down, once unsendTandem is
    // set. Up to here the total is 60 + 14 + 5 = 79, which is not enough to stop the countdown.
    EXPECT_EQ(pointsOf(UnitParam::Job::Mage, false, true, 1), 0);
    AwaitExchanges();
    Shot("warning");
    EXPECT_TRUE(Action().isCountDown);

    const int stones = SaveQB().tandemStock;
    Fight().cutin->linkCutin->unsendTandem = true;
    // Brings the total to 179, which prevents the action. The reward is one more tandem stone, and
    // the server must not have counted an action.
    EXPECT_EQ(pointsOf(UnitParam::Job::Mage, false, true, 1), 100);
    Await("SMASH!", "smash");
    EXPECT_EQ(SaveQB().tandemStock, stones + 1);
    EXPECT_EQ(Served().actions, 0);
}

// No points are earned here, so the countdown runs out, the party loses health and one action is
// counted.
TEST_F(UnionFight, AnUnpreventedSpecialActionStrikesTheParty)
{
    Stand(0, 1);
    RaiseAura();
    Fight().Boss().chara->defense = 0; // only the attack counts
    const int64_t before = BattleUtils::TotalHp(Fight().Units());
    Await("ドドンガドン", "fired");
    EXPECT_LT(BattleUtils::TotalHp(Fight().Units()), before);
    EXPECT_EQ(SaveQB().actionCount, 1);
}

TEST_F(UnionFight, APartsLightGoesOutForTheBossToUseItsSkillsOrWithTheBoss)
{
    Stand(0, 1);
    BattleCharaObj& boss = Fight().Boss();
    // Works on a copy of the boss's record, so that the effects written below do not change the
    // table's own row.
    MonsterData row = *boss.mdata;
    boss.mdata = &row;
    const auto isLit = [&] { return boss.skillMotionEffect.root && boss.skillMotionEffect.root->IsActive(); };
    const auto light = [&](const char* effect) {
        row.parts[0].effect = row.parts[1].effect = effect;
        RaiseAura();
        StepUntil(isLit);
    };
    light("ef_skill_rain_fire");
    // The light must go out while the countdown is still running, or the end of the countdown
    // could be what put it out.
    EXPECT_TRUE(StepUntil([&] { return !isLit(); }, 5));
    EXPECT_TRUE(Action().isCountDown);

    StepUntil([] { return !Action().isCountDown; });
    light("ef_link_unit_aura"); // it would shine for ever
    // More than the boss has, so it dies by the others' hands. As the countdown is still on
    // afterwards, it is the death that puts the lasting light out.
    Serve([](UnionBattle& battle) { battle.otherDamage = 1'000'000; });
    StepUntil([&] { return !boss.IsAlive(); });
    Step();
    EXPECT_TRUE(Action().isCountDown);
    EXPECT_FALSE(isLit());
}

TEST_F(UnionFight, AnActionThatWasMissedDoesNotStrikeInPlaceOfAPreventedOne)
{
    Stand(0, 1);
    // The server already counts an action that this device has not seen. When the current one is
    // prevented with the full points, the missed one must not be made up for, and the party's
    // health stays as it was.
    Serve([](UnionBattle& battle) { battle.actions = 1; });
    RaiseAura();
    const int64_t before = BattleUtils::TotalHp(Fight().Units());
    Action().AddGaugeValue(Fight().Boss().mdata->prevent_point);
    Await("SMASH!", "", 10);
    EXPECT_EQ(BattleUtils::TotalHp(Fight().Units()), before);
}

// With the party down the countdown is broken off instead of running out, and the aura has to be
// switched off on that path too.
TEST_F(UnionFight, AWarningThatThePartysFallEndsTakesItsAuraAlong)
{
    Stand(1);
    RaiseAura();
    const Object& aura = Fight().Boss().auraEffect->Host();
    ASSERT_TRUE(aura.IsActive());
    Fell(Fight().Units());
    StepUntil([] { return !Action().isCountDown; });
    EXPECT_FALSE(aura.IsActive());
}

TEST_F(UnionFight, AStampWaitsForTheLastOnesInterval)
{
    Stand();
    // Looks into the news kept for the member in slot 1, under the sender's slot 0, so it tells
    // what the server has passed on and not what this device shows.
    const auto sent = [&] { return Served().fighters[1].news.stamps[0]; };
    const auto pick = [&](const char* cell) {
        StepUntil([&] { return CanTap(Exchange().stamp->Host().At("Button")); });
        Tap(Exchange().stamp->Host().At("Button"));
        StepSeconds(0.4);
        Shot("stamps");
        TapNamed(cell);
    };
    pick("Cell4");
    StepSeconds(0.6);
    Shot("balloon");
    StepUntil([&] { return sent() == Model().stamp.haveStamp[0]; }, 3);
    // The interval of the first stamp is still running, so this choice waits with the window open.
    // The tap on the next cell must not replace it: what is sent in the end is the second stamp,
    // which belongs to Cell5.
    pick("Cell5");
    TapNamed("Cell6");
    StepSeconds(0.3);
    EXPECT_TRUE(Exchange().stamp->IsWindowShown());
    // The list of recent stamps changes only with the sending, so the first stamp is still at its
    // head while the second waits.
    EXPECT_EQ(Model().stamp.RecentUseStamp()[0], Model().stamp.haveStamp[0]);
    StepUntil([&] { return sent() == Model().stamp.haveStamp[1]; }, 6);
    EXPECT_FALSE(Exchange().stamp->IsWindowShown());
    EXPECT_EQ(Model().stamp.RecentUseStamp()[0], Model().stamp.haveStamp[1]);
}

TEST_F(UnionFight, TheBackKeyClosesTheStampsBeforeItOpensTheMenu)
{
    Stand();
    const Object& button = Exchange().stamp->Host().At("Button");
    StepUntil([&] { return CanTap(button); });
    Tap(button);
    StepSeconds(0.4);
    EXPECT_TRUE(Exchange().stamp->IsWindowShown());
    Input::PressKey(Key::Back);
    StepSeconds(0.4);
    // One press has to do one thing: the stamps are closed, and the menu must not have opened
    // behind them.
    EXPECT_FALSE(Exchange().stamp->IsWindowShown() || Sees("メニュー"));
}

TEST_F(UnionFight, AStampsBalloonComesWithItsPicture)
{
    Stand();
    Exchange().stamp->OtherUserStamp(0, "ソラノ", 1);
    const auto stamp = [] { return World::Get().FindShown("ImageStamp"); };
    // Stops in the first frame in which the balloon is seen, so a picture that arrives a little
    // later would fail the test.
    StepUntil(stamp);
    EXPECT_TRUE(Ref<Object>(stamp())->At<Image>().sprite);
}

TEST_F(UnionFight, CheersHealOnceAReply)
{
    Stand();
    Unit(0).chara->hp = 1;
    // Two cheers come in one answer but heal once: from 1 the health rises by a tenth of the
    // maximum, not by two tenths.
    Serve([](UnionBattle& battle) { battle.fighters[2].cheers += 2; });
    AwaitExchanges(3);
    EXPECT_EQ(Unit(0).chara->hp, 1 + Unit(0).chara->hpMax / 10);
}

TEST_F(UnionFight, AFallenGuestCheersAndSharesTheVictory)
{
    Stand(1);
    Fell(Fight().Units());
    Await("みんなを回復できます", "fallen");
    // A guest may retire but not continue, so the first button must be on show and the second must
    // not react.
    EXPECT_FALSE(FindText("リタイア") == nullptr || CanTap(Fight().defeated->Host().At("Buttons/ContinueButton")));
    TapText("応援");
    Await("OK!", "cheer");
    // The first tap is acknowledged on the screen while the server still counts none. After the
    // second tap and an exchange it counts one, and the acknowledgement is gone.
    EXPECT_EQ(Served().fighters[1].cheers, 0);
    TapText("応援");
    AwaitExchanges();
    EXPECT_EQ(Served().fighters[1].cheers, 1);
    EXPECT_FALSE(Sees("OK!"));

    Serve([](UnionBattle& battle) { battle.otherDamage = 1'000'000; });
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, WhoFallsAsTheOthersWinIsNotAskedToGiveUp)
{
    Stand(1);
    Fell(Fight().Units());
    StepSeconds(0.3);
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Success; });
    // Stops at whichever comes first, the result or the offer to retire; the expectation then
    // tells which it was.
    StepUntil([&] { return SaveQB().resultReq || Sees("リタイア"); });
    EXPECT_TRUE(SaveQB().resultReq);
}

TEST_F(UnionFight, AFallenPartySharesAVictoryThatIsTheFirstItHears)
{
    // Holds the updates back from the start, so that the first one to come through already carries
    // the victory. The party has no earlier state of the battle to compare it with.
    SetService<Carrier, PhoneLine>().Break({.kind = Gap::Held, .seconds = 20, .from = "/coop/update"});
    Stand(1);
    Fell(Fight().Units());
    Await("みんなを回復できます");
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Success; });
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, TheHostsContinueRaisesEverybody)
{
    Stand();
    FellEverybody();
    Await("残り時間以内に", "host-decides");
    TapText("コンティニュー");
    StepUntil([] { return Fight().mainLoop; });
    AwaitExchanges();
    EXPECT_FALSE(IsPartyDown() || Fight().manager->IsPause());
    // The continue is paid by one and raises all: member 3 has to be up again in the client's own
    // copy too, and both sides must agree on the diamonds that are left.
    EXPECT_GT(Model().mainToGame.unionParam.userUnionArray[3].hp, 0);
    EXPECT_EQ(Model().userInfo.freeDiamond, server.GetPlayer().freeDiamonds);

    FellEverybody();
    Await("残り時間以内に");
    // Leaves two seconds for the second decision, which the host lets pass.
    Serve([](UnionBattle& battle) { battle.continueEnd = battle.clock + 2; });
    LeaveAfter("討伐終了");
}

TEST_F(UnionFight, AContinueThatComesAfterTheVictoryLeadsToTheResult)
{
    Stand();
    FellEverybody();
    Await("残り時間以内に");
    server.Fail({.path = "/coop/continue", .body = List(9, 1, 1, 0, 500)});
    TapText("コンティニュー");
    Await("ダイヤは消費されません");
    // The victory is served while the notice that no diamonds were spent is still open. Its OK
    // must lead on to the result and not back to the decision.
    Serve([](UnionBattle& battle) { battle.otherDamage = 1'000'000, battle.state = server::UnionState::Success; });
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, AVictoryThatOvertakesAContinueLeadsToTheResult)
{
    // The continue was tapped after the server had its victory, so the answer to it can no longer
    // matter.
    ContinueDuring(server::UnionState::Success);
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, ADefeatThatOvertakesAContinueIsToldAllTheSame)
{
    // The same crossing with a timeout: the notice of the flight must still appear, although a
    // continue was just under way.
    ContinueDuring(server::UnionState::Timeout);
    LeaveAfter("が逃走したため");
}

TEST_F(UnionFight, TheEndReachesAHostWhosePartyFallsWhileAContinueIsBeingPaid)
{
    using enum server::UnionState;
    for (const server::UnionState end : {Timeout, Success}) {
        Stand();
        TapNamed("MenuButtonObj");
        TapNamed("UnionBattleContinueButton");
        Await("復活しますか");
        EndBattle(end);
        TapNamed("AnyTimeContinueButton");
        // The party falls while both the payment and the news of the end are open. The fall must
        // not start a decision that the ended battle will not answer.
        Fell(Fight().Units());
        // Leaves the lost battle completely, so that the second pass can stand up a new one. The
        // victory needs no taps and is awaited after the loop.
        if (end == Timeout)
            LeaveAfter("が逃走したため");
    }
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, TheShopClosesWhenTheOthersWin)
{
    Stand();
    Model().userInfo.payDiamond = Model().userInfo.freeDiamond = 0;
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    Fell(Fight().Units());
    TapText("コンティニュー");
    Await("復活しますか");
    TapText("コンティニュー");
    Await("¥980");
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Success; });
    // Waits for the client's own knowledge of the victory; the server's state alone does not close
    // anything here.
    StepUntil([] { return Exchange().isCoWin; });
    EXPECT_FALSE(Sees("¥980")) << "it would lead back to the offer, and from there out of the victory";
}

TEST_F(UnionFight, TheStampsDoNotLeadBackToGivingUpOnceTheOthersHaveWon)
{
    Stand(1);
    Fell(Fight().Units());
    Await("みんなを回復できます");
    const Object& button = Exchange().stamp->Host().At("Button");
    StepUntil([&] { return CanTap(button); });
    Tap(button);
    StepSeconds(0.4);
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Success; });
    StepUntil([] { return Exchange().isCoWin; });
    // If the window had closed with the victory, the key press below would test something else, so
    // the test stops here in that case.
    ASSERT_TRUE(Exchange().stamp->IsWindowShown());
    Input::PressKey(Key::Back);
    StepUntil([&] { return SaveQB().resultReq || Sees("リタイア"); });
    EXPECT_TRUE(SaveQB().resultReq);
}

TEST_F(UnionFight, TheAnyTimeContinueOutlastsTheShopButNotTheParty)
{
    Stand();
    Model().userInfo.payDiamond = Model().userInfo.freeDiamond = 0;
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    TapNamed("MenuButtonObj");
    TapText("コンティニュー");
    Await("復活しますか");
    TapNamed("AnyTimeContinueButton");
    TapText("¥980");
    Await("購入しました");
    TapText("OK");
    // After the purchase the offer is back with the new number of diamonds, so the shop has
    // returned to it rather than closed it.
    Await(fmt::format("{}個", Model().userInfo.TotalDiamond()));

    Fell(Fight().Units());
    Await("みんなを回復できます");
    // Once the party is down this offer no longer fits, and the window for the fallen takes its
    // place.
    EXPECT_FALSE(Sees("復活しますか"));
}

TEST_F(UnionFight, AGuestWaitsForTheHostsContinue)
{
    Stand(2);
    FellEverybody();
    Await("選択しています", "guest-waits");
    // Nobody taps anything here: the host is another player, and the continue comes by way of the
    // server.
    StepUntil([] { return Fight().mainLoop; });
    EXPECT_FALSE(IsPartyDown() || Sees("選択しています"));

    FellEverybody();
    Await("選択しています");
    Serve([](UnionBattle& battle) { battle.Retire(0, server::UnionState::HostRetired); });
    LeaveAfter("ホストがリタイアしたため", "host-retired");
}

TEST_F(UnionFight, AHostWhomTheServerNoLongerWaitsForIsToldSo)
{
    // The same end is told in two ways. A host who was just deciding hears that the time for it
    // has passed; one who is still fighting gets the general message.
    const auto giveUpOnHost = [](UnionBattle& battle) { battle.state = server::UnionState::HostTimeout; };
    Stand();
    FellEverybody();
    Await("残り時間以内に");
    Serve(giveUpOnHost);
    LeaveAfter("受付時間が過ぎたため");

    Stand();
    Serve(giveUpOnHost);
    Await(BattleCoUnion::MESSAGE);
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
}

TEST_F(UnionFight, AHostWhoIsLeavingIsNotToldAgainThatTheBattleIsOver)
{
    for (const bool hasGivenUp : {false, true}) {
        Stand();
        if (hasGivenUp) {
            Fell(Fight().Units());
            TapText("リタイア");
            TapText("諦める");
            Await("アドバイス");
        } else {
            FellEverybody();
            Await("残り時間以内に");
            // Here the refused continue itself tells the host that the time is over, so the state
            // that arrives afterwards is old news.
            server.Fail({.path = "/coop/continue", .body = List(server::SubResult::SystemMax, 0, 3, 0, 500)});
            TapText("コンティニュー");
            Await("受付時間が過ぎたため");
        }
        Serve([](UnionBattle& battle) { battle.state = server::UnionState::HostTimeout; });
        // Waits until the client has taken in the end, and then another second, before it checks
        // that no second message has come up.
        StepUntil([] { return Exchange().IsFinish(); });
        StepSeconds(1);
        EXPECT_FALSE(Sees(BattleCoUnion::MESSAGE));
        Restart();
    }
}

TEST_F(UnionFight, AContinueAnswersWhoeverWasAboutToRetire)
{
    Stand(1);
    Fell(Fight().Units());
    TapText("リタイア");
    Await("本当に諦めますか");
    // The server raises everybody while the question is open. The fight goes on, so the question
    // must be withdrawn without an answer.
    Serve([](UnionBattle& battle) { battle.Continue(); });
    StepUntil([] { return Fight().mainLoop; });
    EXPECT_FALSE(Sees("本当に諦めますか"));
}

// Having given up must be forgotten with the continue. Otherwise the second fall would find the
// party still on its way out, and the victory would not reach it.
TEST_F(UnionFight, WhoWasRaisedAfterGivingUpSharesTheVictoryAgain)
{
    Stand(1);
    Fell(Fight().Units());
    TapText("リタイア");
    TapText("諦める");
    Await("アドバイス");
    Serve([](UnionBattle& battle) { battle.Continue(); });
    StepUntil([] { return Fight().mainLoop; });
    EXPECT_FALSE(Sees("アドバイス"));
    Fell(Fight().Units());
    Await("みんなを回復できます");
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Success; });
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, AContinueNoLongerRaisesWhoHasLeft)
{
    Stand(1);
    Fell(Fight().Units());
    TapText("リタイア");
    TapText("諦める");
    Await("アドバイス");
    TapText("OK");
    // The advice has been confirmed this time, so the leaving is under way, and a further continue
    // must not call the player back.
    Serve([](UnionBattle& battle) { ++battle.continues; });
    Exchange().connectWait0 = true;
    StepUntil([] { return !FindBattle(); });
    EXPECT_FALSE(SaveQB().resumeReq);
}

TEST_F(UnionFight, ThatNoContinueIsLeftIsTheLastNews)
{
    Stand();
    // Has to be set before the fall, because it decides whether the host is offered a continue at
    // all or told of the failure straight away.
    Fight().defeated->userContinueCnt = 0;
    FellEverybody();
    Await("の討伐に失敗しました");
    Serve([](UnionBattle& battle) { battle.state = server::UnionState::Failure; });
    StepUntil([] { return Exchange().IsFinish(); });
    StepSeconds(1);
    // The server's state names the same end a second time. The first message must still stand and
    // not be replaced.
    EXPECT_TRUE(Sees("の討伐に失敗しました"));
}

TEST_F(UnionFight, ALastBlowWinsAlsoIfTheDefeatHasBeenToldFirst)
{
    Stand(0, 1);
    Fight().defeated->userContinueCnt = 0;
    AwaitExchanges(1);
    // Struck after an exchange and right before the fall, so the defeat is shown here before the
    // server has judged the blow. The victory that follows has to win over it.
    Fight().Damage(Fight().Boss(), 1'000'000, {.summon = true});
    Fell(Fight().Units());
    Input::Press(0, {5, 5}); // cuts "GAME OVER" short
    StepUntil([&] { return Sees("討伐メンバーが全滅したため"); });
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::UnionResult);
}

TEST_F(UnionFight, AFallenMemberRetires)
{
    Stand(1);
    Fell(Fight().Units());
    TapText("リタイア");
    // Cancelling leads back to the window for the fallen, from where retiring must still be
    // possible.
    TapText("キャンセル");
    Await("みんなを回復できます");
    TapText("リタイア");
    TapText("諦める");
    Await("アドバイス");
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_FALSE(Served().fighters[1].IsIn());
    // A guest who leaves gives up only the own place, so the battle goes on for the rest. When the
    // host retires, it ends for all.
    EXPECT_EQ(Served().state, server::UnionState::Battle);
}

TEST_F(UnionFight, TheBossEscapesWhenTheTimeIsUp)
{
    Stand(0, 1);
    // Moves the clock and this player's polls together to one short of the limit, so that the time
    // runs out within moments.
    Serve([](UnionBattle& battle) { battle.clock = battle.fighters[0].polls = UnionBattle::TimeLimit - 1; });
    LeaveAfter("が逃走したため", "time-up");
}

TEST_F(UnionFight, GoesOnAfterARestartUnlessItWasLeftTooLong)
{
    Stand(1);
    Fight().Damage(Fight().Boss(), 5000, {.summon = true});
    RaiseAura();
    AwaitExchanges();
    const int damage = Served().fighters[1].damage;
    // An absence of 45 seconds is still forgiven, and one of 61 seconds further down is not.
    server.AdvanceClock(45);
    RestartIntoBattle();
    EXPECT_EQ(Model().unionStatus, 1);
    AwaitFight();
    HoldActors();
    AwaitExchanges();
    EXPECT_GE(SaveQB().givenDamage, damage);
    // The damage given comes back from the server after the restart. It must match exactly, or
    // later reports would add to a wrong sum.
    EXPECT_EQ(SaveQB().givenDamage, Served().fighters[1].damage);
    EXPECT_EQ(Exchange().breakCount, Served().breaks);

    Restart();
    server.AdvanceClock(61);
    ChangeScene("Battle");
    Await(BattleCoUnion::MESSAGE);
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_FALSE(SaveQB().resumeReq);
}

TEST_F(UnionFight, AFallenHostComesBackToTheDecisionAfterARestart)
{
    Stand();
    Fell(Fight().Units());
    Await("みんなを回復できます");
    // Restarts twice, once for each kind of fall, and each time the player must return to the
    // window that was open before.
    RestartIntoBattle();
    Await("みんなを回復できます", "fallen-host");
    FellEverybody();
    Await("残り時間以内に");
    RestartIntoBattle();
    Await("残り時間以内に");
    TapText("コンティニュー");
    StepUntil([] { return Fight().mainLoop && !IsPartyDown(); });
    EXPECT_EQ(Fight().defeated->userContinueCnt, 2);
}

TEST_F(UnionFight, TheHostContinuesAtAnyTimeAndRetiresByTheMenu)
{
    Stand();
    // One unit alone is down and the party fights on. This continue is open to the host from the
    // menu without waiting for a defeat.
    Unit(0).chara->hp = 0;
    TapNamed("MenuButtonObj");
    TapNamed("UnionBattleContinueButton");
    TapNamed("AnyTimeContinueButton");
    StepUntil([] { return Exchange().continueCount == 1; });
    StepSeconds(3);
    // Being alive is not enough: the raised unit's model has to be visible again, and the pause of
    // the menu must be over.
    EXPECT_TRUE(Unit(0).IsAlive() && Unit(0).model->IsActive() && !Fight().manager->IsPause());

    TapNamed("MenuButtonObj");
    TapText("リタイア");
    Await("本当にリタイアしますか");
    EXPECT_TRUE(Sees("現在のバトルは敗北となり"));
    Shot("retire");
    TapText("リタイア");
    Await("アドバイス");
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Served().state, server::UnionState::HostRetired);
}

TEST_F(UnionFight, WhoRetiresIsNotHeldByABlowThatFellsThePartyMeanwhile)
{
    Stand();
    TapNamed("MenuButtonObj");
    TapText("リタイア");
    Await("本当にリタイアしますか");
    TapText("リタイア");
    Await("アドバイス");
    Fell(Fight().Units());
    // Time enough for a defeat to come up and cover the advice; the OK must still lead out.
    StepSeconds(8);
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
}

TEST_F(UnionFight, WhoWasAwayTooLongHasNoPartInTheOthersVictory)
{
    // Covers both moments at which the news can arrive: while the battle is still starting, and
    // after it has already been closed on this device as a victory.
    for (const bool isShown : {false, true}) {
        SCOPED_TRACE(isShown);
        server.ForgetRequests();
        HandOverUnionBattle(server, 1);
        ChangeScene("Battle");
        StepUntil([&] { return !server.Requests("/coop/start").empty(); });
        if (isShown) {
            StepUntil([] { return Fight().mainLoop; });
            Fight().End(true, false);
        }
        Serve([](UnionBattle& battle) {
            // The member is put out first and the others win afterwards, so the victory on the
            // server is not this player's.
            battle.Retire(1, server::UnionState::HostRetired);
            battle.state = server::UnionState::Success;
        });
        Await("バトルは終了しています");
        // The notice may not go away by itself, however long the player takes to read it.
        StepSeconds(20);
        ASSERT_TRUE(FindBattle()) << "left before the player has read why";
        TapText("OK");
        StepUntil([] { return !FindBattle(); });
        EXPECT_FALSE(SaveQB().resultReq);
        EXPECT_NE(Model().gameToMain.subpage, SubPage::UnionResult);
    }
}

TEST_F(UnionFight, WhoIsPutOutAsThePartyFallsIsNotAskedToRetire)
{
    Stand(1);
    Fell(Fight().Units());
    // Aims at the gap after the main loop has stopped and before the defeat has offered anything.
    StepUntil([] { return !Fight().mainLoop; });
    Serve([](UnionBattle& battle) { battle.Retire(1, server::UnionState::HostRetired); });
    Await(BattleCoUnion::MESSAGE);
    StepSeconds(8);
    EXPECT_FALSE(Sees("リタイア"));
}

TEST_F(UnionFight, TheStartWaitsForAnAbsentMemberOnlyAsLongAsTheServerSays)
{
    server.Fail({.path = "/coop/ready", .times = server::Fault::Always, .body = List(6, 1, 2)});
    HandOverUnionBattle(server);
    ChangeScene("Battle");
    StepUntil([&] { return !server.Requests("/coop/ready").empty(); });
    StepSeconds(8);
    // Eight seconds without a start, then at most six more: the answer that somebody is missing is
    // repeated without end, so the start has to come from the waiting time and not from a change
    // in the answer.
    EXPECT_TRUE(server.Requests("/coop/start").empty());
    StepUntil([&] { return !server.Requests("/coop/start").empty(); }, 6);
}

TEST_F(UnionFight, NothingThatOthersSendDoesHarm)
{
    server.Fail({.path = "/coop/start", .edit = [](Value& body) {
                     // Adds a member with slot -1 and gives another a name of more than 5000
                     // characters with markup in it, along with negative and oversized numbers.
                     body.Items()[1].Add(List(-1, "a", 1, 0, 0));
                     body.Items()[1].Items()[1] = List(1, "<color=red>" + std::string(5000, 'x'), -5, 987654, -3);
                 }});
    Stand();
    // Slots outside the party, below zero and given twice, mixed with usable ones. The list serves
    // both as the ring of those joining and as the strike.
    const Value slots = List(List(9, 0), List(-1, 987654), List(1, 1), List(2, 1), List(3, 1), List(3, 3));
    server.Fail({.path = "/coop/update", .edit = [&](Value& body) {
                     Value::Array& parts = body.Items();
                     parts[1] = 1e30;
                     parts[3].Items()[7] =
                         List(List(19, 987654, 77, -4, INT_MAX), List(9999, -1, INT_MIN, 5, 5), List(1, 0, 500, 9, 9));
                     parts[4] = List(5, slots);
                     parts[5] = List(321, slots);
                     parts[7] =
                         List(List(4, 0, 2, 1, 1, true, true, 1, 1), List(1, 77, -3, -9, 1, true, true, 987654, 0));
                     parts[8] = List(List(0, 1, 987654), List(1, 1, 987654), List(0, 44, 1), List(7, 1, 1));
                 }});
    StepUntil([] { return Exchange().IsBurstTandemRun(); });
    const int64_t before = Fight().Boss().chara->hp;
    Step();
    EXPECT_FALSE(Sees("BURST TANDEM!"));
    StepUntil([] { return !Exchange().IsBurstTandemRun(); });
    // The figure sent with the strike comes off exactly once, whatever the odd slots beside it
    // say.
    EXPECT_EQ(Fight().Boss().chara->hp, before - 321);
    AwaitExchanges();
    ASSERT_TRUE(Sees("<color=red>xxxxx"));
    // The name must appear letter by letter with its tag, so markup has to be off for a text that
    // another player has chosen.
    EXPECT_FALSE(FindText("<color=red>")->markup);
}

} // namespace
} // namespace game
