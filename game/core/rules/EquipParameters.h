// The stat rule of weapons, and what weapons and accessories give their wearer.
// A row missing from the master tables is a data error and raises.
#pragma once

namespace game {
struct AbilityStatus;
struct Chara;
struct StockAccessoryInfo;
struct StockWeaponInfo;
struct Weapon;
} // namespace game

namespace game::Utils {

// The strength and the number of the granted ability are kept within what the weapon allows.
void SetParamWeapon(Weapon& weapon, int masterId, int strval, int abilityNo);

// The row of a Tandem skill at a weapon's strength, or 0.
int GetTandemMasterId(int tandemId, int strval);

int GetWeaponPower(int hp, int attack);
int GetAccessoryPower(int hp, int attack);

} // namespace game::Utils

// These add to `status`. The wearer may be left out; see Utils::SetAbilityStatus.
namespace game::EquipStatusGetter {

void GetWeaponAbilityStatus(AbilityStatus& status, const Chara* chara, const Weapon& weapon);
void GetAccessoryAbilityStatus(AbilityStatus& status, const Chara* chara, int accessoryId);

// What the two give a wearer. Null, or a record without a master id, gives nothing.
AbilityStatus BonusOf(const Chara& chara, const StockWeaponInfo* weapon, const StockAccessoryInfo* accessory);
// Both. With the flag the wearer's own figures are then replaced by the totals.
void GetEquipAbilityStatus(
    AbilityStatus& status, Chara& chara, const Weapon& weapon, int accessoryId, bool flagOverWriteChara);

} // namespace game::EquipStatusGetter
