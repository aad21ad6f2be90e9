// The active-time gauge and the skill state of one fighter. Times are seconds.
// Stored in the battle's save file: names, types and order of the fields are part of its format.
#pragma once

#include "game/Prelude.h"

namespace game::BattleClass {

constexpr int ELEMENT_COUNT = 6; // fire to dark, without "none"

template <class T>
using PerElement = std::array<T, ELEMENT_COUNT>;

struct ATB {
    bool play = false;
    float time = 0; // the fighter acts once this passes timeMax
    float timeMax = 0;

    void Clear() { *this = {}; }
    DESCRIBE(ATB, (), play, time, timeMax)
};

struct Skill {
    float gaugeTime = 0; // in points; usable from 100
    int id = 0;
    int nextId = 0; // takes the place of id after this use
    int16_t recast = 0; // time for the gauge to fill
    bool entry = false; // queued or running
    bool play = false;
    float coolTime = 0; // the gauge rests this long
    bool recastShort = false;
    int16_t recastPercent = 0; // seconds taken off recast, despite the name

    int8_t sometimeAttack = 0; // chance of an extra attack, in percent
    float sometimeAttackTime = 0;
    bool isSometimeAttackOnce = false;
    bool isSometimeAttack = false;
    bool sometimeCounter = false;
    float sometimeCounterTime = 0;
    int8_t sometimeCounterPart = 0; // whom the counter strikes

    int16_t skillPowerUp = 0;
    int16_t skillPowerUpMaxCount = 0;
    int8_t skillPowerUpOrigin = 0; // percent of one stack
    bool summonTime = false; // the last skill raises both summon gauges
    bool isSkillAttack = false;
    bool hpDamageSkill = false;
    bool isMaxHpUp = false;
    float maxHpUpTime = 0;
    float maxHpUpTimeSummon = 0;
    int64_t maxHpUpOriginal = 0;
    int shieldCount = 0;

    int8_t assimilationElement = 0; // the element that heals, plus 1; 0 for none
    PerElement<bool> strongElement = {}; // builds up resistance
    PerElement<int> damageAmount = {};
    PerElement<int> damageRefVal = {}; // the damage at which the resistance takes hold
    PerElement<bool> isStrongElement = {};

    int knockDownCountLimit = 0;
    int knockDownPowerUp = 0;
    int skillHealUpAbilityCount = 0;
    int hpDownAbilityInterval = 0;
    float hpDownAbilityTime = 0;

    bool isChargeSkill = false;
    int chargeSkillCountMax = 0; // how often the charge may be disturbed
    int chargeSkillCount = 0;
    float chargeSkillWaitTime = 0;
    float chargeSkillCutinTime = 0;

    int8_t phase = 0;
    int8_t reachCnt = 0; // special skills reached so far
    int8_t specialCntSkill = 0;
    std::array<bool, 2> isSpecialSkill{};

    std::array<int, 11> labyrinthRaceKiller{};
    std::array<int, 6> labyrinthJobKiller{};
    PerElement<int> labyrinthElementKiller = {};
    int labyrinthHealUp = 0;

    int normalCounterPercent = 0;
    int normalCounterCount = 0;
    int normalCounterMaxCount = 0;
    int counterDamageAttackUpCount = 0;
    int elementEnchant = 0; // the element plus 1; 0 for none

    void Clear() { *this = {}; }
    DESCRIBE(Skill, (), gaugeTime, id, nextId, recast, entry, play, coolTime, recastShort, recastPercent,
        sometimeAttack, sometimeAttackTime, isSometimeAttackOnce, isSometimeAttack, sometimeCounter,
        sometimeCounterTime, sometimeCounterPart, skillPowerUp, skillPowerUpMaxCount, skillPowerUpOrigin, summonTime,
        isSkillAttack, hpDamageSkill, isMaxHpUp, maxHpUpTime, maxHpUpTimeSummon, maxHpUpOriginal, shieldCount,
        assimilationElement, strongElement, damageAmount, damageRefVal, isStrongElement, knockDownCountLimit,
        knockDownPowerUp, skillHealUpAbilityCount, hpDownAbilityInterval, hpDownAbilityTime, isChargeSkill,
        chargeSkillCountMax, chargeSkillCount, chargeSkillWaitTime, chargeSkillCutinTime, phase, reachCnt,
        specialCntSkill, isSpecialSkill, labyrinthRaceKiller, labyrinthJobKiller, labyrinthElementKiller,
        labyrinthHealUp, normalCounterPercent, normalCounterCount, normalCounterMaxCount, counterDamageAttackUpCount,
        elementEnchant)
};

} // namespace game::BattleClass
