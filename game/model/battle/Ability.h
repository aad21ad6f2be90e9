// The five passive ability slots of a fighter, and the timers of abilities. Times are seconds.
// The save file wants the slots as numbered fields; code goes by slot index, 0 to 4. Any other index reads 0 and
// writes nothing, and a value is cut to the width of its field.
#pragma once

#include "game/Prelude.h"

namespace game::BattleClass {

struct Ability {
    static constexpr int SLOT_COUNT = 5;

    int type = 0; // a SkillParam::StatusType
    int16_t percent = 0;
    int percentMax = 0; // for some types the interval
    int8_t count = 0; // times it has fired
    int skillId = 0;

    int type2 = 0;
    int16_t percent2 = 0;
    int percentMax2 = 0;
    int8_t count2 = 0;
    int skillId2 = 0;

    int type3 = 0;
    int16_t percent3 = 0;
    int percentMax3 = 0;
    int8_t count3 = 0;
    int skillId3 = 0;

    int type4 = 0;
    int16_t percent4 = 0;
    int percentMax4 = 0;
    int8_t count4 = 0;
    int skillId4 = 0;

    int type5 = 0;
    int16_t percent5 = 0;
    int percentMax5 = 0;
    int8_t count5 = 0;
    int skillId5 = 0;

    float regenTime = 0;
    float preEmptiveTime = 0;
    int8_t preEmptiveIndex = 0;
    bool isPreEmptiveEnd = false;
    bool isSkillRecast = false;
    int8_t skillRecastIndex = 0; // seconds taken off the recast, despite the name
    bool isSkillRecastDamage = false;
    int8_t skillRecastDamage = 0; // gauge points for a hit taken
    float postAttackTime = 0;
    int8_t postAttackIndex = 0;
    bool isPostAttackTime = false;
    float regenPercentTime = 0;
    int damageAttackAddCount = 0;
    int damageDefenseAddCount = 0;
    bool isCriticalSkillUpOnce = false;
    bool isEvasionSkillUpOnce = false;
    int approximateSpeedUp = 0;

    void Clear() { *this = {}; }

    int GetType(int slot) const;
    int GetPercent(int slot) const;
    int GetPercentMax(int slot) const;
    int GetCount(int slot) const;
    int GetSkillId(int slot) const;

    void SetType(int slot, int value);
    void SetPercent(int slot, int value);
    void SetPercentMax(int slot, int value);
    void SetCount(int slot, int value);
    void SetSkillId(int slot, int value);

    DESCRIBE(Ability, (), type, percent, percentMax, count, skillId, type2, percent2, percentMax2, count2, skillId2,
        type3, percent3, percentMax3, count3, skillId3, type4, percent4, percentMax4, count4, skillId4, type5, percent5,
        percentMax5, count5, skillId5, regenTime, preEmptiveTime, preEmptiveIndex, isPreEmptiveEnd, isSkillRecast,
        skillRecastIndex, isSkillRecastDamage, skillRecastDamage, postAttackTime, postAttackIndex, isPostAttackTime,
        regenPercentTime, damageAttackAddCount, damageDefenseAddCount, isCriticalSkillUpOnce, isEvasionSkillUpOnce,
        approximateSpeedUp)
};

} // namespace game::BattleClass
