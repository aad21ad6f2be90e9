/*
 * Checks that a battle cut off at various moments goes on from its stored save. A test brings the
 * fight into some state, lets the battle store itself or calls PutAside, then restarts the game
 * and enters the Battle scene again, mostly through RestartAndAccept. What is compared afterwards
 * has to come from SaveQB or from the test server, whose player and requests outlast the restart.
 * After a resumption AwaitFight comes before any look at the fighters.
 */
#include "engine/base/Random.h"
#include "engine/io/Files.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/boot/BattleResume.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/framework/kro/Utils.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/player/Player.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Environment.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::SizeIs;

// Two wooden, one silver and three rarer boxes, over three waves.
constexpr char DROPS[] = "[[1,1,0,0],[1,3,2,2],[2,2,1,1],[2,2,0,0],[3,2,3,0],[3,2,4,0]]";

class Resumption : public BattleScene {
protected:
    static std::string StoredFile() { return Kro::Utils::CurrentPath("SaveQB.bin"); }
    // All three counts in one array, so that a change in any of them shows in a single comparison.
    static std::array<int, 3> Treasures()
    {
        return {SaveQB().treasure0Count, SaveQB().treasure1Count, SaveQB().treasure2Count};
    }

    // Pausing is what stores the battle; resuming at once lets the same fight go on, so a test can
    // do this in mid-battle.
    static void PutAside()
    {
        World::Get().Pause();
        World::Get().Resume(0);
    }

    // A failed ASSERT leaves just this function and not the test, so a caller that loops has to
    // look at HasFailure itself.
    void RestartAndAccept()
    {
        Restart();
        // The offer waits for a tap, so it runs beside the test, which has to keep stepping for it
        // to appear and to end.
        const TaskHandle offer = RunDetached(Utils::CoBattleResume());
        ASSERT_TRUE(StepUntil([&] { return Sees("続きからはじめますか"); }, 5));
        TapText("OK");
        StepUntil([&] { return offer.HasEnded(); });
        ASSERT_TRUE(Utils::PrepareResumedBattle());
        ChangeScene("Battle");
    }
};

// Whatever the frame, what is left is one of the battle's own saves, or the one of being put aside in that frame.
// TANDEM_RESUME_EVERY=1 in the environment tries every frame, which takes long.
TEST_F(Resumption, EndedAtAnyFrameItIsOfferedAndCanBeWonWithEveryBoxCountedOnce)
{
    const int every = FromEnvironment("TANDEM_RESUME_EVERY", 170);
    Share::Get().save.config.skillAuto = Share::Get().save.config.speedUp = true;
    Share::Get().FileSave();
    // A fixed seed makes the battle, and with it the list of saves, the same at each run.
    Random::Seed(5);
    HandOver(5, {.level = 20, .drops = DROPS});
    ChangeScene("Battle");
    StepUntil([] { return SaveQB().resumeReq; });

    std::vector<Bytes> stored;
    std::array<int, 3> counted{};
    for (int frame = 0; !IsOver(); ++frame, Step()) {
        ASSERT_LT(frame, 9000);
        // exchange gives back the counts of the frame before, so the battle is also put aside in
        // the very frame in which a box is counted, where a save could count it twice or not at
        // all.
        if (std::exchange(counted, Treasures()) != Treasures() || frame % every == 0)
            PutAside();
        // The file stays the same over many frames; keeping it only when it differs from the last
        // one spares replaying equal saves.
        if (const Bytes file = Files::Read(StoredFile()).value(); stored.empty() || file != stored.back())
            stored.push_back(file);
    }
    // The third numbers in DROPS are 0, 2, 1, 0, 3 and 4: two zeros, a single 1 and three above
    // it.
    EXPECT_THAT(Treasures(), ElementsAre(2, 1, 3));
    // With a handful of saves the loop below would prove little.
    EXPECT_GT(stored.size(), 12u);

    for (size_t index = 0; index < stored.size() && !HasFailure(); ++index) {
        SCOPED_TRACE(fmt::format("save {} of {}", index, stored.size()));
        Files::Write(StoredFile(), stored[index]);
        RestartAndAccept();
        StepUntil(IsOver, 200);
        EXPECT_TRUE(SaveQB().resultReq);
        EXPECT_THAT(Treasures(), ElementsAre(2, 1, 3));
        // The comparison with 0 counts as 1 or 0: one request when resuming from the first save,
        // none from the others.
        EXPECT_EQ(server.Requests("/quest/battle").size(), index == 0) << "only the first was stored before the reply";
    }
}

