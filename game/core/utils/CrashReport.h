// Reports faults to the crash service. Main thread only.
#pragma once

#include <string_view>

namespace game::Utils {

// With the scene, the player, the time, the server and the device added.
void CrashReport(std::string_view funcName, std::string_view message, std::string_view trace = {});

// Under the date and time alone.
void ReportFault(std::string_view what, std::string_view reason = {});

} // namespace game::Utils
