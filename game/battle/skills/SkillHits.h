// The strikes of an attack skill: whom they reach, in what rhythm, and what each deals.
//
// The critical hits are rolled before the first strike, and each strike reads its own by position. An area skill keeps
// its rhythm whoever has fallen, and its damage lands when the effect of each hit does.
#pragma once

#include "engine/scene/Task.h"
#include "game/battle/flow/WorkingRecords.h"
#include "game/battle/rules/Damage.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/SkillParam.h"

namespace game {

class Battle;

// Applies a skill's or a summon's hit, with what its element means to the target. True if it killed.
bool ElementDamage(ElementParam::Element2 element, BattleCharaObj& target, int damage, Blow blow);
// Starts the answer of a living actor that holds this counter status.
void CounterSkill(BattleCharaObj& struck, SkillParam::StatusType counter);
void SpendTandemStones(BattleCharaObj& leader); // once for a Tandem, however often it is called

class SkillHits {
public:
    SkillHits(BattleCharaObj& user, int targetIndex, bool tandem);

    // True when there is nothing to strike. It may turn to the player's present target instead.
    bool CheckSwingAway(bool multi);
    bool RollCriticals(); // true if one on a body is critical
    Task CoStrike();

    const SkillData* skill = nullptr;
    std::vector<Ref<BattleCharaObj>> side; // a protector takes the place of whom it protects
    Ref<BattleCharaObj> target;
    int targetIndex;
    bool tandem; // or a boss's special skill
    bool isEnemeySummonSkill = false;

    bool isSwingAway = false;
    BattleUtils::Backlash backlash; // of the last hit on a body
    int lastDamage = 0;

private:
    struct Strike {
        bool critical = false;
        bool isTandem = false;
        bool isSingleAttack = false;
        bool isPartsAttack = false;
        int damage = 0;
    };

    // What a Tandem deals to one monster.
    struct Volley {
        std::vector<int> hits, partHits;
        int total = 0;
    };

    int CriticalCount() const;
    bool Reaches(int slot) const;
    int CriticalStride() const;
    Task CoSingleStrike(int number, bool onPartOnly);
    Task CoAreaStrike(int number);
    void StrikeSlot(int slot, bool critical, bool isPartsAttack);
    void AfterStrikes();

    int DamageBonus(const BattleCharaObj& victim) const;
    void CheckCriticalDamage(Ref<BattleCharaObj>& victim, Strike& strike, BattleUtils::Backlash& back);
    void Reflect(const BattleCharaObj& victim, Strike& strike, BattleUtils::Backlash& back) const;
    Blow BlowOf(const Strike& strike) const;
    void DamageEffect(BattleCharaObj& victim, const Strike& strike) const;

    bool TandemDamage(bool multi);
    Volley TandemVolley(Ref<BattleCharaObj>& victim, bool multi, int& reflected);
    void UnionActionPrevent(bool isTandem) const;

    Battle& battle;
    BattleCharaObj& user;
    std::vector<bool> criticalList, criticalPartsAttackList;
    int elementStrikes = 0;
};

} // namespace game