TEST_F(Resumption, BringsBackFightersTargetAndSummons)
{
    // The zeros are empty places, so the units looked at below are 0, 2 and 3.
    Enter(5, {.units = {9, 0, 21, 6, 0, 17}});
    HoldActors();
    Unit(0).chara->hp = 0;
    Unit(0).chara->skill.entry = Unit(0).chara->skill.play = true; // it fell during its skill
    // A tenth of the HP counts as dying; Unit(3) is left unhurt for contrast.
    Unit(2).chara->hp = Unit(2).chara->hpMax / 10;
    Monster(0).chara->hp = 0;
    Monster(1).chara->hp = 77;
    Fight().target->Set(2);
    SaveQB().summon.entry = true;
    PutAside();

    RestartAndAccept();
    AwaitFight();
    EXPECT_TRUE(Unit(0).chara->deadEnd && !Unit(0).model->IsShown());
    EXPECT_FALSE(Unit(0).chara->skill.entry || Unit(0).chara->skill.play);
    EXPECT_TRUE(SaveQB().mission.isDie);
    EXPECT_TRUE(Unit(2).isDying && !Unit(3).isDying);
    EXPECT_TRUE(Monster(0).chara->deadEnd);
    EXPECT_EQ(Monster(1).chara->hp, 77);
    EXPECT_EQ(Fight().target->index, 2);
    EXPECT_THAT(SaveQB().summon.masterIdArray, ElementsAre(1, 3));
    EXPECT_FALSE(SaveQB().summon.entry);
}

TEST_F(Resumption, BeforeTheFirstWaveStandsTheUnitsAreKeptAsStored)
{
    // HandOver and ChangeScene are called apart, so that the unit can be altered before the scene
    // reads it.
    HandOver(5);
    Model().mainToGame.userUnitArray[0].limit = 3;
    Model().mainToGame.userUnitArray[0].strVal = 9;
    ChangeScene("Battle");
    StepUntil([] { return SaveQB().resumeReq; });
    ASSERT_FALSE(SaveQB().initFinish);
    // A copy, since the unit itself goes with the fight at the restart.
    const Chara before = *Unit(0).chara;

    RestartAndAccept();
    AwaitFight();
    EXPECT_EQ(Unit(0).chara->attack, before.attack);
    EXPECT_EQ(Unit(0).chara->strVal, 9);
    EXPECT_EQ(BattleUtils::CountAlive(Fight().Monsters()), 3);
}

TEST_F(Resumption, ADefeatIsStillOneAndAContinueKeepsTheMonstersWounds)
{
    Enter(5);
    HoldActors();
    Monster(1).chara->hp = 77;
    Fell(Fight().Units());
    StepUntil(IsOver);

    RestartAndAccept();
    StepUntil([&] { return Sees("コンティニュー"); });
    // No step stands between this call and the restart, so the revival cannot owe anything to a
    // later frame of the fight.
    Fight().OnExit(1);
    RestartAndAccept();
    AwaitFight();
    EXPECT_EQ(BattleUtils::CountAlive(Fight().Units()), 6);
    EXPECT_EQ(Monster(1).chara->hp, 77);
}

TEST_F(Resumption, AContinueThatWasPaidForIsNotPaidAgain)
{
    const auto diamonds = [this] { return server.GetPlayer().paidDiamonds + server.GetPlayer().freeDiamonds; };
    for (const bool hasReplyCome : {false, true}) {
        SCOPED_TRACE(hasReplyCome);
        Enter(5);
        HoldActors();
        Monster(1).chara->hp = 77;
        Fell(Fight().Units());
        StepUntil([&] { return Sees("復活しますか"); });
        // A reply cut short means that the server has taken the diamonds while the game does not
        // know it.
        if (!hasReplyCome)
            server.Fail(
                {.path = "/quest/continue", .times = server::Fault::Always, .damage = server::Damage::CutShort});
        const int before = diamonds();
        TapText("コンティニュー");
        // Without a reply the game's own total stays as it was, so the server's has to be watched
        // instead.
        StepUntil([&] { return hasReplyCome ? Model().userInfo.TotalDiamond() < before : diamonds() < before; });
        TakeErrors();
        server.Recover();

        RestartAndAccept();
        AwaitFight();
        EXPECT_EQ(BattleUtils::CountAlive(Fight().Units()), 6);
        EXPECT_EQ(Monster(1).chara->hp, 77);
        EXPECT_TRUE(SaveQB().mission.isContinue);
        EXPECT_EQ(server.GetPlayer().run.continues, 1);

        // A second defeat must bring the offer again: the continue already paid for is used up by
        // one revival.
        Fell(Fight().Units());
        StepUntil(IsOver);
        RestartAndAccept();
        StepUntil([&] { return Sees("復活しますか"); });
    }
}

