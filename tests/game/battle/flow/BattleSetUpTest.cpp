// Setting a battle up: its kinds, and all that can be missing or damaged.
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/DropFile.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Utils.h"
#include "game/help/TipsView.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "tests/support/BattleScene.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using server::List;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// Two ways lead into a battle here. Enter is for tests that need a running fight; HandOver
// followed by a scene change is for those that disturb the loading in between, by a server fault,
// a changed table or a damaged file.
class BattleSetUp : public BattleScene {
protected:
    void ExpectTitleAfter(std::string_view words)
    {
        ChangeScene("Battle");
        ASSERT_TRUE(StepUntil([&] { return Sees(words); }, 200));
        TapText("OK");
        StepUntil([] { return Scenes::ActiveName() == "Title"; });
    }

    // The restart makes the last check look at what was saved and not just at the flag in memory.
    // A battle left in the save would be offered again and could fail in the same way.
    void ExpectDiscardedAfter(std::string_view words)
    {
        ExpectTitleAfter(words);
        Restart();
        EXPECT_FALSE(SaveQB().resumeReq);
    }

    void WinOnAuto(int questId)
    {
        Share::Get().save.config.skillAuto = true;
        HandOver(questId, {.level = 20});
        ChangeScene("Battle");
        StepUntil(IsOver, 400);
        EXPECT_TRUE(SaveQB().resultReq);
        // Must be read before the wait below, because the monster goes away with the battle.
        hadModel = Monster(1).model;
        StepUntil([] { return !FindBattle(); });
    }

    // Replaces the body of a tutorial reply by a list that holds just this step. Calls queue up: a
    // test that needs two steps calls it twice, in the order in which the game will ask.
    void AnswerTutorialWith(int step)
    {
        server.Fail({.path = "/tutorial/set", .edit = [step](server::Value& body) { body = List(step); }});
    }

    bool hadModel = false; // the last boss
};

TEST_F(BattleSetUp, TellsTheServerOnceAndPlaysTheBossMusicFromItsWaveOn)
{
    Enter(5);
    EXPECT_THAT(server.Requests("/quest/battle"), SizeIs(1));
    // Kept to show that going on to later waves does not measure the loading time again.
    const float loadingTime = SaveQB().loadingTimeDefault;
    const QuestBattleData& row = *BattleUtils::GetBattleData();
    // Fells waves 1 and 2, which play the normal music. The loop ends with the third wave running,
    // where the boss music is due. Waiting for mainLoop as well as the wave number makes sure that
    // the new monsters are ready to be felled.
    for (int wave = 1; wave < 3; ++wave) {
        EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), row.normal_bgm_id);
        Fell(Fight().Monsters());
        StepUntil([=] { return SaveQB().wave > wave && Fight().mainLoop; });
    }
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), row.boss_bgm_id);
    EXPECT_EQ(SaveQB().loadingTimeDefault, loadingTime);
    EXPECT_THAT(server.Requests("/quest/battle"), SizeIs(1));
}

TEST_F(BattleSetUp, APartyOfMonstersFightsABossToItsOwnSong)
{
    // 300 days in seconds, 25,920,000. The clock moves before the login, so the whole session
    // takes place on the later date.
    constexpr int64_t SINCE_THE_SONG_IS_OUT = 300 * 86400;
    server.AdvanceClock(SINCE_THE_SONG_IS_OUT);
    LogIn();
    Sortie monsters;
    for (size_t slot = 0; slot < monsters.units.size(); ++slot) {
        // Copies the row of a unit and changes nothing but its id, so the party keeps its usual
        // models and values while counting as the monsters that the song asks for.
        UnitListData row = Tables().GetUnitListDataTable().At(monsters.units[slot]);
        row.id = monsters.units[slot] = Common::PURELY_IDS[slot];
        PutRecord(&UnitListData::id, row);
    }
    Enter(5, monsters);
    for (int wave = 1; wave < 3; ++wave) {
        Fell(Fight().Monsters());
        StepUntil([=] { return SaveQB().wave > wave && Fight().mainLoop; });
    }
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Battle_PM_Vocal");
}

