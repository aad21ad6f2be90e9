/*
 * Walks through the pages that list units and summons, and checks what they remember, lock or send
 * to the server. Cells are found by their place among those on show, and the icon in a cell tells
 * which unit or summon it stands for. The tests change the server's player, the model or the
 * tables first and open the page afterwards. The last two follow the 3D figure in the detail
 * window, from loading to removal or failure.
 */
#include "engine/animation/Animator.h"
#include "engine/input/Input.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/framework/Main.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/page_inputs/UnitSelectInput.h"
#include "game/ui/sorting/PageSort.h"
#include "game/units/detail/UnitDetailWindow.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/Grids.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using UnitPages = Belongings;

int UnitIn(int cell)
{
    // The cell must exist and hold a unit icon; a cell number beyond those on show throws.
    return ShownCells().at(cell)->Host().FindBelow<CharaIcon>()->Unit().masterId;
}

TEST_F(UnitPages, ComingBackFindsTheTabAndTheWindowButAFreshEntryDoesNot)
{
    Open(SubPage::UnitProssessionList);
    Press("神獣");
    TapCell(*this, 1);
    Press("強化");
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::EnhanceConfirm);
    // Going back, unlike opening the page afresh, has to restore both the summon tab and the
    // window that was open over it.
    Pages().SetPageBefore();
    Settle();
    EXPECT_TRUE(Sees("再使用") && Sees("閉じる"));
    Press("閉じる");
    EXPECT_EQ(ShownCells().at(0)->Host().FindBelow<CharaIcon>()->Kind(), CharaIcon::IconType::SUMMON);

    // Opening another page in between makes the next entry a fresh one, so the list starts again
    // on the unit tab with no window.
    Open(SubPage::UnitHome);
    Open(SubPage::UnitProssessionList);
    EXPECT_FALSE(Sees("再使用"));
    EXPECT_EQ(ShownCells().at(0)->Host().FindBelow<CharaIcon>()->Kind(), CharaIcon::IconType::UNIT);
}

TEST_F(UnitPages, ThePresentPartnerAndACancelledChoiceSendNothing)
{
    Open(SubPage::PartnerSelect);
    const int partner = UnitIn(0);
    // The unit in the first cell becomes the partner, so tapping it after the page is reopened
    // must not even ask for confirmation.
    Edit([&](server::Player& player) { player.partner = partner; });
    Open(SubPage::UnitHome);
    Open(SubPage::PartnerSelect);
    TapCell(*this, 0);
    EXPECT_FALSE(Sees("変更しますか"));
    TapCell(*this, 1);
    EXPECT_TRUE(Sees("変更しますか"));
    // The back key cancels the question, after which no request may have gone out.
    Input::PressKey(Key::Back);
    Settle();
    EXPECT_FALSE(Sees("変更しますか"));
    EXPECT_THAT(server.Requests("/unit/setPartner"), testing::IsEmpty());
}

TEST_F(UnitPages, ANewOrderStartsThePickerOfTreesAtItsTopAndLeavesThePartnersWhereTheyAre)
{
    for (int64_t id = 1000; id < 1100; ++id) {
        StockUnitInfo& unit = Model().stockUnitInfoList.FindOrAdd(id);
        unit = *Model().GetStockUnitInfo(ALEX);
        // The copy above also overwrote the id, so it has to be put back or all hundred entries
        // would share Alex's.
        unit.uniqueId = id;
    }
    // The cookie tells the selection page that it is choosing a unit for the tree page.
    Main::SetCookie(UnitSelectInput::Cookie{SubPage::EvolTree});
    for (const auto& [page, starts] : {std::pair{SubPage::UnitSelect, true}, {SubPage::PartnerSelect, false}}) {
        Open(page);
        const IconGrid& grid = *Page().Host().FindBelow<IconGrid>();
        Drag(grid.Host(), {0, 200});
        // The list has to come to rest first, since the position is compared exactly later on.
        Settle();
        const float position = grid.GetScrollPosition();
        // Without a real distance from the top, a list that went back to 0 could not be told from
        // one that stayed.
        ASSERT_GT(position, 100) << NameOf(page);

        Tap(Page().Host().FindBelow<PageSort>()->At("SortButton/Button"));
        Press("OK");
        // Confirming the order sends the tree's picker back to 0, while the partner list keeps its
        // exact position.
        EXPECT_EQ(grid.GetScrollPosition(), starts ? 0 : position) << NameOf(page);
    }
}

TEST_F(UnitPages, AUnitOfAJobWithoutANameStandsAmongTheOthers)
{
    UnitListData alex = Tables().GetUnitListDataTable().At(ALEX);
    alex.job = UnitParam::Job::Reaper;
    // The table entry itself is replaced, so both pages meet the changed job when they build their
    // lists.
    PutRecord(&UnitListData::id, alex);
    for (const SubPage page : {SubPage::UnitProssessionList, SubPage::UnitEdit}) {
        Open(page);
        EXPECT_EQ(Pages().GetCurrentPageId(), page);
        EXPECT_FALSE(Sees("エラー"));
    }
}

TEST_F(UnitPages, TheBookLocksWhatWasNeverOwned)
{
    // Only summon 3 is owned, so the book counts one. The first cell stays locked and opens
    // nothing, while the second opens with its arousal of 4.
    Edit([](server::Player& player) { player.summons = {{3, {.arousal = 4}}}; });
    Open(SubPage::PictureBook);
    Press("神獣");
    EXPECT_TRUE(Sees("1 / ")) << TextsOnShow();
    TapCell(*this, 0);
    EXPECT_FALSE(Sees("再使用"));
    TapCell(*this, 1);
    EXPECT_TRUE(Sees("ハウゼル") && Sees("+4"));
}

TEST_F(UnitPages, TheFigureMovesWhenTappedReturnsToRestAndGoesWithTheWindow)
{
    UnitDetailWindow& window = *Await(UnitDetailWindow::CoCreate(&Hub()));
    window.OpenUnitDetailWindow(ALEX, {}, {});
    Press("3D");
    // The reference turns empty once the figure is destroyed, which the end of the test relies on.
    const Ref<Animator> figure = window.At("RootControll").FindBelow<Animator>();
    ASSERT_TRUE(figure);
    Tap(window.At("ObjUnitView/Touch"));
    EXPECT_NE(figure->StateName(), "idle");
    // The movement has to end by itself within 5 seconds.
    EXPECT_TRUE(StepUntil([&] { return figure->StateName() == "idle"; }, 5));

    Press("2D");
    Press("3D");
    // Switching to the picture and back keeps the same figure instead of loading another.
    EXPECT_TRUE(figure);
    TapNamed("Close");
    Settle();
    EXPECT_FALSE(figure);
}

TEST_F(UnitPages, AFigureThatCannotBeHadLeadsBackToThePicture)
{
    // Each request for the model fails, however often it is repeated.
    server.Fail({.path = "model/unit", .times = server::Fault::Always, .status = 404});
    Await(UnitDetailWindow::CoCreate(&Hub()))->OpenUnitDetailWindow(ALEX, {}, {});
    Press("3D");
    EXPECT_TRUE(StepUntil([this] { return Sees("3D"); }));
    // This makes sure that the figure was really asked for; otherwise the 3D button would be on
    // show for the wrong reason.
    EXPECT_THAT(server.Requests("model/unit"), testing::Not(testing::IsEmpty()));
    TakeErrors();
}

} // namespace
} // namespace game
