/*
 * Follows the way back through the pages, by the button on the page and by the back key of the
 * device. Each test opens pages, goes back and compares the current page with the one expected.
 * The last one sets the key against a task that is just about to block touches.
 */
#include "engine/graphics/Screen.h"
#include "engine/input/Input.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using BackButton = MainScene;

TEST_F(BackButton, LeadsBackAndAtLastHome)
{
    Open(OTHER_BLANK_PAGE);
    // The default screen comes last, so the taps after the loop happen at the usual size.
    for (const Screen screen : {Screen{1536, 2048}, Screen{1125, 2436}, Screen{}}) {
        Service<Screen>() = screen;
        Step();
        Shot(std::to_string(screen.width));
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }

    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);

    // The history is empty by now, so Back leads to the home page rather than nowhere.
    TapNamed("Back");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::MypageHome; });
}

TEST_F(BackButton, LeavesTheHelpByTheWayThePlayerCame)
{
    Open(SubPage::HelpHome);
    Open(SubPage::HelpAgreement);
    for (const SubPage next : {SubPage::HelpHome, firstPage}) {
        TapNamed("Back");
        Settle();
        EXPECT_EQ(Pages().GetCurrentPageId(), next);
    }
}

Task CoShowGains(Signal<> closed)
{
    // The hold on touches begins only after the signal and ends with the coroutine, one second
    // later. Between the signal and the hold nothing but the waiting task itself shows that the
    // page is still busy.
    co_await closed;
    const TouchHold hold;
    co_await Seconds(1);
}

// The key may come in the very frame in which a task learns that the window it waited for has closed.
TEST_F(BackButton, LeavesNoPageOnWhichATaskIsAboutToGoOn)
{
    Signal closed;
    Page().Run(CoShowGains(closed));
    closed();
    // No step lies between the signal and the key, so both fall into the same frame.
    Input::PressKey(Key::Back);
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);

    // After this second the task has ended and its hold is gone, so the same key must work again.
    StepSeconds(1);
    Input::PressKey(Key::Back);
    StepUntil([] { return Pages().GetCurrentPageId() != firstPage; });
}

} // namespace
} // namespace game
