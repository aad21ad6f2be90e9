/*
 * Keeps the statuses of a Union quest's boss in step with the co-op battle. The sending functions
 * queue records of what was added or removed in the lists of coUnion, and the receiving ones look
 * up the skill of such a record and set the status on the boss here. Damage over time travels in a
 * list of its own, because its records also carry an interval.
 */
#include "game/battle/rules/StatusStore.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/SkillData.h"

namespace game::StatusRules {
namespace {

using namespace BattleUtils;
using enum StatusType;
using Report = SendCoopUpdate::Status;

bool IsReported(const BattleCharaObj& holder, const StatusGrant& grant)
{
    // Statuses from the special action are kept out of the reports.
    return IsUnionBoss(holder) && grant.giverIndex != SPECIAL_ACTION_GIVER;
}

int SecondsLeft(const BuffStatus* entry)
{
    return entry ? ToInt(entry->timeArray) : 0;
}

} // namespace

bool IsUnionBoss(const BattleCharaObj& actor)
{
    return actor.IsMonster() && IsQuest(QuestType::Union);
}

void UnionSendStatus(BattleCharaObj& holder, StatusType type, const StatusGrant& grant, const BuffStatus* entry)
{
    if (!IsReported(holder, grant))
        return;
    // A status drawn at random is not listed in the skill under its own type, so the percentage is
    // looked up under the entry it was drawn from.
    const bool wasDrawn = IsStatusRandomBuff(grant.Type()) && IsStatusDebuff(type);
    const int index = CompareSkillStatusIndex(grant.skill, wasDrawn ? RANDOM_DEBUFF_OPPONENT : type);
    int percent = grant.skill.GetPercent(index);
    // The giver's side of the bonus needs both a known giver and a stored entry. The sum is
    // saturated so that it cannot wrap.
    if (index >= 0 && IsStatusDebuff(type) && grant.giver && entry)
        AddSaturated(percent, CheckAbilityBuff(holder, *entry));
    holder.GetBattle().coUnion->bossStatusList.push_back(
        {Report::StateFlag::Add, ToInt(type), grant.skill.id, SecondsLeft(entry), grant.giverIndex, percent});
}

void UnionSendAilmentData(BattleCharaObj& holder, StatusType type, const StatusGrant& grant, const BuffStatus* entry)
{
    if (type != POISON && type != CONTINUE_DAMAGE) {
        // This path needs no test here, as UnionSendStatus makes the same one itself.
        UnionSendStatus(holder, type, grant, entry);
    } else if (IsReported(holder, grant)) {
        holder.GetBattle().coUnion->bossDamageOverList.push_back({ToInt(type), grant.skill.id, Common::COOLTIME_POISON,
            SecondsLeft(entry), static_cast<float>(grant.skill.GetPercent(grant.index))});
    }
}

void UnionSendRemoval(BattleCharaObj& holder, const BuffStatus& entry)
{
    // Unlike an addition, a removal is reported whoever gave the status.
    if (IsUnionBoss(holder))
        holder.GetBattle().coUnion->bossStatusList.push_back(
            {Report::StateFlag::Remove, ToInt(entry.statusType), entry.skillId});
}

void UnionStatusUpdateClear(BattleCharaObj& boss)
{
    boss.chara->debuffParam.Clear();
}

void UnionRecieveStatus(BattleCharaObj& boss, StatusType type, int skillId, int percent, int remainTime, int giverIndex)
{
    // The type comes in from a record, so numbers outside the known range are dropped before they
    // select any field.
    if (type < POISON || ToInt(type) >= STATUS_TYPE_COUNT)
        return;
    const SkillData& skill = FindSkill(skillId);
    // The counterpart of the lookup in UnionSendStatus: a skill with a random debuff is entered
    // under that status, others under the type itself.
    const int drawn = FindSkillType(skill, RANDOM_DEBUFF_OPPONENT);
    const StatusGrant grant{skill, drawn >= 0 ? drawn : FindSkillType(skill, type), giverIndex, &boss};
    if (IsStatusDebuff(type))
        FieldsOf(*boss.chara, type).For(giverIndex < 0).Set(percent);
    if (IsStatusAilment(type))
        SetAilmentData2(boss, type, grant, remainTime);
    else
        SetBuffStatus3(boss, type, grant, remainTime);
}

void UnionRecieveContinueDamage(BattleCharaObj& boss, StatusType type, int skillId, int time)
{
    const SkillData& skill = FindSkill(skillId);
    // Other types are ignored, since they arrive through UnionRecieveStatus.
    if (type == POISON || type == CONTINUE_DAMAGE)
        SetAilmentData2(boss, type, {skill, FindSkillType(skill, type), 0, nullptr}, time);
}

void UnionStatusClear(BattleCharaObj& boss)
{
    // Does nothing until the whole side is marked as dead.
    if (!boss.GetBattle().defeated->isAllDead)
        return;
    for (BuffStatus& entry : EntriesOf(boss).status)
        BuffClear2(boss, entry);
    boss.GetBattle().header->monsterDeck.unionAction->Clear();
    boss.behaviour->BossBerserkClear();
    BattleCoSkill::StopSkill(boss);
    BattleClass::Skill& skill = boss.chara->skill;
    // The charge counters go back to zero as well, so no half finished charge is carried on.
    skill.chargeSkillWaitTime = 0;
    skill.chargeSkillCountMax = skill.chargeSkillCount = 0;
}

} // namespace game::StatusRules
