/*
 * Compares each new word about updates with what is already stored, and lets a difference set the
 * restart flag. The setters go through NoteChange, which raises that flag and never lowers it.
 * Details are logged only on request, the summaries in any case.
 */
#include "game/boot/AppVersionManager.h"

#include "game/data/master/Common.h"
#include "game/framework/kro/Debug.h"

namespace game {

void AppVersionManager::SetUpdateParams(bool needsAppUpdate, bool needsResUpdate)
{
    // The exchange stores the new value and yields the old one. Going from false to true counts as
    // news, and so does going back; hearing true twice does not.
    if (std::exchange(isNeedAppUpdate, needsAppUpdate) != needsAppUpdate)
        NoteChange("アプリバージョンが更新されました。");
    if (std::exchange(isNeedResUpdate, needsResUpdate) != needsResUpdate)
        NoteChange("リソースバージョンが更新されました。");
    LogDetail(fmt::format("NeedAppUpdate = {}", isNeedAppUpdate));
    LogDetail(fmt::format("NeedResUpdate = {}", isNeedResUpdate));
    Debug::Log(
        fmt::format("要再起動:{} 要アプリ更新:{} 要リソース更新:{}", isNeedReboot, isNeedAppUpdate, isNeedResUpdate));
}

void AppVersionManager::DonwloadResourceList(std::string url)
{
    // Compared before the move below, which overwrites the old address.
    if (url != ResListUrl)
        NoteChange("リソースリストが更新されました。");
    ResListUrl = std::move(url);
    LogDetail("ResListUrl = " + ResListUrl);
    Debug::Log("リソースリスト:" + ResListUrl);
}

void AppVersionManager::OpenStore()
{
    Common::OpenStore();
}

Task AppVersionManager::CoCheckLatestVersion()
{
    Debug::LogError("不使用");
    Flag |= AllCheckd;
    co_await NextFrame();
}

void AppVersionManager::NoteChange(const std::string& message)
{
    LogDetail(message);
    isNeedReboot = true;
}

void AppVersionManager::LogDetail(const std::string& message) const
{
    if (logsDetails)
        Debug::Log(message);
}

} // namespace game
