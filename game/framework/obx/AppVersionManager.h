// Compares the installed version of the game and its resources with the latest. This base class takes both from the
// device, so only a derived one with a real look-up ever finds anything old. Any difference counts as old.
#pragma once

#include "engine/base/Clock.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Obx {

class AppVersionManager : public Component {
public:
    // From texts like "1.4" and "20180209150000". Malformed ones leave it disabled.
    struct VersionData {
        VersionData() = default;
        VersionData(std::string_view appVer, std::string_view resVer);

        std::string AppVersion() const { return major + '.' + minor; }
        std::string ResVersion() const;

        bool enable = false;
        std::string major, minor;
        DateTime date{.year = 1};
    };

    void CheckLatestVersion() { Run(CoCheckLatestVersion()); }
    virtual void OpenStore();

    // The last three mean something only once the first is true.
    bool IsAllCheked() const { return Flag & AllCheckd; }
    bool IsOldApp_MajorUpdate() const { return Flag & OldApp_MajorUpdate; }
    bool IsOldApp_MinorUpdate() const { return Flag & OldApp_MinorUpdate; }
    bool IsOldRes_NeedUpdate() const { return Flag & OldRes_NeedUpdate; }

    std::string GetAppVersion() const { return Base.AppVersion(); }
    std::string GetResVersion() const { return Base.ResVersion(); }
    std::string GetClientVersion() const { return GetAppVersion() + '.' + GetResVersion(); }

protected:
    enum StateFlag { AllCheckd = 1, OldApp_MajorUpdate = 2, OldApp_MinorUpdate = 4, OldRes_NeedUpdate = 8 };

    void OnCreate() override;
    virtual Task CoCheckLatestVersion();
    // Ends a check.
    void Compare(VersionData latest);

    int Flag = 0;
    VersionData Base, Current;
};

} // namespace game::Obx
