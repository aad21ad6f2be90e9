/*
 * Shows the size of the whole download and starts it on request. CoInit measures the size and
 * keeps it in `dataSizeNum`, which the button's check later compares with the free storage. If
 * there is room and a connection, the download is prepared and the game leaves for another scene.
 */
#include "game/account/MainDataDownLoadWindow.h"

#include "engine/device/Device.h"
#include "game/account/DownloadEstimate.h"
#include "game/assets/DataLoader.h"
#include "game/assets/StorageSize.h"
#include "game/assets/TextList.h"
#include "game/boot/StartUp.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainDataDownLoadWindow)

namespace {

constexpr char DATASIZE_TEXT[] = "約<size=36>{0}</size>MB";

} // namespace

Task MainDataDownLoadWindow::CoInit()
{
    co_await Utils::CoUpdateAssetBundleDownloadSizeAllMB();
    dataSizeNum = Utils::AssetBundleDownloadSizeAllMB();
    dataSizeText->text = fmt::format(DATASIZE_TEXT, dataSizeNum);
    downloadSpeedText->text = DownloadEstimateText(dataSizeNum);
}

void MainDataDownLoadWindow::onClickDownLoadButton()
{
    PlaySound("OK2");
    CheckDownload();
}

// Needs CoInit to have ended, since the size is 0 until then. Room is checked before the network,
// so a player who lacks both hears of the room. Free storage equal to the size is enough.
void MainDataDownLoadWindow::CheckDownload()
{
    if (StorageSize::AvailableStorageMB() < dataSizeNum)
        CommonDialog().PresetOpenOk("確認", TextList::GetErrorABDLStorageBody(dataSizeNum));
    else if (Service<Device>().Network() == Reachability::None)
        CommonDialog().PresetOpenOk("確認", "電波状況の良いところで\nもう一度お試しください。");
    else
        Run(CoDownload());
}

Task MainDataDownLoadWindow::CoDownload()
{
    // Nothing in this task lifts the block again; it ends by leaving the scene.
    BlockTouches(true);
    Api().Indicator(false);
    Share& share = Share::Get();
    // Noted in the shared state before the scene changes, because the page is left behind then.
    // The subpage is where the player comes back to.
    share.param.isDataDownLoaded = true;
    share.param.gameToMain.subpage = SubPage::OptionHome;
    co_await share.dataloader->LoadAllBundlesMain("Main", false);
    optionHome->mainManager->main->ChangeScene("DownloadAssetBundle", false);
}

} // namespace game
