/*
 * Covers the ways out of the main scene, to a battle, a raid, a story or the title, and what is
 * handed over on the way. A spy page notes its Init, Check, Exit and Dispose, so the tests can
 * compare the exact order of calls, and TakeNotes is used beforehand to clear away earlier notes.
 * The history and the page cookies must survive the change of scene. The tests at the end build
 * the data for a battle directly, without any pages.
 */
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/ui/page_inputs/QuestListInput.h"
#include "game/ui/page_inputs/UnitSelectInput.h"
#include "tests/game/ui/framework/SpyPages.h"

namespace game {
namespace {

template <class T>
struct Remembered {
    // The key does not depend on T, so Number and Words compete for the same place. One test
    // relies on this to provoke a clash of types.
    static constexpr auto KEY = SubPage::QuestList;
    T value;
};
using Number = Remembered<int>;
using Words = Remembered<std::string>;

using enum SubPage;
using testing::ElementsAre;
using testing::FieldsAre;

class LeavingMain : public SpyPages {
protected:
    void Start() override
    {
        SpyPages::Start();
        EnterMain(QuestHome);
    }

    bool Reaches(const std::string& scene)
    {
        // The limit of 10 keeps a change that never comes from hanging the test, and the result
        // says whether the scene was reached.
        return StepUntil([&] { return Scenes::ActiveName() == scene; }, 10);
    }
};

TEST_F(LeavingMain, TheWayBackAndTheCookiesOutlastABattle)
{
    Open(QuestList);
    Open(QuestConfirm);
    Main::SetCookie(Number{7});
    TakeNotes();
    Pages().ChangeSceneBattle({.questId = 2});
    // Asks for a second scene while the first change is under way. It has to be ignored, so the
    // game ends up in the battle and the page is left only once.
    Pages().ChangeScene("Title", false);
    Reaches("Battle");
    Settle();
    EXPECT_EQ(Scenes::ActiveName(), "Battle");
    EXPECT_EQ(TakeNotes(), "QuestConfirm.Exit QuestConfirm.Dispose");
    EXPECT_EQ(Model().mainToGame.questId, 2);

    EnterMain(QuestResult);
    // QuestConfirm, from which the battle began, is not among the steps back: only the pages
    // before it are kept.
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(QuestHome, QuestList));
    EXPECT_EQ(Main::EditCookie<Number>().value, 7);
    // The place holds a number already, and a value of another type under the same key must throw
    // instead of replacing it.
    EXPECT_ANY_THROW(Main::SetCookie(Words{"in its place"}));
}

TEST_F(LeavingMain, TheWayBackLeadsToTheEventsListsAndUnitsThatWereLeftAlsoAfterABattle)
{
    // Each kind of page keeps its id in a store of its own, so the lambda reads the one that
    // belongs to the page given.
    const auto present = [](SubPage page) {
        return page == EventHome ? Main::EditCookie<MainEvent>().Id
            : page == QuestList  ? QuestListInput::GetCookie().contents.itemId
                                 : static_cast<int>(Main::EditCookie<UnitSelectInput::Cookie>().uniqueId);
    };
    std::vector<std::pair<SubPage, int>> visits;
    for (const int id : {1, 2, 3}) {
        // Each page's id is stored just before it is opened. The three rounds visit the same pages
        // with different ids, so the way back must restore the id that belonged to each visit and
        // not just the latest.
        MainEvent::Store(id);
        Open(EventHome);
        QuestListInput::SetParamItemQuest(Hub(), 0, id, true);
        Open(QuestList);
        UnitSelectInput::SetChara(id);
        Open(EvolTree);
        visits.insert(visits.end(), {{EventHome, id}, {QuestList, id}, {EvolTree, id}});
    }
    visits.pop_back(); // the page on the screen is no step of the way back
    Pages().ChangeSceneBattle({.questId = 2});
    Reaches("Battle");
    EnterMain(QuestResult);

    // Going back meets the visits from the last to the first.
    std::ranges::reverse(visits);
    for (const auto& [page, id] : visits) {
        Pages().SetPageBefore();
        Settle();
        EXPECT_EQ(Current(), page);
        EXPECT_EQ(present(page), id) << NameOf(page);
    }
}

TEST_F(LeavingMain, WorksAtAnyMomentOfAChangeOfPageAndLeavesEachPageOnce)
{
    // The scene change comes 0 to 19 frames after the page change began, which covers moments
    // before, during and after the arrival of the new page.
    for (int frames = 0; frames < 20; ++frames) {
        SCOPED_TRACE(frames);
        TakeNotes();
        Pages().SetPage(QuestList, nullptr, FadeType::Screen, Main::HistoryType::Add, true);
        Step(frames);
        Pages().ChangeScene("Title", false);
        ASSERT_TRUE(Reaches("Title"));
        EXPECT_FALSE(AreTouchesBlocked());
        StepUntil([] { return !GlobalUI::Get().indicator->IsActive(); });
        EXPECT_THAT(TakeNotes(),
            testing::MatchesRegex("QuestHome.Check QuestHome.Exit QuestHome.Dispose"
                                  "( QuestList.Init QuestList.Exit QuestList.Dispose)?"));
        // Returns to the starting page, so each round begins from the same state.
        EnterMain(QuestHome);
    }
}

TEST_F(LeavingMain, DoesNotTellAPageToExitThatIsStillAtIt)
{
    Spy().dawdles = true;
    TakeNotes();
    Pages().SetPage(QuestList);
    Step(5);
    Pages().ChangeScene("Title", false);
    StepSeconds(1);
    // The qualified name calls the base class's Exit directly and not the spy's own. It lets the
    // delayed page finish without adding a note, so the single Exit below is the one that the page
    // change caused.
    Spy().BasePage::Exit({});
    Reaches("Title");
    EXPECT_EQ(TakeNotes(), "QuestHome.Check QuestHome.Exit QuestHome.Dispose");
}

TEST_F(LeavingMain, ARaidForgetsTheMaterialsListOnDiskToo)
{
    Share::Get().save.questItemId = 710;
    Share::Get().FileSave();
    // The second argument is greater than 32 bits can hold, so a narrower type anywhere on the way
    // would change it.
    Pages().ChangeSceneRaidBattle({.questId = 50001}, 9'000'000'000, 12, 3, RaidList);
    Reaches("Battle");
    EXPECT_THAT(Model().mainToGame.raid, FieldsAre(9'000'000'000, 12, 3, RaidList));
    // Loading again replaces the values in memory by those on disk, so the zero below must have
    // been saved too.
    Share::Get().FileLoad();
    EXPECT_EQ(Share::Get().save.questItemId, 0);
}

TEST_F(LeavingMain, AStoryLeadsBackToThePageNamed)
{
    const Ref<MainManager> before = Hub();
    Pages().ChangeSceneAdv("main_1_1", "Main", StoryHome, false);
    // The old hub must be gone first, or its page could be taken for the new one. While the story
    // runs there is no hub at all, so FindHub is asked before Current.
    StepUntil([&] { return !before && FindHub() && Current() == StoryHome; });
}

using BattleHandOver = Game;

TEST_F(BattleHandOver, TakesTheOwnedUnitsWithWhatTheyWearAndLeavesTheRestEmpty)
{
    StockUnitInfo& unit = **Model().stockUnitInfoList.begin();
    Model().AddStockWeapon({.uniqueId = 5001, .masterId = 19, .strVal = 4, .abilityNo = 2});
    unit.weaponUid = 5001;
    unit.accessoryUid = 404;
    unit.technic = 3;
    Model().AddStockSummon(3, 2, 0);
    MainToGame& toGame = Model().mainToGame;
    // Left over from an earlier battle, as it were. The first party id is not owned, so this slot
    // has to be cleared and not merely skipped.
    toGame.userUnitArray[0].masterId = 99;

    // The first six ids are units and the seventh is the summon. Unit 404 does not exist, so only
    // the second slot is filled, and summon 3 brings its arousal of 2.
    SetBattleData({.partyIds = {404, unit.uniqueId, 0, 0, 0, 0, 3},
        .supportSummonMasterId = 31,
        .supportSummonArousal = 1,
        .mission = {true, false, true}});
    const UserUnit& member = toGame.userUnitArray[1];
    EXPECT_EQ(toGame.userUnitArray[0].masterId, 0);
    EXPECT_EQ(std::tuple(member.masterId, member.lv, member.technic), std::tuple(unit.masterId, 1, 3));
    EXPECT_EQ(std::tuple(member.weaponMasterId, member.strVal, member.weaponAbilityNo), std::tuple(19, 4, 2));
    // The unit claims to wear accessory 404, which the player does not own, so the member goes
    // without one.
    EXPECT_EQ(member.accessoryMasterId, 0);
    EXPECT_EQ(toGame.userSummon.arousal, 2);
    EXPECT_EQ(toGame.friendSummon.masterId, 31);
    EXPECT_THAT(toGame.mission, ElementsAre(true, false, true));

    // A second call with a summon that is not owned must remove the one set before.
    SetBattleData({.partyIds = {0, 0, 0, 0, 0, 0, 404}});
    EXPECT_EQ(toGame.userSummon.masterId, 0);
}

TEST_F(BattleHandOver, LabyrinthUnitsKeepTheirWoundsAndGetTheSetStigmataAndThenEveryRune)
{
    using namespace Labyrinth;
    constexpr int RUNE = 1, SET_STIGMA = 3, SPARE_STIGMA = 4;
    LabyrinthInfo& labyrinth = Model().labyrinthInfo;
    for (const int id : {RUNE, SET_STIGMA, SPARE_STIGMA})
        labyrinth.magicStoneInfoList.push_back(std::make_shared<LabyrinthMagicStoneInfo>(id, 2));
    // Two stigmata are owned but only this one is set. The rune needs no such choice to take
    // effect.
    labyrinth.partyInfo.Current().stigmata = {SET_STIGMA};
    const auto unit = labyrinth.unitInfoList.emplace_back(std::make_shared<LabyrinthUnitInfo>());
    unit->Set(**Model().stockUnitInfoList.begin(), 0, false);
    unit->hp = 10;
    // One sortie less than at the start is what marks the unit as having fought already.
    --unit->sortieCount;

    // In the labyrinth the party names its units by masterId, not by uniqueId as in the other
    // battles.
    SetLabyrinthBattleData({.partyIds = {unit->masterId, 404}});
    const UserUnit& member = Model().mainToGame.userUnitArray[0];
    EXPECT_EQ(std::tuple(member.hp, member.hpMax, member.isDoneSortie), std::tuple(10, unit->maxHp, true));
    const int condition = std::stoi(Tables().GetTable<MagicStoneUnitConditionData>().At(1).value);
    // The order counts: the set stigma's ability comes first, with its condition read from the
    // table, and then the rune's with none. A third entry would mean that the spare stigma was
    // counted.
    EXPECT_THAT(member.abilities, ElementsAre(FieldsAre(200, testing::Gt(0), condition), FieldsAre(98, 4, 0)));
    EXPECT_TRUE(Model().mainToGame.userUnitArray[1].abilities.empty());
}

} // namespace
} // namespace game
