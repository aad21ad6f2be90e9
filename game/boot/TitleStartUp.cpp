// From the tap on the title to the point where the game can be entered.
#include "game/boot/Title.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/scene/Template.h"
#include "game/account/DataDownLoadWindow.h"
#include "game/assets/DataLoader.h"
#include "game/assets/StorageSize.h"
#include "game/assets/TextList.h"
#include "game/boot/AgreementWindow.h"
#include "game/boot/StartUp.h"
#include "game/core/state/LoginData.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/kinds/AppRevision.h"
#include "game/data/master/CSVAccessor.h"
#include "game/device/NotificationManager.h"
#include "game/net/api/Network.h"
#include "game/net/api/Protocol.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/net/messages/account/StartupMessages.h"
#include "game/net/messages/info/InfomationMessages.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr float FAKE_ASSET_LOAD_TIME = 20; // the loader tells no progress, so the bar just follows the clock
constexpr float FULL_BAR_SECONDS = 0.2f;
constexpr float AFTER_NOTICE_SECONDS = 1;

void ShowUnpacking(float share)
{
    GlobalUI::Get().progressBar->Set(true, "ゲームデータ解凍中…", share);
}

Task CoReachTutorialStep(int step)
{
    // Steps only go forward: a player at or past the step sends nothing, so the call can be
    // repeated at each start.
    if (Share::Get().param.tutorialId < step)
        co_await Api().CoSendTutorialID(step, true);
}

Task CoReportLaunchNotification()
{
    Share& share = Share::Get();
    if (share.sendPushIdOnce)
        co_return;
    if (const int pushId = share.notificationManager->GetNotificationId())
        co_await Api().Connect(SendNoticeOpen(pushId), Network::CheckNoneFlags);
    // Set even when there was no id, so later starts do not ask again. It comes after the request,
    // not before, so the flag stands for a report that has been made.
    share.sendPushIdOnce = true;
}

// The tutorial is played with belongings of its own, whatever the server holds.
TaskOf<bool> CoTakeTutorialLogin()
{
    using enum TutorialDummyServer::ID;
    const int step = Share::Get().param.tutorialId;
    if (step >= TutorialStep::FINISHED)
        co_return true;
    // The early test comes first and wins over the quest part. Whatever is neither early nor a
    // quest gets the Evo_Login data.
    const bool isEarly = step < TutorialStep::HOME || Utils::IsTutorialMypagePart();
    const auto id = isEarly ? Myp_Login : Utils::IsTutorialQuestPart() ? Qst_Login : Evo_Login;
    if (Utils::SetLoginData(*TutorialDummyServer::GetReceive<ReceiveMainLogin>(id)))
        co_return true;
    Api().Indicator(false);
    co_await Api().CoErrorDialog(Protocol::ErrorCode::LOGIN_DATA_ERROR);
    co_return false;
}

bool NeedsFirstDownload()
{
    // Without a network, or once the batch download is on record, the start goes on into the game.
    return Service<Device>().Network() != Reachability::None && !Share::Get().save.assetBundleBatchDownload;
}

Task CoRecordAssetVersion(int version)
{
    Share& share = Share::Get();
    // The recorded version never goes down: with 12 saved, 11 and 12 do nothing, while 13 is saved
    // and reported to the server.
    if (share.save.assetBundleVersion >= version)
        co_return;
    share.save.assetBundleVersion = version;
    share.FileSave();
    SendBundleSet request;
    request.bundleVer = version;
    co_await Api().Connect(request, Network::CheckNoneFlags);
}

} // namespace

// The touch block cannot stand in for this check: every dialog on the way lifts it.
void Title::StartGame()
{
    if (!IsStarting())
        start = Run(CoGameStart());
}

