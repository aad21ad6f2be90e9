/*
 * Plays the tree page of one unit through taps and compares what the scene shows with what the
 * client's model and the test server hold. OpenTree writes the same map level and acquired slots
 * to both sides and then opens the page, so it comes before the taps. Slots are numbered from 1 in
 * the tests, while the scene's children and the flags count from 0. Where a test needs a special
 * reply, it registers it with the server before the tap that sends the request. The last tests
 * leave the fixture's set-up behind and follow the tutorial and the Back button across several
 * pages.
 */
#include "engine/controls/Control.h"
#include "engine/input/Input.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/growth/evoltree/EvolTreeAtlasAccessor.h"
#include "game/growth/evoltree/MainEvolTree.h"
#include "game/growth/evoltree/MainEvolTreeMap.h"
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/help/HelpWindow.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"

#include "server/rules/Call.h"
#include "tests/game/growth/Watching.h"
#include "tests/support/Grids.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game::EvolTree {
namespace {

using testing::ElementsAre;

// Used as the key of the unit in the model and on the server, and compared with a master id as
// well, so another value needs a unit for which all of these agree.
constexpr int ALEX = 2;

class TreePage : public GrownPlayer {
protected:
    static Param& Model() { return Share::Get().param; }
    // Looked up anew on each call, so a check made after a reply reads what the model holds by
    // then. The unit must be in stock, as the result is dereferenced.
    static StockUnitInfo& Alex() { return *Model().GetStockUnitInfo(ALEX); }
    // Searches the current page and dereferences the result, so the name has to exist there.
    // Windows on the upper page are reached through pageUpper instead.
    static Object& Named(std::string_view name) { return *Page().Host().FindBelow(name); }

    // At that map with these slots acquired, on both sides.
    void OpenTree(int level, const std::vector<int>& slots)
    {
        Alex().exp = Utils::GetUnitNeedExp(30);
        // With no technic to begin with, the tests about missing technic know what the items have
        // added.
        Alex().technic = 0;
        Alex().evoltree->lv = level;
        // The loop below just switches flags on, so slots left from an earlier call have to be
        // cleared first.
        Alex().evoltree->AcquireReset();
        for (const int slot : slots)
            Alex().evoltree->acquires[slot - 1] = true;
        // The server's unit is replaced as a whole: fields not named here fall back to their
        // defaults. The flags are copied from the model, which is why this comes after the loop.
        server.Act([&](server::Call& call) {
            call.player.units.at(ALEX) = {
                .exp = Alex().exp, .treeLevel = level, .treeIcons = Alex().evoltree->acquires};
        });
        // The page takes its unit from here, so this must precede Open.
        MainUnitSelect::SetChara(ALEX);
        Open(SubPage::EvolTree);
    }

    void TapStar(int slot)
    {
        Tap(Named("Slots").ChildAt(slot - 1));
        Settle();
    }

    // Finds a label that would move a dialog on. The order of the words decides if several are on
    // show, and null means that there is nothing to answer.
    Text* FindAnswer() const
    {
        for (const char* word : {"閉じる", "次へ", "OK"}) {
            if (Text* label = FindText(word))
                return label;
        }
        return nullptr;
    }

    // Gives slot numbers in rising order, on which the ElementsAre checks rely. Each slot must own
    // the part, shown or not.
    std::vector<int> SlotsShowing(std::string_view part)
    {
        std::vector<int> slots;
        for (int slot = 1; slot <= EvolTreeInfo::ICONS_PER_MAP; ++slot) {
            if (Named("Slots").ChildAt(slot - 1).At(part).IsActive())
                slots.push_back(slot);
        }
        return slots;
    }
};

TEST_F(TreePage, ARouteTakesTheFirstOfTwoEqualWaysAndAnOpenWindowIsRedrawn)
{
    // With 2 and 6 acquired, the marks on 5 and 8 show which icons can follow. The route to 11
    // then runs over 5 and 9, although another way is equally long.
    OpenTree(1, {2, 6});
    EXPECT_THAT(SlotsShowing("AcquireImage"), ElementsAre(5, 8));
    TapNamed("SwitchButton");
    TapStar(11);
    EXPECT_THAT(SlotsShowing("SelectLight"), ElementsAre(5, 9, 11));
    TapStar(2);
    EXPECT_TRUE(Sees("習得済み"));
    // Slot 1 is tapped while the window of slot 2 is still open, so the old words must give way
    // without the window being closed in between.
    TapStar(1);
    EXPECT_TRUE(Sees("選択習得") && !Sees("習得済み"));
    TapStar(2);
    Tap(Named("TextTitleNumber"));
    Settle();
    EXPECT_FALSE(Sees("習得済み"));

    // Opens the window again to give the Back key something to close. The page id checked at the
    // end proves that the key was spent on the window and did not leave the page as well.
    TapStar(2);
    Input::PressKey(Key::Back);
    Step(2);
    Settle();
    EXPECT_FALSE(Sees("習得済み"));
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::EvolTree);
}

