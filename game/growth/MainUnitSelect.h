// The page UnitSelect, on which a unit is picked for another page. So far only what it is opened with.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/ui/framework/BasePageParam.h"

namespace game {

class MainUnitSelect {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitSelect;

        SubPage nextId = SubPage::Empty; // where a tap on a unit leads
        FadeType fadeType = FadeType::None;
        int64_t uniqueId = 0; // the unit picked
    };

    // For going straight to the page that works on this unit.
    static void SetChara(int64_t uniqueId);
};

} // namespace game
