/*
 * Checks the tutorial's focus, which marks one button by a key from a table and passes the
 * player's tap to a callback. The first two tests run it over the real pages, where the focus lies
 * on the upper layer and the targets below it. The last needs only a bare game and puts its own
 * table in place of the shipped one.
 */
#include "game/ui/frame/UIFocus.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Resources.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using TutorialFocus = MainScene;

TEST_F(TutorialFocus, TakesOneTapOnItsTargetAndNoneElsewhere)
{
    UIFocus& focus = Spawn<UIFocus>(UIFocus::SHARED.path, Pages().pageUpper);
    focus.Enable("UnitHome", [&] { trace += "tapped "; });
    // The button does not take taps at once after Enable; the steps below give it time to become
    // ready.
    EXPECT_FALSE(focus.At<ButtonEx>("Button").IsInteractable());
    Step(12);
    Shot("footer");

    Tap(Pages().At("ShopButton"));
    EXPECT_EQ(trace, "");
    Tap(Pages().At("UnitButton"));
    Settle();
    EXPECT_EQ(trace, "tapped ");
    // The tap was taken by the focus and went to the callback alone. The footer button beneath did
    // not open its own page.
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
    EXPECT_FALSE(focus.ObjEnabled());

    // With false as the last argument neither mask nor hand appears, yet the target still answers
    // to a tap.
    focus.Enable("Mypage", [&] { trace += "again"; }, false);
    Step(2);
    EXPECT_FALSE(focus.MaskEnabled() || focus.HandEnabled());
    Shot("unmasked");
    Tap(Pages().At("MypageButton"));
    EXPECT_EQ(trace, "tapped again");
}

TEST_F(TutorialFocus, ItsRowsLieOnTheirTargetsOnEveryScreen)
{
    Open(SubPage::MypageHome);
    UIFocus& focus = Spawn<UIFocus>(UIFocus::SHARED.path, Pages().pageUpper);
    const std::pair<const char*, Object*> rows[] = {{"Mypage", Pages().Find("MypageButton")},
        {"UnitHome", Pages().Find("UnitButton")}, {"MypQuest", Page().Find("Quest")},
        {"MypPresent", Page().Find("Present")}};
    for (const Screen screen : {Screen{640, 1136}, {1125, 2436}, {1536, 2048}}) {
        Service<Screen>() = screen;
        for (const auto& [key, target] : rows) {
            focus.Enable(key, {});
            Step(2);
            // Both centres are compared in the coordinates of the mask, so one tolerance of 12
            // units serves for all screen sizes.
            EXPECT_LT(glm::length(target->RectIn(focus.At("Mask")).Center()), 12) << key << " at " << screen.width;
            Shot(fmt::format("{}-{}", key, screen.width));
            // The tap ends this focus, so the next row can be enabled on the same object.
            Tap(*target);
        }
    }
}

using TutorialFocusTable = BareGame;

TEST_F(TutorialFocusTable, TheFirstRowCountsAndAMissingOneIsReported)
{
    // Two rows share the key A and only the second gives the button a size. A width of 100
    // therefore means that the first row was used, and 5 would mean the second.
    Resources::AddFile("Tutorial/uifocus.json",
        R"({"focusDataList": [{"tutorialKey": "A"},
            {"tutorialKey": "A", "button": {"sizeDelta": {"x": 5, "y": 5}}}]})");
    UIFocus& focus = Spawn<UIFocus>(UIFocus::SHARED.path, &Ui());
    focus.Enable("A", {});
    EXPECT_EQ(focus.At("Button").Width(), 100);

    // Keys are compared with their case, so a small letter finds no row. The player gets a message
    // and the focus stays off, instead of a mask with no target to tap.
    focus.Enable("a", {});
    Settle();
    EXPECT_TRUE(Sees("データがありません"));
    EXPECT_FALSE(focus.ObjEnabled());
}

} // namespace
} // namespace game
