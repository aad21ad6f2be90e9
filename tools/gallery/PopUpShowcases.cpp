// What pops up on the home page.
#include "game/home/popups/CampaignWindows.h"
#include "game/home/popups/CountdownCampaignWindow.h"
#include "game/home/popups/LoginBonusWindow.h"
#include "game/home/popups/MypageEventPopup.h"
#include "game/home/popups/ReviewWindow.h"
#include "game/home/popups/StartDashPopupWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Waits for the window to be created, lets `open` fill it, then lets the given seconds pass so
// that its opening can play. `open` is a plain function pointer, so the lambdas passed to it
// cannot capture anything and get the hub as an argument.
template <class Window>
Task CoOpen(void (*open)(Window&, MainManager&), double seconds)
{
    open(*co_await MainScene::Hub().mainShare->CoCreate<Window>(), MainScene::Hub());
    co_await Seconds(seconds);
}

// Window has to be named by the caller, because it cannot be deduced from a lambda. StepThrough
// returns once the waiting is over too.
template <class Window>
void PopUp(void (*open)(Window&, MainManager&), double seconds = 1)
{
    ShowPage(SubPage::MypageHome);
    StepThrough(CoOpen(open, seconds));
}

const Showcase loginBonus(LoginBonusWindow::SHARED.path,
    [] { PopUp<LoginBonusWindow>([](auto& window, auto& hub) { window.Open(1, 4, {}, hub); }, 2); });
// Shows the same window as the sample above with other arguments, registered under the path of
// another template.
const Showcase specialBonus("Prefab/Main/Mypage/LoginBonusItem",
    [] { PopUp<LoginBonusWindow>([](auto& window, auto& hub) { window.Open(2, 2, {}, hub); }, 2); });
const Showcase campaign(
    CampaignWindow::SHARED.path, [] { PopUp<CampaignWindow>([](auto& window, auto&) { window.Open(1, {}); }); });
const Showcase gifts(CampaignRewardWindow::SHARED.path, [] {
    PopUp<CampaignRewardWindow>([](auto& window, auto& hub) {
        window.Init(hub);
        window.Open(12, {});
    });
});
// The countdown window is handed the reward window when it opens, so that one is created and
// initialised first, with no seconds to wait. The second window goes through CoOpen directly,
// since PopUp would show the home page again.
const Showcase countdown(CountdownCampaignWindow::SHARED.path, [] {
    PopUp<CampaignRewardWindow>([](auto& rewards, auto& hub) { rewards.Init(hub); }, 0);
    // `hub` has a deduced type, so Get needs the word `template` before it to be read as a
    // template.
    StepThrough(CoOpen<CountdownCampaignWindow>(
        [](auto& window, auto& hub) { window.Open(10, hub.mainShare->template Get<CampaignRewardWindow>(), {}); }, 7));
});
const Showcase startDash(StartDashPopupWindow::SHARED.path,
    [] { PopUp<StartDashPopupWindow>([](auto& window, auto& hub) { window.Open(hub, {}); }); });
const Showcase event(MypageEventPopup::SHARED.path,
    [] { PopUp<MypageEventPopup>([](auto& window, auto& hub) { window.Open(hub, 1, true, 320, {}); }); });
const Showcase review(ReviewWindow::SHARED.path, [] {
    PopUp<ReviewWindow>([](auto& window, auto& hub) {
        window.Init(ReviewWindow::ReviewStatus::First, hub);
        window.Open();
    });
});

} // namespace
} // namespace gallery
