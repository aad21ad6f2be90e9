/*
 * Runs the home page's pop-ups as one coroutine made of steps that are awaited in turn, so no step
 * starts before the one ahead of it has returned. The steps read the reply that the page has
 * received, and end early or loop zero times if it asks for nothing. Windows that take a callback
 * get a Signal, and the step sleeps until the window has set it. The loop for the beginner's tips
 * shares the way windows are created, but isn't one of the steps.
 */
#include "game/home/popups/HomePopUps.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/CampaignData.h"
#include "game/help/HelpWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "game/home/BeginnerTipsWindow.h"
#include "game/home/HomePacks.h"
#include "game/home/MainMypageHome.h"
#include "game/home/popups/CampaignWindows.h"
#include "game/home/popups/CountdownCampaignWindow.h"
#include "game/home/popups/LoginBonusWindow.h"
#include "game/home/popups/MypageEventPopup.h"
#include "game/home/popups/ReviewWindow.h"
#include "game/home/popups/StartDashPopupWindow.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/shop/LimitedShopWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

// A campaign with a count of 0 or more goes to the countdown step, one with exactly this value to
// the plain campaign step. A value below it is taken by neither.
constexpr int NO_COUNTDOWN = -1;

int CountDownDayOf(int campaignId)
{
    return Tables().GetCampaignBonusDataTable().At(campaignId).count_down_day;
}

// A pop-up may report from a task that has its turn after the queue's. Heard only in the next frame, it would leave the
// page open for two, in which a short tap fits.
Task CoAwaitReport(Signal<bool> report)
{
    while (!report.HasCome())
        co_await EndOfFrame();
    // Taken in the frame of the report and held over the frame change, until this task ends.
    const TouchHold hold;
    co_await NextFrame();
}

template <class... Windows>
void Release(MainShareManager& shared)
{
    (shared.Release<Windows>(), ...);
}

} // namespace

REGISTER(HomePopUps)

void HomePopUps::Begin()
{
    // Stops a queue that is still running, so that two of them never open windows over each other.
    End();
    queue = Run(CoQueue());
}

void HomePopUps::ReleaseWindows()
{
    // LimitedShopWindow is in the list though no step of this class creates it. InfoWindow is not,
    // since the page holds that one itself.
    Release<LoginBonusWindow, CampaignWindow, CampaignRewardWindow, CountdownCampaignWindow, ReviewWindow,
        StartDashPopupWindow, MypageEventPopup, LimitedShopWindow, BeginnerTipsWindow>(*page->mainManager->mainShare);
}

template <class Window>
TaskOf<Ref<Window>> HomePopUps::CoCreate()
{
    // Keeps the page beneath from being tapped while the window loads. The hold ends with this
    // task, so callers have to open the window soon afterwards.
    const TouchHold hold;
    co_return co_await page->mainManager->mainShare->CoCreate<Window>();
}

Task HomePopUps::CoQueue()
{
    co_await CoCountdownLoginBonus();
    co_await CoLoginBonus();
    co_await CoCampaignBonus();
    co_await CoInfoCheck();
    co_await CoReview();
    co_await CoStartDashPopup();
    co_await CoEventPopup();
    co_await packs->CoDairyWindow();
}

Task HomePopUps::CoCountdownLoginBonus()
{
    // The ids are collected apart, so that sorting them leaves the reply's list in its own order
    // for CoCampaignBonus.
    std::vector<int> ids;
    for (const auto& campaign : page->recv->campaignBonusList) {
        if (CountDownDayOf(campaign->id) >= 0)
            ids.push_back(campaign->id);
    }
    // The most days left come first, and equal counts keep the server's order: ids 7, 8 and 9 with
    // 3, 0 and 3 days are shown as 7, 9, 8.
    std::ranges::stable_sort(ids, std::greater(), CountDownDayOf);
    for (const int id : ids) {
        const Ref<CountdownCampaignWindow> countdown = co_await CoCreate<CountdownCampaignWindow>();
        const Ref<CampaignRewardWindow> rewards = co_await CoCreate<CampaignRewardWindow>();
        // Done here because the countdown window gets the reward window ready-made and is not
        // handed the manager.
        rewards->Init(*page->mainManager);
        Signal<bool> ended;
        countdown->Open(id, rewards, ended);
        co_await CoAwaitReport(ended);
    }
}

Task HomePopUps::CoLoginBonus()
{
    for (const auto& bonus : page->recv->bonusParamList) {
        Signal<bool> closed;
        (co_await CoCreate<LoginBonusWindow>())->Open(bonus->id, bonus->day, closed, *page->mainManager);
        co_await CoAwaitReport(closed);
    }
}

Task HomePopUps::CoCampaignBonus()
{
    for (const auto& campaign : page->recv->campaignBonusList) {
        // The countdown step has shown these already.
        if (CountDownDayOf(campaign->id) != NO_COUNTDOWN)
            continue;
        Signal<bool> closed;
        (co_await CoCreate<CampaignWindow>())->Open(campaign->id, closed);
        co_await CoAwaitReport(closed);
    }
}

// The window reports as it begins to close.
Task HomePopUps::CoInfoCheck()
{
    const Ref<InfoWindow> window = page->infoWindow;
    for (const auto& notice : page->recv->infoList) {
        Signal<bool> closed;
        window->Open(closed, notice->id, true, page->recv->infoCount);
        co_await closed;
        // Written back so that the next notice opens with the current number: if it was 3 and the
        // window leaves 2, the next Open gets 2.
        page->recv->infoCount = window->newNum;
        page->SetInfoBadge(window->newNum);
        // One window serves all the notices, so it must be fully hidden before the next turn opens
        // it again.
        co_await Until([&] { return window->GetState() == UIWindowBase::State::HIDE; });
    }
}

// The queue doesn't wait for the answer: what follows opens over it.
Task HomePopUps::CoReview()
{
    // The server's number is cast unchecked; whatever is neither First (1) nor Second (2) ends the
    // step without a window.
    const auto status = static_cast<ReviewWindow::ReviewStatus>(page->recv->reviewStatus);
    if (status != ReviewWindow::ReviewStatus::First && status != ReviewWindow::ReviewStatus::Second)
        co_return;
    const Ref<ReviewWindow> window = co_await CoCreate<ReviewWindow>();
    window->Init(status, *page->mainManager);
    window->Open();
}

Task HomePopUps::CoStartDashPopup()
{
    if (!page->recv->startDushPopupFlag)
        co_return;
    Signal<bool> closed;
    (co_await CoCreate<StartDashPopupWindow>())->Open(*page->mainManager, closed);
    co_await CoAwaitReport(closed);
}

Task HomePopUps::CoEventPopup()
{
    const auto event = page->recv->eventParam;
    if (!event)
        co_return;
    Signal<bool> closed;
    (co_await CoCreate<MypageEventPopup>())
        ->Open(*page->mainManager, page->recv->eventId, event->isNew, event->point, closed);
    co_await CoAwaitReport(closed);
}

Task HomePopUps::CoBeginnerTips()
{
    for (;;) {
        Signal<std::string> chosen;
        (co_await CoCreate<BeginnerTipsWindow>())->Open(chosen);
        const std::string title = co_await chosen;
        // An empty title stands for a closed list and is the only way out of the loop. After a
        // help page the list is opened anew.
        if (title.empty())
            co_return;
        Signal<bool> read;
        (co_await CoCreate<HelpWindow>())->FirstOpen(title, read);
        co_await read;
    }
}

} // namespace game
