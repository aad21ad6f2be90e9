// What a recipe makes, as the pages of crafting show it. A missing master row is a data error and raises.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/ui/icons/EquipIconParam.h"

#include <optional>

namespace game {

struct Product {
    Product(KindParam::Category kind, int masterId); // any kind but Accessory is taken for a weapon

    std::string name;
    std::optional<int> attack; // of a weapon
    std::string ability1, ability2; // the first names a weapon's Tandem skill, if it has one
    std::shared_ptr<EquipIconParam> icon;
};

} // namespace game