TEST_F(TreePage, AGainsWindowIsHeadedByWhatRises)
{
    OpenTree(1, {2});
    TapStar(1);
    EXPECT_TRUE(Sees("HP上昇"));
}

TEST_F(TreePage, TheListOfGainsShowsWhoseTheyAre)
{
    OpenTree(1, {2});
    TapText("習得一覧");
    Settle();
    // Hidden icons are passed over, so the unit is read from one that the player can see.
    EXPECT_EQ(Pages().pageUpper->FindBelow("UnitPanel")->FindBelow<CharaIcon>(Hidden::Skipped)->Unit().masterId, ALEX);
}

TEST_F(TreePage, MissingTechnicIsMadeUpWithItemsAndTheLastMapStays)
{
    // Slot 7 is the one icon missing from map 3, so acquiring it finishes the map.
    OpenTree(3, {1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12});
    TapStar(7);
    Shot("technic-missing");
    // Technic is still 0 here, so the button stays dead until items have been used.
    EXPECT_FALSE(Pages().pageUpper->FindBelow("ButtonAcquire")->At<Control>().IsInteractable());
    TapText("アイテム使用");
    Settle();
    Shot("technic-window");
    TapNamed("OkButton");
    TapText("閉じる");
    Settle();
    // Technic began at 0, so these 5 are what the items gave beyond the price of the icon.
    EXPECT_EQ(Alex().technic, 5);
    EXPECT_TRUE(Alex().evoltree->IsAllMapAcquire());
    EXPECT_EQ(Alex().evoltree->levelSkill, 4);
}

TEST_F(TreePage, DiamondsDontBuyTechnicAndAFailedRequestAcquiresNothing)
{
    OpenTree(3, {2});
    TapText("一括習得");
    TapText("ダイヤで習得");
    TapText("OK");
    Settle();
    // The diamonds' way was followed to its last OK, yet no request to acquire may have gone out.
    EXPECT_TRUE(server.Requests("/evoltree/setAll").empty());

    server.Fail({.path = "/evoltree/set", .error = 1});
    TapStar(6);
    TapText("習得");
    // Leaves time for the refusal to arrive and for anything wrongly started by it to show.
    StepSeconds(5);
    // The one flag is slot 2 from OpenTree; slot 6 must not have been added.
    EXPECT_EQ(std::ranges::count(Alex().evoltree->acquires, true), 1);
    TakeErrors();
}

TEST_F(TreePage, AReplyWithTooFewFlagsOpensAnEmptyMap)
{
    OpenTree(1, {2});
    // The reply names map 2 but carries one flag where a map has twelve. The page has to open that
    // map all the same, with no slot lit.
    server.Fail(
        {.path = "/evoltree/setAll", .body = server::List(2, server::List(false), server::List(), server::List())});
    TapText("一括習得");
    TapText("習得");
    TapText("閉じる");
    StepSeconds(4);
    EXPECT_EQ(Alex().evoltree->lv, 2);
    EXPECT_THAT(SlotsShowing("Starlight"), ElementsAre());
}

TEST_F(TreePage, TheLastIconOpensTheNextMapThoughTheReplyNamesTheOldOne)
{
    OpenTree(1, {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11});
    // Twelve true flags for map 1: the map is reported as full, but the level is not raised. The
    // client has to move on to map 2 by itself.
    server.Fail({.path = "/evoltree/set",
        .body = server::List(
            1, server::ListOf(std::vector<int>(12), [](int) { return true; }), server::List(), server::List())});
    TapStar(12);
    TapText("習得");
    TapText("閉じる");
    StepSeconds(4);
    EXPECT_EQ(Alex().evoltree->lv, 2);
    EXPECT_THAT(SlotsShowing("Starlight"), ElementsAre());
}

TEST_F(TreePage, SkippedEffectsEndAsWatchedOnesDo)
{
    // Runs the same map from the same start, once watched and once skipped, and returns the frames
    // taken with a text of everything on show.
    const auto completeTheMap = [&](bool skips) {
        Open(firstPage);
        OpenTree(1, {2, 6});
        TapText("一括習得");
        TapText("習得");
        int frames = SitThrough(*this, skips, [&] { return Sees("習得しました"); });
        Settle();
        // Taken before the window is closed, so the words of the result are compared too.
        std::string looks = LooksOf(Page().Host()) + LooksOf(*Pages().pageUpper);
        TapText("閉じる");
        const Object& block = Pages().pageUpper->At("TouchBlock");
        // The block must first be seen active. Otherwise the wait below would find it inactive at
        // once and end before the effect had begun.
        StepUntil([&] { return block.IsActive(); });
        frames += SitThrough(*this, skips, [&] { return !block.IsActive(); });
        Settle();
        EXPECT_EQ(Alex().evoltree->lv, 2);
        return std::pair(
            frames, looks + LooksOf(Page().Host()) + LooksOf(*Pages().pageUpper) + Alex().evoltree->ToString());
    };
    const auto watched = completeTheMap(false), skipped = completeTheMap(true);
    // Equal looks alone would also pass if the taps skipped nothing, so the skipped run must take
    // less than half the frames.
    EXPECT_LT(skipped.first, watched.first / 2);
    EXPECT_EQ(skipped.second, watched.second);
}

