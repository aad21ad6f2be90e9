/*
 * Runs the options page as a small state machine in which status names the view on show. GoTo
 * starts CoChangeView, which plays the old view out, stores the new status, fills the new view and
 * plays it in. View turns the status into the panel to animate, so a view must be left before
 * status changes. The status is also written to the cookie, and OnUpdate watches that copy to
 * return to the buttons when it has been reset from outside.
 */
#include "game/home/MainOptionWindow.h"

#include "engine/ui/Text.h"
#include "game/account/MainDataDownLoadWindow.h"
#include "game/account/MainSystemConfigWindow.h"
#include "game/account/takeover/CodeEntryPage.h"
#include "game/account/takeover/CodeIssuePage.h"
#include "game/account/takeover/TakeOverMenu.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainOptionWindow)

namespace {

using OptionStatus = MainOptionWindow::OptionStatus;
using enum OptionStatus;

OptionStatus& StoredStatus()
{
    return Main::EditCookie<MainOptionWindow::Cookie>().optionStatus;
}

// Gives the back button its target. From DataCollabo_Issue, three presses lead through DataCollabo
// and DataTakeOrCollabo to Home.
OptionStatus LevelAbove(OptionStatus status)
{
    switch (status) {
    case DataTakeOver:
    case DataCollabo: return DataTakeOrCollabo;
    case DataTakeOver_Insert:
    case DataTakeOver_Issue: return DataTakeOver;
    case DataCollabo_Insert:
    case DataCollabo_Issue: return DataCollabo;
    default: return Home;
    }
}

const char* TitleOf(OptionStatus status)
{
    switch (status) {
    case Home: return "オプション";
    case System: return "システム設定";
    case Download: return "データダウンロード";
    default: return "データ引き継ぎ";
    }
}

TakeOverKind KindOf(OptionStatus status)
{
    // Relies on the order of the enumerators: DataCollabo and its two sub-views must come after
    // the DataTakeOver ones.
    return status >= DataCollabo ? TakeOverKind::Link : TakeOverKind::Transfer;
}

Task CoPlay(AnimatorWrapper& view, std::string state)
{
    view.Play(state);
    co_await Until([&] { return view.IsEndAnim(); });
}

} // namespace

Task MainOptionWindow::CoInit(PageParam param)
{
    // Only a return through the history reopens the stored view; any other entry starts at the
    // buttons.
    const OptionStatus first = param->pageState == PageState::BACK_PAGE ? StoredStatus() : Home;
    mainManager->header->SetTitle(TitleOf(first));
    Signal<bool> background;
    mainManager->main->bgManager->SetCrossFade("std_bg_01", background);
    co_await background;

    Show(obj);
    co_await CoEnterView(first);
    // The flag is cleared as it is read, so the message appears once per download.
    if (std::exchange(Share::Get().param.isDataDownLoaded, false))
        CommonDialog().PresetOpenOk("確認", "ダウンロード完了しました。");
    BasePage::Init(param);
}

Task MainOptionWindow::CoExit(PageParam param)
{
    // A change under way is stopped first, so that it cannot bring in another view while the page
    // leaves.
    change.Stop();
    co_await CoLeaveView();
    // Only the member is reset. The cookie keeps the last view, for a return through the history.
    status = Home;
    Share::Get().soundMgr->Stop(MainSystemConfigWindow::VOICE_SAMPLE);
    BasePage::Exit(param);
}

void MainOptionWindow::OnUpdate()
{
    if (status == Home)
        return;
    const Cookie* stored = Main::GetCookie<Cookie>();
    // The page shows some view but the cookie says Home, so it was replaced from outside. While a
    // change is running GoTo ignores the call, and a later update tries again.
    if (stored && stored->optionStatus == Home)
        GoTo(Home);
}

void MainOptionWindow::OnChoice(OptionStatus next)
{
    PlaySound("OK2");
    GoTo(next);
}

void MainOptionWindow::OnClickBack()
{
    if (status == Home)
        return BasePage::OnClickBack();
    PlaySound("WindowClose");
    GoTo(LevelAbove(status));
}

void MainOptionWindow::GoTo(OptionStatus next)
{
    // A request made during a change is dropped, not queued.
    if (!change.IsRunning())
        change = Run(CoChangeView(next));
}

Task MainOptionWindow::CoChangeView(OptionStatus next)
{
    BlockTouches(true);
    co_await CoLeaveView();
    co_await CoEnterView(next);
    BlockTouches(false);
}

Task MainOptionWindow::CoLeaveView()
{
    // View is still the old one here, since status changes only in CoEnterView.
    co_await CoPlay(View(), status == Home ? "ButtonLayer5@Out" : "Layer@OutRight");
    Hide(View().Host());
}

Task MainOptionWindow::CoEnterView(OptionStatus next)
{
    // Member and cookie change together. If the cookie lagged behind at Home, OnUpdate would take
    // it for a reset.
    status = StoredStatus() = next;
    mainManager->header->SetTitle(TitleOf(status));
    // Filled while still hidden, so that the panel does not slide in with its former contents.
    co_await CoFillView();
    Show(View().Host());
    co_await CoPlay(View(), status == Home ? "ButtonLayer5@In" : "Layer@InRight");
}

Task MainOptionWindow::CoFillView()
{
    switch (status) {
    case Home: break;
    case System: co_await systemConfig->InitConfig(); break;
    case Download: co_await dataDownload->CoInit(); break;
    case DataTakeOver_Insert:
    case DataCollabo_Insert: dataTakeOverInsert->Init(KindOf(status)); break;
    case DataTakeOver_Issue:
    case DataCollabo_Issue:
        dataTakeOverIssue->Init(KindOf(status));
        co_await dataTakeOverIssue->CoIssue();
        break;
    default: FillTakeOverMenu();
    }
}

void MainOptionWindow::FillTakeOverMenu()
{
    // Captures next by value, because the menu calls the result long after this method has
    // returned.
    const auto wayTo = [this](OptionStatus next) { return [this, next] { GoTo(next); }; };
    if (status == DataTakeOver) {
        dataTakeOver->Fill(TakeOverKind::Transfer, wayTo(DataTakeOver_Insert), wayTo(DataTakeOver_Issue));
    } else if (status == DataCollabo) {
        dataTakeOver->Fill(TakeOverKind::Link, wayTo(DataCollabo_Insert), wayTo(DataCollabo_Issue));
        dataTakeOver->descText->text = "PCとモバイルでデータ連携を行えます";
    } else {
        dataTakeOver->FillTop(
            [this](TakeOverKind kind) { GoTo(kind == TakeOverKind::Link ? DataCollabo : DataTakeOver); });
    }
}

AnimatorWrapper& MainOptionWindow::View() const
{
    // The windows do not animate themselves; the animator is looked up on an object above each.
    // The three menu levels share the panel of dataTakeOver.
    const auto panelOf = [](Component& window) -> auto& { return *window.Host().FindAbove<AnimatorWrapper>(); };
    switch (status) {
    case Home: return *mainOptionButtons;
    case System: return panelOf(*systemConfig);
    case Download: return panelOf(*dataDownload);
    case DataTakeOver_Insert:
    case DataCollabo_Insert: return panelOf(*dataTakeOverInsert);
    case DataTakeOver_Issue:
    case DataCollabo_Issue: return panelOf(*dataTakeOverIssue);
    default: return panelOf(*dataTakeOver);
    }
}

} // namespace game
