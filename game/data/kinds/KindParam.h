// What a reward, cost or drop is. The numbers stand in tables and on the wire.
#pragma once

#include "engine/base/Enum.h"

namespace game::KindParam {

ENUM(Category, None, Unit, Summon, Weapon, Accessory, Material, Item, Gold, Diamond, Stamp, AutoItem, MagicStone, MAX)

} // namespace game::KindParam