Task Title::CoGameStart()
{
    BlockTouches(true);
    PlaySound("OK2");
    Api().Indicator(true);
    ShowPrompt(false);
    co_await Run(CoStartSteps()); // a task of its own, so that an exception too gives the title back
    // Touch block and indicator stay on for the change of scene; lifting them here would let taps
    // through to a title that is on its way out.
    if (isLeaving)
        co_return;
    ShowPrompt(true);
    Api().Indicator(false);
    BlockTouches(false);
}

// The order is binding. The session is made before other requests, the tables are loaded before
// the account is entered, and the account is entered before RecvLogin is read. Each early return
// leads back to CoGameStart, which restores the title unless isLeaving is set.
Task Title::CoStartSteps()
{
    if (!co_await CoCheckMaintenance())
        co_return;
    // A player with just a transfer id skips this notice and logs in later, in CoEnterAccount.
    if (Share::Get().saveLogin.publicUserId != 0 && !co_await CoCheckInfomation())
        co_return;
    LoadTitleCall();
    PlayTitleCall();
    if (!co_await CoLoadData() || !co_await CoEnterAccount())
        co_return;
    co_await CoCheckAppUpdate();
    co_await CoReachTutorialStep(TutorialStep::LOGGED_IN);
    if (Api().RecvLogin()->agreementFlag && !co_await CoAgreeToTerms())
        co_return;

    const int version = co_await Utils::CoLoadAssetBundleVersion();
    if (!co_await CoTakeTutorialLogin())
        co_return;
    if (NeedsFirstDownload()) {
        co_await CoFirstDownload();
    } else {
        co_await CoRecordAssetVersion(version);
        co_await CoEnterGame();
    }
}

TaskOf<bool> Title::CoCheckMaintenance()
{
    if (!co_await Api().CoCreateSession())
        co_return false;
    const auto reply = co_await Api().Connect(SendMaintenanceGet{}, Network::CheckNoneFlags);
    // An empty message means that no maintenance is on. Any other text is shown and ends the
    // start.
    if (reply->message.empty())
        co_return true;
    Api().Indicator(false);
    co_await Api().CoOpenOfficialTwitter("メンテナンス", reply->message, reply->officialURL, reply->twitterURL);
    co_return false;
}

TaskOf<bool> Title::CoCheckInfomation()
{
    if (!co_await Api().CoLogin(false))
        co_return false;
    const auto reply = co_await Api().Connect(SendInfomationGetTitleInfo{}, Network::CheckNoneFlags);
    if (!reply->openFlag)
        co_return true;
    Api().Indicator(false);
    co_await Api().CoOpenOfficialTwitter("お知らせ", reply->message, reply->officialURL, reply->twitterURL);
    // Unlike maintenance, this notice does not end the start. The dialog has lifted the touch
    // block and the indicator was turned off for it, so both are set again before going on.
    BlockTouches(true);
    Api().Indicator(true);
    co_await Seconds(AFTER_NOTICE_SECONDS);
    co_return true;
}

// The asset loader needs only the constants, and so starts while the other tables are still being read. A later start
// has those of the one before, which may name older bundles, and waits for all.
TaskOf<bool> Title::CoLoadData()
{
    // Has to be read before InitHeavy: afterwards a table left from an earlier start could not be
    // told from a fresh one.
    const bool hasOldTables = Tables().IsCreateTable<CommonConstant>();
    Signal<bool> loaded;
    Share::Get().InitHeavy(loaded);
    // On a first start the wait ends as soon as the constants are there, on a later one when
    // loading has finished. A failure ends it in either case, and the next line then returns
    // before the asset loader is touched.
    co_await Until([&] { return loaded.HasCome() || (!hasOldTables && Tables().IsCreateTable<CommonConstant>()); });
    if (loaded.HasCome() && !loaded.Result())
        co_return false;
    Share::Get().dataloader->Initialize();
    // On a first start the other tables may still be loading here, so success is not yet known.
    if (!co_await loaded)
        co_return false;
    co_await CoDataInitWait();
    co_return true;
}

