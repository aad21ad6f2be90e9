// Turns a hit into a number. Hit points are the caller's to change (Battle::Damage), but a hit leaves its marks here:
// hate, drain, ailments, spent shields, armed counters and extra strikes.
#pragma once

#include "game/Prelude.h"

namespace game {
class BattleCharaObj;
struct SkillData;
struct SummonListData;
} // namespace game

namespace game::BattleUtils {

struct Hit {
    BattleCharaObj& attacker;
    BattleCharaObj& defender; // the protector, if one has stepped in
    bool physical = true;
    int power = 100; // percent
    bool critical = false;
    const SkillData* skill = nullptr; // null for a normal attack and a counter
    bool isProtectAlly = false;
    bool isTandem = false;
    bool isPartsAttack = false;
    bool isSingleAttack = true;
};

// What comes back at the attacker. A hit that a phantom spoils leaves it as it was.
struct Backlash {
    int damageOriginal = 0; // the damage before the reflection
    int damageReflection = 0;
    int damageCounter = 0;
};

// At least 0.
int DamageParam(const Hit& hit, Backlash& backlash);

struct SummonHit {
    int baseAttack = 0; // the party's sums
    int baseHp = 0;
    int abilityAttackUpPercent = 0;
    const SummonListData* summon = nullptr;
    const SkillData* skill = nullptr;
    int summonSlot = 0;
    bool isUnitSummon = true;
};

// A summon has a formula of its own.
int SummonSkillDamage(const SummonHit& hit, BattleCharaObj& monster, bool isPartsAttack);
int SummonSoftCap(int damage); // flattens above 50,000

} // namespace game::BattleUtils