TEST_F(TreePage, TheTutorialsPointerLeadsThroughTheFirstMapAndHome)
{
    MainManager& hub = Hub();
    hub.mainShare->Create<UIFocus>([&](Ref<UIFocus> focus) { (hub.tutorialFocus = focus)->Init(); });
    hub.mainShare->Create<HelpWindow>([&](Ref<HelpWindow> help) { (hub.tutorialHelp = help)->Init(); });
    hub.mainShare->Create<TutorialSerif>([&](Ref<TutorialSerif> guide) { (hub.tutorialSerif = guide)->Init(); });
    // The three parts have to be in place before the pointer is read through the hub below.
    Settle();
    Model().tutorialId = 205;
    // One prepared reply for each step of the tutorial. The loop below ends when the model's id
    // reaches the last of them, 230.
    for (const int step : {210, 220, 230})
        server.Fail({.path = "/tutorial/set", .body = server::List(step)});
    Main::SetCookie(MainUnitSelect::Cookie{SubPage::EvolTree, FadeType::Page});
    Pages().SetPage(SubPage::UnitSelect);

    int taps = 0;
    const Object& pointed = hub.tutorialFocus->Host().FindBelow<Control>()->Host();
    // Each round waits half a second and makes one tap: on the pointed control if it can be
    // tapped, else on an answer, else on the page. Only taps on the pointer are counted, so the
    // six leave out dialogs and spoken lines.
    StepUntil([&] {
        StepSeconds(0.5);
        if (CanTap(pointed)) {
            Shot("pointer-" + std::to_string(++taps));
            Tap(pointed);
        } else if (Text* answer = FindAnswer()) {
            Tap(answer->Host());
        } else {
            Tap(Page().Host()); // the guide's lines
        }
        return Model().tutorialId >= 230;
    });
    EXPECT_EQ(taps, 6);
    // The unit is taken from the cookie, as the tutorial need not lead to ALEX.
    EXPECT_EQ(Model().GetStockUnitInfo(Main::GetCookie<MainUnitSelect::Cookie>()->uniqueId)->evoltree->lv, 2);
    EXPECT_TRUE(server.Requests("/evoltree/set").empty() && server.Requests("/evoltree/setAll").empty());
}

TEST_F(TreePage, TheWayBackFromASecondUnitsTreeLeadsToTheFirst)
{
    constexpr int LIZA = 6;
    OpenTree(1, {});
    // A page in between makes the two trees separate steps of the history.
    Open(BLANK_PAGE);
    MainUnitSelect::SetChara(LIZA);
    Open(SubPage::EvolTree);
    EXPECT_EQ(Page<MainEvolTree>().unit->uniqueId, LIZA);
    // Back is pressed twice, over the blank page to the first tree. SetChara still names LIZA, so
    // the page must bring back its earlier unit by itself.
    for (const SubPage next : {BLANK_PAGE, SubPage::EvolTree}) {
        TapNamed("Back");
        Settle();
        ASSERT_EQ(Pages().GetCurrentPageId(), next);
    }
    EXPECT_EQ(Page<MainEvolTree>().unit->uniqueId, ALEX);
}

TEST_F(TreePage, TheWayBackFromAPickedUnitsTreeLeadsToTheListAndFromItsEquipmentToItsDetails)
{
    for (const auto& [way, isDetailOpen] : {std::pair{"エヴォルツリー", false}, {"武器", true}}) {
        Main::SetCookie(MainUnitSelect::Cookie{SubPage::EvolTree, FadeType::Page});
        Open(SubPage::UnitSelect);
        HoldCell(*this, 0);
        TapText(way);
        Settle();
        // Makes sure that the tap has led away; otherwise the check after Back would pass without
        // any way back having been taken.
        ASSERT_NE(Pages().GetCurrentPageId(), SubPage::UnitSelect) << way;
        TapNamed("Back");
        Settle();
        ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::UnitSelect) << way;
        // The label tapped before belongs to the details, so seeing it again tells whether they
        // are open.
        EXPECT_EQ(Sees(way), isDetailOpen) << way;
        Open(BLANK_PAGE);
    }
}

TEST_F(TreePage, EveryKindOfIconHasAPicture)
{
    OpenTree(1, {});
    // Both modes of the checker are run on the accessor of the map in the scene, so the pictures
    // tested are those the page uses.
    for (const bool isAll : {false, true})
        EXPECT_TRUE(EvolTreeIconChecker(*Named("Map").At<MainEvolTreeMap>().accessor, isAll).ErrorList().empty());
}

} // namespace
} // namespace game::EvolTree
