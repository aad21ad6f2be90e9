/*
 * Runs the overlays that GlobalUI holds, namely the status bar with its ticker, the timed bar and
 * the touch sparkle, by changing the clock, the device services or the input and letting time
 * pass. The overlays notice such changes only while the game steps, so the tests step or wait
 * before they look. Progress text is the exception, being a plain function of a number.
 */
#include "engine/animation/Particles.h"
#include "engine/device/Device.h"
#include "engine/device/Power.h"
#include "engine/input/Input.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/Tap.h"
#include "tests/support/Game.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using Overlays = BareGame;

TEST_F(Overlays, TheTickerTakesNoticesByOrderAndDropsExpiredOnes)
{
    using Notice = ReceiveNoticeGet::StatusBarNotice;
    ReceiveNoticeGet reply;
    // "old" has run out before the start and is never shown. "high" comes first with its line
    // break removed, and expires after 3 seconds, within its first pass, which leaves "low" to
    // repeat.
    for (const Notice& notice :
        {Notice{5, "low"}, Notice{7, "old", startTime - 1}, Notice{10, "hi\r\ngh", startTime + 3}})
        reply.statusNoticeList.push_back(std::make_shared<Notice>(notice));
    MainStatusBar& bar = *GlobalUI::Get().statusBar;
    bar.Show(true);
    bar.SetNotice(reply);

    const Text& ticker = bar.At<Text>("InfoText");
    for (int round = 0; round < 3; ++round) {
        trace += ticker.text + " ";
        // A pass ends when the text has moved left of 0 and jumped back to the right; waiting for
        // both halves keeps one pass from being read twice.
        StepUntil([&] { return ticker.Host().anchoredPosition.x < 0; });
        StepUntil([&] { return ticker.Host().anchoredPosition.x > 0; });
    }
    EXPECT_EQ(trace, "high low low ");
}

TEST_F(Overlays, TheStatusBarFollowsClockBatteryAndLine)
{
    MainStatusBar& bar = *GlobalUI::Get().statusBar;
    const Image& gauge = bar.At<Image>("BatteryGuageObj");
    Service<Power>().level = 16;
    bar.Show(true);
    EXPECT_TRUE(Sees("15:00") && Sees("16%") && !Sees("圏外"));
    EXPECT_EQ(gauge.color, Color::White());

    // The colour changes between 16 and 15 percent, so these two levels pin the limit from both
    // sides.
    Service<Power>().level = 15;
    Service<Device>().reachability = Reachability::None;
    StepSeconds(62);
    Shot("low");
    EXPECT_TRUE(Sees("15:01") && Sees("圏外"));
    EXPECT_NE(gauge.color, Color::White());

    Service<Power>().state = Power::State::Charging;
    StepUntil([&] { return bar.At("BatteryState").IsShown() && !gauge.IsLive(); });
    // A negative level is no percentage, so the figure has to disappear.
    Service<Power>().level = -1;
    StepUntil([&] { return !Sees("%"); });
}

TEST_F(Overlays, TheTimedBarWaitsWhenToldAndAnOldFadeLeavesANewRunAlone)
{
    Bar& bar = *GlobalUI::Get().bar;
    const Image& fill = bar.At<Image>("Fill");
    bar.Init(5);
    bar.wait = true;
    StepSeconds(5);
    // Half full after 5 seconds fits a run of 10, not the 5 asked for; below, 0.1 after 6 seconds
    // fits 60, not 100.
    EXPECT_NEAR(fill.Amount(), 0.5, 0.01);
    // Now 12 seconds have gone, past the end of the run, and only the wait flag keeps the bar up.
    StepSeconds(7);
    bar.wait = false;
    Step(3);
    EXPECT_TRUE(fill.IsLive());

    // Starts while the fade of the first run is under way; that fade must not hide the new run
    // when it finishes.
    bar.Init(100);
    StepSeconds(6);
    EXPECT_NEAR(fill.Amount(), 0.1, 0.01);
    EXPECT_TRUE(fill.IsLive());
    bar.Exit();
    Settle();
    EXPECT_FALSE(fill.IsLive());
}

TEST_F(Overlays, ProgressIsNeverRoundedUpNorOutOfRange)
{
    // 0.999 is cut down to 99%, so 100% appears only when the work is complete.
    for (const auto& [share, text] : {std::pair{0.999f, "99%"}, {1.5f, "100%"}, {-0.2f, "0%"}})
        EXPECT_EQ(ProgressBar::GetProgStr(share), text);
}

TEST_F(Overlays, TheSparkleFollowsTheFingerUnlessSwitchedOff)
{
    // The qualified name is needed because the fixture has a Tap function that hides the class.
    game::Tap& tap = *GlobalUI::Get().tap;
    const Particles& trail = tap.At<Particles>("Stars");
    Input::Press(0, {120, 568});
    Step(5);
    Shot("touch");
    for (float x = 140; x <= 420; x += 20) {
        Input::Move(0, {x, 568});
        Step();
    }
    Shot("trail");
    // Positions count from the screen's middle at x = 320: the tap effect stays at the press, 120
    // - 320 = -200, while the trail has gone along to 420 - 320 = 100.
    EXPECT_EQ(tap.At("TapAnim").LocalPosition().x, -200);
    EXPECT_EQ(tap.At("SlideParticleRoot").LocalPosition().x, 100);
    EXPECT_TRUE(trail.IsAlive());
    Input::Release(0, {420, 568});
    StepUntil([&] { return !trail.IsAlive(); }, 2);

    tap.SetShow(false);
    TapAt({100, 100});
    EXPECT_FALSE(tap.At("TapAnim").IsShown());
}

} // namespace
} // namespace game
