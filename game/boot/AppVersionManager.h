// Keeps what the server has said about updates, and notes that any news calls for a restart. No scene uses it: the
// title compares revisions by itself.
#pragma once

#include "game/framework/obx/AppVersionManager.h"

namespace game {

class AppVersionManager : public Obx::AppVersionManager {
public:
    void SetUpdateParams(bool needsAppUpdate, bool needsResUpdate);
    void DonwloadResourceList(std::string url); // only keeps the address
    void OpenStore() override;

    bool isNeedAppUpdate = false, isNeedResUpdate = false, isNeedReboot = false;
    std::string ResListUrl;
    bool logsDetails = false;

private:
    Task CoCheckLatestVersion() override;
    void NoteChange(const std::string& message);
    void LogDetail(const std::string& message) const;
};

} // namespace game
