// The kinds of weapon, two for each job, and the curves along which a weapon grows with its strength.
#pragma once

#include "engine/base/Enum.h"

namespace game::WeaponParam {

ENUM(WeaponCategory, KnightSword, KnightSpear, WarriorSword, BothHandsAx, LongBow, ShortBow, Treatment, Buff, Staff,
    Rod, Dagger, Dart, MAX)

ENUM(GrowType, Fast, Bansei, Normal, Special, MAX)

} // namespace game::WeaponParam
