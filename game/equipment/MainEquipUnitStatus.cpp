/*
 * Shows one unit's figures with the two pieces it wears, or an empty state. Init clears everything
 * and SetUnit fills it; `shown` keeps the unit for the slot handlers. Taps are passed to the
 * page's onClickSlot, while presses open the detail window directly.
 */
#include "game/equipment/MainEquipUnitStatus.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/equipment/EquipSlot.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/widgets/UIUnitParameter.h"

namespace game {

REGISTER(MainEquipUnitStatus)

void MainEquipUnitStatus::Init(MainManager& manager, Outfit outfit)
{
    this->manager = &manager;
    this->outfit = outfit;
    // A default unit has masterId 0, which OnClickSlot takes as "no unit shown".
    shown = {};
    paramUIUnit->Init();
    paramUIUnit->SetNoneParam();
    weaponSlot->ShowNothing();
    accessorySlot->ShowNothing();
    ChangeStatusInteravtable(false);
}

void MainEquipUnitStatus::SetUnit(StockUnitInfo unit)
{
    shown = std::move(unit);
    ChangeStatusInteravtable(true);
    UnitIconParam icon;
    icon.Set(shown, false, true);
    paramUIUnit->charaIcon->UpdateIcon(icon);
    paramUIUnit->PresetStockUnit(shown);
    // The ids come from the unit passed in, not from the stored one, so a copy dressed by InOutfit
    // shows its labyrinth pieces.
    weaponSlot->ShowWeapon(Share::Get().param.GetStockWeaponInfo(shown.weaponUid).get());
    accessorySlot->ShowAccessory(Share::Get().param.GetStockAccessoryInfo(shown.accessoryUid).get());
}

// The unit's icon and the empty prompt exclude each other, so one flag drives both.
void MainEquipUnitStatus::ChangeStatusInteravtable(bool flag)
{
    SetActive(paramUIUnit->charaIcon, flag);
    objEmptyUnit->SetActive(!flag);
}

void MainEquipUnitStatus::OnClickSlot(EquipType type)
{
    if (shown.masterId != 0)
        onClickSlot(type);
}

void MainEquipUnitStatus::OnPressSlot(EquipType type)
{
    // One test covers both an empty slot and no unit at all, since the ids are 0 in either case.
    if (const int64_t uniqueId = type == EquipType::WEAPON ? shown.weaponUid : shown.accessoryUid; uniqueId > 0)
        OpenOwnedDetail(*manager, type, uniqueId, {}, outfit);
}

} // namespace game
