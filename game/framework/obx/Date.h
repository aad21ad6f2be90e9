// Unix seconds and local time, as this framework spells them. Nothing in the game uses it yet.
#pragma once

#include "engine/format/Dates.h"
#include "game/framework/kro/Date.h"

namespace game::Obx::Date {

using Kro::Date::GetUnixTime;

// "2018/2/9 06:00"
inline std::string GetUnixTime2DateTime(int64_t unixTime)
{
    return FormatDate(Clock::ToLocal(unixTime), "yyyy/M/d HH:mm");
}

} // namespace game::Obx::Date
