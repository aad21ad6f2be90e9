/*
 * Credits a unit's skill with hate and break points in two passes: first by the length of its
 * recast, then slot by slot from the skill's statuses. Hate is stored on the unit, indexed by the
 * monster's slot, while break points go to the monster itself. As the slots come second, one that
 * resets hate also wipes what the recast has just earned.
 */
#include "game/battle/rules/SkillHate.h"

#include "engine/format/Format.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/data/records/battle/SkillData.h"

namespace game::SkillHate {
namespace {

using namespace BattleUtils;
using SkillParam::TargetType;
using enum StatusType;

bool Angers(const SkillData& skill, const BattleCharaObj& monster, const BattleCharaObj& target)
{
    if (skill.skill_type == SkillParam::SkillType::SUPPORT)
        return monster.IsAlive();
    // Compares only the actor, so a target that has just fallen still counts, unlike in the other
    // cases.
    if (!IsAreaTarget(skill.target))
        return &monster == &target;
    // Relies on the line shapes standing together in the enum. The remaining area shapes anger all
    // living monsters.
    const bool isByColumn = skill.target >= TargetType::LEFT_LINE && skill.target <= TargetType::SPLIT_LINE;
    return monster.IsAlive() && (!isByColumn || IsInArea(skill.target, monster.selfIndex, PARTY_DIV_LINE));
}

void HateCalculate(BattleCharaObj& unit, const BattleCharaObj& target, const SkillData& skill)
{
    // Whole division: a recast of 27 gives 5 points, one below 5 gives none.
    const int points = unit.chara->skill.recast / 5;
    for (BattleCharaObj* monster : unit.Enemies()) {
        if (!Angers(skill, *monster, target))
            continue;
        // Abilities change only the hate; the break below gets the plain points.
        AddSaturated(unit.chara->hateArray.at(monster->selfIndex), BattleCoAbility::CheckHateAbility(points, unit));
        if (skill.skill_type != SkillParam::SkillType::SUPPORT)
            BattleCoSkill::BreakUp(*monster, points);
    }
}

void Hateskill(int& hate, BattleCharaObj& monster, const SkillData::Status& status, bool isTarget)
{
    // Plain BREAK_UP reaches just the target, the MULTI types all living monsters. Slots act in
    // order: from 80, a reset followed by +20 leaves 20, the reverse leaves 0.
    if (status.type == BREAK_UP_MULTI || (status.type == BREAK_UP && isTarget)) {
        monster.FloatText(Format("ブレイク値\n{0} Up", status.param));
        BattleCoSkill::BreakUp(monster, status.param);
    } else if (status.type == HATE_UP_MULTI) {
        monster.FloatText(Format("敵視値\n+{0} Up", status.param));
        AddSaturated(hate, status.param);
    } else if (status.type == HATE_DOWN_MULTI) {
        monster.FloatText(Format("敵視値\n{0} Down", status.param));
        AddSaturated(hate, -int64_t{status.param});
    } else if (status.type == HATE_ZERO_MULTI) {
        monster.FloatText("敵視値\n初期化");
        hate = 0;
    }
}

} // namespace

void Earn(BattleCharaObj& unit, BattleCharaObj& target, const SkillData& skill)
{
    HateCalculate(unit, target, skill);
    for (const SkillData::Status& status : skill.statuses) {
        for (BattleCharaObj* monster : Living(unit.Enemies()))
            Hateskill(unit.chara->hateArray.at(monster->selfIndex), *monster, status, monster == &target);
    }
}

} // namespace game::SkillHate
