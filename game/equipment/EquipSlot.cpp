/*
 * Switches a slot between its icon and its blank frame. SetFilled changes both together and
 * returns its argument, so the show methods can stop when there is nothing to draw. The icon's
 * active state is what IsFilled reads; no separate flag is kept.
 */
#include "game/equipment/EquipSlot.h"

#include "engine/scene/Object.h"
#include "game/model/StockInfo.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(EquipSlot)

void EquipSlot::ShowWeapon(const StockWeaponInfo* weapon)
{
    // Null is tested before the master id is read.
    if (!SetFilled(weapon && weapon->masterId != 0))
        return;
    WeaponIconParam param;
    param.SetIcon(weapon->masterId, weapon->strVal, weapon->abilityNo, false, false, false, 0);
    icon->UpdateIcon(param);
}

void EquipSlot::ShowAccessory(const StockAccessoryInfo* accessory)
{
    if (!SetFilled(accessory && accessory->masterId != 0))
        return;
    AccessoryIconParam param;
    param.SetIcon(accessory->masterId, false, false, false, 0);
    icon->UpdateIcon(param);
}

bool EquipSlot::IsFilled() const
{
    return icon->Host().IsActive();
}

bool EquipSlot::SetFilled(bool filled)
{
    SetActive(icon, filled);
    blank->SetActive(!filled);
    return filled;
}

} // namespace game
