/*
 * Resets a fighter's statuses, either as a whole or one slot of damage over time across its six
 * parallel arrays.
 */
#include "game/model/battle/CharaStatus.h"

namespace game::BattleClass {

void CharaStatus::Clear()
{
    *this = {};
    // Default slots have charaIndex 0; this sets them to -1.
    buffStatusArray.Clear();
}

void CharaStatus::ContinueAttackDamageClear(int slot)
{
    // The checked access comes first, so a bad slot throws before anything is changed.
    continueAttackDamageTime.at(slot) = 0;
    continueAttackDamageTimeInterval[slot] = 0;
    continueAttackDamage[slot] = 0;
    continueAttackDamageCount[slot] = 0;
    continueAttackCriticalPercent[slot] = 0;
    continueAttackCounterPert[slot] = 0;
}

void CharaStatus::ContinueAttackDamageClearAll()
{
    for (int slot = 0; slot < CONTINUE_ATTACK_SLOTS; ++slot)
        ContinueAttackDamageClear(slot);
}

} // namespace game::BattleClass
