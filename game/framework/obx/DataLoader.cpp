/*
 * Splits a request for several bundles into single ones, remembers which keys were started, and
 * holds the handle of one network check at a time.
 */
#include "game/framework/obx/DataLoader.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/framework/kro/NetUtils.h"

namespace game::Obx::AssetBundleSystem {

DataLoader::Key::Key(const Object& object) : text(object.Key()) {}

void DataLoader::LoadRequest(const Key& key, const std::vector<std::string>& bundles, OnLoadSuccess success,
    OnLoadFailed failed, bool isDownloadOnly)
{
    if (!success)
        success = Guard(this, [this](const Loaded& loaded) { DefaultOnSuccess(loaded); });
    if (!failed)
        failed = Guard(this, [this](const Failed& failures) { DefaultOnFailed(failures); });
    for (const std::string& bundle : bundles)
        LoadRequest(key, bundle, success, failed, isDownloadOnly);
}

void DataLoader::LoadStart(const std::string& key, Callback<> callback)
{
    // A key started twice keeps its first callback here, while the task below gets the callback of
    // this call.
    requester.try_emplace(key, callback);
    Run(LoadStartInternal(key, callback));
}

// Both parameters come by value, because the coroutine outlives the call and needs copies of its
// own.
Task DataLoader::LoadStartInternal(std::string, Callback<>)
{
    co_await NextFrame();
}

void DataLoader::NetworkConnectCheck()
{
    // The handle stays set after the check has ended, so later calls do nothing; ConfirmRetry is
    // what starts another.
    if (!connectCheck && !Kro::NetUtils::IsNetwork())
        connectCheck = Run(CoNetworkConnectCheck());
}

void DataLoader::ConfirmRetry()
{
    connecting = true;
    if (connectCheck)
        connectCheck->Stop();
    connectCheck = Run(CoNetworkConnectCheck());
}

Task DataLoader::CoNetworkConnectCheck()
{
    co_await NextFrame();
}

} // namespace game::Obx::AssetBundleSystem
