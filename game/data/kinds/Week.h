// Days as the schedules count them: from Monday, whereas the calendar and the event table begin with Sunday.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(Week, Monday, Tuesday, Wednesday, Thursday, Friday, Saturday, Sunday, None)

} // namespace game
