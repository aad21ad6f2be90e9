/*
 * Moves scroll views and pagers with simulated fingers and checks where they come to rest.
 * ScrollRectEx is tested for its bar, braking and pushes, the pager for its pages and the order of
 * its events, the snaps for the item they choose, and the split loader for positions and requests.
 * Drags are followed by single frames where the movement itself matters and by Settle where the
 * end does. Sideways, a larger page or item number means a more negative offset.
 */
#include "engine/input/Input.h"
#include "engine/ui/Graphic.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/InfiniteScroll.h"
#include "game/ui/lists/ItemSnap.h"
#include "game/ui/lists/SnapScrollRectEx.h"
#include "game/ui/lists/SplitLoadScrollBase.h"
#include "tests/game/ui/lists/ListFixture.h"

namespace game {
namespace {

constexpr auto SIDEWAYS = R"(horizontal="true" vertical="false")";
// Fingers press here, so the view under test has to lie under this point.
constexpr Vec2 MIDDLE = {320, 568};

class ScrollRectExTest : public ListFixture {
public:
    ScrollRectEx& MakeLong()
    {
        auto& list = Make<InfiniteContent>("");
        list.SetItemCount(1000);
        return ViewOf(list);
    }

    static float HandleAlpha(const ScrollRectEx& view)
    {
        const Graphic& handle = view.At<Graphic>("Handle");
        // Multiplying both alphas and giving 0 for a hidden handle makes all ways of being
        // invisible look the same to the tests.
        return handle.Host().IsShown() ? handle.color.a * handle.FadedAlpha() : 0;
    }
};

TEST_F(ScrollRectExTest, BarShowsForAFirstLookAndWhileScrollingUnlessAllFits)
{
    ScrollRectEx& view = MakeLong();
    StepSeconds(2.9);
    EXPECT_EQ(HandleAlpha(view), 1);
    StepSeconds(0.5);
    EXPECT_EQ(HandleAlpha(view), 0);

    Drag(view.Host(), {0, 300}, 3, true);
    EXPECT_EQ(HandleAlpha(view), 1);
    StepSeconds(1.5);
    EXPECT_EQ(HandleAlpha(view), 0);

    // Two rows take 200 of the 400 in view. With nothing to scroll, dragging must not bring up the
    // bar.
    view.content->At<InfiniteContent>().SetItemCount(2, 0);
    Drag(view.Host(), {0, 100}, 3, true);
    EXPECT_EQ(HandleAlpha(view), 0);
}

TEST_F(ScrollRectExTest, BrakesAFlingAndAPushTwiceAsSoon)
{
    ScrollRectEx& view = MakeLong();
    Drag(view.Host(), {0, 300}, 3, true);
    // The strong brake does not apply at once: the rate is still high right after the flick and
    // has dropped nine frames later.
    EXPECT_GT(view.decelerationRate, 0.1f);
    Step(9);
    EXPECT_NEAR(view.decelerationRate, 0.0001f, 1e-5);
    // The fling has to be over before the offset is noted, or its rest would be mixed up with the
    // push.
    Settle();

    const float before = view.Offset().y;
    view.AddForce(1000);
    // A second push during the first must not disturb what is put back at the end, so the movement
    // has to be Elastic again.
    view.AddForce(1000);
    Step(6);
    EXPECT_NEAR(view.decelerationRate, 0.0001f, 1e-5);
    EXPECT_LT(view.Offset().y, before);
    EXPECT_EQ(view.movement, ScrollView::Movement::Elastic);
}

TEST_F(ScrollRectExTest, StaysElasticWhenHiddenDuringAPush)
{
    ScrollRectEx& view = MakeLong();
    view.AddForce(1000);
    // Hiding cuts the push short, and the movement must be put back all the same.
    Hide(view.Host());
    Step();
    Show(view.Host());
    EXPECT_EQ(view.movement, ScrollView::Movement::Elastic);
}

TEST_F(ScrollRectExTest, TwoFingersDoNotTearAtTheContent)
{
    ScrollRectEx& view = MakeLong();
    Input::SetMultiTouch(true);
    Input::Press(0, MIDDLE);
    Input::Press(1, MIDDLE - Vec2(0, 150));
    Step();
    // Finger 1 goes from 150 below the middle to 90, 70 and 50 below it. The expected 40 matches
    // its last two moves of 20, so the content neither adds up both fingers nor jumps by the
    // distance between them.
    for (const float travel : {40.0f, 80.0f, 120.0f}) {
        Input::Move(0, MIDDLE + Vec2(0, travel));
        Input::Move(1, MIDDLE + Vec2(0, travel / 2 - 110));
        Step();
    }
    Input::Release(0, MIDDLE);
    Step();
    EXPECT_NEAR(view.Offset().y, 40, 0.1);
    // Finger 1 is still down, so lifting finger 0 must not end the drag.
    EXPECT_TRUE(view.IsDragged());
}

class PagerTest : public BareGame {
public:
    // Five pages, each 400 long.
    SnapScrollRectEx& Make(std::string_view list = "", std::string_view view = "")
    {
        constexpr auto XML = R"(
            <SnapScrollRectEx name="Pager" from="ui/Pager" w="400" h="400" {}>
                <InfiniteContent name="Content" {}><CountingRow name="Page" w="400" h="400"/></InfiniteContent>
            </SnapScrollRectEx>)";
        // The view's attributes come first in the XML, so the arguments stand in the opposite
        // order to the parameters.
        auto& pager = SpawnXml(fmt::format(XML, view, list), &Ui()).At<SnapScrollRectEx>();
        pager.At<InfiniteContent>("Content").SetItemCount(5);
        // The handlers are added after the count is set, so the trace does not tell of that
        // change.
        pager.eventSnap.Add([this] { trace += "snap "; });
        pager.onChangePage.Add([this](int page) { trace += fmt::format("page{} ", page); });
        pager.onEndSnapScroll.Add([this](int page) { trace += fmt::format("end{} ", page); });
        Step();
        return pager;
    }
};

TEST_F(PagerTest, EveryDragEndsOnAWholePage)
{
    SnapScrollRectEx& pager = Make();
    // Each drag starts from the page where the last one ended. A slow drag goes to the nearest
    // page: 160 of 400 falls back, while 300 turns. A flick of 100 turns one page although it is
    // less than half. At either end the page stays, and then no page event comes, just the end.
    const std::tuple<float, bool, int, const char*> drags[] = {
        {-160, false, 0, "end0 "},
        {100, true, 0, "snap end0 "},
        {-100, true, 1, "snap page1 end1 "},
        {-300, false, 2, "page2 end2 "},
        {100, true, 1, "snap page1 end1 "},
        {-2400, true, 4, "page4 end4 "},
        {-100, true, 4, "snap end4 "},
    };
    for (const auto& [pixels, flick, page, events] : drags) {
        Drag(pager.Host(), {pixels, 0}, 6, flick);
        Settle();
        EXPECT_EQ(std::exchange(trace, ""), events) << pixels;
        EXPECT_FLOAT_EQ(pager.Offset().x, -400.0f * page);
    }
}

TEST_F(PagerTest, AFastFlingMayCoastOverSeveralPages)
{
    SnapScrollRectEx& pager = Make("", R"(ignoreSlideFast="true")");
    Drag(pager.Host(), {-300, 0}, 3, true);
    // No event has come yet, so the pager is still coasting and has not picked its page on
    // release.
    EXPECT_EQ(trace, "");
    Settle();
    EXPECT_GT(pager.NowPage(), 1);
    EXPECT_FLOAT_EQ(pager.Offset().x, -400.0f * pager.NowPage());
}

TEST_F(PagerTest, NeverTellsAPageThatIsNotThere)
{
    SnapScrollRectEx& pager = Make();
    // Ten pages on from page 0 stops at page 4, the last of five.
    pager.moveNext(10);
    Settle();
    // PageNumChange counts from 1, so 3 means an offset of two pages, and 0 is held at the first
    // page. It takes effect without waiting.
    pager.PageNumChange(3, true);
    EXPECT_EQ(pager.Offset().x, -800);
    pager.PageNumChange(0, true);

    EXPECT_EQ(trace, "page4 end4 page2 end2 page0 end0 ");
    EXPECT_EQ(pager.Offset().x, 0);
    // At rest the pager switches itself off.
    EXPECT_FALSE(pager.IsEnabled());
}

TEST_F(PagerTest, SettlesAndTurnsAgainAfterBeingHiddenUnderTheFinger)
{
    SnapScrollRectEx& pager = Make();
    Input::Press(0, MIDDLE);
    for (const float travel : {0.0f, 60.0f, 120.0f}) {
        Input::Move(0, MIDDLE - Vec2(travel, 0));
        Step();
    }
    // Makes sure that the drag has really begun, since otherwise the test would prove nothing.
    ASSERT_LT(pager.Offset().x, 0);
    Hide(pager.Host());
    // The release happens while the pager is hidden, so it must find its way back without it.
    // Having moved 120 at most, it returns to page 0.
    Input::Release(0, MIDDLE);
    Step();

    Show(pager.Host());
    Settle();
    EXPECT_EQ(pager.Offset().x, 0);
    pager.SetPage(3, 0);
    EXPECT_EQ(pager.Offset().x, -800);
}

TEST_F(PagerTest, ALoopFoldsBackAfterEachRound)
{
    SnapScrollRectEx& pager = Make(R"(isInfinited="true")");
    pager.moveLeft();
    Settle();
    EXPECT_EQ(pager.NowPage(), 4);

    // SetPage counts from 1 as well, so 5 is the last page. One more to the right must end at
    // offset 0 and not at -2000, or the offset would grow with every round.
    pager.SetPage(5, 0);
    pager.moveRight();
    Settle();
    EXPECT_EQ(pager.NowPage(), 0);
    EXPECT_EQ(pager.Offset().x, 0);
    EXPECT_THAT(ListFixture::Indices(pager.At<InfiniteContent>("Content")), testing::HasSubstr("0 1"));
}

using ItemSnapTest = ListFixture;

TEST_F(ItemSnapTest, GlidesToTheNearestItemAndNotPastTheLast)
{
    auto& list = Make<InfiniteContent>("", "", SIDEWAYS);
    list.SetItemCount(6);
    ScrollRectEx& view = ViewOf(list);
    view.movement = ScrollView::Movement::Free;
    auto& snap = view.Host().Add<SnapScroll>();
    // Items are 200 long and the nearest one wins: -290 is 1.45 and gives 1, -310 is 1.55 and
    // gives 2. Exactly half way, at -300, the lower item is taken. Before the start the index may
    // be negative.
    for (const auto& [offset, item] : {std::pair{-290.0f, 1}, {-300.0f, 1}, {-310.0f, 2}, {110.0f, -1}, {0.0f, 0}}) {
        view.SetOffset({offset, 0});
        EXPECT_EQ(snap.GetItemIndex(), item) << offset;
    }

    Drag(view.Host(), {-300, 0});
    Settle();
    EXPECT_EQ(view.Offset().x, -200);
    // DirectItem counts from the present item: 1 + 2 leads to item 3 at -600, and nine more are
    // cut off at the last item, 5.
    snap.DirectItem(2);
    Settle();
    EXPECT_EQ(view.Offset().x, -600);
    snap.DirectItem(9);
    EXPECT_EQ(snap.TargetItemNo(), 5);
}

TEST_F(ItemSnapTest, WrapsByTheCountThatAPageSetAfterTheStart)
{
    auto& content = Make<InfiniteContent>(R"(isInfinited="true")");
    auto& scroll = Make<InfiniteScroll>(R"(isInfinited="true")");
    const std::array<ItemSnap*, 2> snaps{
        &ViewOf(content).Host().Add<SnapScroll>(), &ViewOf(scroll).Host().Add<ScrollRectSnapForInfiniteScroll>()};
    // The snaps start before the count is set. Stepping back from item 0 gives 3 only if they read
    // the count when it is needed.
    Step();
    content.SetItemCount(4);
    scroll.indexMax = 4;

    for (ItemSnap* snap : snaps) {
        snap->PreviousItem();
        EXPECT_EQ(snap->TargetItemNo(), 3);
    }
}

class SplitLoadTest : public BareGame {
public:
    using Set = SplitLoadScrollBase::ScrollSetType;

