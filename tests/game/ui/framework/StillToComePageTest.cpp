/*
 * Shows the page for content still in preparation at three screen shapes, then follows Back to the
 * first page and from there to MypageHome.
 */
#include "engine/graphics/Screen.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using StillToComePageTest = MainScene;

TEST_F(StillToComePageTest, LeadsBackAndAtLastHome)
{
    ReplacePage(OTHER_BLANK_PAGE, R"(<StillToComePage name="Page" from="Prefab/Page/StillToCome"/>)");
    Open(OTHER_BLANK_PAGE);
    // The default Screen comes last, so the taps further down run at that size.
    for (const Screen screen : {Screen{1536, 2048}, Screen{1125, 2436}, Screen{}}) {
        Service<Screen>() = screen;
        Step();
        Shot(std::to_string(screen.width));
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }
    EXPECT_TRUE(Sees("準備中"));

    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);

    TapNamed("Back");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::MypageHome; });
}

} // namespace
} // namespace game
