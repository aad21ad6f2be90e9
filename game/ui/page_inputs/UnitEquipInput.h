// Whose weapon or accessory the page UnitEquip is to choose.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/EquipType.h"

namespace game {

struct UnitEquipInput {
    using EquipType = game::EquipType;

    struct Cookie {
        static constexpr auto KEY = SubPage::UnitEquip;

        int64_t selectUniqueId = 0; // the unit
        EquipType typeEquip = EquipType::WEAPON;
    };
};

} // namespace game
