// The labyrinth's pages in the middle of a season. The walk has the main road; these are its side paths and refusals.

#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScreenPoints.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEditConfirm.h"
#include "game/labyrinth/corps/MainLabyrinthUnitEquip.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/labyrinth/map/Sortie.h"
#include "game/party/edit/UnitChoices.h"
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"
#include "game/ui/sorting/CharaSorts.h"
#include "tests/support/Grids.h"
#include "tests/support/SampleGame.h"
#include "tests/support/SampleSeason.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using Labyrinth::Season;

class LabyrinthPages : public GrownPlayer {
protected:
    void Start() override
    {
        GrownPlayer::Start();
        BeginSampleSeason(server);
        // Comes last, so that Sent counts only what the test itself causes and not what the setup
        // sent.
        server.ForgetRequests();
    }

    // Settles only after the tap, so the text must already be on show when this is called.
    void Press(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    void PressNamed(std::string_view name)
    {
        TapNamed(name);
        Settle();
    }

    size_t Sent(const std::string& path) { return server.Requests(path).size(); }
    static SubPage Shown() { return Pages().GetCurrentPageId(); }
    // The working copy on the edit page, apart from the parties kept in Season. It can be read
    // only while that page is open, since the component is looked up below pageUpper.
    static Labyrinth::Party& Edited() { return Pages().pageUpper->FindBelow<MainLabyrinthEditConfirm>()->localParty; }
};

TEST_F(LabyrinthPages, ASortieIsRefusedForTheFirstReasonAgainstIt)
{
    using namespace Labyrinth::Utils;
    constexpr int FIT = 2, SPENT = 9, FALLEN = 46, STRANGER = 999;
    Season().GetUnitInfo(SPENT)->sortieCount = 0;
    // A restriction that even FIT does not meet. In the cases that use it, any other objection
    // must therefore have come first.
    PutRecord(&LabyrinthRestrictionData::id,
        {.id = 9, .name = "だれも", .condition_type = RestrictionType::Element, .value = "000000"});
    const LabyrinthTypeBattleData plain, barred{.restriction_id = 9},
        dear{.items = {{{KindParam::Category::Item, 89, 100}}}};
    // A spent unit alone counts as no unit, but beside a fit one it has an objection of its own,
    // and both come before the restriction. A fallen unit or a stranger beside a fit one is no
    // hindrance, as the last case shows. Slots not named are 0, which means empty.
    const struct {
        std::array<int, 6> units;
        LabyrinthTypeBattleData battle;
        std::string objection;
    } cases[] = {
        {{}, plain, MESSAGE_CONFIRM_NO_UNIT},
        {{STRANGER}, plain, MESSAGE_CONFIRM_NO_UNIT},
        {{SPENT}, barred, MESSAGE_CONFIRM_NO_UNIT},
        {{FALLEN}, plain, MESSAGE_CONFIRM_NO_UNIT},
        {{FIT, SPENT}, barred, MESSAGE_CONFIRM_NO_UNIT_2},
        {{STRANGER, FIT}, barred,
            MESSAGE_CONFRIM_NO_RESTRICTION + std::string("\n\n<size=24px><color=red>だれも</color></size>")},
        {{FIT}, dear, MESSAGE_CONFIRM_NO_ITEM},
        {{FIT, FALLEN, STRANGER}, plain, ""},
    };
    for (const auto& [units, battle, objection] : cases)
        EXPECT_EQ(Labyrinth::ObjectionToSortie({.units = units}, battle), objection) << units[0] << " " << units[1];
}

TEST_F(LabyrinthPages, AnElectedUnitThatIsNoLongerOwnedIsPassedOver)
{
    const size_t count = Season().unitInfoList.size();
    // No owned unit has this id, so the update must drop the entry instead of keeping one that
    // leads to no unit.
    Season().unitInfoList.front()->masterId = 999;
    Season().UpdateLocalData();
    EXPECT_EQ(Season().unitInfoList.size(), count - 1);
}

TEST_F(LabyrinthPages, TheCorpsIsSortedByTheDayThatItsUnitsJoined)
{
    constexpr int FIRST = 21, LAST = 17;
    // The times are set on the season's entries: 1 is earlier than all the others and one second
    // past startTime later. The plain sort puts the latest first, so LAST leads and FIRST ends the
    // list.
    Season().GetUnitInfo(FIRST)->unixGetTime = 1;
    Season().GetUnitInfo(LAST)->unixGetTime = startTime + 1;
    UnitChoices corps;
    corps.SetCorpsUnit();
    corps.Sort(UnitSort(), {});
    EXPECT_EQ(std::pair(corps[0].masterId, corps[corps.Count() - 1].masterId), std::pair(LAST, FIRST));
}

TEST_F(LabyrinthPages, ANewElectionCostsDiamondsAndBeginsWithTheLast)
{
    const int diamonds = Model().userInfo.TotalDiamond();
    Open(SubPage::LabyrinthHome);
    EXPECT_EQ(Sent("/labyrinth/info"), 0u) << "the season is known already";
    EXPECT_TRUE(Sees("出撃可能ユニット 11/12"));
    Press("再選出");
    Press("OK");
    // The 50 diamonds are gone as soon as the new election is agreed to, before a corps has been
    // settled. The choice then opens with the twelve units of the last one.
    EXPECT_EQ(Model().userInfo.TotalDiamond(), diamonds - 50);
    EXPECT_TRUE(Sees("12/50"));
    Press("決定");
    Press("OK");
    Press("はい");
    EXPECT_TRUE(Sees("装備状態の設定：引き継ぐ"));
    Press("OK");
    // The last value of the request carries the answer about the outfits; true takes them over.
    EXPECT_EQ(server.Requests("setCorps").at(0).request.body.Items().back(), true);
    // Eleven of the twelve could go out before; the new election makes all of them ready again.
    EXPECT_TRUE(Sees("出撃可能ユニット 12/12"));
}

TEST_F(LabyrinthPages, AnEditedPartyIsSentOnLeavingButNotForAChoice)
{
    Open(SubPage::LabyrinthEdit);
    PressNamed("1");
    Press("はずす");
    // Two edits on different pages: taking a unit out of slot 1 holds, while clearing all in the
    // choice is given up by going back.
    PressNamed("AllEditButton");
    Press("全解除");
    PressNamed("Back");
    EXPECT_EQ(Edited().units, (std::array{2, 0, 21, 6, 17, 0})) << "the choice is dropped, and the edit before it kept";
    EXPECT_EQ(Sent("setParty"), 0u);

    // Going back from index 0 wraps round to 8, and changing the party also writes the edit into
    // the season. Nothing has been sent yet: that waits until the page is left.
    PressNamed("Prev");
    EXPECT_EQ(Season().partyInfo.currentPartyIndex, 8);
    EXPECT_EQ(Season().partyInfo.parties[0].units[1], 0);
    TapNamed("Back");
    Press("キャンセル");
    EXPECT_EQ(Shown(), SubPage::LabyrinthEdit) << "the ninth party has no unit";
    TapNamed("Back");
    Press("OK");
    // However many edits were made, leaving sends them in one request.
    EXPECT_EQ(std::pair(Shown(), Sent("setParty")), std::pair(firstPage, size_t{1}));
}

TEST_F(LabyrinthPages, AFallenUnitCannotBeChosenAndAStigmaCanBeTakenOff)
{
    Open(SubPage::LabyrinthEdit);
    PressNamed("5");
    // Taps the cells marked by the front frame. The tap must bring the message and leave the
    // choice open, without putting the unit into the slot.
    for (IconGridCell* cell : ShownCells()) {
        if (cell->At("FrontFrame").IsActive())
            Tap(cell->Host());
    }
    EXPECT_TRUE(Sees("戦闘不能"));
    Settle();
    ASSERT_EQ(Shown(), SubPage::LabyrinthEditSelect);
    PressNamed("Back");

    PressNamed("Stigma0");
    TapCell(*this, 0);
    EXPECT_EQ(Edited().stigmata, (std::array{0, 0, 0}));
    // The server knows of it while the page is still open, unlike a change of units, which is sent
    // on leaving.
    EXPECT_EQ(server.GetPlayer().labyrinth.parties[0].stigmas[0], 0);
}

TEST_F(LabyrinthPages, APieceIsTakenFromAnotherUnitUnlessThatHasFoughtWithIt)
{
    // Two equal accessories, with the ids 1 and 2. The first is fixed to a unit that has fought
    // with it; the second is worn too, but may still change hands.
    server.EditPlayer([](server::Player& player) {
        GiveOnly(player, {{server::Kind::Accessory, 11}, {server::Kind::Accessory, 11}});
        player.labyrinth.corps[1].accessory = 1;
        player.labyrinth.corps[1].isAccessoryFixed = true;
        player.labyrinth.corps[3].accessory = 2;
    });
    LogIn();
    // The corps was changed at the server, so the season has to be fetched again before the page
    // shows it.
    StepThrough(Labyrinth::CallInfoAPI());
    SortByArrival();
    // Tells the page which unit and which kind of piece it is for, and so must be set before the
    // page opens.
    Main::SetCookie(MainLabyrinthUnitEquip::Cookie{2, "std_bg_01", MainLabyrinthUnitEquip::EquipType::Accessory});
    Open(SubPage::LabyrinthUnitEquip);
    TapCell(*this, 0);
    EXPECT_FALSE(Page().At<ButtonEx>("ButtonChange").Interavtable());
    TapCell(*this, 1);
    Press("装備する");
    Press("OK");
    EXPECT_EQ(Season().GetUnitInfo(2)->accessoryUId, 2);
    const auto& loser = *Season().GetUnitInfo(6);
    // Unit 6 loses piece 2 and with it part of its greatest HP, but its wounds stay as they were:
    // 150 HP before and after.
    EXPECT_EQ(std::pair(loser.accessoryUId, loser.hp), std::pair(int64_t{0}, int64_t{150}));
    EXPECT_LT(loser.maxHp, 1000);
    EXPECT_EQ(Model().GetStockUnitInfo(2)->accessoryUid, 0) << "its everyday outfit";

    Open(SubPage::LabyrinthUnitEquip);
    // The two pieces and one cell for taking off.
    EXPECT_EQ(ShownCells().size(), 3u);
    PressNamed("Sort");
    PressNamed("UR");
    Press("OK");
    EXPECT_EQ(ShownCells().size(), 0u) << "what the filter leaves out cannot be taken off either";
    EXPECT_TRUE(Sees("所持している装飾品はありません"));
}

TEST_F(LabyrinthPages, AStartFromTheMapHandsThePlaceOverToTheBattle)
{
    Open(SubPage::LabyrinthMap);
    PressNamed("0002");
    TapAt({560, 570});
    Settle();
    EXPECT_FALSE(Sees("すすむ")) << "a tap beside the panel closes it";
    PressNamed("0002");
    Input::PressKey(Key::Back);
    Settle();
    EXPECT_FALSE(Sees("すすむ")) << "and so does the back key";
    PressNamed("0002");
    Press("すすむ");
    Press("出撃");
    TapText("OK");
    StepUntil([] { return Scenes::ActiveName() == "Battle"; });
    EXPECT_TRUE(Share::Get().save.isClearedQuest) << "or its epilogue would play again";
    const MainToGame& toGame = Model().mainToGame;
    // Read only once the battle scene is active, when the map has handed everything over.
    EXPECT_EQ(std::tuple(toGame.questId, toGame.labyrinth.iconId, toGame.partyNo), std::tuple(60001, 2, 1));
    EXPECT_EQ(toGame.mission, (std::array{true, false, true}));
    // The wounds go along into the battle: the second unit enters with 600 of its 1000 HP.
    const UserUnit& hurt = toGame.userUnitArray[1];
    EXPECT_EQ(std::pair(hurt.hp, hurt.hpMax), std::pair(int64_t{600}, int64_t{1000}));
}

TEST_F(LabyrinthPages, APanelKeepsItsPlaceWhenAnotherIsTappedBesideIt)
{
    Open(SubPage::LabyrinthMap);
    PressNamed("0007");
    // The second tap must not turn the open panel to place 1. Going on still leads into the story
    // of place 7, which is also the place remembered.
    PressNamed("0001");
    TapText("すすむ");
    StepUntil([] { return Scenes::ActiveName() == "Adv"; });
    EXPECT_EQ(Season().lastLabyrinthIconDataId, 7);
}

TEST_F(LabyrinthPages, TheTerracesReachBothEdgesOfAWideWindow)
{
    Open(SubPage::LabyrinthMap);
    // The window changes after the page has opened, so the map must follow a new size and not just
    // measure once. Half a pixel is allowed at either edge: 0.5 on the left, 2435.5 of 2436 on the
    // right.
    Service<Screen>().Follow({2436, 1125});
    Settle();
    const Object& map = Page().At("NormalScreen");
    const Rect seen = LocalRectToScreen(map, map.LocalRect());
    EXPECT_TRUE(seen.x <= 0.5f && seen.Max().x >= 2435.5f) << seen.x;
}

TEST_F(LabyrinthPages, TheMapRefusesAClosedPlaceAndAnotherFloorBeginsAtItsStart)
{
    Season().lastAnchoredPosition = {0, 460};
    Open(SubPage::LabyrinthMap);
    PressNamed("0006");
    Press("すすむ");
    EXPECT_TRUE(Sees("現在このポイントは選択できません"));
    Press("OK");
    PressNamed("0009");
    Press("OK");
    PressNamed("Back");
    EXPECT_TRUE(Season().isLastHidden);

    server.EditPlayer([](server::Player& player) { player.labyrinth.places[8].isCleared = true; });
    Open(firstPage);
    Open(SubPage::LabyrinthHome);
    Press("迷宮へ");
    // Picks the second floor by the index that a row carries, not by its place among the rows
    // found.
    for (auto* row : Pages().pageUpper->AllBelow<InfiniteScrollItemBase>(Hidden::Skipped)) {
        if (row->itemIndex == 1)
            Tap(row->Host());
    }
    Settle();
    EXPECT_TRUE(Sees("大時計の裏階段"));
    // The position remembered for the floor before, 460 at the start of the test, must not be
    // carried over to the new one.
    EXPECT_EQ(Season().lastAnchoredPosition, Vec2(0, 20));
}

TEST_F(LabyrinthPages, AStoneIsReadyOnlyWithEveryCrystalAndMaterial)
{
    const auto isReady = [](int stone) {
        return MagicStoneEnhanceParam::Of(*Season().GetMagicStoneInfo(stone)).IsPowup();
    };
    // Five of item 89 and two of material 710 are just enough for stone 3. Each is then lowered by
    // one in turn while the other stays sufficient, so that either lack alone must refuse.
    Model().SetStockItem(89, 5);
    Model().SetStockMaterial(710, 2);
    EXPECT_TRUE(isReady(3));
    Model().SetStockMaterial(710, 1);
    EXPECT_FALSE(isReady(3));
    Model().SetStockMaterial(710, 2);
    Model().SetStockItem(89, 4);
    EXPECT_FALSE(isReady(3));
    Model().SetStockItem(89, 99);
    EXPECT_FALSE(isReady(4)) << "it is at its last level";
}

TEST_F(LabyrinthPages, TheListOfStonesReturnsToItsTabAndItsWindowAlsoIfTheStoneHasMoved)
{
    constexpr int WINDOW_OF_BREAKFAST = 1;
    Open(SubPage::StigmaList);
    PressNamed("Second");
    TapCell(*this, 1);
    PressNamed("ObjOutButton");
    ASSERT_EQ(Shown(), SubPage::StigmaEnhance);
    // The new date moves the stone to another cell while its page is open. The list must find it
    // again by the stone and not by the cell tapped before, and open its window in the second tab.
    Season().GetMagicStoneInfo(WINDOW_OF_BREAKFAST)->unixGetTime = startTime + 1;
    PressNamed("Back");
    EXPECT_TRUE(Sees("窓の向こうは、いつも朝です"));
}

TEST_F(LabyrinthPages, ARefusedWinBooksNothing)
{
    // Each round wins a battle anew and has its result refused. The code that leads back to the
    // labyrinth's home comes first, and the one that announces the return to the title last.
    for (const auto& [code, words] : {std::pair(9, "イベント期間が終了したため"), {1, "タイトルに戻ります"}}) {
        WinSampleBattle(server);
        const int gold = Model().userInfo.Gold();
        server.Fail({.path = "/labyrinth_quest/end", .subResult = code});
        Pages().SetPage(SubPage::LabyrinthResult);
        StepUntil([&] { return Sees(words); });
        // The pending result must be withdrawn along with the party list, so that the refused win
        // is not booked later; the gold is compared with its amount before the page opened.
        EXPECT_FALSE(Share::Get().saveQB.resultReq);
        EXPECT_EQ(Model().userInfo.Gold(), gold);
        EXPECT_TRUE(Model().gameToMain.labyrinth.partyList.empty());
        if (code == 9) {
            Press("OK");
            EXPECT_EQ(Shown(), SubPage::LabyrinthHome);
        }
    }
}

} // namespace

} // namespace game
