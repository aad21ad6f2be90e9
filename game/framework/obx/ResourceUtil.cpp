/*
 * Builds the places of bundles from the persistent folder, the package and the settings. The local
 * folder is the root of the downloaded side, and its URL is derived from it. The remote side puts
 * the platform's folder name through ClientSettings, and deletion is left to BundleVersionManager.
 */
#include "game/framework/obx/ResourceUtil.h"

#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/framework/kro/Utils.h"
#include "game/framework/obx/BundleVersionManager.h"
#include "game/framework/obx/ClientSettings.h"
#include "game/framework/obx/PathEx.h"

namespace game::Obx::ResourceUtil {

std::string PlatformLocalPath()
{
    return PathEx::Combine(Kro::Utils::PersistentDataPath(), "DL_DATA");
}

std::string PlatformLocalUrl()
{
    return "file://" + PlatformLocalPath();
}

std::string StreamingAssetsUrl()
{
    return Files::PackagedFolder();
}

std::string GetPlatformFolderForAssetBundles(BundlePlatform platform)
{
    switch (platform) {
    case BundlePlatform::Android: return "Android";
    case BundlePlatform::IPhone: return "iOS";
    case BundlePlatform::OSXPlayer: return "OSX";
    case BundlePlatform::WindowsPlayer: return "Windows";
    // `Other` ends here, as does a platform added to the enum without a case of its own.
    default: return "";
    }
}

// On a desktop the game plays the phone's bundles.
std::string PlatformFolderForAssetBundles()
{
    return GetPlatformFolderForAssetBundles(BundlePlatform::Android);
}

std::string PlatformBaseUrl()
{
    return ClientSettings::BuildAssetBundleUrl(PlatformFolderForAssetBundles());
}

std::string BaseExtension()
{
    // The setting must bring its own dot: ".ab" becomes "*.ab", while "ab" would become "*ab" and
    // match more names.
    return "*" + Settings::Text("content.extension");
}

void LocalDataDeleteAll()
{
    AssetBundleSystem::BundleVersionManager::DeleteAll();
}

void ClearLocalVersionDataList()
{
    AssetBundleSystem::BundleVersionManager::DeleteAll();
}

} // namespace game::Obx::ResourceUtil