    // A block of 20 rows, of which 4 are in view.
    SplitLoadScrollBase& Make()
    {
        Object& root = SpawnXml(R"(
            <SplitLoadScrollBase name="Ranking" w="400" h="400" scrollEx="List" contentInfinite="Content">
                <ScrollRectEx name="List" from="ui/List" inset="0" onValueChanged="OnMoveScroll">
                    <InfiniteContent name="Viewport/Content" spacing="0">
                        <CountingRow name="Row" h="100"/>
                    </InfiniteContent>
                </ScrollRectEx>
            </SplitLoadScrollBase>)",
            &Ui());
        list = root.At<InfiniteContent>("Content");
        list->SetItemCount(20);
        return root.At<SplitLoadScrollBase>();
    }

    Ref<InfiniteContent> list;
};

TEST_F(SplitLoadTest, FindsARankWithinItsBlock)
{
    SplitLoadScrollBase& ranking = Make();
    // Rank 45 is fifth in the block from 41 to 60, so its row begins at 400. Centred, it moves
    // back by half of the 300 left over, to 250. Rank 60 would begin at 1900 but is held at 1600,
    // where the block ends, and rank 41 cannot go below 0. LOAD takes the position passed as the
    // last argument.
    const std::tuple<Set, int, float> cases[] = {{Set::TARGET_TOP, 45, 400}, {Set::TARGET_TOP, 60, 1600},
        {Set::TARGET_CENTER, 45, 250}, {Set::TARGET_CENTER, 41, 0}, {Set::BOTTOM, 0, 1600}, {Set::LOAD, 0, 77}};
    for (const auto& [type, rank, position] : cases) {
        ranking.SetScrollPosition(type, rank, 77);
        EXPECT_EQ(list->GetScrollPosition(), position) << NameOf(type) << rank;
    }
}

TEST_F(SplitLoadTest, APullPastAnEndAsksForOneBlock)
{
    SplitLoadScrollBase& ranking = Make();
    ranking.onScrollLoad.Add([&](Set type) {
        trace += NameOf(type) + " ";
        // Marks a request as under way. The view stays pulled past its end for some frames, and
        // this keeps it from asking again.
        ranking.loadNet = true;
    });
    for (const auto& [end, pull] : {std::pair{Set::BOTTOM, 150.0f}, {Set::TOP, -150.0f}}) {
        ranking.SetScrollPosition(end);
        Drag(ranking.Host(), {0, pull});
        ranking.loadNet = false;
        Settle();
    }
    // A pull at the bottom asks for TOP and one at the top for BOTTOM, the end of the new block
    // that joins on to the old one.
    EXPECT_EQ(trace, "TOP BOTTOM ");
    EXPECT_TRUE(ranking.At<ScrollRectEx>("List").vertical);
}

} // namespace
} // namespace game
