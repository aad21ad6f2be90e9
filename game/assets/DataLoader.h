// The game's front to the bundles, reached as `Share::Get().dataloader`. It lives as long as the game.
//
// Requests are answered in a later frame, and each delivered load holds its bundle until `UnLoadRequest`. Bundle names
// carry their extension: see `BundleName`. After a final failure the success callback is never called; a heavy one is
// shown to the player and leads back to the title, a light one is only logged. Asking before `Initialize` raises.
#pragma once

#include "engine/scene/Component.h"
#include "game/assets/BundleRequest.h"

namespace engine {
enum class LoadPriority;
}

namespace game {

class AssetBundleManagerAsync;
class AtlasAccessor;

class DataLoader : public Component {
public:
    static constexpr const char* IMAGE_DUMMY_ASSET_NAME = "dummy";
    static constexpr const char* IMAGE_DUMMY_BUNDLE_NAME = "image/dummy/dummy";
    static constexpr const char* DEFAULT_ASSET_NAME = "asset";

    using OnBundle = Callback<std::shared_ptr<Bundle>>;
    using OnAsset = Callback<std::shared_ptr<Asset>>;

    DataLoader();
    ~DataLoader() override;

    static std::string ASSET_BUNDLE_SERVER_URL(int version);

    // Needs the tables, which name the version of the bundle set.
    void Initialize();
    bool IsInitialize() const;
    bool IsLoading() const;
    bool IsError() const;
    bool IsShowErrorPop() const;
    void SetThreadPriority(LoadPriority priority);
    void ClearState();
    void CleanCache();
    void SettingSharedMaterialShader(Object* obj);

    // For pictures by id. This one has no common atlas.
    AtlasAccessor& Atlas();
    AssetBundleManagerAsync& Manager() const;

    // The bundle, under the key `asset`.
    void LoadRequest(std::string asset, std::string bundle, OnLoadSuccess success, OnLoadFailed failed = {},
        bool isHeavyCheck = true);
    // The bundle by itself.
    void LoadRequest(std::string bundle, OnBundle success, OnLoadFailed failed = {}, bool isHeavyCheck = true);
    // The bundle's first asset that is called `asset` or "dummy". If it has neither, nothing is called.
    void LoadRequestOrDummy(
        std::string asset, std::string bundle, OnAsset success, OnLoadFailed failed = {}, bool isHeavyCheck = true);
    void LoadRequestToDummy(OnAsset success, OnLoadFailed failed = {}, bool isHeavyCheck = true);
    // Only into the cache.
    void DownloadRequest(std::string bundle, OnLoadSuccess success, OnLoadFailed failed = {}, bool isHeavyCheck = true);
    // The text of an index bundle such as "version", which is given back at once. Empty if the bundle lacks it.
    TaskOf<std::string> CoLoadIndexText(std::string name);

    void UnLoadRequest(const std::string& bundle, bool unloadAllLoadedObjects = false);
    void UnLoadRequestAll();
    void UnLoadRequestAllExclusionBGM();

    // Prepare a bulk download, of the first list or of everything. The first also goes to the download scene.
    void LoadAllBundles(std::string sceneCompleteAfter, bool isFirst);
    Task LoadAllBundlesMain(std::string sceneCompleteAfter, bool isFirst);
    bool IsBatchDownloadMain() const { return batch.has_value(); }
    std::string LoadRequestAggregationSceneCompleteAfter() const;
    std::vector<std::string> LoadRequestAggregationBundleNames() const;
    void ClearLoadRequestAggregationInfo();

    // Reports one failure.
    Task ErrorRoutine(std::string title, std::string text, bool isHeavyCheck);

    bool IsMoving() const override;

private:
    enum class DIALOG_STATE { NONE, POP, ERROR, PROCESSING };

    struct Batch {
        std::string sceneCompleteAfter;
        std::vector<std::string> bundleNames;
    };

    void OnUpdate() override;
    void OnDestroy() override;
    void CheckError();
    Task CoLoadAllBundles(std::string sceneCompleteAfter, bool isFirst, bool changeScene);

    std::unique_ptr<AssetBundleManagerAsync> assetBundleManager;
    DIALOG_STATE dialogState = DIALOG_STATE::NONE;
    std::optional<Batch> batch;
    TaskHandle batchPreparation;
    Ref<AtlasAccessor> atlas;
};

} // namespace game
