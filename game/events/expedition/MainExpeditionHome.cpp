/*
 * Runs the expedition page as a chain of coroutines around the server's latest answer, kept in
 * exploreParam. ConnectServer refreshes that answer and the map, and CheckStatus then plays the
 * result, opens the running place or leaves the map showing. Choices from the place window arrive
 * in CoChoose, which starts, stops or shortens an expedition. Begin holds the current step and
 * stops it when another takes over, while isWatching tells OnUpdate whether it may start such a
 * takeover when time runs out.
 */
#include "game/events/expedition/MainExpeditionHome.h"

#include "engine/base/Clock.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/LocalNotifications.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/events/expedition/ExpeditionResultObject.h"
#include "game/events/expedition/MainExpeditionConfirmationWindow.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/net/api/AskServer.h"
#include "game/sound/SoundManager.h"
#include "game/spending/windows/UseDiamondWindow.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

using Exploring = ReceiveExploreList::ExploringParam;

// Both the dialog's title and the key that finds its help row, so it has to match the table's
// title exactly.
constexpr auto HELP_TITLE = "探索とは";
constexpr float SECONDS_TO_ASK_AGAIN = 2;

} // namespace

REGISTER(MainExpeditionHome)

void MainExpeditionHome::Init(PageParam param)
{
    InitStaging("std_bg_03");
    RaiseUpper();
    Run(CoInit(std::move(param)));
}

Task MainExpeditionHome::CoInit(PageParam param)
{
    useDiamondWindow = co_await mainManager->mainShare->CoCreate<UseDiamondWindow>();
    co_await ConnectServer();
    co_await CoInitEnd(param);
    TutorialPopup::Open(TutorialPopupID::EXPLORE, *mainManager);
    Begin(CheckStatus());
}

void MainExpeditionHome::Exit(PageParam param)
{
    // Keeps OnUpdate from starting a new step once the page is being left.
    isWatching = false;
    LowerUpper();
    BasePageStagind::Exit(std::move(param));
}

void MainExpeditionHome::Begin(Task next)
{
    // The old step ends wherever it was waiting, and its remaining lines do not run. Code that
    // must not be cut off therefore clears isWatching first.
    step.Stop();
    step = Run(std::move(next));
}

bool MainExpeditionHome::IsOverdue() const
{
    // The end second itself already counts as over.
    return exploreParam.status == Exploring::RUNNING && exploreParam.endTime <= Clock::UnixTime();
}

// A device that is a moment ahead of the server is forgiven.
Task MainExpeditionHome::ConnectServer()
{
    const TouchHold hold;
    // Without this OnUpdate would find the same overdue expedition again during the wait and keep
    // restarting the update. OpenPlace turns the watch on again.
    isWatching = false;
    auto reply = co_await AskServer(SendExploreList{});
    exploreParam = reply->exploringParam;
    // Asks a second time after 2 seconds, and only once. If the expedition still counts as running
    // past its end, CheckStatus tells the player to correct the clock.
    if (IsOverdue()) {
        co_await Seconds(SECONDS_TO_ASK_AGAIN);
        reply = co_await AskServer(SendExploreList{});
        exploreParam = reply->exploringParam;
    }
    // Done after the second reply, so the map shows the same state as exploreParam.
    expeditionMap->Init(reply->listParam, [this](const MainExpeditionParam& place) { OpenPlace(place); });
}

Task MainExpeditionHome::CheckStatus()
{
    if (exploreParam.status == Exploring::COMPLETED) {
        co_await CoResult();
    } else if (IsOverdue()) {
        co_await Tell("端末の時刻設定を現在の時刻に\n設定してください。");
        GoHome();
    } else if (const auto* place = expeditionMap->Find(exploreParam.id);
        place && exploreParam.status == Exploring::RUNNING) {
        OpenPlace(*place);
    }
}

Task MainExpeditionHome::UpdateStatus()
{
    co_await ConnectServer();
    // Comes before CheckStatus, which may open the place window again or play the result.
    co_await CoCloseWindows();
    co_await CheckStatus();
}

// A page that is being left may be gone before the cargo has come.
void MainExpeditionHome::OnUpdate()
{
    if (isWatching && IsOverdue() && !mainManager->main->IsMoving())
        Begin(UpdateStatus());
}

Task MainExpeditionHome::CoCloseWindows(bool sound)
{
    const TouchHold hold;
    // Closed in this order, each one fully hidden before the next begins. The place window comes
    // last.
    const std::array<Ref<UIWindowBase>, 4> windows{mainManager->mainShare->Get<ItemDetailWindow>(),
        useDiamondWindow.Get(), expeditionConfirmation.Get(), expeditionDetailWindow.Get()};
    for (const Ref<UIWindowBase>& window : windows) {
        // A window that does not exist or is already hidden is passed over; the others get an
        // empty callback, so closing them here answers nobody.
        if (!window || window->GetState() == UIWindowBase::State::HIDE)
            continue;
        window->Close({}, sound);
        co_await Until([&] { return window->GetState() == UIWindowBase::State::HIDE; });
    }
}

