/*
 * Checks which line each node of a recycling list is bound to, where it lies and how often it is
 * bound again. The lists come from ListFixture: 400 high, with rows 100 high unless a test gives
 * other heights. Tests move the view or change the count, let some frames pass and then compare
 * the indices. InfiniteContent keeps one line of margin before the view and InfiniteScroll two,
 * while the measured lists add up heights that differ from row to row.
 */
#include "engine/ui/Group.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/InfiniteScroll.h"
#include "game/ui/lists/MeasuredList.h"
#include "tests/game/ui/lists/ListFixture.h"

namespace game {
namespace {

using InfiniteContentTest = ListFixture;

TEST_F(InfiniteContentTest, MakesOneNodeAFrameAndKeepsThemThroughASecondInit)
{
    auto& list = Make<InfiniteContent>("");
    // Four frames make four nodes, which stay hidden while the set is incomplete. The eight frames
    // after the interruption are enough to reach nine.
    Step(4);
    EXPECT_EQ(Indices(list), "- - - -");
    Hide(&ViewOf(list)); // which ends the task
    Show(&ViewOf(list));
    Step(8);
    EXPECT_EQ(Indices(list), "-1 0 1 2 3 4 5 6 7");
    EXPECT_EQ(list.Host().Height(), 3000);
    EXPECT_TRUE(list.IsNodeInit());

    Await(list.CoInit(20, 550, true, true));
    EXPECT_EQ(Indices(list), "4 5 6 7 8 9 10 11 12");
    EXPECT_EQ(TopOf(list, 0), 400);
    EXPECT_EQ(list.ItemList().front()->At<CountingRow>().inits, 1);
}

TEST_F(InfiniteContentTest, BindsOnlyTheNodesThatMoveAndNoneTwice)
{
    auto& list = Make<InfiniteContent>("");
    list.SetItemCount(10'000);
    // Throws away the updates made by setting the count, so the table starts from zero.
    TakeUpdates(list);

    // The steps build on one another. Moving by one line binds the one node that changes ends,
    // while a far jump binds all nine. Going from 101 back to 100 binds nothing, which keeps a
    // view resting on a border from switching to and fro.
    const std::tuple<float, const char*, int> steps[] = {
        {100, "-1 0 1 2 3 4 5 6 7", 0}, // exactly on the margin
        {101, "0 1 2 3 4 5 6 7 8", 1},
        {100, "0 1 2 3 4 5 6 7 8", 0},
        {99, "-1 0 1 2 3 4 5 6 7", 1},
        {900'050, "8999 9000 9001 9002 9003 9004 9005 9006 9007", 9},
        {350, "2 3 4 5 6 7 8 9 10", 9},
    };
    for (const auto& [position, indices, updates] : steps) {
        ViewOf(list).SetOffset({0, position});
        Step(2);
        EXPECT_EQ(Indices(list), indices);
        EXPECT_EQ(TakeUpdates(list), updates) << position;
        EXPECT_EQ(TopOf(list, 8), 100.0f * list.ItemList().back()->itemIndex);
    }
}

TEST_F(InfiniteContentTest, LoopsSidewaysAndReturnsToAStoredPosition)
{
    auto& list = Make<InfiniteContent>(R"(isInfinited="true")", "", R"(horizontal="true" vertical="false")");
    list.SetItemCount(5, 2000);
    EXPECT_EQ(Indices(list), "4 0 1 2 3 4 0 1 2"); // from line -11
    EXPECT_FALSE(ViewOf(list).verticalBar);

    Drag(ViewOf(list).Host(), {-300, 0});
    const float stored = list.GetScrollPosition();
    list.ResetScrollPosition();
    list.SetScrollPosition(stored);
    EXPECT_EQ(ViewOf(list).Offset().x, stored);
    EXPECT_LT(stored, 1800);

    list.SetItemCount(0); // nothing to wrap round
    EXPECT_EQ(Indices(list), "0 0 0 0 0 0 0 0 0");
}

TEST_F(InfiniteContentTest, CellsOfALineShowConsecutiveEntries)
{
    auto& list = SpawnXml(R"(
        <ScrollRectEx name="List" from="ui/List"><InfiniteContent name="Viewport/Content">
            <ScrollNodeParent name="Line" h="100" childList="./*">
                <CountingRow name="Cell{i}" repeat="5"/>
            </ScrollNodeParent>
        </InfiniteContent></ScrollRectEx>)",
        &Ui())
                     .At<InfiniteContent>("Content");
    list.SetItemCount(40);

    EXPECT_EQ(list.ItemList().at(4)->At<CountingRow>("Cell4").itemIndex, 19); // of line 3
    EXPECT_TRUE(list.IsNodeInit());
}

TEST_F(InfiniteContentTest, GetsMoreNodesWhenTheViewGrows)
{
    auto& list = Make<InfiniteContent>("");
    list.SetItemCount(50, 100);
    ViewOf(list).Host().SetHeight(1000);
    Step();
    EXPECT_EQ(Indices(list), "0 1 2 3 4 5 6 7 8 9 10 11");
    EXPECT_TRUE(list.IsNodeInit());
}

TEST_F(InfiniteContentTest, SaysWhenItIsEmptyAndLetsItsFirstRowsRise)
{
    auto& list = Make<InfiniteContent>(R"(autoInit="false" rises="true" emptyNotice="Empty")");
    const Object& notice = ViewOf(list).At("Empty");
    Await(list.CoInit(0, 0, false, false));
    EXPECT_FALSE(notice.IsShown()) << "the data may still come";
    // Taking 5 from an empty list must stop at 0, or the height would become negative. This change
    // of the count also brings up the notice.
    list.AddItemCount(-5);
    EXPECT_TRUE(notice.IsShown());
    EXPECT_EQ(list.Host().Height(), 0);

    list.SetItemCount(20);
    Step(2);
    EXPECT_FALSE(notice.IsShown());
    EXPECT_GT(TopOf(list, 1), 0);
    EXPECT_GT(list.ItemList().at(1)->At<Group>().alpha, list.ItemList().at(3)->At<Group>().alpha);
    Hide(&ViewOf(list));
    EXPECT_EQ(TopOf(list, 3), 200);
    EXPECT_EQ(list.ItemList().at(3)->At<Group>().alpha, 1);
}

using InfiniteScrollTest = ListFixture;

TEST_F(InfiniteScrollTest, RestsTwoLinesBeforeTheView)
{
    auto& loop = Make<InfiniteScroll>(R"(isInfinited="true" indexMax="5" direction="Horizontal")");
    auto& ending = Make<InfiniteScroll>(R"(indexMax="5")");
    Step();
    // The first node holds line -2. In the loop that wraps to 3, while the ending list hides the
    // lines before 0 and after 4.
    EXPECT_EQ(Indices(loop), "3 4 0 1 2 3 4 0 1");
    EXPECT_TRUE(ViewOf(loop).horizontal);
    EXPECT_EQ(Indices(ending), "- - 0 1 2 3 4 - -");
    EXPECT_EQ(ending.Host().Height(), 500);

    ending.indexMax = 8;
    ending.Repos();
    EXPECT_EQ(Indices(ending), "0 1 2 3 4 5 6 7 -");
    EXPECT_EQ(ending.Host().Height(), 800);
}

TEST_F(InfiniteScrollTest, BindsNothingAtRestBetweenTwoLines)
{
    auto& list = Make<InfiniteScroll>("");
    Step();
    // Added after the first step, so the initial bindings stay out of the trace.
    list.onUpdateItem.Add([&](int line, Object&) { trace += fmt::format("{} ", line); });
    for (const float position : {50.0f, 150.0f, 200.0f, 199.0f}) {
        ViewOf(list).SetOffset({0, position});
        Step(5);
    }
    EXPECT_EQ(trace, "7 8 -1 ");
}

using MeasuredListTest = ListFixture;

TEST_F(MeasuredListTest, ContentGrowsAsRowsAreReachedAndTheWayBackEndsAtTheTop)
{
    auto& list = Make<InfiniteContentEx>(R"(itemMax="3" instantiateItemCount="5")", R"(heights="100, 250")");
    Step();
    EXPECT_EQ(Indices(list), "0 1 2 - -");
    EXPECT_EQ(TopOf(list, 2), 350);
    EXPECT_EQ(list.Host().Height(), 450);

    list.SetItemCount(20);
    // Just the five rows that have nodes are measured so far: 100 + 250 + 100 + 250 + 100 = 800.
    // The full 3500 is known once the last row has been reached.
    EXPECT_EQ(list.Host().Height(), 800);
    for (int i = 0; i < 12; ++i)
        Drag(ViewOf(list).Host(), {0, 400});
    Settle();
    EXPECT_EQ(Indices(list), "15 16 17 18 19");
    EXPECT_EQ(list.Host().Height(), 3500);

    list.ResetScrollPosition();
    EXPECT_EQ(Indices(list), "0 1 2 3 4");
    EXPECT_EQ(TopOf(list, 3), 450);
}

TEST_F(MeasuredListTest, MeasuresAllRowsAndStartsAfreshForOtherData)
{
    auto& list = Make<InfiniteContentExB>(R"(autoInit="false" instantiateItemCount="2")", R"(heights="100, 250")");
    list.SetItemCount(21);
    Await(list.CoInit());
    // All 21 rows count from the start: ten pairs of 350 and a last row of 100. Two nodes would
    // cover 350 of the 400 in view, hence the third.
    EXPECT_EQ(list.Host().Height(), 3600);
    EXPECT_EQ(Indices(list), "0 1 2") << "two nodes would leave a gap in the view";

    list.SetScrollPosition(1000);
    // Rows 0 to 4 take up 800 and row 5 reaches to 1050, so position 1000 falls into row 5.
    EXPECT_EQ(list.ItemList().front()->itemIndex, 5);
    EXPECT_EQ(TopOf(list, 0), 800);

    Drag(ViewOf(list).Host(), {0, 200}, 6, true);
    // Setting a position must also take away the speed left by the flick, or the list would drift
    // off again.
    list.SetScrollPosition(0);
    Settle();
    EXPECT_EQ(list.GetScrollPosition(), 0) << "the fling went on";

    list.ResetContent(2);
    EXPECT_THAT(Indices(list), testing::StartsWith("0 1 -"));
    list.ResetContent(0);
    EXPECT_THAT(Indices(list), testing::StartsWith("- - -"));
    EXPECT_EQ(list.Host().Height(), 0);
}

} // namespace
} // namespace game
