/*
 * Puts desktop classes in the place of the recording services, so that calls made through Service
 * reach SDL, the log, other programs or files in the saved folder. InstallDesktopServices sets
 * them one by one; Vibration keeps the class it has and is only marked as unsupported. Sharing
 * writes its text through whichever Clipboard is installed.
 */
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
#include <set>

namespace engine {

namespace {

class DesktopPower : public Power {
public:
    State BatteryState() override
    {
        switch (SDL_GetPowerInfo(nullptr, nullptr)) {
        case SDL_POWERSTATE_ON_BATTERY: return State::NotCharging;
        case SDL_POWERSTATE_CHARGING: return State::Charging;
        // A charged battery, no battery and an unknown state all count as full.
        default: return State::Full;
        }
    }

    // A machine without a battery never runs low.
    int BatteryLevel() override
    {
        // SDL gives -1 when it can't tell the level, and that becomes 100 here.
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
        // SDL allocates this text, so it must go back through SDL_free; the returned string is
        // copied out before that happens.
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
        // A post without a picture ends here, with only the clipboard changed.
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

// One file a run, with each report once and a limited number of them: no fault may fill the disk, or keep others out.
class DesktopCrashReports : public CrashReports {
public:
    DesktopCrashReports() : path(fmt::format("{}/crashes/{}.txt", Files::SavedFolder(), Clock::UnixTime())) {}

    void Send(const Report& report) override
    {
        // Send may come from several threads; the lock covers both the set and the file, so two
        // reports can't mix.
        std::lock_guard lock(mutex);
        const std::string text = fmt::format("== {}\n{}\n{}\n\n", report.title, report.reason, report.stack);
        // The limit is tested first: once 200 different reports are in, insert isn't reached and
        // the set stops growing. Before that, insert answers false for a text already written.
        if (written.size() == MAX_REPORTS || !written.insert(text).second)
            return;
        // With an error_code, a folder that can't be made raises no filesystem error while a fault
        // is being reported.
        std::error_code ignored;
        std::filesystem::create_directories(path.parent_path(), ignored);
        std::ofstream(path, std::ios::app) << text;
    }

private:
    static constexpr size_t MAX_REPORTS = 200;

    std::filesystem::path path;
    std::set<std::string> written;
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
