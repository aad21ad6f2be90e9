/*
 * Plays the labyrinth from the first visit to the end of its season, and compares what the game
 * keeps of wounds, sorties and equipment with what the battle or the server says. An attempt goes
 * from EnterFloor through Approach and Depart to WinAndReturn, or to LeaveTheBattle when it isn't
 * won. Some steps edit the player on the local server to reach a state that would take long to
 * play to. The first test uses a grown player, the other two the weak party of EnterAsANewcomer.
 */
#include "tests/support/Road.h"

#include "engine/ui/ScreenPoints.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"
#include "server/base/Days.h"
#include "server/player/Player.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Fighting.h"
#include "tests/support/Grids.h"
#include "tests/support/LabyrinthFloor.h"
#include "tests/support/Reaping.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using Labyrinth::Season;

// The icons of floor 1.
enum Place { ENTRANCE = 2, BAKERY = 3, BENCH = 5, TABLE = 6, SUPPER = 7, CLOCK = 8, ATTIC_DOOR = 9, ATTIC_WINDOW = 11 };

class DelverWalk : public Road {
protected:
    void Go(std::string_view button, SubPage page, const std::string& shot = "")
    {
        TapNamed(button);
        AwaitPage(page);
        if (!shot.empty())
            Shot(shot);
    }

