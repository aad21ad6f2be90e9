/*
 * Keeps the installed version in Base and the one to compare it with in Current, which start out
 * equal. CheckLatestVersion runs a virtual coroutine that must end in Compare, since only there
 * the flags are set.
 */
#include "game/framework/obx/AppVersionManager.h"

#include "engine/device/Device.h"
#include "engine/format/Dates.h"
#include "engine/format/Strings.h"
#include "game/framework/obx/ClientSettings.h"
#include "game/framework/obx/DeviceInfo.h"

namespace game::Obx {
namespace {

constexpr std::string_view StrSrcDateFmt = "yyyyMMddHHmmss";
constexpr std::string_view DefaultDate = "20000101000000";

AppVersionManager::VersionData InstalledVersion()
{
    return {AppInfo::GetAppVersionName(), ClientSettings::LocalResourceVersion()};
}

} // namespace

AppVersionManager::VersionData::VersionData(std::string_view appVer, std::string_view resVer)
{
    const std::vector<std::string> parts = Split(appVer, '.');
    // "1.4" passes; "1.4.2" leaves the parts empty, the date in year 1 and the version disabled.
    if (parts.size() != 2)
        return;
    major = parts[0];
    minor = parts[1];
    // An empty resource version counts as the start of the year 2000, so the version is still
    // enabled.
    const auto parsed = ParseDate(resVer.empty() ? DefaultDate : resVer, StrSrcDateFmt);
    enable = parsed.has_value();
    date = parsed.value_or(date);
}

std::string AppVersionManager::VersionData::ResVersion() const
{
    return FormatDate(date, StrSrcDateFmt);
}

void AppVersionManager::OnCreate()
{
    Base = Current = InstalledVersion();
}

Task AppVersionManager::CoCheckLatestVersion()
{
    const VersionData latest = InstalledVersion();
    co_await NextFrame();
    Compare(latest);
}

void AppVersionManager::Compare(VersionData latest)
{
    Current = std::move(latest);
    // Assigning drops the flags of an earlier check. Going from "1.4" to "2.4" with the same date
    // gives 1 | 2 = 3.
    Flag = AllCheckd;
    if (Base.major != Current.major)
        Flag |= OldApp_MajorUpdate;
    if (Base.minor != Current.minor)
        Flag |= OldApp_MinorUpdate;
    if (Base.date != Current.date)
        Flag |= OldRes_NeedUpdate;
}

void AppVersionManager::OpenStore()
{
    Device& device = Service<Device>();
    device.OpenUrl("market://details?id=" + device.package);
}

} // namespace game::Obx