Task Title::CoDataInitWait()
{
    for (float seconds = 0; !Share::Get().dataloader->IsInitialize(); seconds += Clock::Delta()) {
        // After 5 seconds the bar stands at 5 / 20 = 0.25. From 20 seconds on it stays full while
        // the wait continues.
        ShowUnpacking(std::min(1.0f, seconds / FAKE_ASSET_LOAD_TIME));
        co_await NextFrame();
    }
    ShowUnpacking(1);
    co_await Seconds(FULL_BAR_SECONDS);
    GlobalUI::Get().progressBar->Show(false);
}

TaskOf<bool> Title::CoEnterAccount()
{
    // Asked anew instead of using isNewPlayer: an account may have been made since the screen was
    // set up, for instance by a start that failed later on, and must not be created twice.
    if (IsNewGame())
        co_return co_await Api().CoCreateAccount();
    if (!co_await Api().CoLogin(true))
        co_return false;
    co_await CoReportLaunchNotification();
    co_return true;
}

// A newer build is announced once, and never forced.
Task Title::CoCheckAppUpdate()
{
    const auto reply = co_await Api().Connect(SendVersionGet{}, Network::CheckNoneFlags);
    Share& share = Share::Get();
    // With build 40 and a reply of 42, the offer appears once and 42 is saved. The next start with
    // 42 is silent, and 43 is offered again.
    if (reply->rivision <= AppRevision::APP_REVISION || reply->rivision == share.save.appUpdateRevision)
        co_return;
    // Saved before the dialog opens, so an offer counts as announced even if the game is closed
    // while it shows.
    share.save.appUpdateRevision = reply->rivision;
    share.FileSave();

    SimpleStretchWindow::Param offer = SimpleStretchWindow::ParamCancelOk("アプリアップデート", reply->message, false);
    offer.button2.closeFlag = false;
    const auto onPress = [](ButtonResultID pressed) {
        if (pressed == ButtonResultID::BUTTON_2)
            Common::OpenStore();
    };
    Api().Indicator(false);
    co_await CommonDialog().Open(std::move(offer), onPress);
}

TaskOf<bool> Title::CoAgreeToTerms()
{
    if (!agreementWindow)
        agreementWindow = Spawn<AgreementWindow>("Prefab/Main/Common/Window/AgreementWindow", windowRoot);
    Api().Indicator(false);
    Signal<bool> hasAgreed;
    agreementWindow->Open(hasAgreed);
    // A refusal sends nothing, so the server has no consent on record and the start ends.
    if (!co_await hasAgreed)
        co_return false;
    co_await Api().Connect(SendAgreementAgree{}, Network::CheckNoneFlags);
    co_await CoReachTutorialStep(TutorialStep::AGREED);
    Api().Indicator(false);
    co_return true;
}

Task Title::CoFirstDownload()
{
    Api().Indicator(false);
    co_await Utils::CoUpdateAssetBundleDownloadSizeFirstMB();
    const int dataSizeNum = Utils::AssetBundleDownloadSizeFirstMB();
    // Both sides are whole megabytes and an exact fit passes: for 500 needed, 500 free goes on and
    // 499 stops.
    if (StorageSize::AvailableStorageMB() < dataSizeNum) {
        // Not awaited, so the title is given back while this message is still open.
        CommonDialog().PresetOpenOk(
            TextList::ERROR_AB_DL_STORAGE_TITLE, TextList::GetErrorABDLStorageBody(dataSizeNum));
        co_return;
    }
    if (!co_await dataDownLoadWindow->Open())
        co_return;
    co_await CoReachTutorialStep(TutorialStep::DOWNLOAD_BEGUN);
    // Set by hand because the loader, not Leave, brings the change of scene. Without it
    // CoGameStart would lift the touch block and show the prompt during the download.
    isLeaving = true;
    Share::Get().param.isAssetBundleDownloadTitle = true;
    Share::Get().dataloader->LoadAllBundles("Main", true);
}

} // namespace game