    void Press(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    void OpenFromHome()
    {
        TapText("古代迷宮");
        AwaitPage(SubPage::LabyrinthHome);
    }

    void ArriveForTheFirstTime()
    {
        OpenFromHome();
        Shot("help");
        TapNamed("Close");
        AwaitText("未選出状態");
        Shot("home");
    }

    void Elect()
    {
        TapText("迷宮へ");
        Answer("ユニット選出が完了していません", "OK");
        AwaitPage(SubPage::LabyrinthUnitElection);
        Press("おまかせ選出");
        Press("OK");
        TapCell(*this, 1);
        Shot("election");
        TapText("決定");
        Answer("攻略を開始します", "OK", "elect");
        Answer("本当によろしいですか", "OK");
        AwaitPage(SubPage::LabyrinthHome);
        Shot("elected");
    }

    void FormAndEquip()
    {
        Go("PartyEditButton", SubPage::LabyrinthEdit);
        Press("おまかせ編成");
        Press("OK");
        Go("AllEditButton", SubPage::LabyrinthEditSelect, "members");
        TapText("決定");
        AwaitPage(SubPage::LabyrinthEdit);
        Press("おまかせ装備");
        Press("OK");
        Answer("変更後", "OK", "equipped");
        Settle();
        TapNamed("0");
        Settle();
        Shot("unit-panel");
        Go("Accessory", SubPage::LabyrinthUnitEquip);
        TapCell(*this, 3);
        Shot("accessory");
        TapText("装備する");
        Settle();
        // The automatic choice may already have given this accessory to another unit, in which
        // case the game asks before it moves it.
        if (Sees("付け替えますか"))
            TapText("OK");
        AwaitPage(SubPage::LabyrinthEdit);
        TapNamed("Dismiss");
        Settle();
        Shot("corps");
        Go("Back", SubPage::LabyrinthHome);
    }

    // The index counts from 0, while the master data counts from 1: after EnterFloor(1) the test
    // expects labyrinthMasterDataId to be 2.
    void EnterFloor(int index)
    {
        Press("迷宮へ");
        Shot("floors");
        ChooseFloor(*this, index);
        AwaitPage(SubPage::LabyrinthMap);
        Shot("floor");
    }

    // Ends with the party on show and the battle not yet begun, which leaves room for SetAStigma
    // or an edit on the server before Depart.
    void Approach(int id)
    {
        TapFloorIcon(*this, id);
        Shot("quest-panel");
        Press("すすむ");
    }

    void Depart()
    {
        TapText("出撃");
        AwaitBattle();
    }

    void AwaitBattle()
    {
        AwaitScene("Battle");
        StepUntil([] { return BattleScene::FindBattle() && BattleScene::Fight().mainLoop; });
    }

    // The page is where ObjOK leads: the map as a rule, the home page after a resumed battle. For
    // CLOCK it has no effect, as the epilogue ends on the labyrinth's home and the floor is
    // entered again, so that the caller can still approach the next icon.
    void WinAndReturn(Place place, SubPage page = SubPage::LabyrinthMap)
    {
        ASSERT_TRUE(FightOnAuto(*this));
        // Noted down before the result is tapped through, then compared with the season's party. A
        // member who wasn't in the battle would be looked up as 0.
        std::map<int, int64_t> wounds;
        for (const Chara& unit : Share::Get().saveQB.unitCharaArray.chara)
            wounds[unit.masterId] = unit.hp;
        TapThroughResult(*this);
        Shot("result");
        if (place == CLOCK) { // it has an epilogue, which doesn't lead back to the map
            TapNamed("ObjOK");
            SkipStory(*this);
            AwaitPage(SubPage::LabyrinthHome);
            EnterFloor(0);
        } else {
            Go("ObjOK", page);
        }
        for (const auto& unit : MembersOf(Season().partyInfo.Current()))
            EXPECT_EQ(unit->hp, wounds[unit->masterId]);
    }

    void SetAStigma()
    {
        Go("Stigma0", SubPage::StigmaEquip, "stigmas");
        TapCell(*this, 0);
        AwaitPage(SubPage::LabyrinthMap);
        Shot("party");
        // 3 is the id of the stone in the first cell, the same one that EnhanceAStone later raises
        // to level 2.
        EXPECT_EQ(Season().partyInfo.Current().stigmata[0], 3);
    }

    void ReadAndSave()
    {
        TapFloorIcon(*this, SUPPER);
        Shot("story-panel");
        TapText("すすむ");
        SkipStory(*this);
        Answer("ダイヤを10個獲得しました", "OK");
        TapFloorIcon(*this, BENCH);
        Answer("次回開催時に", "OK", "save-point");
        Settle();
        EXPECT_TRUE(FloorIcon(BENCH).isClear());
    }

    void QuitInBattleAndResume()
    {
        StepSeconds(0.5);
        Restart();
        TapStart();
        Answer("続きからはじめますか", "OK", "resume");
        AwaitScene("Battle");
        // After a restart there is no labyrinth map to go back to, so the battle ends at home and
        // the walk finds its own way to the floor.
        WinAndReturn(BAKERY, SubPage::MypageHome);
        OpenFromHome();
        EnterFloor(0);
    }

    void LoseInTheAttic()
    {
        TapFloorIcon(*this, ATTIC_DOOR);
        Answer("屋根裏通りへ移動しますか", "OK");
        Approach(ATTIC_WINDOW);
        Shot("party-with-toll");
        // The start's reply brings these wounds.
        server.EditPlayer([](server::Player& player) {
            // The first member of the first party is left with 1 hp and the rest of the corps with
            // none, so the defeat comes soon.
            for (server::CorpsUnit& unit : player.labyrinth.corps)
                unit.hp = unit.id == player.labyrinth.parties[0].units[0] ? 1 : 0;
        });
        Depart();

        StepUntil([&] { return Sees("バトルから撤退します"); }, 400);
        StepSeconds(0.5);
        Shot("lost");
        TapText("OK");
        EXPECT_EQ(LeaveTheBattle(), SendLabyrinthQuestEnd::State::GameOver);
        Shot("attic");
        EXPECT_EQ(FloorIcon(ATTIC_WINDOW).data.status, MainLabyrinthMapIcon::ReleasedFighting) << "lost, and not won";
    }

    void EnhanceAStone()
    {
        Go("StigmaEnhanceButton", SubPage::StigmaSelect, "stones");
        TapCell(*this, 0);
        Shot("enhance");
        TapText("強化する");
        Answer("消費されます", "OK", "enhance-cost");
        AwaitText("強化成功");
        StepSeconds(1);
        Shot("enhanced");
        TapAt({320, 300});
        AwaitPage(SubPage::StigmaEnhance);
        EXPECT_EQ(Season().GetMagicStoneInfo(3)->level, 2);
        Go("Back", SubPage::StigmaSelect);
        Go("Back", SubPage::LabyrinthHome);
    }

    void SeeTheSeasonEnd()
    {
        Press("迷宮へ");
        // The season ends while the list of floors is open, so it is the choice of a floor that
        // gets refused. After that the labyrinth's home refuses by itself. This has to be the last
        // step of the walk, as the labyrinth stays shut.
        server.EditPlayer([now = server.Now()](server::Player& player) { player.labyrinth.seasonEnd = now - 1; });
        ChooseFloor(*this, 0);
        Answer("イベント期間が終了したため", "OK", "season-over");
        AwaitPage(SubPage::LabyrinthHome);
        TapText("迷宮へ");
        Answer("現在開催されていません", "OK", "closed");
    }

    // Five bare units at the level at which the story leaves them, elected and in a party, on floor 1.
    void EnterAsANewcomer()
    {
        constexpr int EXP_OF_LEVEL_24 = 19'320;
        RegisterGrownPlayer();
        server.EditPlayer([now = server.Now()](server::Player& player) {
            player.labyrinth = {.seasonEnd = now + server::Day, .electionEnd = now + server::Day};
            player.labyrinth.places[SUPPER].isCleared = true;
            player.labyrinth.parties[0].units = {2, 9, 21, 6, 17};
            // Assigning a fresh unit drops the experience and equipment of the grown one. Each
            // member gets 5 sorties, and a departure uses up one.
            for (const int id : std::span(player.labyrinth.parties[0].units).first(5)) {
                player.units.at(id) = {.exp = EXP_OF_LEVEL_24};
                player.labyrinth.corps.push_back({.id = id, .sorties = 5, .maxSorties = 5});
            }
        });
        StartAndGoHome();
        OpenFromHome();
        EnterFloor(0);
    }

    // Bare units bring up a warning that Depart doesn't answer.
    void DepartUnarmed(Place place)
    {
        Approach(place);
        TapText("出撃");
        Answer("装備品を装備していません", "OK");
        AwaitBattle();
    }

    // Past the advice, back to the map. Answers how the server was told that the battle had ended.
    SendLabyrinthQuestEnd::State LeaveTheBattle()
    {
        // Earlier battles have sent their ends too, so the list is emptied to make the one request
        // counted below belong to this battle.
        server.ForgetRequests();
        StepUntil([&] { return Sees("アドバイス"); });
        StepSeconds(0.5);
        TapText("OK");
        AwaitPage(SubPage::LabyrinthMap);
        const auto ends = server.Requests("/labyrinth_quest/end");
        EXPECT_EQ(ends.size(), 1u);
        return static_cast<SendLabyrinthQuestEnd::State>(ends.at(0).request.body[1].Int());
    }

    // The corps as the pages have kept it, against what the server says of it.
    void ExpectTheCorpsAgrees()
    {
        for (const server::CorpsUnit& theirs : server.GetPlayer().labyrinth.corps) {
            const auto& ours = *Season().GetUnitInfo(theirs.id);
            EXPECT_EQ(std::tie(ours.sortieCount, ours.weaponUId, ours.accessoryUId),
                std::tie(theirs.sorties, theirs.weapon, theirs.accessory));
            // The two flags have opposite senses, so agreement means that they differ.
            EXPECT_EQ(ours.isEquipWeapon, !theirs.isWeaponFixed);
            EXPECT_TRUE(!ours.IsDoneSortie() || ours.hp == theirs.hp) << ours.masterId;
        }
    }
};

TEST_F(DelverWalk, Labyrinth)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    ArriveForTheFirstTime();
    Elect();
    FormAndEquip();

