/*
 * Plays raids against a server whose records the tests change behind the client's back, and checks
 * how the battle learns of it and where it leads the player. The usual path is EnterRaid, then
 * Fell for the party, then a change on the server, and then stepping until the next exchange has
 * brought the news. An ending is complete only when FindBattle returns nothing; the subpage in
 * gameToMain then tells whether the player goes to the result or back to the list.
 */
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/base/Days.h"
#include "server/player/Player.h"
#include "server/rules/Raids.h"
#include "tests/support/RaidScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using BattleClass::SpecialActionState;

class Raid : public RaidScene {
protected:
    // By the others.
    void Beat()
    {
        // Changes the server's record alone. The client knows nothing of it until it asks again,
        // so callers have to step on after this.
        server.Act([](server::Call& call) { server::Raids::Listed(call, 1)->beaten = call.now; });
    }
};

TEST_F(Raid, ALineThatIsDownDoesNotEndTheRaid)
{
    // Twelve updates in a row are answered with an error, and the fight must still be in its main
    // loop afterwards.
    server.Fail({.path = "/raid_battle/update", .times = 12, .status = 500});
    EnterRaid();
    StepUntil([] { return Fight().raid->entryCount == 4; });
    EXPECT_TRUE(Fight().mainLoop);
    EXPECT_EQ(Fight().raid->questTitle, "雲喰いの巨獣 Lv.5");
}

TEST_F(Raid, EndedBeforeItsFightItGoesOnWithThePartyAsItWas)
{
    std::vector<int> attacks;
    // The first pass is the plain run and sets the measure; the second is ended and resumed before
    // its fight. A changed strVal that got lost or was applied twice on the way would make the two
    // attack values differ.
    for (const bool isEnded : {false, true}) {
        HandOverRaid();
        Model().mainToGame.userUnitArray[0].strVal = 9;
        ChangeScene("Battle");
        // Restarting makes sense only from here on, when the battle has been marked as one to
        // resume.
        StepUntil([] { return SaveQB().resumeReq; });
        if (isEnded)
            RestartIntoBattle();
        AwaitFight();
        attacks.push_back(Unit(0).chara->attack);
        EXPECT_THAT(SaveQB().summon.masterIdArray, testing::ElementsAre(1, 3));
        Restart();
    }
    EXPECT_EQ(attacks[1], attacks[0]);
}

// The question whether to give up is still open when the victory comes, so it must close by itself
// and the party goes to the result.
TEST_F(Raid, AVictoryOfOthersReachesAPartyThatHasFallen)
{
    EnterRaid();
    Fell(Fight().Units());
    TapText("リタイア");
    StepUntil([&] { return Sees("本当に諦めますか"); });
    Beat();
    StepUntil([] { return SaveQB().resultReq; });
    EXPECT_FALSE(Sees("本当に諦めますか"));
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::RaidResult);
}

// Differs from the test above in that the question has been answered. The victory then changes
// nothing, and the way leads to the list.
TEST_F(Raid, AVictoryDoesNotHoldWhoHasGivenUp)
{
    EnterRaid();
    Fell(Fight().Units());
    TapText("リタイア");
    TapText("諦める");
    StepUntil([&] { return Sees("アドバイス"); });
    Beat();
    StepSeconds(3);
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::RaidList);
}

TEST_F(Raid, WhoWithdrawsIsNotHeldByABlowThatFellsThePartyMeanwhile)
{
    EnterRaid();
    TapNamed("MenuButtonObj");
    TapText("レイドマップへ");
    StepUntil([&] { return Sees("本当に撤退しますか"); });
    TapNamed("Retire");
    StepUntil([&] { return Sees("アドバイス"); });
    Fell(Fight().Units());
    // Leaves time for the defeat to put itself on the screen, if it were going to. The OK of the
    // advice must still be there to lead out.
    StepSeconds(8);
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
}

TEST_F(Raid, ABossThatFleesTakesTheOfferToContinueAway)
{
    EnterRaid();
    Fell(Fight().Units());
    StepUntil([&] { return Sees("レイド一覧へ"); });
    server.AdvanceClock(server::Hour);
    StepUntil([&] { return Sees("雲喰いの巨獣 Lv.5\nが逃走したため\nレイドバトルに敗北しました"); });
    EXPECT_FALSE(Sees("レイド一覧へ"));
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    // The flight must be reported once, though both the notice and the leaving could give rise to
    // it.
    EXPECT_EQ(server.Requests("/pullout").size(), 1u);
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::RaidList);
}

