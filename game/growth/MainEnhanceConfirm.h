// The page EnhanceConfirm, on which a unit or summon is trained. So far only what it is opened with.
#pragma once

#include "game/data/kinds/SubPage.h"

#include <cstdint>

namespace game {

class MainEnhanceConfirm {
public:
    enum class TypeID { Chara, Summon };
    enum class ToggleID { Lv, Limit, Technic };

    struct Cookie {
        static constexpr auto KEY = SubPage::EnhanceConfirm;

        TypeID typeId = TypeID::Chara;
        ToggleID toggleId = ToggleID::Lv;
        int64_t uniqueId = 0; // of a unit
        int masterId = 0; // of a summon
    };

    // Also turns the page before it to the matching tabs.
    static void SetParam(TypeID type, ToggleID toggleId, int64_t uniqueId, int masterId);
};

} // namespace game
