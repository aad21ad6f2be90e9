// The three things a guild says about itself.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(GroupPlaystyle, ActiveTime, Mood, Experience)

} // namespace game
