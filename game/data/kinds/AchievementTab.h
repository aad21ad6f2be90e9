// Where an achievement is listed.
#pragma once

#include "engine/base/Enum.h"

#include <string_view>

namespace game {

namespace Achievement::Common {

// The server knows the first three; the client moves the beginner missions to the fourth.
ENUM(Tab, LIMITED, MAIN, DAILY, BEGINNER)

ENUM(Current, CHALLENGE, HISTORY)

} // namespace Achievement::Common

namespace AchievementExt {

// Empty for BEGINNER.
std::string_view ToName(Achievement::Common::Tab tab);

} // namespace AchievementExt

} // namespace game
