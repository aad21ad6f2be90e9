// The page EnhanceSelect, on which the unit or summon to train is picked. So far only what it is opened with.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/growth/MainEnhanceConfirm.h"

namespace game {

class MainEnhanceSelect {
public:
    enum class ToggleID { Chara, Summon };

    struct Cookie {
        static constexpr auto KEY = SubPage::EnhanceSelect;

        ToggleID toggleId = ToggleID::Chara;
        MainEnhanceConfirm::ToggleID confirmToggleId = MainEnhanceConfirm::ToggleID::Lv; // for the page after it
    };

    static void SetParam(ToggleID toggleId, MainEnhanceConfirm::ToggleID confirmToggleId);
};

} // namespace game
