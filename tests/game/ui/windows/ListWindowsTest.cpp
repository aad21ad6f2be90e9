/*
 * Checks two windows built around scrolling lists: a pull-down that answers with the chosen row,
 * and a plain scroll window. Both reuse their list between openings, so the tests look at size,
 * scroll position and leftover movement after each one. For the pull-down they also make sure that
 * the block on touches is gone once it has closed, even if its callback opened it again or was
 * released.
 */
#include "engine/ui/Text.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/windows/PullDownWindow.h"
#include "game/ui/windows/ScrollWindow.h"
#include "tests/game/ui/lists/ListFixture.h"

namespace game {
namespace {

class PullDownWindowTest : public BareGame {
public:
    void Start() override
    {
        BareGame::Start();
        window = Spawn<PullDownWindow>(PullDownWindow::SHARED.path, &Ui());
        window->Init();
    }

    static std::vector<std::string> Numbered(int count, std::string_view unit)
    {
        std::vector<std::string> texts;
        // Numbering starts at 1 while rows are chosen by an index from 0, so row 4 reads "5月".
        for (int number = 1; number <= count; ++number)
            texts.push_back(fmt::format("{}{}", number, unit));
        return texts;
    }

    Ref<PullDownWindow> window;
};

TEST_F(PullDownWindowTest, FitsItsRowsAndOpensWithTheChosenOneInView)
{
    constexpr float ROW = 76;
    // Each case holds count, chosen index, frame height and scroll position. Twelve rows would
    // need 932, but the frame stops at 660 and shows 640 of the 912. Index 5 leaves three rows
    // above it, index 11 is held at the end, 912 - 640 = 272, and index 2 stays at 0.
    const std::tuple<int, int, float, float> cases[] = {{3, 0, 3 * ROW + 20, 0}, {6, 4, 6 * ROW + 20, 0},
        {12, 5, 660, 2 * ROW}, {12, 11, 660, 12 * ROW - 640}, {12, 2, 660, 0}};
    for (const auto& [count, index, height, position] : cases) {
        window->Open(Numbered(count, "月"), index, {});
        EXPECT_EQ(window->At("Frame").Height(), height);
        EXPECT_EQ(window->At<InfiniteContent>("Content").GetScrollPosition(), position);
        Settle();
        const Text& chosen = *Ref<Text>(FindText(fmt::format("{}月", index + 1)));
        EXPECT_TRUE(CanTap(chosen.Host()));
        // The chosen row is told apart by its colour, so white would mean that it is not marked.
        EXPECT_NE(chosen.color, Color::White());
    }
}

TEST_F(PullDownWindowTest, OneAnswerMayAskTheNextQuestion)
{
    window->Open(Numbered(30, "年"), 0, [&](PullDownWindowNode::Param year) {
        trace += year.comment;
        // The second list opens from within the answer to the first, so the closing that follows
        // an answer must not take the new list down with it.
        window->Open(
            Numbered(12, "月"), 0, [&](PullDownWindowNode::Param month) { trace += std::to_string(month.id); });
    });
    TapText("3年");
    TapText("5月");
    Settle();
    EXPECT_EQ(trace, "3年4");
    EXPECT_FALSE(Sees("月") || AreTouchesBlocked());
}

TEST_F(PullDownWindowTest, StillClosesAfterARelease)
{
    window->Open(Numbered(3, "月"), 0, [&] { trace += "called"; });
    // Release drops the callback but not the window, so a tap on a row still has to close it and
    // lift the block on touches.
    window->Release();
    TapText("2月");
    Settle();
    EXPECT_EQ(trace, "");
    EXPECT_FALSE(Sees("月") || AreTouchesBlocked());
}

using ScrollWindowTest = BareGame;

TEST_F(ScrollWindowTest, ListCoastsOnlyOnceOpenAndLaterOpeningsBeginAtTheTop)
{
    auto& window = SpawnXml(R"(
        <ScrollWindow name="Window" from="ui/ScrollWindow">
            <InfiniteContent name="Obj/Frame/Panel/List/Viewport/Content">
                <CountingRow name="Row" h="100"/>
            </InfiniteContent>
        </ScrollWindow>)",
        &Ui())
                       .At<ScrollWindow>();
    InfiniteContent& list = *window.infiniteContent;
    const ScrollView& view = ListFixture::ViewOf(list);
    // The list starts at 500, so a list that moved by itself or was reset during the first opening
    // would show another position.
    list.SetItemCount(100, 500);
    window.Open();
    Step(2);
    // While the window is opening, a rate of 0 keeps the list from coasting.
    EXPECT_EQ(view.decelerationRate, 0);
    StepSeconds(1);
    EXPECT_EQ(list.GetScrollPosition(), 500);

    Drag(view.Host(), {0, 200}, 3, true);
    // The drag must leave some speed behind; otherwise the reopening below would not prove that
    // old movement is dropped.
    EXPECT_GT(view.velocity.y, 0);
    TapText("閉じる");
    StepUntil([&] { return !window.IsOpen(); });
    window.Open();
    EXPECT_EQ(list.GetScrollPosition(), 0);
}

} // namespace
} // namespace game
