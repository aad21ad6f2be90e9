// The page LabyrinthUnitEquip, on which an elected unit is equipped. So far only what it is opened with.
#pragma once

#include "game/data/kinds/SubPage.h"

#include <string>

namespace game {

class MainLabyrinthUnitEquip {
public:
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
