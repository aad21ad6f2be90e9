// Whose weapon or accessory the page LabyrinthUnitEquip is to choose.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct LabyrinthUnitEquipInput {
    enum class EquipType { Weapon, Accessory };
    enum class PageType { Labyrinth };

    struct Cookie {
        static constexpr auto KEY = SubPage::LabyrinthUnitEquip;

        int unitMasterId = 0;
        std::string bgName = "std_bg_01";
        EquipType equipType = EquipType::Weapon;
        PageType pageType = PageType::Labyrinth;
    };
};

} // namespace game
