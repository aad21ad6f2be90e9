/*
 * Serves as the game's entrance to asset bundles, passing loads, downloads and unloads to one
 * AssetBundleManagerAsync. Initialize has to come first: loads and downloads raise without a
 * manager, while unloads and state queries quietly do nothing or answer false. The simpler load
 * functions unwrap the result of the general LoadRequest. For a mass download, CoLoadAllBundles
 * fills a batch that the next scene can read. Errors are polled at each update, and dialogState
 * keeps one error from being handled twice.
 */
#include "game/assets/DataLoader.h"

#include "engine/assets/Bundle.h"
#include "engine/format/Strings.h"
#include "engine/io/Settings.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/TextList.h"
#include "game/assets/download/DownloadProcess.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/Common.h"
#include "game/framework/kro/Debug.h"
#include "game/help/TipsView.h"
#include "game/net/api/Network.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

std::string TextFor(AssetBundleManagerAsync::ERROR_CODE code)
{
    switch (code) {
    case AssetBundleManagerAsync::ERROR_CODE::RETRY_OVER_LIMIT: return TextList::ERROR_AB_RETRY_OVER_LIMIT;
    case AssetBundleManagerAsync::ERROR_CODE::TIME_OUT: return TextList::ERROR_AB_TIME_OUT;
    default: return "";
    }
}

} // namespace

DataLoader::DataLoader() = default;
DataLoader::~DataLoader() = default;

std::string DataLoader::ASSET_BUNDLE_SERVER_URL(int version)
{
    // The version is part of the path, so version 12 ends the address in "/ab/v12/".
    return fmt::format("{}/ab/v{}/", Settings::Text("content.url"), version);
}

void DataLoader::Initialize()
{
    const std::string url = ASSET_BUNDLE_SERVER_URL(Common::LATEST_BUNDLE_VERSION());
    // A repeated call keeps the manager and gives it the current address, so the object is not
    // replaced under those who use it.
    if (assetBundleManager)
        assetBundleManager->Initialize(url);
    else
        assetBundleManager = std::make_unique<AssetBundleManagerAsync>(*this, url);
}

bool DataLoader::IsInitialize() const
{
    // Initialize having returned is not enough; the manager has to report that it is ready.
    // CoLoadAllBundles polls this for that reason.
    return assetBundleManager && assetBundleManager->IsInitialize();
}

bool DataLoader::IsLoading() const
{
    return assetBundleManager && assetBundleManager->IsProcessing();
}

bool DataLoader::IsMoving() const
{
    return assetBundleManager && assetBundleManager->HasRequests();
}

bool DataLoader::IsError() const
{
    return assetBundleManager && assetBundleManager->IsError();
}

bool DataLoader::IsShowErrorPop() const
{
    // True only until the player presses OK. After that the state is PROCESSING, though the error
    // may still be there.
    return IsError() && dialogState == DIALOG_STATE::ERROR;
}

void DataLoader::SetThreadPriority(LoadPriority priority)
{
    if (assetBundleManager)
        assetBundleManager->SetThreadPriority(priority);
}

void DataLoader::ClearState()
{
    if (assetBundleManager)
        assetBundleManager->ClearState();
    // The state is reset together with the errors; otherwise CheckError would ignore the next one.
    dialogState = DIALOG_STATE::NONE;
}

void DataLoader::CleanCache()
{
    // Bundles are released first, so that none is still held when the cache is emptied.
    UnLoadRequestAll();
    AssetBundleManagerAsync::CleanCache();
}

void DataLoader::SettingSharedMaterialShader(Object* obj)
{
    AssetBundleManagerAsync::SettingMaterialShader(obj);
}

AtlasAccessor& DataLoader::Atlas()
{
    if (!atlas)
        atlas = Host().Add<AtlasAccessor>();
    return *atlas;
}

AssetBundleManagerAsync& DataLoader::Manager() const
{
    if (!assetBundleManager)
        Raise("The data loader has not been initialised");
    return *assetBundleManager;
}