// Puts a monster that speaks into the first slot of wave 1 and a silent one into the same slot of
// wave 2. A voice left over from the first would show up as a name that is not empty in the second
// wave.
TEST_F(BattleSetUp, AMonsterDoesNotSpeakLikeTheCharacterWhoStoodInItsPlace)
{
    constexpr int SPEAKS_AS_A_UNIT = 8, FIRST_WAVE = 51, NEXT_WAVE = 52, CHARACTER = 101, GHOST = 102;
    MonsterData character = Tables().GetMonsterDataTable().At(CHARACTER);
    character.icon_id = SPEAKS_AS_A_UNIT;
    PutRecord(&MonsterData::id, character);
    for (const auto& [id, monster] : {std::pair(FIRST_WAVE, CHARACTER), {NEXT_WAVE, GHOST}}) {
        QuestWaveData wave = Tables().GetTable<QuestWaveData>().At(id);
        wave.monsters[0] = {.id = monster, .level = 1};
        PutRecord(&QuestWaveData::wave_id, wave);
    }
    Enter(5);
    EXPECT_NE(BattleUtils::GetCharaVoice(&Monster(0), 0), "");
    Fell(Fight().Monsters());
    StepUntil([] { return SaveQB().wave == 2 && Fight().mainLoop; });
    EXPECT_EQ(BattleUtils::GetCharaVoice(&Monster(0), 0), "");
}

TEST_F(BattleSetUp, TheTipsAndTheBarStayUntilTheFieldStands)
{
    HandOver(5);
    ChangeScene("Battle", true);
    const GlobalUI& ui = GlobalUI::Get();
    // Stops at the first step in which the tips are gone, so the checks below show what was ready
    // at that moment and not some time later.
    StepUntil([&] { return FindBattle() && !ui.tipsView->IsShow(); });
    EXPECT_TRUE(SaveQB().initFinish && Monster(1).model);
    EXPECT_FALSE(ui.bar->At<Image>("Fill").IsLive());
}

TEST_F(BattleSetUp, ARefusalDiscardsTheBattle)
{
    HandOver(2);
    server.Fail({.path = "/quest/battle", .subResult = 1});
    ExpectDiscardedAfter("タイトルへ遷移します");
}

TEST_F(BattleSetUp, AnUnknownUnitDiscardsTheBattle)
{
    HandOver(2);
    Model().mainToGame.userUnitArray[3].masterId = 987654;
    ExpectDiscardedAfter("タイトルへ遷移します");
    // The party is checked before the server hears of the battle, so a battle that cannot start is
    // not counted there.
    EXPECT_THAT(server.Requests("/quest/battle"), IsEmpty());
}

TEST_F(BattleSetUp, MissingRowsAreNamed)
{
    HandOver(2);
    SetTable(&MonsterData::id, {});
    // The -1 marks the row that is not to blame. Here the wave row was found and names monster
    // 103, which the emptied table lacks; in the second case the wave row itself is missing, so no
    // monster id is known.
    ExpectDiscardedAfter("QuestId=2 (2)\nWave=1\nHard=False (False)\nMonsterDataId=103\nQuestWaveDataId=-1");
    // The first round discarded its battle and restarted the game, so there has to be a new one.
    HandOver(2);
    SetTable(&QuestWaveData::wave_id, {});
    ExpectDiscardedAfter("MonsterDataId=-1\nQuestWaveDataId=0");
}

TEST_F(BattleSetUp, WithoutEffectsPortraitsAndCamerasTheFightGoesOn)
{
    // Each path is part of an address, so one fault covers a whole folder of files. The fault is
    // permanent, which keeps a second try from succeeding.
    for (const char* folder : {"/effect/", "_cutin/", "/model/monster/camera/"})
        server.Fail({.path = folder, .times = server::Fault::Always, .status = 404});
    WinOnAuto(5);
    TakeErrors();
}

TEST_F(BattleSetUp, AMapModelOrSoundThatCannotBeFetchedLeadsToTheTitle)
{
    for (const char* bundle : {"/map/002", "/map/skybox002", "/model/unit/", "/model/monster/", "/sound/"}) {
        SCOPED_TRACE(bundle);
        HandOver(2);
        server.Fail({.path = bundle, .times = server::Fault::Always, .damage = server::Damage::Corrupt});
        ExpectTitleAfter("OK");
        // Without this the permanent fault of one round would still hold in the next, and a later
        // bundle would seem to fail for the wrong reason.
        server.Recover();
        TakeErrors();
    }
}

TEST_F(BattleSetUp, AMonsterWhoseModelHoldsNoFigureFightsUnseen)
{
    // A copy, because SetTable replaces the table that these rows come from.
    std::vector<MonsterData> rows(Tables().GetTable<MonsterData>().begin(), Tables().GetTable<MonsterData>().end());
    for (MonsterData& row : rows)
        row.model_id = 0;
    SetTable(&MonsterData::id, rows);
    WinOnAuto(5);
    // Shows that the change took effect: the battle was won although the boss had no model.
    EXPECT_FALSE(hadModel);
}

