// Which page the page UnitSelect picks a unit for, and the unit picked. That page reads it here.
#pragma once

#include "game/model/BasePageParam.h"

namespace game {

struct UnitSelectInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitSelect;

        SubPage nextId = SubPage::Empty; // where a tap on a unit leads
        FadeType fadeType = FadeType::None;
        int64_t uniqueId = 0; // the unit picked
        bool isDetailOpen = false; // its window led away, and is open again on return
    };

    // For going straight to the page that works on this unit.
    static void SetChara(int64_t uniqueId);
};

} // namespace game
