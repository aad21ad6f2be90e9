// Who is strong against whom: elements, races and jobs.
#pragma once

#include "game/battle/rules/Targets.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/UnitParam.h"

namespace game::BattleUtils {

// After this second of the server's clock knights have more defence and are healed by more.
constexpr int64_t YEAR_1ST_UNIXTIME = 1542790800;

// A normal attack has the skill element EMPTY.
struct HitElement {
    ElementParam::Element own;
    ElementParam::Element2 skill = ElementParam::Element2::EMPTY;

    ElementParam::Element Effective() const; // the skill's, unless it leaves that open
};

bool IsRealElement(ElementParam::Element element); // fire to dark

int CheckElementBonus(int damage, HitElement element, const BattleCharaObj& defender, bool isMonsterAttacker);
int AbilityElementKiller(int damage, const BattleCharaObj& attacker, ElementParam::Element targetElement);
int ElementResist(int damage, HitElement element, const BattleCharaObj& defender);

int CheckKillerSkill(int damage, const BattleCharaObj& attacker, const BattleCharaObj& defender); // race, then job
// What a skill's killer slots add to this damage.
int RaceKillerSkill(const SkillData& skill, int damage, const BattleCharaObj& monster);
int JobKillerSkill(const SkillData& skill, int damage, UnitParam::Job targetJob);
int CheckRaceDefenseSkill(int damage, const BattleCharaObj& attacker, BattleCharaObj& defender);
// The bonus for the party's members of one element. `skill` is null for a normal attack.
int UnitElmentKiller(int damage, const BattleCharaObj& attacker, const SkillData* skill);

// The first living actor of a job that the mask names and the target hasn't; otherwise the target.
BattleCharaObj& CompareJobChara2(int jobFlag, BattleCharaObj& target, Side side);
BattleCharaObj& PriorityTargetJob(const BattleCharaObj& attacker, BattleCharaObj& target);
std::string CompareJobParam(int skillId, int index); // the name of the last job in that slot's mask

// Raises a knight's value by the percent in that constant; without the constant, to `otherwise` percent.
int AddKnightBonus(int value, const BattleCharaObj& actor, const std::string& constant, int otherwise);
int KnightHealUp(const BattleCharaObj& target, int total);
bool CheckGoddessSilvana(const BattleCharaObj& actor);

} // namespace game::BattleUtils
