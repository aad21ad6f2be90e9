/*
 * Turns a fault into a title, a reason and a stack, and passes them to the crash service.
 * CrashReport gathers its context from Share, the settings and the active scene, while ReportFault
 * needs only the clock.
 */
#include "game/core/utils/CrashReport.h"

#include "engine/base/Clock.h"
#include "engine/device/CrashReports.h"
#include "engine/device/Device.h"
#include "engine/format/Format.h"
#include "engine/io/Settings.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Date.h"

namespace game::Utils {

// The user id is padded with zeros to twelve digits, so 42 reads 000000000042. The texts are
// copied into the report, so the views need to last only for the call.
void CrashReport(std::string_view funcName, std::string_view message, std::string_view trace)
{
    const Share& share = Share::Get();
    Service<CrashReports>().Send({
        .title = Format("[本番][{0}シーン]{1}", Scenes::ActiveName(), funcName),
        .reason = Format("{0}, userId={1:D12}, name={2}, time={3}, {4}, {5}", message, share.saveLogin.publicUserId,
            share.param.userInfo.name, Kro::Date::GetDateTime(Clock::UnixTime()), Settings::Text("api.url"),
            Service<Device>().name),
        .stack = std::string(trace),
    });
}

void ReportFault(std::string_view what, std::string_view reason)
{
    Service<CrashReports>().Send({
        .title = fmt::format("{}: {}", Kro::Date::GetDateTime(Clock::UnixTime()), what),
        .reason = std::string(reason),
    });
}

} // namespace game::Utils
