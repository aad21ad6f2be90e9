// Every place where downloaded content lives.
#pragma once

#include "game/Prelude.h"

namespace game::Obx::ResourceUtil {

constexpr std::string_view VER_DATA_TIME_FMT = "yyyy-MM-dd hh:mm:ss";
constexpr std::string_view VER_DATA_PREFS_KEY = "VersionDataList";

enum class BundlePlatform { Android, IPhone, OSXPlayer, WindowsPlayer, Other };

std::string PlatformLocalPath(); // "DL_DATA" in the persistent folder
std::string PlatformLocalUrl();
std::string StreamingAssetsUrl();

std::string GetPlatformFolderForAssetBundles(BundlePlatform platform); // "" for any other
std::string PlatformFolderForAssetBundles();
std::string PlatformBaseUrl();

std::string BaseExtension(); // a pattern: "*" and the extension of bundle files

// Both delete all that was downloaded, since the version tables lie in the same folder. They raise on failure.
void LocalDataDeleteAll();
void ClearLocalVersionDataList();

} // namespace game::Obx::ResourceUtil