void DataLoader::LoadRequest(
    std::string asset, std::string bundle, OnLoadSuccess success, OnLoadFailed failed, bool isHeavyCheck)
{
    Manager().LoadAsset({.bundleName = std::move(bundle),
        .assetName = std::move(asset),
        .callbackSuccess = success,
        .callbackFailed = failed,
        .isHeavyCheck = isHeavyCheck});
}

void DataLoader::LoadRequest(std::string bundle, OnBundle success, OnLoadFailed failed, bool isHeavyCheck)
{
    // The result is keyed by asset name, so the name used here must be the one passed to the
    // request below, or at raises.
    const auto unwrap = [success](const LoadResult& result) { success(result.at(DEFAULT_ASSET_NAME)); };
    LoadRequest(DEFAULT_ASSET_NAME, std::move(bundle), unwrap, failed, isHeavyCheck);
}

void DataLoader::LoadRequestOrDummy(
    std::string asset, std::string bundle, OnAsset success, OnLoadFailed failed, bool isHeavyCheck)
{
    const auto pick = [asset, success](std::shared_ptr<Bundle> loaded) {
        for (const std::shared_ptr<Asset>& candidate : loaded->LoadAll()) {
            if (candidate->name == asset || candidate->name == IMAGE_DUMMY_ASSET_NAME) {
                success(candidate);
                return;
            }
        }
        // With neither name in the bundle, neither callback runs, unlike LoadAsItIs, which answers
        // with null.
        Log::Warning("The bundle {} has no asset {}", loaded->Name(), asset);
    };
    LoadRequest(std::move(bundle), pick, failed, isHeavyCheck);
}

void DataLoader::LoadRequestToDummy(OnAsset success, OnLoadFailed failed, bool isHeavyCheck)
{
    const auto pick = [success](std::shared_ptr<Bundle> loaded) { success(loaded->LoadAny(IMAGE_DUMMY_ASSET_NAME)); };
    LoadRequest(BundleName(IMAGE_DUMMY_BUNDLE_NAME), pick, failed, isHeavyCheck);
}

void DataLoader::DownloadRequest(std::string bundle, OnLoadSuccess success, OnLoadFailed failed, bool isHeavyCheck)
{
    Manager().DownloadBundle({.bundleName = std::move(bundle),
        .callbackSuccess = success,
        .callbackFailed = failed,
        .isHeavyCheck = isHeavyCheck});
}

TaskOf<std::string> DataLoader::CoLoadIndexText(std::string name)
{
    // Turns the callback into something a coroutine can await. The name is taken by value, so it
    // lives on in the coroutine during the wait. The text is passed on before the bundle is
    // released, and a missing asset gives an empty text.
    Signal<std::string> text;
    LoadRequest(BundleName(name), [this, name, text](std::shared_ptr<Bundle> loaded) {
        const std::shared_ptr<TextAsset> asset = loaded->Load<TextAsset>(name);
        text(asset ? asset->text : "");
        UnLoadRequest(BundleName(name));
    });
    co_return co_await text;
}

void DataLoader::UnLoadRequest(const std::string& bundle, bool unloadAllLoadedObjects)
{
    if (assetBundleManager)
        assetBundleManager->UnloadBundle(bundle, unloadAllLoadedObjects);
}

void DataLoader::UnLoadRequestAll()
{
    if (assetBundleManager)
        assetBundleManager->UnloadBundleAll();
}

void DataLoader::UnLoadRequestAllExclusionBGM()
{
    if (assetBundleManager)
        assetBundleManager->UnloadBundleAll_ExclusionBGM();
}

void DataLoader::LoadAllBundles(std::string sceneCompleteAfter, bool isFirst)
{
    Manager().UnloadBundleAll();
    // An earlier preparation is stopped so that two of them cannot both fill the batch and change
    // the scene.
    batchPreparation.Stop();
    batchPreparation = Run(CoLoadAllBundles(std::move(sceneCompleteAfter), isFirst, true));
}

