// Timed statuses, ailments and damage over time of one fighter. A time is the seconds to the next tick, a decrease the
// percent taken off per stack. Stored in the battle's save file.
#pragma once

#include "game/model/battle/BuffStatus.h"

namespace game::BattleClass {

struct CharaStatus {
    static constexpr int CONTINUE_ATTACK_SLOTS = 10;

    BuffStatusArray buffStatusArray;
    float poisonTime = 0;
    float continueDamageTime = 0;
    float healTime = 0, healTimeSummon = 0;
    float healPercentTime = 0, healPercentTimeSummon = 0;
    int16_t summonFireResist = 0, summonWaterResist = 0, summonSoilResist = 0;
    int16_t summonWindResist = 0, summonLightResist = 0, summonDarknessResist = 0;

    std::array<float, CONTINUE_ATTACK_SLOTS> continueAttackDamageTime{};
    std::array<float, CONTINUE_ATTACK_SLOTS> continueAttackDamageTimeInterval{};
    std::array<int, CONTINUE_ATTACK_SLOTS> continueAttackDamage{}; // below 1: the slot is free
    std::array<int, CONTINUE_ATTACK_SLOTS> continueAttackDamageCount{}; // ticks left
    std::array<int, CONTINUE_ATTACK_SLOTS> continueAttackCriticalPercent{};
    std::array<int, CONTINUE_ATTACK_SLOTS> continueAttackCounterPert{}; // the attacker: unit, monster + 100, or -1

    int burnStackCnt = 0, burnDamage = 0;
    float burnTime = 0;
    int burnAttackDecrease = 0;

    int freezeStackCnt = 0, freezeDamage = 0;
    float freezeTime = 0;
    int freezeAttackDecrease = 0;

    int lacerationStackCnt = 0, lacerationDamage = 0;
    float lacerationTime = 0;
    int lacerationAttackDecrease = 0;

    int insectPoisonStackCnt = 0, insectPoisonDamage = 0;
    float insectPoisonTime = 0;

    int depressionStackCnt = 0, depressionDecrease = 0;
    int weaknessStackCnt = 0, weaknessDecrease = 0;
    int64_t weaknessStoreHpMax = 0; // hpMax before weakness lowered it
    int curseStackCnt = 0;
    int bleedingStackCnt = 0, bleedingDamage = 0;

    void Clear();
    void ContinueAttackDamageClear(int slot);
    void ContinueAttackDamageClearAll();

    DESCRIBE(CharaStatus, (), buffStatusArray, poisonTime, continueDamageTime, healTime, healTimeSummon,
        healPercentTime, healPercentTimeSummon, summonFireResist, summonWaterResist, summonSoilResist, summonWindResist,
        summonLightResist, summonDarknessResist, continueAttackDamageTime, continueAttackDamageTimeInterval,
        continueAttackDamage, continueAttackDamageCount, continueAttackCriticalPercent, continueAttackCounterPert,
        burnStackCnt, burnDamage, burnTime, burnAttackDecrease, freezeStackCnt, freezeDamage, freezeTime,
        freezeAttackDecrease, lacerationStackCnt, lacerationDamage, lacerationTime, lacerationAttackDecrease,
        insectPoisonStackCnt, insectPoisonDamage, insectPoisonTime, depressionStackCnt, depressionDecrease,
        weaknessStackCnt, weaknessDecrease, weaknessStoreHpMax, curseStackCnt, bleedingStackCnt, bleedingDamage)
};

} // namespace game::BattleClass
