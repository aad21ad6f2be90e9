// What the sources of StatusRules share among themselves.
#pragma once

#include "game/battle/rules/StatusRules.h"
#include "game/model/battle/BuffStatus.h"

namespace game::StatusRules {

using BattleClass::BuffStatus;

// StatusPass.cpp
int CheckAbilityBuff(const BattleCharaObj& holder, const BuffStatus& entry); // what its giver's abilities add
int GiverBoost(const BattleCharaObj& giver, StatusType type);
int SummonValue(const SkillData& skill, int giverIndex); // the strength of that summon's skill, at its arousal
// Combines a field's value with another entry's. Of percents the larger magnitude wins, of points the larger number.
int Combine(StatusType type, int current, int candidate);
int StrengthOf(const BattleCharaObj& holder, const BuffStatus& entry);
void SkillStatusParam(BattleCharaObj& holder, BuffStatus& entry);

// StatusClears.cpp
void BuffClear2(BattleCharaObj& holder, BuffStatus& entry); // ends it, and undoes what it has set elsewhere
void SetNoIconStatus(BattleCharaObj& target, const StatusGrant& grant);

// StatusGrants.cpp
void WriteEntry(BuffStatus& entry, StatusType type, const StatusGrant& grant, float time);
// The entry that the grant went to or lost against; null without one. A co-op server names the time itself.
BuffStatus* SetBuffStatus3(
    BattleCharaObj& target, StatusType type, const StatusGrant& grant, std::optional<int> remainTime = {});

// Ailments.cpp
void SetAilmentStatus(BattleCharaObj& target, const StatusGrant& grant);
BuffStatus* SetAilmentData2(
    BattleCharaObj& target, StatusType type, const StatusGrant& grant, std::optional<int> remainTime = {});
void SetStackAilment(BattleCharaObj& target, const StatusGrant& grant, StatusType type, int freeSlot);
void ClearStackAilment(BattleCharaObj& actor, StatusType type);
void ClearStackAilment2(BattleCharaObj& actor, StatusType type, int stacks);
// HP_UP raises this figure and weakness takes its share of it, so that either may end first.
int64_t FullHpMax(const Chara& chara);
void SetFullHpMax(Chara& chara, int64_t full);

// UnionStatuses.cpp: these queue reports, in a co-op battle and for a monster.
void UnionSendStatus(BattleCharaObj& holder, StatusType type, const StatusGrant& grant, const BuffStatus* entry);
void UnionSendAilmentData(BattleCharaObj& holder, StatusType type, const StatusGrant& grant, const BuffStatus* entry);
void UnionSendRemoval(BattleCharaObj& holder, const BuffStatus& entry);
bool IsUnionBoss(const BattleCharaObj& actor);

} // namespace game::StatusRules