    EnterFloor(0);
    EXPECT_TRUE(FloorIcon(ENTRANCE).isDrawTreasure());
    Approach(ENTRANCE);
    Depart();
    Shot("battle");
    WinAndReturn(ENTRANCE);
    EXPECT_FALSE(FloorIcon(ENTRANCE).isDrawTreasure());
    ReadAndSave();

    Approach(BAKERY);
    SetAStigma();
    Depart();
    QuitInBattleAndResume();
    for (const Place place : {TABLE, CLOCK}) {
        Approach(place);
        Depart();
        StepSeconds(0.3);
        Shot("battle");
        WinAndReturn(place);
    }
    TapNamed("HeaderManager");
    Answer("報酬が増えます", "閉じる", "bonus");
    LoseInTheAttic();
    ExpectTheCorpsAgrees();

    Go("Back", SubPage::LabyrinthHome);
    Go("UnitButton", SubPage::LabyrinthUnitElectionConfirm, "corps-after");
    Go("Back", SubPage::LabyrinthHome);
    EnterFloor(1);
    EXPECT_EQ(Season().labyrinthMasterDataId, 2);
    Go("Back", SubPage::LabyrinthHome);
    EnhanceAStone();
    SeeTheSeasonEnd();
}

TEST_F(DelverWalk, APartyFreshFromTheStoryBeatsTheFirstFloor)
{
    EnterAsANewcomer();
    for (const Place place : {ENTRANCE, BAKERY, TABLE, CLOCK}) {
        DepartUnarmed(place);
        // An assertion that fails in WinAndReturn ends only that method. This one ends the test as
        // well, so that no icon is tried after a lost battle. The four battles take 4 of the 5
        // sorties.
        ASSERT_NO_FATAL_FAILURE(WinAndReturn(place)) << "at icon " << place;
    }
    EXPECT_TRUE(FloorIcon(CLOCK).isClear());
}