void MainExpeditionHome::OpenPlace(const MainExpeditionParam& place)
{
    isWatching = exploreParam.status == Exploring::RUNNING;
    // The place is captured by value, because ConnectServer rebuilds the map's list and a
    // reference into it would dangle. CoChoose takes its own copy for the same reason.
    expeditionDetailWindow->OpenWindow(
        place, isWatching ? exploreParam.endTime : 0, [this, place](Choice choice) { Begin(CoChoose(choice, place)); });
}

Task MainExpeditionHome::CoChoose(Choice choice, MainExpeditionParam place)
{
    // Leaves the place window open, so a player who declines to pay is still looking at it.
    if (choice == Choice::Done)
        co_return co_await CoDoneExpedition();
    // Start closes without the window's sound, as ExpeditionStart plays its own.
    co_await CoCloseWindows(choice != Choice::Start);
    if (choice == Choice::Start)
        co_await ExpeditionStart(place);
    else if (choice == Choice::Stop)
        co_await CoStop(place);
    else if (exploreParam.status == Exploring::RUNNING)
        GoHome();
}

Task MainExpeditionHome::ExpeditionStart(MainExpeditionParam place)
{
    PlaySound("OK2");
    // Only the places that need a permit ask first. Declining ends here with the map showing and
    // nothing sent.
    if (place.NeedsPermit() && !co_await expeditionConfirmation->ConfirmationWindow_CostItem(place))
        co_return;
    SendExploreStart request;
    request.id = place.master.id;
    const auto reply = co_await AskServer(request);
    if (!reply->isSuccess)
        co_return co_await CoRefused("探索に出発できませんでした");

    // The stock is set to the number the server returns, not counted down here.
    if (place.NeedsPermit())
        Share::Get().param.SetStockItem(place.master.release_item_id, reply->costItemNum);
    // The notification takes a delay, so the end time is turned into seconds from now.
    if (Share::Get().save.config.isExpeditionEnd)
        Utils::NotificationExpedition(static_cast<int>(reply->endTime - Clock::UnixTime()));
    co_await expeditionConfirmation->ConfirmationWindow_Start(place);
    GoHome();
}

Task MainExpeditionHome::CoStop(MainExpeditionParam place)
{
    // The place window has already been closed by CoChoose and the expedition is still running, so
    // declining leads home.
    if (!co_await expeditionConfirmation->ConfirmationWindow_Stop())
        co_return GoHome();
    // If the expedition ended during the request, OnUpdate would otherwise replace this step and
    // the cancel reply would go unhandled.
    isWatching = false;
    if (!(co_await AskServer(SendExploreCancel{}))->isSuccess)
        co_return co_await CoRefused("探索を中止できませんでした");
    Utils::CancelNotificationExpedition();
    co_await expeditionConfirmation->ConfirmationWindow_StopDecision(place);
    co_await ConnectServer(); // only now, as the reply may bring a new day, which leads to the title
}

Task MainExpeditionHome::CoDoneExpedition()
{
    Signal<bool> agrees;
    useDiamondWindow->PresetExpeditionShortening(exploreParam.costDiamond, agrees);
    // The watch stays on while the question is open. An expedition that ended meanwhile costs no
    // diamonds, and OnUpdate takes over from here.
    if (!co_await agrees || IsOverdue())
        co_return;

    // From here on the step must not be replaced, as that could drop the reply to a payment.
    isWatching = false;
    SendExploreFastEnd request;
    request.CostDiamond = exploreParam.costDiamond;
    const auto reply = co_await AskServer(request);
    // Booked before the result is judged, so the balance is right after a refusal too.
    Share::Get().param.userInfo.SetDiamonds(reply->diamond, reply->freeDiamond);
    // An expedition that had already ended still goes on to its result, like a successful finish.
    // Other refusals ask the server for the state again.
    if (reply->subResult == SubResult::ALREADY_EXECUTED)
        co_await Tell("既に探索が終了しています");
    else if (!co_await CoJudge(reply->subResult))
        co_return co_await UpdateStatus();

    Utils::CancelNotificationExpedition();
    co_await CoCloseWindows(false);
    co_await CoResult();
}

Task MainExpeditionHome::CoResult()
{
    const int released = co_await resultExpedition->CoStartResult(mainManager);
    // Refreshes the map before the announcement, so the opened place is already on it.
    co_await ConnectServer();
    if (released != 0)
        resultExpedition->AnnounceRelease(released);
}

Task MainExpeditionHome::CoRefused(std::string message)
{
    co_await Tell(std::move(message));
    // A refusal means the page's state may be out of date, so it is fetched again.
    co_await UpdateStatus();
}

void MainExpeditionHome::OnClickWhatsButton()
{
    // Without a matching row the button does nothing.
    if (const HelpData* help =
            Tables().GetHelpDataTable().FindFirst([](const HelpData& row) { return row.title == HELP_TITLE; }))
        CommonDialog().PresetOpenOk(HELP_TITLE, fmt::format("<size=24>{}\n</size>", help->text1));
}

void MainExpeditionHome::OnClickBack()
{
    PlaySound("WindowClose");
    GoHome();
}

void MainExpeditionHome::GoHome()
{
    mainManager->main->SetPage(SubPage::MypageHome);
}

} // namespace game
