// Sex and job of a unit. Only the jobs before MAX have names, pictures and weapons.
#pragma once

#include "engine/base/Enum.h"

namespace game::UnitParam {

ENUM(Sex, Man, Woman, MAX)

ENUM(Job, Knight, Warrior, Archer, Supporter, Mage, Healer, MAX, Serveyor, Reaper)

} // namespace game::UnitParam
