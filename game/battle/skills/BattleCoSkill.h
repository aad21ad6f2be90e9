// Carries out every active skill: a unit's, a monster's, a Tandem, a counter and a summon's. It hosts their tasks;
// several may run at once. A skill that has begun runs to its end, whoever dies meanwhile.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/rules/Damage.h"

namespace game {

class BattleManager;
class SkillStaging;

class BattleCoSkill : public Component {
public:
    static constexpr int NONE = -1;

    Ref<BattleManager> manager;
    Ref<SkillStaging> staging;

    // One skill against a slot of the other side: the user's own, unless a Tandem's or a counter's is named. Without
    // a target it only stops.
    Task Coroutine(Ref<BattleCharaObj> user, int targetIndex, int tandemSkillId = NONE, int counterSkillId = NONE,
        bool isCharge = false);
    static void StopSkill(BattleCharaObj& actor); // the gauge stays

    // A summon's statuses and healing, and its damage.
    Task SummonCoSkill(const SkillData* skill, int summonSlot);
    Task SummonCoSkillDamage(BattleUtils::SummonHit hit);
    void UnionSummonDamage(int giverIndex, int damage); // for the next report of a co-op battle

    static constexpr int HEAL_EFFECT = 100007;
    static void RecoveryEffect(int heal, BattleCharaObj& target, int effectId = HEAL_EFFECT, bool critical = false);

    static void BreakUp(BattleCharaObj& monster, int points);
    static void BreakActivate(BattleCharaObj& monster);
    // Whether this actor's attack counts against a raid or co-op boss's special action.
    static bool IsUnionAction(const BattleCharaObj& user);

private:
    DESCRIBE(BattleCoSkill, (Component), manager, staging)
};

} // namespace game
