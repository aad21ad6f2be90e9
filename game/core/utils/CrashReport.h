// Reports a fault to the crash service, with the scene, the player, the time, the server and the device added.
// Main thread only.
#pragma once

#include <string_view>

namespace game::Utils {

void CrashReport(std::string_view funcName, std::string_view message, std::string_view trace = {});

} // namespace game::Utils
