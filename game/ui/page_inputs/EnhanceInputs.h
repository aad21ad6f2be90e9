// Who is trained, and how: for the page EnhanceConfirm, and for EnhanceSelect before it. No `SetParam` opens a page.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct EnhanceConfirmInput {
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

struct EnhanceSelectInput {
    enum class ToggleID { Chara, Summon };

    struct Cookie {
        static constexpr auto KEY = SubPage::EnhanceSelect;

        ToggleID toggleId = ToggleID::Chara;
        EnhanceConfirmInput::ToggleID confirmToggleId = EnhanceConfirmInput::ToggleID::Lv; // for the page after it
        int64_t detailUnitId = 0; // whose detail window has led away
        int detailSummonId = 0;
    };

    static void SetParam(ToggleID toggleId, EnhanceConfirmInput::ToggleID confirmToggleId);
};

} // namespace game
