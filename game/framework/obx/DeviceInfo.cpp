/*
 * Passes on what the system's services know of the game and the phone, and turns missing answers
 * and failures into plain values.
 */
#include "game/framework/obx/DeviceInfo.h"

#include "engine/device/Clipboard.h"
#include "engine/device/Device.h"
#include "engine/device/Power.h"
#include "game/framework/kro/Debug.h"

namespace game::Obx {

std::string AppInfo::GetAppVersionName()
{
    const std::string& version = Service<Device>().gameVersion;
    return version.empty() ? "Unknown" : version;
}

std::string AppInfo::GetAppInternalVersionName()
{
    // The name decides here too: without it the code counts as unknown, whatever number it holds.
    const Device& device = Service<Device>();
    return device.gameVersion.empty() ? "Unknown" : std::to_string(device.gameVersionCode);
}

int DeviceInfo::GetBatteryLevel()
{
    try {
        // A negative level is raised inside the `try`, so it takes the same way as a failing
        // service: logged, then -1. A level of 0 is a valid answer.
        const int level = Service<Power>().BatteryLevel();
        if (level < 0)
            Raise("the system doesn't know it");
        return level;
    } catch (const std::exception& error) {
        Debug::LogError(fmt::format("Failed to read battery power; {}", error.what()));
        return -1;
    }
}

std::string DeviceInfo::GetDeviceName()
{
    return Service<Device>().model;
}

std::string DeviceInfo::GetDeviceOSVer()
{
    return std::to_string(Service<Device>().systemLevel);
}

void ClipBoard::SetClipBoard(const std::string& value)
{
    Try([&] { Service<Clipboard>().Write(value); });
}

} // namespace game::Obx