TEST_F(BattleSetUp, ADamagedDropFileCostsOnlyTheBoxes)
{
    HandOver(2, {.drops = "[[1,1,0,0]]"});
    // Comes after HandOver, which was given one box for the first wave, and before the scene reads
    // the list. The box is therefore lost, and its counter stays at 0 although the battle is won.
    Files::WriteText(Kro::Utils::CurrentPath("SaveDrop.bin"), "sixteen letters!");
    ChangeScene("Battle");
    AwaitFight();
    Fell(Fight().Monsters());
    StepUntil(IsOver);
    EXPECT_TRUE(SaveQB().resultReq);
    EXPECT_EQ(SaveQB().treasure0Count, 0);
}

TEST_F(BattleSetUp, ADamagedBattleFileIsReplacedAndTheNextBattleRuns)
{
    Enter(2);
    Files::WriteText(Kro::Utils::CurrentPath("SaveQB.bin"), "damaged");
    Restart();
    EXPECT_FALSE(SaveQB().resumeReq);
    // Losing the old record must not be the end of it: a whole battle has to run and be saved in
    // place of the damaged file.
    WinOnAuto(2);
}

TEST_F(BattleSetUp, ALabyrinthGoesOnWhereTheServerSaysAndEndsWithItsTime)
{
    HandOver(60001);
    Model().mainToGame.labyrinth = {.iconId = 7, .time = 100};
    // Three broken connections come first and bring up the question whether to try again. The good
    // reply is queued behind them, so it is reached after the tap on retry.
    server.Fail({.path = "/labyrinth_quest/battle", .times = 3, .damage = server::Damage::HangUp});
    // The inner list carries the state in which the monsters were left: 40 becomes the health of
    // monster 0, and -1 means that monster 1 has already fallen.
    server.Fail({.path = "/labyrinth_quest/battle", .body = List(0, List(1, 40, -1, 60))});
    ChangeScene("Battle");
    TapText("リトライ");
    AwaitFight();
    EXPECT_EQ(Monster(0).chara->hp, 40);
    EXPECT_FALSE(Monster(1).IsAlive());
    EXPECT_TRUE(SaveQB().isBattleContinue);

    // Running out of time ends the labyrinth without a victory, so the result page opens while
    // resultReq stays false.
    SaveQB().labyrinth.gameTime = 0;
    StepUntil([] { return Model().gameToMain.subpage == SubPage::LabyrinthResult; }, 5);
    EXPECT_FALSE(SaveQB().resultReq);
}

TEST_F(BattleSetUp, ACoopBossFallsOnlyWhenTheServerSaysSo)
{
    // Real updates fail throughout, so the states set by hand further down are the ones that
    // decide.
    server.Fail({.path = "/raid_battle/update", .times = server::Fault::Always, .status = 500});
    for (const auto& [questId, page] : {std::pair{40010, SubPage::UnionResult}, {50001, SubPage::RaidResult}}) {
        Enter(questId);
        HoldActors();
        Fight().coUnion->StopTasks(); // the test speaks for the server
        EXPECT_TRUE(Fight().header->monsterDeck.unionStatus.obj->IsShown());
        // One below the limit. Adding INT_MAX would overflow an int, so the sum has to stop at
        // INT_MAX.
        SaveQB().givenDamage = INT_MAX - 1;
        // The hit reports a kill, yet five seconds later the death has not been staged, because
        // the server has not yet confirmed it.
        EXPECT_TRUE(Fight().Damage(Fight().Boss(), INT_MAX, {.summon = true}));
        EXPECT_EQ(SaveQB().givenDamage, INT_MAX);
        StepSeconds(5);
        EXPECT_FALSE(Fight().Boss().chara->deadEffect);

        // Sets the states of both kinds of coop battle, so the same steps serve the union quest
        // and the raid quest.
        Fight().coUnion->unionState = BattleCoUnion::UnionState::Success;
        Fight().raid->raidState = BattleCoRaid::RaidState::Success;
        Fight().raid->isCoWin = true;
        StepUntil([] { return !FindBattle(); });
        EXPECT_EQ(Model().gameToMain.subpage, page);
    }
    EXPECT_THAT(server.Requests("/quest/battle"), IsEmpty());
}

