/*
 * Spawns two small windows from their prefabs, fills or opens them and closes them by tapping
 * visible text, taking a picture of each on the way.
 */
#include "game/ui/windows/MainDescriptionWindow.h"
#include "game/ui/windows/ScrollWindow.h"
#include "tests/support/Game.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using SmallWindows = Game;

TEST_F(SmallWindows, AnOpenDescriptionTakesNewTextsAndCloses)
{
    auto& window = Spawn<MainDescriptionWindow>("Prefab/Main/Common/MainDescriptionWindow", &Ui());
    window.SetDescriptionWindow("星の卵", "あたためると、仲間が育ちます。");
    Settle();
    // The window already stands open here, so the new texts have to replace the old ones in place.
    window.SetDescriptionWindow("タンデム", "となりあう仲間を指でつなぐと、タンデムが始まります。");
    Shot("description");
    EXPECT_TRUE(Sees("となりあう"));
    TapText("閉じる");
    Settle();
    EXPECT_FALSE(Sees("となりあう"));
}

TEST_F(SmallWindows, ATapOnANewsEntryClosesTheList)
{
    auto& window = Spawn<ScrollWindow>("Prefab/Main/Common/WhatsNewWindow", &Ui());
    window.Open();
    StepSeconds(1);
    Shot("news");
    TapText("ここにはpresentの説明が入ります");
    // The window gets one second to close after the tap on the entry itself.
    StepUntil([&] { return !window.IsOpen(); }, 1);
}

} // namespace
} // namespace game
