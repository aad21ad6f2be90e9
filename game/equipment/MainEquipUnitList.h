// The page UnitEquipProssessionList, on which the unit to equip is picked. Coming back to it finds the same unit
// picked, and the detail window open if that led away. The tutorial passes here before and after the equip page.
#pragma once

#include "game/model/EquipType.h"
#include "game/units/UnitGridPage.h"

namespace game {

class MainEquipUnitStatus;

class MainEquipUnitList : public UnitGridPage {
public:
    void Exit(PageParam param) override;

private:
    struct Cookie {
        static constexpr auto KEY = SubPage::UnitEquipProssessionList;

        int64_t selectUId = 0, detailUId = 0;
    };

    Task CoLoad(PageParam param) override;
    Task CoEntered() override;
    Task CoLeadToEquipping(int64_t uniqueId);
    Task CoLeadHome();

    void Pick(int64_t uniqueId);
    void onClickUnitButton(int64_t uniqueId);
    void OnClickNode(int index) override { onClickUnitButton(UnitAt(index).uniqueId); }
    void OnClickSelectUnit();
    void OpenEquipPage(EquipType type);

    Ref<MainEquipUnitStatus> statusChara;

    DESCRIBE(MainEquipUnitList, (UnitGridPage), statusChara, OnClickSelectUnit)
};

} // namespace game
