// What the framework tells of the installed game and of the phone, and its way to the clipboard.
#pragma once

#include <string>

namespace game::Obx {

namespace AppInfo {
// "Unknown" when the system doesn't say.
std::string GetAppVersionName();
std::string GetAppInternalVersionName();
} // namespace AppInfo

namespace DeviceInfo {
int GetBatteryLevel(); // in percent; -1 when unknown, which is logged
std::string GetDeviceName(); // the model
std::string GetDeviceOSVer(); // the system's API level
} // namespace DeviceInfo

namespace ClipBoard {
void SetClipBoard(const std::string& value); // a failure never reaches the caller
}

} // namespace game::Obx