// A quest's takes AP and one of the day's tries, a labyrinth's a sortie of each unit.
TEST_F(Resumption, ABattleThatEndsBeforeTheServersReplyIsNotLost)
{
    for (const auto& [questId, path] : {std::pair{5, "/quest/battle"}, {60001, "/labyrinth_quest/battle"}}) {
        SCOPED_TRACE(path);
        server.ForgetRequests();
        // The 40 is the HP that Monster(0) must have after the resumption.
        const server::Value monsters = server::List(0, server::List(1, 40, -1, 60));
        if (questId == 60001)
            server.Fail({.path = path, .times = server::Fault::Always, .body = monsters});
        HandOver(questId);
        Model().mainToGame.labyrinth = {.iconId = 7, .time = 100};
        ChangeScene("Battle");
        StepUntil([&, path = path] { return !server.Requests(path).empty(); });
        const server::Value asked = server.Requests(path).back().request.body;

        RestartAndAccept();
        AwaitFight();
        EXPECT_EQ(BattleUtils::CountAlive(Fight().Units()), 6);
        // The request is repeated with the same body, not made up anew from the resumed state.
        EXPECT_EQ(server.Requests(path).back().request.body, asked);
        if (questId == 60001)
            EXPECT_EQ(Monster(0).chara->hp, 40);
    }
}

TEST_F(Resumption, ACoopBossFoughtAloneKeepsItsLargePanel)
{
    Enter(5);
    PutAside();
    Restart();
    // The row changes after the restart, so it is in place when the resumed battle builds its
    // header.
    QuestListData quest = Tables().GetTable<QuestListData>().At(5);
    quest.join_limit = 1;
    SetTable(&QuestListData::quest_id, {quest});
    ChangeScene("Battle");
    AwaitFight();
    EXPECT_TRUE(Fight().header->monsterDeck.unionStatus.obj->IsShown());
}

TEST_F(Resumption, AWaveThatCannotStartEndsTheBattleAndNotEachStartOfTheGame)
{
    Enter(5);
    PutAside();
    Restart();
    // Without any summon rows the wave fails to start. The save must then be given up, or the same
    // error would return at each start.
    SetTable(&SummonListData::id, {});
    ChangeScene("Battle");
    StepUntil([&] { return Sees("エラー"); });
    TakeErrors();
    Restart();
    EXPECT_FALSE(SaveQB().resumeReq);
}

TEST_F(Resumption, AMonsterThatWasChargingDoesNotJoinTheUnitsQueue)
{
    Enter(5, {.level = 20});
    Monster(1).chara->skill.isChargeSkill = true;
    // So short a wait runs out soon after the resumption. Reaching wave 2 shows that the queue
    // still moves.
    Monster(1).chara->skill.chargeSkillWaitTime = 0.1f;
    PutAside();

    RestartAndAccept();
    EXPECT_TRUE(StepUntil([] { return SaveQB().wave == 2; }, 200));
}

TEST_F(Resumption, TheMainLoopSavesByItselfButNotWhilePaused)
{
    Enter(5);
    HoldActors();
    // Clears the time of the last save and tells whether a new one was written within the given
    // frames.
    const auto savesWithin = [&](int frames) {
        SaveQB().lastSaveTime = 0;
        Step(frames);
        return SaveQB().lastSaveTime != 0;
    };
    EXPECT_TRUE(savesWithin(12));
    Fight().manager->gamePause = true;
    EXPECT_FALSE(savesWithin(300));
    Fight().manager->gamePause = false;
    // The next save falls between the 191st and the 202nd frame after the pause, so one missed
    // during it is not made up at once.
    EXPECT_FALSE(savesWithin(190));
    EXPECT_TRUE(savesWithin(12));
}

} // namespace
} // namespace game