TEST_F(BattleSetUp, AUnionBossMakesUpForAShortAbsence)
{
    Enter(40010, {.units = {9, 2}});
    Fight().Boss().chara->atb.timeMax = 6;
    for (const auto& [secondsAway, attacks] : {std::pair{20.0f, 6}, {45.0f, 0}}) {
        Fight().coUnion->RemainTime = 100;
        // The time away is suspendTime less RemainTime: 120 - 100 gives 20 seconds, for which 6
        // attacks are made up. 145 - 100 gives 45, and so long an absence brings none.
        SaveQB().suspendTime = 100 + secondsAway;
        Fight().Resume();
        EXPECT_THAT(Fight().attackObjList, SizeIs(attacks));
    }
}

TEST_F(BattleSetUp, TheFirstTutorialBattleHasItsOwnPartyAndLeadsOn)
{
    // The replies are used in this order, and the second one is the step at which the tutorial
    // must stand when the battle has been skipped.
    AnswerTutorialWith(80);
    AnswerTutorialWith(TutorialStep::MOVIE);
    Model().tutorialId = TutorialStep::OPENING_BEGUN;
    ChangeScene("Battle", true);
    StepUntil([&] { return FindBattle() && Fight().mainLoop; });
    EXPECT_EQ(Unit(1).chara->masterId, 16);
    EXPECT_EQ(BattleUtils::TotalHp(Fight().Units()), 99999);
    EXPECT_THAT(SaveQB().summon.masterIdArray, ElementsAre(27, 0));
    TapText("スキップ");
    StepUntil([] { return !FindBattle(); });
    EXPECT_EQ(Model().tutorialId, TutorialStep::MOVIE);
    // This battle leaves no trace: nothing to resume, and no call to the server about a quest.
    EXPECT_FALSE(SaveQB().resumeReq);
    EXPECT_THAT(server.Requests("/quest/battle"), IsEmpty());
}

TEST_F(BattleSetUp, InTheSecondTutorialBattleOnlyATandemKills)
{
    AnswerTutorialWith(180);
    Model().tutorialId = 170;
    Enter(2);
    HoldActors();
    EXPECT_EQ(BattleUtils::CountAlive(Fight().Units()), 3);
    // A skill hit far beyond the monster's health does not kill, while a tandem hit of 1 is
    // enough. The flag decides and not the amount.
    EXPECT_FALSE(Fight().Damage(Monster(0), 99999, {.attacker = Unit(0), .skill = true}));
    EXPECT_TRUE(Fight().Damage(Monster(1), 1, {.attacker = Unit(0), .tandem = true}));
}

using DropFile = BareGame;

TEST_F(DropFile, KeepsItsTextAndPassesOverWhatNamesNoBox)
{
    EXPECT_EQ(BattleUtils::LoadDrop(), "");
    // Two of the eight entries are boxes. [1,2,3,1] is wave 1, the second monster (slot 1, as the
    // file counts from 1), kind 3 for purple, and a last value of 1. [3,1,4] lacks the last value,
    // which then counts as 0. The others fail on a monster 0 or 4, a kind 5 or -1, a missing kind,
    // or on not being a list.
    const std::string text = "[[1,2,3,1], [3,1,4], [1,0,0,0],[1,4,0,0],[1,1,5,0],[1,1,-1,0],[1,1],\"x\"]";
    BattleUtils::SaveDrop(text);
    EXPECT_EQ(BattleUtils::LoadDrop(), text);
    EXPECT_THAT(BattleUtils::ParseDrop(text),
        ElementsAre(DroppedBox{1, 1, BoxKind::Purple, 1}, DroppedBox{3, 0, BoxKind::Red, 0}));
    // Empty, cut off, an object and a bare number: none of them is a list of entries, and each
    // gives no boxes rather than an error.
    for (const char* bad : {"", "[[1,2,3", "{}", "7"})
        EXPECT_THAT(BattleUtils::ParseDrop(bad), IsEmpty());
}

TEST_F(DropFile, NoTwoBoxesLandOnOneSpot)
{
    for (int count = 0; count <= TreasureBoxes::CAPACITY; ++count) {
        const std::vector<Vec2> places = TreasureBoxes::Layout(count);
        ASSERT_THAT(places, SizeIs(count));
        // A place equals itself once, so a count of 2 would mean two boxes on one spot. The range
        // covers no boxes up to the full capacity.
        for (const Vec2& place : places)
            EXPECT_EQ(std::ranges::count(places, place), 1);
    }
}

} // namespace
} // namespace game
