// The page UnitEquip, on which a unit's weapon or accessory is chosen. So far only what it is opened with.
#pragma once

#include "game/data/kinds/SubPage.h"

#include <cstdint>

namespace game {

class MainEquip {
public:
    enum class EquipType { WEAPON, ACCESSORY };

    struct Cookie {
        static constexpr auto KEY = SubPage::UnitEquip;

        int64_t selectUniqueId = 0; // the unit
        EquipType typeEquip = EquipType::WEAPON;
    };
};

} // namespace game
