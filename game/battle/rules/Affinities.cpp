/*
 * Raises or lowers a damage figure by how attacker and defender match in element, race and job,
 * and picks targets by job. The damage functions take the figure so far and return the new one, so
 * a caller chains them and the cut-off of one step feeds the next; RaceKillerSkill and
 * JobKillerSkill return just the addition. Percentages come from ability slots, buff fields,
 * labyrinth values and the slots of the skill in use. A family of status types is addressed by its
 * first member plus an index, so those enums must keep their order.
 */
#include "game/battle/rules/Affinities.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/DebugSwitches.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusFields.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/api/Network.h"

namespace game::BattleUtils {
namespace {

using ElementParam::Element;
using ElementParam::Element2;
using UnitParam::Job;
using enum StatusType;

constexpr int JOB_COUNT = ToInt(Job::MAX);
// Indexed by Job, so the order here has to be that of the enum.
constexpr std::array KILLER_OF_JOB{
    KNIGHT_KILLER, WARRIOR_KILLER, ARCHER_KILLER, SUPPORTER_KILLER, WIZARD_KILLER, HEALER_KILLER};
// A whole percentage, not an increase: 120 turns 500 into 600.
constexpr int KNIGHT_HEAL = 120;

// The member of a family that concerns this monster's race; NONE if it has none.
StatusType OfRace(StatusType first, const BattleCharaObj& monster)
{
    // An actor without monster data gets -1, which the range check below turns into NONE.
    const int race = monster.mdata ? ToInt(monster.mdata->race_type) : -1;
    return race >= 0 && race < ToInt(MonsterParam::RaceType::MAX) ? Nth(first, race) : NONE;
}

// Takes the percentages from the same damage and adds the results, so slots don't compound: 200
// with slots of 30 and 20 gives 60 + 40 = 100.
int KillerAmounts(const SkillData& skill, int damage, auto counts)
{
    int sum = 0;
    for (const SkillData::Status& status : skill.statuses) {
        // A monster without a race makes OfRace answer NONE, so without this check an empty slot
        // would count as a match.
        if (status.type != NONE && counts(status.type))
            AddSaturated(sum, Percent(damage, status.percent));
    }
    return sum;
}

// It is the attacker's own skill that counts, also in a Tandem.
const SkillData* OwnSkillInUse(const BattleCharaObj& attacker)
{
    return attacker.chara->skill.isSkillAttack ? &FindSkill(attacker.chara->skill.id) : nullptr;
}

// Slots and labyrinth percent are added before they are applied: 200 with slots of 15 and 10 and a
// labyrinth percent of 5 becomes 260.
int AddKiller(int damage, const BattleCharaObj& attacker, StatusType type, int labyrinthPercent)
{
    return AddPercent(damage, Sum(CompareAbilityArrayAllAdd2(attacker, type), labyrinthPercent));
}

// The skill's share is taken from the damage as it came in, not from the raised one: 100 with 20
// percent by ability and 50 by skill gives 120 + 50 = 170.
int RaceKiller(int damage, const BattleCharaObj& attacker, const BattleCharaObj& monster)
{
    const StatusType type = OfRace(BEAST_KILLER, monster);
    const SkillData* skill = OwnSkillInUse(attacker);
    const int stones = Slot(attacker.chara->skill.labyrinthRaceKiller, PositionOf(type, BEAST_KILLER));
    return Sum(AddKiller(damage, attacker, type, stones), skill ? RaceKillerSkill(*skill, damage, monster) : 0);
}

int JobKiller(int damage, const BattleCharaObj& attacker, Job job)
{
    const StatusType type = Slot(KILLER_OF_JOB, job);
    const SkillData* skill = OwnSkillInUse(attacker);
    // This array is counted from WARRIOR_KILLER in the order of the status types, not by Job as
    // KILLER_OF_JOB is.
    const int stones = Slot(attacker.chara->skill.labyrinthJobKiller, PositionOf(type, WARRIOR_KILLER));
    return Sum(AddKiller(damage, attacker, type, stones), skill ? JobKillerSkill(*skill, damage, job) : 0);
}

// Counts the living units of an element other than the actor: a fire unit among three living fire
// units gets 2.
int64_t UnitElementMatchCount(const BattleCharaObj& actor, int element)
{
    const auto count = std::ranges::count_if(actor.GetBattle().Units(),
        [&](const BattleCharaObj* unit) { return unit->IsAlive() && ToInt(unit->element) == element; });
    // A monster takes one off in the Arena whatever its own element; the floor of 0 below covers
    // the case that no living unit matches.
    const bool countsItself = actor.IsUnit() ? ToInt(actor.element) == element : IsQuest(QuestType::Arena);
    return std::max<int64_t>(count - (countsItself ? 1 : 0), 0);
}

} // namespace

Element HitElement::Effective() const
{
    // The cast needs both enums to give the elements the same numbers.
    return skill == Element2::UNKWON || skill == Element2::EMPTY ? own : static_cast<Element>(skill);
}

bool IsRealElement(Element element)
{
    return element >= Element::FIRE && element <= Element::DARK;
}

int CheckElementBonus(int damage, HitElement hit, const BattleCharaObj& defender, bool isMonsterAttacker)
{
    const Element element = hit.Effective();
    // This case has to come first: IsFourWay also accepts light against dark, and a monster would
    // otherwise get the strong factor for it.
    if (IsFourWayWeak(element, defender.element)
        || (isMonsterAttacker && IsLightAgainstDark(element, defender.element)))
        return Scaled(damage, Common::FOURWAY_WEAK);
    return Scaled(damage, IsFourWay(element, defender.element) ? Common::FOURWAY : 1);
}

int AbilityElementKiller(int damage, const BattleCharaObj& attacker, Element targetElement)
{
    // Any other value would step outside the killer family, which runs from fire to dark.
    if (!IsRealElement(targetElement))
        return damage;
    // The best slot counts here, not the sum of the slots.
    return AddPercent(damage,
        Sum(GetAbilitySuccessPercent(attacker, Nth(FIRE_KILLER, ToInt(targetElement))),
            Slot(attacker.chara->skill.labyrinthElementKiller, targetElement)));
}

int ElementResist(int damage, HitElement hit, const BattleCharaObj& defender)
{
    Chara& chara = *defender.chara;
    // A skill element that names no real element falls back to the attacker's own for the lookup
    // below.
    const Element element = IsRealElement(hit.Effective()) ? hit.Effective() : hit.own;
    int resist = chara.buffParam.allElementDefence;
    // With UNKWON, just the defence against all elements applies, even if the attacker's own
    // element is a real one.
    if (IsRealElement(element) && hit.skill != Element2::UNKWON)
        resist +=
            FieldsOf(chara, Nth(BUFF_FIRE_RESIST, ToInt(element))).Total() + OwnElementResist(chara, ToInt(element));
    // The clamp keeps a negative resistance from raising damage and one above 100 from turning it
    // negative. Resistances of 10, 20 and 15 add up to 45, so 200 becomes 110.
    return AddPercent(damage, -std::clamp(resist, 0, 100));
}

// The job step works on the damage the race step has raised, so the two compound: 100 with 20 and
// then 10 percent gives 120, then 132. Units have no race step.
int CheckKillerSkill(int damage, const BattleCharaObj& attacker, const BattleCharaObj& defender)
{
    if (defender.IsMonster())
        damage = Switches().Traced("\n種族キラー=", RaceKiller(damage, attacker, defender));
    return Switches().Traced("職業キラー=", JobKiller(damage, attacker, defender.job));
}

// Insect killers also count against a monster of another race while it has INSECT_POISON. A slot
// that meets both conditions is still added once.
int RaceKillerSkill(const SkillData& skill, int damage, const BattleCharaObj& monster)
{
    return KillerAmounts(skill, damage, [&](StatusType type) {
        return type == OfRace(BEAST_KILLER, monster)
            || (type == INSECT_KILLER && CheckBuffStatus(monster, INSECT_POISON));
    });
}

int JobKillerSkill(const SkillData& skill, int damage, Job targetJob)
{
    return KillerAmounts(skill, damage, [&](StatusType type) { return type == Slot(KILLER_OF_JOB, targetJob); });
}

// The best ability slot and the buff fields add up, and from 100 percent on nothing is left of the
// damage. The defender isn't const because MarkIfZero receives it.
int CheckRaceDefenseSkill(int damage, const BattleCharaObj& attacker, BattleCharaObj& defender)
{
    if (!attacker.IsMonster())
        return damage;
    const StatusType type = OfRace(BEAST_DEFENSE, attacker);
    const int defense = GetAbilitySuccessPercent(defender, type) + FieldsOf(*defender.chara, type).Total();
    return MarkIfZero(AddPercent(damage, -std::clamp(defense, 0, 100)), defender);
}

// Multiplies a percentage by the number of other living units of that element and applies the
// larger of the ability's and the skill's total, not both. Ability 10 with two fire units gives
// 20, skill 15 with two water units gives 30, so 200 becomes 260.
int UnitElmentKiller(int damage, const BattleCharaObj& attacker, const SkillData* skill)
{
    // Optional rather than 0, since a first element without matching units yields 0 and still
    // shuts out the later ones.
    std::optional<int64_t> byAbility; // only the first element counts
    int64_t bySkill = 0;
    for (int element = 0; element < BattleClass::ELEMENT_COUNT; ++element) {
        const StatusType type = Nth(UNIT_KILLER_FIRE, element);
        if (const int percent = CompareAbilityArrayAllAdd2(attacker, type); percent != 0 && !byAbility)
            byAbility = percent * UnitElementMatchCount(attacker, element);
        // Unlike the ability, the skill adds up its elements.
        if (const int index = skill ? CompareSkillStatusIndex(*skill, type) : -1; index >= 0)
            bySkill += skill->GetPercent(index) * UnitElementMatchCount(attacker, element);
    }
    return AddPercent(damage, std::max(byAbility.value_or(0), bySkill));
}

// Jobs are tried in enum order, so the job decides before the place in the side's list does. The
// target's own job is skipped even if the mask names it: with 100001 and a target of the first
// job, a living actor of the last job is taken.
BattleCharaObj& CompareJobChara2(int jobFlag, BattleCharaObj& target, Side side)
{
    for (int job = 0; job < JOB_COUNT; ++job) {
        if (!MaskHas(jobFlag, job, JOB_COUNT) || ToInt(target.job) == job)
            continue;
        for (BattleCharaObj* actor : Living(side)) {
            if (ToInt(actor->job) == job)
                return *actor;
        }
    }
    return target;
}

BattleCharaObj& PriorityTargetJob(const BattleCharaObj& attacker, BattleCharaObj& target)
{
    BattleCharaObj* chosen = &target;
    for (const BattleClass::BuffStatus& entry : EntriesOf(attacker).status) {
        // Each such entry runs the pick again, starting from the result of the one before.
        if (entry.statusType == PRIORITY_JOB_ATTACK)
            chosen = &CompareJobChara2(attacker.chara->buffParam.priorityjobAttack, *chosen, attacker.Enemies());
    }
    return *chosen;
}

std::string CompareJobParam(int skillId, int index)
{
    // Counting down makes the first hit the last job in the mask; a mask that names none gives an
    // empty string.
    for (int job = JOB_COUNT - 1; job >= 0; --job) {
        if (MaskHas(FindSkill(skillId).GetParam(index), job, JOB_COUNT))
            return ParamExt::NotationName(static_cast<Job>(job));
    }
    return {};
}

int AddKnightBonus(int value, const BattleCharaObj& actor, const std::string& constant, int otherwise)
{
    if (!actor.udata || actor.udata->job != Job::Knight || Api().ServerUnixTime() <= YEAR_1ST_UNIXTIME)
        return value;
    const int bonus = Common::GetCommonConstant(constant);
    // `otherwise` is a whole percentage while the constant is an increase: a constant of 20 and an
    // `otherwise` of 120 both turn 500 into 600.
    return Percent(value, bonus == 0 ? otherwise : Sum(100, bonus));
}

int KnightHealUp(const BattleCharaObj& target, int total)
{
    return AddKnightBonus(total, target, "KNIGHT_HEAL_UP", KNIGHT_HEAL);
}

bool CheckGoddessSilvana(const BattleCharaObj& actor)
{
    return actor.udata && (actor.udata->chara_id == 80 || actor.udata->chara_id == 81);
}

} // namespace game::BattleUtils
