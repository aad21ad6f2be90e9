/*
 * Fetches what the title needs to know before a download, and can throw the downloaded data away
 * again. The size tasks store their results in a shared DownloadSizes, from which the plain
 * getters answer without waiting; until a task has finished, its getter gives 0. DataClear resets
 * the saved version along with the files, so that the two keep agreeing.
 */
#include "game/boot/StartUp.h"

#include "engine/format/Format.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/state/Trouble.h"
#include "game/core/utils/Parsing.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/Common.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/ResourceUtil.h"
#include "game/net/api/Network.h"
#include "game/net/master/MasterDataManager.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::Utils {
namespace {

struct DownloadSizes {
    int firstMB = 0;
    int allMB = 0;
};

TaskOf<int> CoLoadMegabytes(std::string index)
{
    constexpr int64_t MEGABYTE = 1024 * 1024;
    std::string text = co_await Share::Get().dataloader->CoLoadIndexText(index);
    // The index gives bytes, and the division rounds down: 5,500,000 become 5, and anything below
    // 1,048,576 becomes 0. Text that is no number counts as 0 too.
    co_return BattleUtils::SafeCast(ToLong(text, 0) / MEGABYTE);
}

} // namespace

// Returns true once the data is loaded. A failure is shown to the player first, and false comes
// back after the button has been pressed, so the caller need not report it again.
TaskOf<bool> CoLoadMasterData(bool updatedOnly)
{
    Signal<MasterDataManager::CODE> loaded;
    Share::Get().masterDataManager->Load(updatedOnly, loaded);
    MasterDataManager::CODE code = co_await loaded;
    if (code == MasterDataManager::CODE::SUCCESS) {
        // The sound tables come out of the master data and can be read only now.
        Share::Get().soundMgr->LoadSoundMasterData();
        co_return true;
    }

    Api().Indicator(false);
    // Failing to save calls for a different message than failing to download, as the player can do
    // something about full storage.
    const bool isStorage =
        code == MasterDataManager::CODE::ERROR_SAVE_ZIP || code == MasterDataManager::CODE::ERROR_SAVE_LOCAL;
    const std::string message = isStorage ? fmt::format("{}\n(エラー番号:{})", StorageErrorText(), engine::ToInt(code))
                                          : Format(Common::ERROR_NATIVE_NETWORK_MESSAGE, engine::ToInt(code));
    co_await CommonDialog().PresetOpenOk(Common::COMMON_ERROR_TITLE, message).AtPress();
    co_return false;
}

TaskOf<int> CoLoadAssetBundleVersion()
{
    // A version that cannot be read as a number counts as 0.
    co_return ToInt(co_await Share::Get().dataloader->CoLoadIndexText("version"), 0);
}

Task CoUpdateAssetBundleDownloadSizeFirstMB()
{
    Service<DownloadSizes>().firstMB = co_await CoLoadMegabytes("download_size_first");
}

Task CoUpdateAssetBundleDownloadSizeAllMB()
{
    Service<DownloadSizes>().allMB = co_await CoLoadMegabytes("download_size_all");
}

int AssetBundleDownloadSizeFirstMB()
{
    return Service<DownloadSizes>().firstMB;
}

int AssetBundleDownloadSizeAllMB()
{
    return Service<DownloadSizes>().allMB;
}

// Exceptions end here and become false. What was deleted before one stays deleted, and the save
// record is written only if all the steps before it went through.
bool DataClear()
{
    try {
        Share& share = Share::Get();
        // The sounds go first, so that none is still in use when its files are deleted.
        share.soundMgr->UnloadAll();
        Obx::ResourceUtil::LocalDataDeleteAll();
        share.dataloader->CleanCache();
        share.save.assetBundleBatchDownload = false;
        share.save.assetBundleVersion = 0; // what follows is no update
        share.FileSave();
        return true;
    } catch (const std::exception& exception) {
        Debug::LogException(exception);
        Debug::LogError(std::string("キャッシュ削除処理で例外\n") + exception.what());
        return false;
    }
}

} // namespace game::Utils
