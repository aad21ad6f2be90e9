// Where bundles come from and which resource version was shipped, as the settings' section "content" says.
#pragma once

#include "game/Prelude.h"

namespace game::Obx {

class ClientSettings {
public:
    ClientSettings();
    static ClientSettings& Instance() { return Service<ClientSettings>(); }

    static std::string BuildAssetBundleUrl(std::string_view path);

    // A version that was set outlives the run and stands in for the shipped one.
    static std::string LocalResourceVersion();
    static void SetLocalResourceVersion(const std::string& version);
    static void DeleteLocalResourceVersion();

    std::string BaseUrl;
    bool UseStreamingAssets; // take bundles from the package instead of the host

private:
    std::string localResourceVersion;
};

// Developers' switches, from the settings' section "debug".
struct DebugSettings {
    DebugSettings();
    static DebugSettings& Instance() { return Service<DebugSettings>(); }

    std::string buildDate, dummyPersistentDataUrl, LocalDBCheckKey;
    bool LocalSimulateModeAssets = false;
    bool LocalSimulateModeList = false;
    bool LocalDBFromStreamingAssets = false;
    bool isPathHashDisible = false;
    bool isEnableLog = false;
    bool isEnableDispDebug = false;

    DESCRIBE(DebugSettings, (), buildDate, dummyPersistentDataUrl, LocalSimulateModeAssets, LocalSimulateModeList,
        LocalDBFromStreamingAssets, isPathHashDisible, isEnableLog, LocalDBCheckKey, isEnableDispDebug)
};

} // namespace game::Obx
