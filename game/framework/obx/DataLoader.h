// The framework's base for a loader of bundles: it fixes the requests and keeps the books, and loads nothing itself.
// The game's own loader, in game/assets, is another class.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

#include <map>

namespace engine {
class Bundle;
}

namespace game::Obx::AssetBundleSystem {

enum class LoadTaskState { UNKNOWN, SUCCESS, FAILURE };

struct LoadTaskInfo {
    LoadTaskState state{};
    std::string message;
};

struct LoadedAssetBundle {
    std::shared_ptr<Bundle> AssetBundle;
    int ReferencedCount = 1;
};

class DataLoader : public Component {
public:
    // Both by the names of the bundles.
    using Loaded = std::map<std::string, std::shared_ptr<Bundle>>;
    using Failed = std::map<std::string, LoadTaskInfo>;
    using OnLoadSuccess = Callback<const Loaded&>;
    using OnLoadFailed = Callback<const Failed&>;

    struct Options {
        int connectCheckCnt = 0;
        float connectCheckIntervalTime = 0;
        int processMax = 0;
        bool isPathHash = false, isFileEncrypt = false;
        float timeOutTime = 0;
        int retryCnt = 0;
        std::string aesKey, aesIV;
    };

    // Who asks: a text, or an object.
    struct Key {
        Key(std::string text) : text(std::move(text)) {}
        Key(const Object& object);

        std::string text;
    };

    virtual void Init(const Options& options, OnLoadFailed onFailed) {}
    virtual void ClearTask(bool isQuit) { requester.clear(); }
    virtual void Clear(bool isQuit) { ClearTask(isQuit); }
    virtual bool IsInited() const { return true; }
    virtual bool isNeedDownloadFromDataList() const { return false; }
    virtual bool isNeedDownload(const std::string& dataname) const { return false; }
    virtual bool isLoading() const { return false; }

    virtual void LoadRequest(
        const Key& key, const std::string& bundle, OnLoadSuccess success, OnLoadFailed failed, bool isDownloadOnly)
    {
    }
    // One request for each, with the default callbacks for those that are empty.
    virtual void LoadRequest(const Key& key, const std::vector<std::string>& bundles, OnLoadSuccess success,
        OnLoadFailed failed, bool isDownloadOnly);
    virtual void LoadStart(const std::string& key, Callback<> callback);
    virtual void UnLoadRequest(const std::string& bundle) {}
    virtual void UnLoadRequest(const std::vector<std::string>& bundles) {}

    bool IsFailed() const { return isFailed; }
    bool IsConecting() const { return connecting; }
    bool IsConnectionCheking() const { return connectCheck.has_value(); } // also once the check has ended
    void NetworkConnectCheck(); // once, and only without a network
    void ConfirmRetry();

protected:
    virtual Task LoadStartInternal(std::string key, Callback<> callback);
    virtual void DefaultOnSuccess(const Loaded& loaded) = 0;
    virtual void DefaultOnFailed(const Failed& failed) = 0;
    Task CoNetworkConnectCheck();

    bool connecting = true, isFailed = false;
    std::map<std::string, Callback<>> requester; // the first callback of each key that was started

private:
    std::optional<TaskHandle> connectCheck;
};

} // namespace game::Obx::AssetBundleSystem
