/*
 * Works out what a weapon and an accessory add to a character. SetParamWeapon turns a master row
 * and a strength into a finished Weapon, and the getters then add its attack and abilities to a
 * status that the caller passes in. BonusOf runs that whole path for stock items, while
 * GetEquipAbilityStatus takes a weapon already computed.
 */
#include "game/core/rules/EquipParameters.h"

#include "game/core/rules/LevelIndex.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/AbilityStatus.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/model/Chara.h"
#include "game/model/StockInfo.h"
#include "game/model/Weapon.h"

namespace game {
namespace {

using BattleUtils::SafeCast;

constexpr int FULL_GROWTH = 1000; // growth is counted in thousandths

int Grown(int value, int growth)
{
    // Multiplied in 64 bits before dividing, so no fraction is lost early: 333 at growth 1250 is
    // 416250 / 1000 = 416, the rest cut off.
    return SafeCast(int64_t{growth} * value / FULL_GROWTH);
}

} // namespace

void Utils::SetParamWeapon(Weapon& weapon, int masterId, int strval, int abilityNo)
{
    const WeaponListData& row = Tables().GetWeaponListDataTable().At(masterId);
    // The outer max comes last, so the strength is never negative, even if the row's own maximum
    // were.
    int strength = std::max(std::min(strval, row.max_strval), 0);
    int growth = Tables().GetWeaponStrengthDataTable().At(strength).GetGrow(row.grow_type);
    // The whole weapon is replaced, so a second ability from an earlier call does not linger when
    // none is granted below.
    weapon = {.tandemMId = GetTandemMasterId(row.tandem_id, strength),
        .attack = Grown(row.attack, growth),
        .ability1 = row.ability1,
        .ability1Value = Grown(row.ability1_base, growth)};

    // abilityNo counts from 1, and 0 means none. With three abilities in the list, 5 is cut to 3
    // and takes the entry at index 2.
    int granted = std::clamp(abilityNo, 0, static_cast<int>(row.abilityList.size()));
    if (granted > 0) {
        weapon.ability2 = row.abilityList[granted - 1].abilityType;
        weapon.ability2Value = row.abilityList[granted - 1].value;
    }
}

int Utils::GetTandemMasterId(int tandemId, int strval)
{
    using Index = LevelIndex<&TandemSkillData::tandem_id, &TandemSkillData::weapon_strval>;
    // Id 0 stands for no tandem skill and skips the lookup.
    return tandemId == 0 ? 0 : Tables().GetTandemSkillDataTable().IndexOf<Index>().IdOf(tandemId, strval);
}

int Utils::GetWeaponPower(int hp, int attack)
{
    return SafeCast(int64_t{hp} + attack);
}

int Utils::GetAccessoryPower(int hp, int attack)
{
    return GetWeaponPower(hp, attack);
}

void EquipStatusGetter::GetWeaponAbilityStatus(AbilityStatus& status, const Chara* chara, const Weapon& weapon)
{
    status.atk = SafeCast(int64_t{status.atk} + weapon.attack);
    Utils::SetAbilityStatus(status, weapon.ability1, weapon.ability1Value, chara);
    Utils::SetAbilityStatus(status, weapon.ability2, weapon.ability2Value, chara);
}

void EquipStatusGetter::GetAccessoryAbilityStatus(AbilityStatus& status, const Chara* chara, int accessoryId)
{
    // Accessories have no growth: the base values go in as the row has them.
    const AccessoryListData& row = Tables().GetAccessoryListDataTable().At(accessoryId);
    Utils::SetAbilityStatus(status, row.ability1, row.ability1_base, chara);
    Utils::SetAbilityStatus(status, row.ability2, row.ability2_base, chara);
}

void EquipStatusGetter::GetEquipAbilityStatus(
    AbilityStatus& status, Chara& chara, const Weapon& weapon, int accessoryId, bool flagOverWriteChara)
{
    GetWeaponAbilityStatus(status, &chara, weapon);
    GetAccessoryAbilityStatus(status, &chara, accessoryId);
    // The values are overwritten, not added to, so status must already hold the character's own
    // before the call. Both items are counted first, while chara is still unchanged.
    if (flagOverWriteChara) {
        chara.hp = status.hp;
        chara.attack = status.atk;
        chara.speed = status.speed;
    }
}

AbilityStatus EquipStatusGetter::BonusOf(
    const Chara& chara, const StockWeaponInfo* weapon, const StockAccessoryInfo* accessory)
{
    AbilityStatus bonus;
    // A null pointer and a master id of 0 both count as nothing worn. As bonus starts out fresh,
    // the result is the share of the equipment alone.
    if (weapon && weapon->masterId != 0) {
        Weapon computed;
        Utils::SetParamWeapon(computed, weapon->masterId, weapon->strVal, weapon->abilityNo);
        GetWeaponAbilityStatus(bonus, &chara, computed);
    }
    if (accessory && accessory->masterId != 0)
        GetAccessoryAbilityStatus(bonus, &chara, accessory->masterId);
    return bonus;
}

} // namespace game