TEST_F(Raid, ABossThatFleesClosesTheShop)
{
    EnterRaid();
    // Without diamonds the button for continuing leads to the shop, which is what has to be open
    // when the boss flees.
    Model().userInfo.payDiamond = Model().userInfo.freeDiamond = 0;
    server.EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    Fell(Fight().Units());
    StepUntil([&] { return Sees("レイド一覧へ"); });
    TapNamed("RaidContinueButton");
    StepUntil([&] { return Sees("¥980"); });
    server.AdvanceClock(server::Hour);
    StepUntil([&] { return Sees("が逃走したため"); });
    EXPECT_FALSE(Sees("¥980"));
}

TEST_F(Raid, ABossThatHasSomeLeftAfterAllCanStillBeContinuedAgainst)
{
    EnterRaid();
    Fell(Fight().Units());
    StepUntil([&] { return Sees("レイド一覧へ"); });
    StepSeconds(1);
    Fight().Boss().chara->hp = 0; // by this device's count, which poison runs ahead of the server's
    // The boss counts as dead here but not on the server, so this tap is followed by the server's
    // health coming back. Only the second tap brings the party into the fight again.
    TapNamed("RaidContinueButton");
    StepUntil([] { return Fight().Boss().IsAlive(); });
    TapNamed("RaidContinueButton");
    StepUntil([] { return Fight().mainLoop; });
}

TEST_F(Raid, ABossThatTheServerNoLongerKnowsHasFled)
{
    EnterRaid();
    // Empties the whole list of raids. A raid that cannot be found is treated like a boss that
    // fled, and no continue is offered.
    server.Act([](server::Call& call) { call.commons.Edit<server::Raids>().byId.clear(); });
    StepUntil([&] { return Sees("が逃走したため\nレイドバトルに敗北しました"); });
    EXPECT_FALSE(Sees("コンティニュー"));
    TapText("OK");
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().gameToMain.subpage, SubPage::RaidList);
}

TEST_F(Raid, TheSpecialActionIsAnnounced)
{
    EnterRaid();
    HoldActors();
    BattleClass::Raid& raid = SaveQB().raid;
    StepUntil([&] { return raid.state == SpecialActionState::Idle; });
    // Shortens the wait between two actions, so that the announcement is due within the three
    // seconds allowed below.
    raid.intervalTime = 0.1f;
    StepUntil([&] { return Sees("大きく口をあけた！"); }, 3);
    Shot("announced");
    StepUntil([&] { return Sees("大あくびで、雲が消えた！"); }, 15);
}

TEST_F(Raid, ABossThatHasFallenAnnouncesNothing)
{
    EnterRaid();
    HoldActors();
    BattleClass::Raid& raid = SaveQB().raid;
    StepUntil([&] { return raid.state == SpecialActionState::Idle; });
    raid.intervalTime = 0.1f;
    // The health is written again in every frame, because an update from the server may put it
    // back. The interval of 0.1 seconds runs out early in this second, and the state must stay
    // Idle all the same.
    for (int frame = 0; frame < Clock::FRAME_RATE; ++frame, Step())
        Fight().Boss().chara->hp = 0; // the server has yet to confirm it
    EXPECT_EQ(raid.state, SpecialActionState::Idle);
}

TEST_F(Raid, AContinueThatWasPaidForIsNotPaidAgain)
{
    EnterRaid();
    Fell(Fight().Units());
    // The answer to the continue does not arrive, and the battle is restarted in that state. All
    // six units must stand afterwards without a second tap on the button.
    server.Fail({.path = "/raid_battle/continue", .damage = server::Damage::NoAnswer});
    TapNamed("RaidContinueButton");
    StepUntil([&] { return server.Requests("/raid_battle/continue").size() == 1; });
    server.EditPlayer([](server::Player& player) { player.freeDiamonds -= 50; });
    RestartIntoBattle();
    AwaitFight();
    EXPECT_EQ(BattleUtils::CountAlive(Fight().Units()), 6);
}

TEST_F(Raid, TheSpecialActionWaitsForTheEndOfABreak)
{
    EnterRaid();
    HoldActors();
    BattleClass::Raid& raid = SaveQB().raid;
    StepUntil([&] { return raid.state == SpecialActionState::Idle; });
    raid.intervalTime = 0.1f;
    StepUntil([&] { return raid.state == SpecialActionState::Warning; });
    raid.preventTime = 0.1f;
    BattleClass::Mode& broken = Fight().Boss().chara->monster.breakMode;
    broken = {.time = 100, .state = BattleClass::Mode::State::OK};
    StepSeconds(1);
    // The warning has run down to zero, yet the count of actions is still 0: the break holds the
    // action back without stopping the clock. Once the break is cleared, the action must follow
    // within a second.
    EXPECT_EQ(std::pair(raid.preventTime, raid.number), std::pair(0.0f, 0));
    broken.Clear();
    StepUntil([&] { return raid.state == SpecialActionState::Skill; }, 1);
    EXPECT_EQ(raid.number, 1);
}

} // namespace
} // namespace game
