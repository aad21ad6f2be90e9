// What a running battle keeps beside its save record. None of it is stored.
#pragma once

#include "game/battle/flow/Side.h"

namespace engine {
class Animator;
}

namespace game::BattleClass {

// A queued normal attack.
struct AttackObj {
    Ref<BattleCharaObj> selfCharaObj, targetCharaObj;
};

// A queued skill of a unit, with the player's target at the time.
struct SkillObj {
    Ref<BattleCharaObj> selfCharaObj;
    int targetIndex = -1;
};

// The outcome of the hit that is being worked out.
struct TempParam {
    bool miss = false;
    int damage = 0;
    bool isDamageZero = false; // a shield, defence or mitigation left nothing of it

    void Clear() { *this = {}; }
};

struct MonsterWork {
    bool bossFlag = false;
    bool partsFlag = false;

    void Clear() { *this = {}; }
};

// An effect that belongs to a monster's skill motion, or to a summon. Any of its objects may be missing.
struct SkillMotionEffect {
    void Clear() { *this = {}; }
    bool IsEffect() const { return root; }
    void SetSelf(bool on) const;
    void SetHitObject(bool on) const;

    Ref<Object> root; // shown while it plays
    Ref<Animator> animator;
    Ref<Object> self, hitObject;
    std::string soundKey;
    std::array<Ref<Object>, 3> summonRoot, summonSelf, summonHitObject;
};

} // namespace game::BattleClass

namespace game {

// What kind of hit is applied, and by whom.
struct Blow {
    Ref<BattleCharaObj> attacker; // none for a tick or a summon
    bool critical = false;
    bool element = false; // the attacker's element beats the target's
    bool elementWeak = false; // the other way round
    bool skill = false;
    bool poison = false; // any damage over time
    bool tandem = false;
    bool summon = false;
    bool burstSummon = false;
    bool isPartsAttack = false;
};

} // namespace game
