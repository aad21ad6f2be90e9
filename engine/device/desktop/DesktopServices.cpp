#include "engine/device/desktop/DesktopServices.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Service.h"
#include "engine/device/Analytics.h"
#include "engine/device/Clipboard.h"
#include "engine/device/CrashReports.h"
#include "engine/device/Permissions.h"
#include "engine/device/Power.h"
#include "engine/device/Sharing.h"
#include "engine/device/Vibration.h"
#include "engine/device/desktop/DesktopDevice.h"
#include "engine/device/desktop/DesktopNotifications.h"
#include "engine/io/Files.h"

#include <SDL_clipboard.h>
#include <SDL_power.h>

#include <fstream>

namespace engine {

namespace {

class DesktopPower : public Power {
public:
    State BatteryState() override
    {
        switch (SDL_GetPowerInfo(nullptr, nullptr)) {
        case SDL_POWERSTATE_ON_BATTERY: return State::NotCharging;
        case SDL_POWERSTATE_CHARGING: return State::Charging;
        default: return State::Full;
        }
    }

    // A machine without a battery never runs low.
    int BatteryLevel() override
    {
        int percent = -1;
        SDL_GetPowerInfo(nullptr, &percent);
        return percent < 0 ? 100 : percent;
    }
};

class DesktopClipboard : public Clipboard {
public:
    void Write(const std::string& text) override { SDL_SetClipboardText(text.c_str()); }

    std::string Read() override
    {
        const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
        return text ? text.get() : "";
    }
};

// There is no share sheet: the text is ready to be pasted, and the picture is a file.
class DesktopSharing : public Sharing {
public:
    void Share(const Post& post) override
    {
        Service<Clipboard>().Write(post.text);
        if (post.screenshot.empty())
            return;
        std::string path = fmt::format("{}/shared/{}.png", Files::SavedFolder(), Clock::UnixTime());
        Files::Write(path, post.screenshot);
        Log::Write({.text = "The picture to share is " + path, .forced = true});
    }
};

class DesktopPermissions : public Permissions {
public:
    bool IsGranted(const std::string&) override { return true; }
};

// One file a run, of limited length: a fault that comes every frame must not fill the disk.
class DesktopCrashReports : public CrashReports {
public:
    DesktopCrashReports() : path(fmt::format("{}/crashes/{}.txt", Files::SavedFolder(), Clock::UnixTime())) {}

    void Send(const Report& report) override
    {
        std::lock_guard lock(mutex);
        if (reportsLeft == 0)
            return;
        --reportsLeft;
        std::error_code ignored;
        std::filesystem::create_directories(path.parent_path(), ignored);
        std::ofstream(path, std::ios::app)
            << fmt::format("== {}\n{}\n{}\n\n", report.title, report.reason, report.stack);
    }

private:
    std::filesystem::path path;
    int reportsLeft = 200;
};

// Nothing leaves the machine.
class DesktopAnalytics : public Analytics {
public:
    void Track(const Record& record) override { Log::Message("Analytics: {}", record.revenue ? "revenue" : "event"); }
};

} // namespace

void InstallDesktopServices()
{
    SetService<Device, DesktopDevice>();
    SetService<Notifications, DesktopNotifications>();
    SetService<Power, DesktopPower>();
    SetService<Clipboard, DesktopClipboard>();
    SetService<Sharing, DesktopSharing>();
    SetService<Permissions, DesktopPermissions>();
    SetService<CrashReports, DesktopCrashReports>();
    SetService<Analytics, DesktopAnalytics>();
    Service<Vibration>().supported = false;
}

} // namespace engine
