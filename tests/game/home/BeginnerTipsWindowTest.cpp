/*
 * Drives the beginner tips window by drags and taps: it is opened, scrolled, and left by picking a
 * topic or by closing. A callback writes each result in brackets into trace, the title for a pick
 * and bare brackets for a close, so the final trace proves both the results and their order.
 */
#include "game/home/BeginnerTipsWindow.h"

#include "game/data/records/app/HelpData.h"
#include "game/ui/lists/InfiniteContent.h"
#include "tests/support/Game.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class BeginnerTips : public Game {
public:
    void OpenWindow()
    {
        // One window is spawned per test and then reopened, which is what lets the scroll position
        // carry over.
        if (!window)
            window = Spawn<BeginnerTipsWindow>(BeginnerTipsWindow::SHARED.path, &Ui());
        window->Open([this](std::string title) { trace += "[" + title + "]"; });
        Settle();
    }

    void CloseWindow()
    {
        TapNamed("Close");
        Settle();
    }

    float Position() const { return window->At<InfiniteContent>("Content").GetScrollPosition(); }

    Ref<BeginnerTipsWindow> window;
};

TEST_F(BeginnerTips, TellsThePickAndOpensAgainWhereItWasLeft)
{
    OpenWindow();
    Shot("tips");
    Drag(window->At("List"), {0, 60});
    Settle();
    const float position = Position();
    EXPECT_GT(position, 0);
    TapText("武器強化");
    Settle();

    OpenWindow();
    EXPECT_EQ(Position(), position);
    CloseWindow();
    EXPECT_EQ(trace, "[武器強化][]");
}

TEST_F(BeginnerTips, ListsOnlyTheFirstPagesOfTheBeginnersTopics)
{
    // Only id 1 gets listed: id 2 is a second page and id 3 belongs to another category.
    SetTable(&HelpData::id,
        {{.id = 1, .category_id = 13, .page_title = "探索", .page = 1},
            {.id = 2, .category_id = 13, .page_title = "探索", .page = 2},
            {.id = 3, .category_id = 0, .page_title = "タンデム", .page = 1}});
    OpenWindow();
    EXPECT_THAT(window->NodeList(), testing::ElementsAre("探索"));
    CloseWindow();

    SetTable(&HelpData::id, {});
    OpenWindow();
    EXPECT_FALSE(Sees("探索"));
    CloseWindow();
    EXPECT_EQ(trace, "[][]");
}

} // namespace
} // namespace game
