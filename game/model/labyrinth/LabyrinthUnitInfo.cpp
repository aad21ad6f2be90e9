/*
 * Builds a labyrinth unit from the player's owned unit and the state stored for the season. The
 * three Set overloads all end in Derive, which refills the base fields, equipment and battle stats
 * from current stock. The sortie counts then decide the direction of the hit points: into the
 * stats after a sortie, out of them before one.
 */
#include "game/model/labyrinth/LabyrinthUnitInfo.h"

#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Weapon.h"

namespace game::Labyrinth {
namespace {

int WeaponHp(int64_t uniqueId)
{
    // With uid 0 or a weapon not in stock, the bonus stays as constructed.
    AbilityStatus bonus;
    if (auto owned = Share::Get().param.GetStockWeaponInfo(uniqueId)) {
        Weapon weapon;
        game::Utils::SetParamWeapon(weapon, owned->masterId, owned->strVal, owned->abilityNo);
        EquipStatusGetter::GetWeaponAbilityStatus(bonus, nullptr, weapon);
    }
    return bonus.hp;
}

int AccessoryHp(int64_t uniqueId)
{
    AbilityStatus bonus;
    if (auto owned = Share::Get().param.GetStockAccessoryInfo(uniqueId))
        EquipStatusGetter::GetAccessoryAbilityStatus(bonus, nullptr, owned->masterId);
    return bonus.hp;
}

int SortiesAt(int evolutionLevel)
{
    for (const LabyrinthSortieData& row : Tables().GetTable<LabyrinthSortieData>()) {
        if (row.evoltree_level == evolutionLevel)
            return row.sortie_count;
    }
    // Without a row for the level the unit gets no sorties, so IsPossibleSortie is false.
    return 0;
}

} // namespace

void LabyrinthUnitInfo::Set(const StockUnitInfo& stock, int electionIndex, bool isResetEquip)
{
    Clear();
    this->electionIndex = electionIndex;
    weaponUId = isResetEquip ? 0 : stock.weaponUid;
    accessoryUId = isResetEquip ? 0 : stock.accessoryUid;
    // Equal counts mean no sortie was done, which makes Derive fill in full hit points.
    sortieCount = maxSortieCount = SortiesAt(stock.evoltree->CurrentLevel());
    isEquipWeapon = true;
    isEquipAccessory = true;
    Derive(stock);
}

void LabyrinthUnitInfo::Set(const LabyrinthUnitInfo& unitInfo)
{
    // Looked up before the copy, so a failure leaves this unit unchanged.
    auto stock = Share::Get().param.GetStockUnitInfo(unitInfo.masterId);
    if (!stock)
        Raise("Unit {} is elected for the labyrinth but not owned", unitInfo.masterId);
    *this = unitInfo;
    Derive(*stock);
}

void LabyrinthUnitInfo::Set(const LabyrinthUnitInfo& unitInfo, int64_t weaponUId, int64_t accessoryUId)
{
    // Works on a copy, as unitInfo may be this very unit and its old equipment is still needed for
    // the difference.
    LabyrinthUnitInfo changed = unitInfo;
    changed.weaponUId = weaponUId;
    changed.accessoryUId = accessoryUId;
    if (unitInfo.isEquipWeapon)
        changed.maxHp += WeaponHp(weaponUId) - WeaponHp(unitInfo.weaponUId);
    if (unitInfo.isEquipAccessory)
        changed.maxHp += AccessoryHp(accessoryUId) - AccessoryHp(unitInfo.accessoryUId);
    Set(changed);
}

void LabyrinthUnitInfo::Derive(const StockUnitInfo& stock)
{
    // Replaces the whole base part, so fields not listed fall back to their defaults.
    // DeriveEquipment relies on that: it writes only what it finds, and an empty slot must not
    // keep the previous item's data.
    static_cast<UnitInfoBase&>(*this) = {.masterId = stock.masterId,
        .exp = stock.exp,
        .technic = stock.technic,
        .limit = stock.limit,
        .evoltree = stock.evoltree};
    unixGetTime = stock.unixGetTime;
    charaId = Tables().GetUnitListDataTable().At(masterId).chara_id;
    DeriveEquipment();

    // Takes this unit as input, so the base fields and equipment have to be filled in by now.
    game::Utils::SetParamOtherChara(chara, this);
    lv = chara.lv;
    // With 2 of 3 sorties left and 400 of 1000 stored, chara gets 400 and 1000; with 3 of 3 left,
    // hp and maxHp both take chara.hp.
    if (IsDoneSortie()) {
        chara.hp = hp;
        chara.hpMax = maxHp;
    } else {
        hp = maxHp = chara.hp;
    }
}

void LabyrinthUnitInfo::DeriveEquipment()
{
    const Param& param = Share::Get().param;
    if (auto weapon = param.GetStockWeaponInfo(weaponUId)) {
        weaponMId = weapon->masterId;
        weaponAbilityId = weapon->abilityNo;
        weaponStrength = weapon->strVal;
    }
    if (auto accessory = param.GetStockAccessoryInfo(accessoryUId))
        accessoryMId = accessory->masterId;
}

} // namespace game::Labyrinth
