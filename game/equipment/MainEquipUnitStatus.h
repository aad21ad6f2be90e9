// A unit's figures with its weapon and accessory, or a prompt to pick one. A long press on a piece opens its detail
// window; what a tap leads to is the page's business. Template "Prefab/Main/Item/EquipUnitStatus".
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/equipment/OwnedEquipment.h"
#include "game/model/StockInfo.h"

namespace game {

class EquipSlot;
class UIUnitParameter;

class MainEquipUnitStatus : public Component {
public:
    // On every entry of the page. It shows no unit then.
    void Init(MainManager& manager, Outfit outfit = Outfit::Everyday);
    void SetUnit(StockUnitInfo unit); // wearing that outfit

    // These do nothing while no unit is shown.
    void OnClickSlot(EquipType type);
    void OnPressSlot(EquipType type);

    Callback<EquipType> onClickSlot;
    Event<> onClickUnit;

private:
    void ChangeStatusInteravtable(bool flag);
    void OnClickUnit() { onClickUnit(); }

    Ref<MainManager> manager;
    Outfit outfit = Outfit::Everyday;
    StockUnitInfo shown;

    Ref<UIUnitParameter> paramUIUnit;
    Ref<EquipSlot> weaponSlot, accessorySlot;
    Ref<Object> objEmptyUnit;

    DESCRIBE(MainEquipUnitStatus, (Component), onClickUnit, paramUIUnit, weaponSlot, accessorySlot, objEmptyUnit,
        OnClickSlot, OnPressSlot, OnClickUnit)
};

} // namespace game
