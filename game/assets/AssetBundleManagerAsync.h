// Fetches bundles from the content host through the engine's cache, hands them out and counts their references.
// The data loader owns the one manager, which works in a task on its owner.
//
// Requests are served oldest first, five transfers at once, and answered in a later step, never inside the call. Those
// for one bundle share a transfer. One that fails or stalls is tried six times in all, with a growing pause after no
// answer at all, so that a short gap in the line goes unnoticed. Then all who shared it are told, and the failure is
// recorded for the owner to report. What would lead to the title pauses longer than what a page can do without; and of
// the latter nothing pauses for a moment after a failure, or a page with ten pictures would wait ten times.
#pragma once

#include "engine/assets/BundleFetch.h"
#include "engine/scene/Task.h"
#include "game/assets/LoadedBundles.h"

namespace game {

class AssetBundleManagerAsync {
public:
    static constexpr size_t MAX_SAME_TIME_DOWNLOADS = 5;
    static constexpr double TIME_OUT = 20; // seconds without progress
    static constexpr int RETRY_COUNT_MAX = 5;
    static constexpr std::array<double, RETRY_COUNT_MAX> PAUSES = {0.5, 1, 1.5, 2, 3}; // real seconds
    static constexpr double HEAVY_PATIENCE = 2; // times as long
    static constexpr double WITHOUT_PAUSES = 2; // real seconds after a final failure

    enum class ERROR_CODE { NONE, TIME_OUT, RETRY_OVER_LIMIT };

    struct LoadInfo {
        std::string bundleName;
        std::string assetName; // the key under which the bundle is delivered
        std::string subAssetName; // a second key, if any
        OnLoadSuccess callbackSuccess;
        OnLoadFailed callbackFailed;
        bool isHeavyCheck = true; // a final failure sends the player back to the title
        bool isLoadDummy = false; // the placeholder bundle stands in after a final failure
        bool isDownloadOnly = false;
        int retryCount = 0;
        double pauseEnd = 0; // the next attempt waits for this real time
    };

    struct ErrorInfo {
        ERROR_CODE errorCode = ERROR_CODE::NONE;
        LoadInfo loadInfo;
        bool isHeavyError = false;
    };

    AssetBundleManagerAsync(Component& owner, const std::string& url);
    AssetBundleManagerAsync(const AssetBundleManagerAsync&) = delete;
    ~AssetBundleManagerAsync();

    // Reads the manifest and the checksums anew. If either cannot be had, PopErrorInitialize says so.
    void Initialize(const std::string& url);
    bool IsInitialize() const;
    bool PopErrorInitialize() { return std::exchange(errorInitialize, false); }
    void Dispose();
    void SetThreadPriority(LoadPriority priority) { threadPriority = priority; }

    // A delivered load holds one reference of its bundle until UnloadBundle; a download holds none.
    void LoadAsset(LoadInfo request);
    void DownloadBundle(LoadInfo request);

    void UnloadBundle(const std::string& bundleName, bool unloadAllLoadedObjects);
    void UnloadBundleAll();
    void UnloadBundleAll_ExclusionBGM();
    const LoadedBundles& Loaded() const { return loadedAssetBundles; }
    static void CleanCache(); // on disk: what is loaded stays
    // Drops every bundle, error and request, and tells who asked that there is nothing. The manifest stays.
    void ClearState();

    bool IsProcessing() const { return !downloadingWWW.empty(); }
    bool HasRequests() const { return IsProcessing() || !newRequests.empty() || !downloadQueue.empty(); }
    bool IsError() const { return !downloadError.empty(); }
    const ErrorInfo* GetError() const { return IsError() ? &downloadError.front() : nullptr; }
    void ClearFirstError();

    std::vector<std::string> GetBundleNames() const;
    std::string GetBundleURL(const std::string& bundleName) const { return baseURL + bundleName; }
    BundleHash GetHash(const std::string& bundleName) const;
    uint32_t GetCRC(const std::string& bundleName) const;
    static std::string GetManifestNameBundle();
    // The manifest and the lists that describe the bundle set never come from the cache.
    static bool IsMustDownload(const std::string& bundleName);
    static std::string AddTimeStampUrl(const std::string& url);

    // The engine's materials keep their shaders through a bundle, so these only complain about a missing object.
    static void SettingMaterialShader(Object* obj);
    static void SettingMaterialShaderSharedMaterials(Object* obj) { SettingMaterialShader(obj); }

private:
    struct LoadingWWW {
        void Update();
        double GetProgressStopTime() const;
        bool IsTimeout() const { return GetProgressStopTime() > TIME_OUT; }
        bool HasEnded() const { return fetch->IsDone() || IsTimeout(); }

        std::unique_ptr<BundleFetch> fetch;
        LoadInfo loadInfo;
        float progress = 0;
        double progressLastUpdateTime = 0;
    };

    void OnManifest(const LoadResult& result);
    void SetupCRC();
    void OnCRC(const LoadResult& result);
    void DropRequestsFor(const std::string& bundleName);
    std::vector<LoadInfo> DropRequests();

    Task CoUpdate();
    std::shared_ptr<Bundle> FindInMemory(const LoadInfo& request) const;
    void ServeFromMemory();
    void UpdateDownloadQueue();
    void StartQueuedDownloads();
    void RequestDownloadingWWW(LoadInfo request);
    void UpdateDownloadingWWW();
    std::vector<LoadInfo> TakeSharing(LoadInfo first); // with those that share its transfer, in their order
    void DoneDownloadingWWW(LoadInfo request, const std::shared_ptr<Bundle>& bundle);
    void LetHeavyLead(LoadInfo& request);
    double PauseAfter(const LoadInfo& unanswered) const;
    void UpdateDownloadError(LoadInfo request, const BundleFetch& failed);

    LoadPriority threadPriority = LoadPriority::Normal;
    TaskHandle updateTask;
    std::string baseURL;
    std::optional<BundleManifest> manifest;
    std::unordered_map<std::string, uint32_t> crc;
    bool errorInitialize = false;
    bool isInitCRC = false;

    std::deque<LoadInfo> newRequests;
    std::deque<LoadInfo> downloadQueue;
    std::vector<LoadingWWW> downloadingWWW;
    std::unordered_set<std::string> underWay; // the cached bundles that are queued or running
    std::unordered_map<std::string, std::vector<LoadInfo>> sameRequestDownloadingWWW;
    LoadedBundles loadedAssetBundles;
    std::deque<ErrorInfo> downloadError;
    double lostUntil = 0; // real time; the line has been gone for longer than all pauses
};

} // namespace game
