#include "engine/graphics/Screen.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using BackButton = MainScene;

TEST_F(BackButton, LeadsBackAndAtLastHome)
{
    Open(OTHER_BLANK_PAGE);
    for (const Screen screen : {Screen{1536, 2048}, Screen{1125, 2436}, Screen{}}) {
        Service<Screen>() = screen;
        Step();
        Shot(std::to_string(screen.width));
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }

    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);

    TapNamed("Back");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::MypageHome; });
}

} // namespace
} // namespace game