TEST_F(DelverWalk, WoundsOutlastATimeOverButNotARetreat)
{
    // The lambdas hold this pointer by reference, so they may be written before it is set, but
    // must not be called until then.
    SaveQuestBattle* battle = nullptr;
    const auto monstersHp = [&] {
        int64_t hp = 0;
        for (int slot = 0; slot < 3; ++slot)
            hp += battle->monsterCharaArray.Get(slot).hp;
        return hp;
    };
    // The value of before is taken once, when the inner lambda is made, and each later step is
    // measured against it. Any loss in the total ends the wait.
    const auto woundTheMonsters = [&] { StepUntil([&, before = monstersHp()] { return monstersHp() < before; }); };
    EnterAsANewcomer();
    battle = &Share::Get().saveQB;

    DepartUnarmed(ENTRANCE);
    woundTheMonsters();
    // Cuts the remaining time short, so that the battle runs out of it soon after the monsters are
    // hurt.
    battle->labyrinth.gameTime = 0.1f;
    Answer("制限時間を超過したため", "OK", "time-over");
    const int64_t left = monstersHp();
    EXPECT_EQ(LeaveTheBattle(), SendLabyrinthQuestEnd::State::TimeOver);
    EXPECT_EQ(FloorIcon(ENTRANCE).data.status, MainLabyrinthMapIcon::ReleasedFighting);
    // The server's record after the time-over is what the second attempt starts from, and the
    // retreat must leave it as it is.
    const auto wounded = server.GetPlayer().labyrinth.places.at(ENTRANCE).monsters;

    DepartUnarmed(ENTRANCE);
    EXPECT_EQ(monstersHp(), left);
    // Hurts them further, so that there is something for the retreat to throw away. Otherwise the
    // comparison with wounded would prove nothing.
    woundTheMonsters();
    TapNamed("MenuButtonObj");
    TapText("リタイア");
    Answer("出撃回数が消費された状態で", "リタイア", "retire");
    EXPECT_EQ(LeaveTheBattle(), SendLabyrinthQuestEnd::State::Retire);
    EXPECT_EQ(server.GetPlayer().labyrinth.places.at(ENTRANCE).monsters, wounded);
    // Both attempts cost a sortie, the retreat too: 5 - 2 = 3.
    EXPECT_EQ(Season().GetUnitInfo(2)->sortieCount, 3);
    ExpectTheCorpsAgrees();
}

} // namespace
} // namespace game
