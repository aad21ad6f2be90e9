// An actor's 36 status entries: who gets one, what it does, and how it ends. Nothing here draws: the actor's box
// (BattleStatus) shows the entries as it finds them.
//
// `BuffParam` and `DebuffParam` are worked out anew from the entries in every frame. An entry that runs out in one pass
// ends in the next, and those behind it then close up. A grant that finds the list full does nothing.
#pragma once

#include "game/battle/rules/Vocabulary.h"

namespace game {
namespace BattleClass {
struct BuffStatus;
}

// One status slot of a skill, on its way to an actor.
struct StatusGrant {
    const SkillData& skill;
    int index; // of the slot
    int giverIndex; // see Targets.h
    BattleCharaObj* giver; // null for a summon

    SkillParam::StatusType Type() const;
};

} // namespace game

namespace game::StatusRules {

using SkillParam::StatusType;

// Rolls where the slot must, and grants or clears what it names. The dead get nothing.
void SetStatus(BattleCharaObj& target, const StatusGrant& grant);
// An ailment whose roll the caller has made against AilmentResist.
void SetAilmentData(BattleCharaObj& target, StatusType ailment, const StatusGrant& grant);
int AilmentResist(const BattleCharaObj& actor, StatusType ailment);
void ChangeElement(BattleCharaObj& actor, int element); // with its icons and its sparks
void ChargeSkillIconStore(BattleCharaObj& actor, const SkillData& skill, int index);
void ChargeSkillIconStop(BattleCharaObj& actor);
void BuffSteal(BattleCharaObj& thief, BattleCharaObj& victim);

void UpdateStatus(BattleCharaObj& actor); // once a frame
void SuspendTime(BattleCharaObj& actor, float seconds); // spent in the background
void HpBuffReset(BattleCharaObj& actor, bool isSummon); // ends one of the two raises

bool IsHidden(const BattleClass::BuffStatus& entry, const BattleCharaObj& actor); // it takes no icon
// The number beside an entry in the detail window.
int SkillStatusValue(const BattleCharaObj& actor, const BattleClass::BuffStatus& entry, int otherwise = 0);
int StackCount(const Chara& chara, StatusType stackedAilment); // 0 for other types

void BuffPop(BattleCharaObj& actor); // closes the gaps
void StatusTypeClear(BattleCharaObj& actor, StatusType type); // the first entry, unless it is a treaty's
// These spare what was granted as not to be cleared; AilmentClear spares nothing.
void DebuffClear(BattleCharaObj& actor);
void DebuffStatusClear(BattleCharaObj& actor); // continuous damage too
void BuffStatusClear(BattleCharaObj& actor);
void AilmentClear(BattleCharaObj& actor);
void RestartClear(BattleCharaObj& actor); // all of them and the stacks, for a continue
void SEStatsClear();

// A co-op boss's statuses as the server keeps them. With each reply: UnionStatusUpdateClear, then what it lists.
void UnionStatusUpdateClear(BattleCharaObj& boss);
void UnionRecieveStatus(
    BattleCharaObj& boss, StatusType type, int skillId, int percent, int remainTime, int giverIndex);
void UnionRecieveContinueDamage(BattleCharaObj& boss, StatusType type, int skillId, int time);
void UnionStatusClear(BattleCharaObj& boss); // only when the whole party has fallen

} // namespace game::StatusRules
