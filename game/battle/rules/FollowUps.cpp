/*
 * Works out what a hit brings about once its damage is known: healing for the attacker or its
 * side, counters, hate and ailments. Figures are read from the actors' `chara` data, and counters,
 * hate and ailments are written back to it. One kind of counter is only armed here, by a roll that
 * leaves a flag, a delay and the attacker's slot on the defender; the other spends a use and
 * returns its damage at once. Ailments are looked up in the attacker's ability slots and its
 * treaties, and the better chance is rolled against the defender's resistance.
 */
#include "game/battle/rules/FollowUps.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/Damage.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/rules/Targets.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/SkillData.h"

namespace game::BattleUtils {
namespace {

using enum StatusType;

constexpr float COUNTER_DELAY = 0.5f;

// A share of the damage, up to a share of the attacker's own hit points.
int Drained(const BattleCharaObj& attacker, int damage, const SkillData::Status& drain)
{
    // The cap stays in 64 bits until the end, as a share of large hit points may exceed an int.
    // With hpMax 10000, `param` 5 and a boost of 10 the cap is 1500, so 20 percent of a damage of
    // 9000, which is 1800, heals 1500.
    const int64_t cap = WidePercent(attacker.chara->hpMax, Sum(drain.param, AbilityPlusTreaty(attacker, BUFF_UP)));
    return std::min(Percent(damage, drain.percent), SafeCast(cap));
}

void HpSharingDrain(const BattleCharaObj& attacker, int total)
{
    // The remainder is lost: 100 among three living allies is 33 for each. With nobody alive the
    // loop body never runs, so nothing is divided by zero.
    const auto allies = Living(attacker.Allies());
    for (BattleCharaObj* ally : allies)
        attacker.GetBattle().DrainHeal(*ally, total / static_cast<int>(allies.size()));
}

// The skill's slot that says what an ailment on a hit does, and how likely it is.
struct AilmentSource {
    // Stays null when nothing was found. The chance is then 0, which the caller must test before
    // it follows the pointer.
    const SkillData* skill = nullptr;
    int index = -1;
    int chance = 0;
};

AilmentSource AbilitySource(const BattleCharaObj& attacker, StatusType ailment)
{
    // The first slot with the ailment wins, even if a later one has a better chance.
    for (int slot = 0; slot < BattleClass::Ability::SLOT_COUNT; ++slot) {
        const int skillId = attacker.chara->ability.GetSkillId(slot);
        if (skillId == 0)
            continue;
        const SkillData& skill = FindSkill(skillId);
        if (const int index = CompareSkillStatusIndex(skill, ailment); index >= 0)
            return {&skill, index, skill.GetSuccessPercent(index)};
    }
    return {};
}

AilmentSource StrongerSource(const BattleCharaObj& attacker, StatusType ailment)
{
    const AilmentSource byAbility = AbilitySource(attacker, ailment);
    // Pairs the ailment with its on-hit status by position, so both runs of the enum must keep the
    // same order.
    const StatusType onHit = Nth(POISON_ATTACK, PositionOf(ailment, POISON));
    const auto* treaty = FindTreatyEntry(attacker, onHit);
    // For a treaty entry `statusIndex` holds the chance, not a slot. On a tie the ability is kept.
    if (!treaty || treaty->statusIndex <= byAbility.chance)
        return byAbility;
    const SkillData& skill = FindSkill(treaty->skillId);
    for (int index = 0; index < SkillParam::MAX::SKILL_STATUS; ++index) {
        if (skill.GetStatusType(index) == ailment || skill.GetStatusType(index) == onHit)
            return {&skill, index, treaty->statusIndex};
    }
    return {&skill, byAbility.index, treaty->statusIndex};
}

// Unlike every other roll, this one also succeeds when it equals the chance.
void SetAilmentRandom(BattleCharaObj& attacker, BattleCharaObj& defender, StatusType ailment, AilmentSource source)
{
    // A source of 50, a debuff of 20 and a resistance of 30 give 40. The negation, and the
    // addition of one below, are done in 64 bits so that extreme values don't overflow.
    const int chance = Sum(source.chance, FieldsOf(*defender.chara, DEBUFF_AILMENT_RESIST).Total(),
        -int64_t{StatusRules::AilmentResist(defender, ailment)});
    if (Roll(chance + int64_t{1}))
        StatusRules::SetAilmentData(
            defender, ailment, {*source.skill, source.index, GiverIndexOf(attacker), &attacker});
}

} // namespace

void HpDrain(BattleCharaObj& attacker, int damage, const SkillData& skill)
{
    // Drain slots count separately: two of them heal twice, each from the full damage and under
    // its own cap.
    for (const SkillData::Status& status : skill.statuses) {
        if (status.type == HP_DRAIN)
            attacker.GetBattle().DrainHeal(attacker, Drained(attacker, damage, status));
        else if (status.type == SHARING_DRAIN)
            HpSharingDrain(attacker, Drained(attacker, damage, status));
    }
}

int64_t HpDamageSkill(const BattleCharaObj& user, const SkillData& skill)
{
    // Only adds up the cost of all such slots; nothing is taken from the user here.
    int64_t cost = 0;
    for (const SkillData::Status& status : skill.statuses) {
        if (status.type == HP_DAMAGE)
            cost += WidePercent(user.chara->hpMax, status.percent);
    }
    return cost;
}

void SomeTimeCounter(const BattleCharaObj& attacker, BattleCharaObj& defender)
{
    const auto* entry = FindEntry(defender, SOMETIME_COUNTER);
    if (!entry)
        return;
    const SkillData& row = FindSkill(entry->skillId);
    // A row without the status in its slots falls back to the chance of slot 0, as -1 is no valid
    // index.
    const int bySkill = row.GetSuccessPercent(std::max(CompareSkillStatusIndex(row, SOMETIME_COUNTER), 0));
    BattleClass::Skill& skill = defender.chara->skill;
    // The better of the two chances is rolled, not their sum: 40 by treaty and 25 by skill make
    // 40. The flag is overwritten either way, so a failed roll also disarms a counter that was
    // still waiting.
    skill.sometimeCounter = Roll(std::max(entry->isSummonTreaty ? entry->statusIndex : 0, bySkill));
    if (skill.sometimeCounter) {
        skill.sometimeCounterTime = COUNTER_DELAY;
        skill.sometimeCounterPart = static_cast<int8_t>(attacker.selfIndex);
    }
}

int NormalCounter(BattleCharaObj& counterer, BattleCharaObj& struck)
{
    BattleClass::Skill& skill = counterer.chara->skill;
    if (skill.normalCounterCount >= skill.normalCounterMaxCount)
        return 0;
    // The use is spent before the damage is known, so a counter that ends up doing nothing still
    // costs one.
    ++skill.normalCounterCount;
    // A counter belongs to no skill, hence the null, and counts as a single attack, so an ally of
    // the struck may take it.
    BattleCharaObj* protector = ProtectAllySkill(nullptr, struck, true);
    const Hit hit{.attacker = counterer,
        .defender = protector ? *protector : struck,
        .physical = ParamExt::CheckPhysical(counterer.job),
        .power = skill.normalCounterPercent,
        .critical = Critical(counterer),
        .isProtectAlly = protector != nullptr,
        .isPartsAttack = IsPartAimedAt(counterer.GetBattle())};
    // The damage call has to write its backlash somewhere; for a counter it is dropped.
    Backlash ignored;
    return DamageParam(hit, ignored);
}

void CounterDamageAttackUpAbilityCountAdd(BattleCharaObj& actor)
{
    // The count goes back to zero when a new COUNTER status is granted, in SkillStatuses.
    if (HasStanceAbility(actor, COUNTER_DAMAGE_ATTACK_UP))
        AddSaturated(actor.chara->skill.counterDamageAttackUpCount, 1);
}

int CheckEvasionCounterSkill(const BattleCharaObj& actor)
{
    return CompareAbilityArray(actor, -1, EVASION_SKILL_COUNTER);
}

void AddHate(BattleCharaObj& attacker, BattleCharaObj& defender)
{
    // Hate is kept on the unit in both directions, indexed by the monster's slot: a unit gains it
    // by striking and loses the same amount by being struck. Between two of the same side nothing
    // changes.
    if (defender.IsMonster() && attacker.IsUnit())
        AddSaturated(attacker.chara->hateArray.at(defender.selfIndex), Common::HATE_NORMAL_ATTACK);
    else if (defender.IsUnit() && attacker.IsMonster())
        AddSaturated(defender.chara->hateArray.at(attacker.selfIndex), -Common::HATE_NORMAL_ATTACK);
}

void CheckAilmentGrant(BattleCharaObj& attacker, BattleCharaObj& defender)
{
    // The ailments are rolled independently, so one hit may inflict several.
    for (StatusType ailment : {POISON, SLEEP, PARALYSIS, SILENT, PHANTOM}) {
        if (const AilmentSource source = StrongerSource(attacker, ailment); source.chance != 0)
            SetAilmentRandom(attacker, defender, ailment, source);
    }
}

int StackAilmentDamage(const BattleCharaObj& attacker, const BattleCharaObj& defender, int damage)
{
    const BattleClass::CharaStatus &burnt = attacker.chara->status, &frozen = defender.chara->status;
    // Burn scales the damage and must come before freeze, which adds points. With 1000, burn 5 in
    // 3 stacks and freeze 20 in 2, it goes to 850 and then 890; the other way round would give
    // 884.
    if (CheckBuffStatus(attacker, BURN))
        damage = AddPercent(damage, -int64_t{burnt.burnAttackDecrease} * burnt.burnStackCnt);
    if (CheckBuffStatus(defender, FREEZE))
        AddSaturated(damage, int64_t{frozen.freezeAttackDecrease} * frozen.freezeStackCnt);
    // Burn stacks beyond 100 percent turn the damage negative, which would otherwise heal or count
    // backwards later.
    return std::max(damage, 0);
}

int LinkStockAilment(const BattleCharaObj& actor)
{
    const BattleClass::CharaStatus& status = actor.chara->status;
    // Zero or negative by design of the sign: 3 stacks of 10 give -30.
    const int64_t loss = int64_t{status.lacerationStackCnt} * status.lacerationAttackDecrease;
    return CheckBuffStatus(actor, LACERATION) ? SafeCast(-loss) : 0;
}

} // namespace game::BattleUtils
