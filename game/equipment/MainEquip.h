// The page UnitEquip, on which a unit's weapon or accessory is chosen. It goes back when the server has agreed, and at
// once if the player doesn't own the cookie's unit.
#pragma once

#include "game/ui/framework/LoadingPage.h"
#include "game/ui/page_inputs/UnitEquipInput.h"

namespace game {

class MainEquipScroll;

class MainEquip : public LoadingPage, public UnitEquipInput {
public:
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
