// One use of a skill, from the choice of its row to the emptied gauge. It lives in the task of
// BattleCoSkill::Coroutine.
#pragma once

#include "engine/scene/Task.h"
#include "game/battle/flow/Side.h"
#include "game/battle/skills/SkillHits.h"

namespace game {

class Battle;

class SkillRun {
public:
    SkillRun(BattleCharaObj& user, int targetIndex, int tandemSkillId, int counterSkillId, bool isCharge);
    Task CoRun();

private:
    TaskOf<bool> CoFollowTutorial(); // true if that was all
    Task EndTutorialSkill(int damage);
    bool Begin();
    bool ChooseSkill();
    void ChooseTarget();
    void Abandon();

    Task CoAnnounce();
    Task CoBossSpecialSkill();
    Task CoEnemySummon();
    void Prepare();
    Task CoPresent();
    Task CoShowCaster();

    Task CoAct();
    void PayTandem();
    void GrantStatuses();
    void SettleHateAndBleeding();
    Task HpDamage();
    void CheckQuestMission();
    void Finish();
    bool HasSwungAway() const;

    Battle& battle;
    BattleCharaObj& user;
    const int tandemSkillId, counterSkillId;
    const bool isCharge;

    SkillHits hits; // holds the row and the targets
    const SkillData* cutinSkill = nullptr; // a mimicry shows its own
    Ref<BattleCharaObj> minCharaObj; // for SINGLE_HP_LOWER
    bool isNextSkillUpWait = false; // a critical hit of this skill strengthens the next
};

} // namespace game
