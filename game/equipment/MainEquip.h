// The page UnitEquip, on which a unit's weapon or accessory is chosen. It goes back when the server has agreed, and at
// once if the player doesn't own the cookie's unit.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/EquipType.h"
#include "game/ui/framework/LoadingPage.h"

namespace game {

class MainEquipScroll;

class MainEquip : public LoadingPage {
public:
    using EquipType = game::EquipType;

    struct Cookie {
        static constexpr auto KEY = SubPage::UnitEquip;

        int64_t selectUniqueId = 0; // the unit
        EquipType typeEquip = EquipType::WEAPON;
    };

    void Dispose() override;

private:
    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    Task CoTutorial();
    Task CoEquip(int64_t equipUId);

    Cookie cookie;
    Ref<MainEquipScroll> scrollEquip;

    DESCRIBE(MainEquip, (LoadingPage), scrollEquip)
};

} // namespace game
