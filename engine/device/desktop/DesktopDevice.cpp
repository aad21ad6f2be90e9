/*
 * Fills the device's description from uname, keeps an id in a file, and passes sleep settings to
 * SDL and web or mail addresses to xdg-open.
 */
#include "engine/device/desktop/DesktopDevice.h"

#include "engine/base/Log.h"
#include "engine/device/desktop/Launch.h"
#include "engine/format/Strings.h"
#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"

#include <SDL_video.h>
#include <sys/utsname.h>

namespace engine {

DesktopDevice::DesktopDevice()
{
    utsname machine{};
    uname(&machine);
    name = "Desktop";
    model = fmt::format("Desktop {}", machine.machine);
    system = fmt::format("{} {}", machine.sysname, machine.release);
}

std::string DesktopDevice::Id()
{
    constexpr size_t ID_BYTES = 16;
    std::string path = Files::SavedFolder() + "/device-id";
    // The kept id counts only if it decodes to 16 bytes, that is 32 hex digits; a missing or
    // damaged file leads to a new one.
    if (auto kept = Files::ReadText(path); kept && FromHex(*kept).value_or(Bytes()).size() == ID_BYTES)
        return *kept;
    std::string made = ToHex(Crypto::RandomBytes(ID_BYTES));
    Files::WriteText(path, made);
    return made;
}

void DesktopDevice::SetSleepTimeout(int seconds)
{
    Device::SetSleepTimeout(seconds);
    if (seconds == NEVER_SLEEP)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}

void DesktopDevice::OpenUrl(const std::string& url)
{
    std::string scheme = ToLower(url.substr(0, url.find(':') + 1));
    if (scheme != "http:" && scheme != "https:" && scheme != "mailto:")
        return Log::Error("An address of the kind \"{}\" is not opened", scheme);
    if (!Launch({"xdg-open", url}))
        Log::Error("Found no program to open an address with (xdg-open)");
}

} // namespace engine
