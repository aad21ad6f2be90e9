// An actor's five passive abilities, and what the summons' treaties grant it.
//
// A unit has its own ability in slot 0, its weapon's in 1 and 2, its accessory's in 3 and 4; a monster has its three in
// 0 to 2. The "best" slot of a type is the one with the highest percent, the first of equals. Abilities and treaties
// also stand among the actor's status entries, where they never run out and `statusIndex` holds their value.
#pragma once

#include "game/battle/rules/Vocabulary.h"

namespace game {
struct AbilityData;
namespace BattleClass {
struct Ability;
}
} // namespace game

namespace game::BattleUtils {

enum class AbilityGroup { All, Own, Weapon, Accessory };

// Both fall back to row 0; an unknown id is reported.
const AbilityData& FindAbility(int masterId);
const AbilityData& FindWeaponAbility(StatusType type);

// The best slot, or -1.
int CompareAbility(const BattleClass::Ability& ability, StatusType type, AbilityGroup group = AbilityGroup::All);
int CompareAbility(const BattleCharaObj& actor, StatusType type);
bool HasAbility(const BattleCharaObj& actor, StatusType type);
bool HasStanceAbility(const BattleCharaObj& actor, StatusType type); // and is a unit in its counter stance

int CompareAbilityArray(const BattleCharaObj& actor, int otherwise, StatusType type); // the best slot's percent
int GetAbilitySuccessPercent(const BattleCharaObj& actor, StatusType type); // the same, or 0
int AbilityLimit(const BattleCharaObj& actor, StatusType type); // that slot's `percentMax`: a cap, a time or a mask
int CompareAbilityArrayAllAdd(const Chara& chara, StatusType type); // the sum of each group's best
int CompareAbilityArrayAllAdd2(const BattleCharaObj& actor, StatusType type); // the sum of all slots
// The sum of those slots whose mask names the unit's element or rarity.
int CompareAbilityElement(const BattleCharaObj& actor, StatusType type);
int CompareAbilityRarity(const BattleCharaObj& actor, StatusType type);
// The sum of all slots, for each living neighbour of a job that the best slot's mask names.
int ProximateValue(const BattleCharaObj& actor, StatusType type);
int AbilityElementResist(const BattleCharaObj& actor, int element); // of all slots
int PurelyCount(const BattleCharaObj& actor); // the other pure monsters of its side

int CheckTreatyValue(const BattleCharaObj& actor, StatusType type); // -1 without such a treaty
int TreatyBonus(const BattleCharaObj& actor, StatusType type); // the same, but at least 0
int CompareAbilityTreatyValue(const BattleCharaObj& actor, int slot, int treatyValue); // the stronger of the two
int AbilityPlusTreaty(const BattleCharaObj& actor, StatusType type); // all slots and the treaty

// Writes an ability's entry at a position and answers the next; nothing for NONE, unknown types and past the end.
int SetAbilityIcon(int position, StatusType type, int value, BattleCharaObj& actor, bool isSummonTreaty = false,
    int treatySkillId = 0);
int SetAbilityEntries(BattleCharaObj& actor); // those of its five slots, from the start of the list
// At the first free position, or over the first entry when none is free.
void AddAbilityIcon(
    BattleCharaObj& actor, StatusType type, int value, bool isSummonTreaty = false, int treatySkillId = 0);

} // namespace game::BattleUtils