Task DataLoader::LoadAllBundlesMain(std::string sceneCompleteAfter, bool isFirst)
{
    Manager().UnloadBundleAll();
    // The caller awaits the preparation itself and decides about the scene, hence the false.
    co_await CoLoadAllBundles(std::move(sceneCompleteAfter), isFirst, false);
}

Task DataLoader::CoLoadAllBundles(std::string sceneCompleteAfter, bool isFirst, bool changeScene)
{
    Api().Indicator(true);
    for (bool isReady = false; !isReady;) {
        // The wait follows the test, so even a ready manager costs one second. If it becomes ready
        // after 2.5 seconds, the test at 3 seconds succeeds and the loop ends at 4.
        isReady = IsInitialize();
        co_await Seconds(1);
    }
    Api().Indicator(false);

    std::vector<std::string> names = Manager().GetBundleNames();
    // The first download takes only the bundles named in an index text, one on each line. Reading
    // it is itself a bundle load, so it has to come after the wait above.
    if (isFirst)
        names = Lines(co_await CoLoadIndexText("file_list_first"));
    // Filled before the scene changes, so that the new scene finds its list.
    batch = Batch{std::move(sceneCompleteAfter), std::move(names)};
    if (changeScene)
        GlobalUI::Get().fade->Out([] { ChangeScene("DownloadAssetBundle"); }, true);
}

std::string DataLoader::LoadRequestAggregationSceneCompleteAfter() const
{
    return batch ? batch->sceneCompleteAfter : "";
}

std::vector<std::string> DataLoader::LoadRequestAggregationBundleNames() const
{
    return batch ? batch->bundleNames : std::vector<std::string>();
}

void DataLoader::ClearLoadRequestAggregationInfo()
{
    batch.reset();
    ClearState();
}

void DataLoader::OnUpdate()
{
    // CheckError uses the manager without testing it, so this test has to stay.
    if (assetBundleManager)
        CheckError();
}

void DataLoader::OnDestroy()
{
    // The manager was given a reference to this loader, so it must not outlive it.
    assetBundleManager.reset();
}

void DataLoader::CheckError()
{
    // This is checked apart from the test below, which needs a finished initialisation. A failed
    // start is always treated as heavy and leads back to the title.
    if (assetBundleManager->PopErrorInitialize())
        Run(ErrorRoutine(TextList::ERROR_AB_TITLE, TextList::ERROR_AB_INITIALIZE, true));
    // Runs at each update while an error lasts. ErrorRoutine moves dialogState away from NONE,
    // which keeps the same error from starting it again.
    if (IsInitialize() && IsError() && dialogState == DIALOG_STATE::NONE) {
        const AssetBundleManagerAsync::ErrorInfo& error = *assetBundleManager->GetError();
        Run(ErrorRoutine(TextList::ERROR_AB_TITLE, TextFor(error.errorCode), error.isHeavyError));
    }
}

// A heavy error waits for the player's OK, drops all pending state and returns to the title. A
// light one is only logged, and play goes on. Both close the tips and the download display.
Task DataLoader::ErrorRoutine(std::string title, std::string text, bool isHeavyCheck)
{
    Debug::LogError(text);
    dialogState = DIALOG_STATE::ERROR;
    if (isHeavyCheck) {
        co_await CommonDialog().PresetOpenOk(title, text).AtPress();
        // PROCESSING ends IsShowErrorPop but still holds CheckError back until the clean-up below
        // is done.
        dialogState = DIALOG_STATE::PROCESSING;
    }
    GlobalUI::Get().tipsView->Hide();
    GlobalUI::Get().downloadProcess->Close();
    if (isHeavyCheck) {
        // The preparation is stopped before the scene changes, or it could go on waiting and later
        // lead away from the title. ClearState then also sets dialogState back to NONE.
        batchPreparation.Stop();
        ClearState();
        Api().Indicator(false);
        ChangeScene("Title");
    } else {
        // Only the first error is removed. If another is waiting, CheckError finds the state at
        // NONE and takes it up at a later update.
        dialogState = DIALOG_STATE::NONE;
        if (assetBundleManager)
            assetBundleManager->ClearFirstError();
    }
}

} // namespace game
