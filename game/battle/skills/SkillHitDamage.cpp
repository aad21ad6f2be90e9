// What the strikes of a skill and of a Tandem deal.
#include "game/battle/skills/SkillHits.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/SkillStatuses.h"
#include "game/battle/rules/Targets.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/data/records/battle/SkillData.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;

// Bit positions follow the run from POISON to PHANTOM, so position 0 stands for POISON. The + 1
// makes the count include PHANTOM itself.
bool HasAilmentOfMask(const BattleCharaObj& victim, int mask)
{
    const int count = PositionOf(PHANTOM, POISON) + 1;
    for (int i = 0; i < count; ++i) {
        if (MaskHas(mask, i, count) && CheckBuffStatus(victim, Nth(POISON, i)))
            return true;
    }
    return false;
}

bool IsDebuffed(const BattleCharaObj& victim)
{
    return std::ranges::any_of(std::array{DEBUFF_ATTACK, DEBUFF_DEFENSE, DEBUFF_SPEED, DEBUFF_CRITICAL, DEBUFF_EVASION},
        [&](StatusType type) { return CheckBuffStatus(victim, type); });
}

// The stored bonus counts only while the status entry exists. A treaty can pull the sum down but
// not below 0: 20 with a treaty's -30 gives 0, so a Tandem isn't weakened by it.
int TandemPowerUp(const BattleCharaObj& leader)
{
    if (!CheckBuffStatus(leader, TANDEM_POWER_UP))
        return 0;
    return std::max(Sum(leader.chara->buffParam.tandemPowerUp, TreatyBonus(leader, TANDEM_POWER_UP)), 0);
}

// The damage was worked out beforehand and lands after the attack effect has been awaited. Until
// then the victim's HP is unchanged, which code that starts this task must allow for.
Task CoDamageEffect(Ref<BattleCharaObj> victim, Battle::Swing swing, int damage, Blow blow)
{
    Battle& battle = victim->GetBattle();
    co_await battle.Run(battle.CoAttackEffect(blow.attacker, victim, swing));
    ElementDamage(swing.skill->element2, *victim, damage, blow);
}

Task CoAttackReflection(Ref<BattleCharaObj> leader, Ref<BattleCharaObj> victim, int reflected)
{
    co_await NextFrame();
    Battle& battle = leader->GetBattle();
    battle.Run(battle.CoAttack2(leader, victim, reflected));
}

} // namespace

// Fills in the element side of the blow and deals it. `blow` is a copy, so the flags set here
// don't reach the caller. Without an attacker the user's element is NONE and the skill's element
// has to decide.
bool ElementDamage(ElementParam::Element2 skillElement, BattleCharaObj& target, int damage, Blow blow)
{
    const BattleCharaObj* user = blow.attacker;
    const auto element = HitElement{user ? user->element : ElementParam::Element::NONE, skillElement}.Effective();
    blow.skill = true;
    blow.element = IsFourWay(element, target.element);
    // Light against dark counts as weak just for a monster's attack; a unit's attack gets no such
    // mark.
    blow.elementWeak = IsFourWayWeak(element, target.element)
        || (user && user->IsMonster() && IsLightAgainstDark(element, target.element));
    return target.GetBattle().Damage(target, damage, blow);
}

void SpendTandemStones(BattleCharaObj& leader)
{
    BattleTouchObj& deck = *leader.GetBattle().footer->unitDeck.touchObj;
    // The flag goes up before the call that spends the linked stones.
    deck.isConsumption = true;
    deck.LinkConsumption(&leader);
}

// Of several slots that apply, the last counts.
int SkillHits::DamageBonus(const BattleCharaObj& victim) const
{
    // Converted to float because hp / hpMax in whole numbers would be 0 for a wounded user. With a
    // percent of 40 and 300 of 1200 HP, HP_MORE_DAMAGE_UP gives 10 and HP_LESS_DAMAGE_UP gives 30.
    const auto hp = static_cast<float>(user.chara->hp), hpMax = static_cast<float>(user.chara->hpMax);
    int bonus = 0;
    for (const SkillData::Status& status : skill->statuses) {
        if (status.type == HP_MORE_DAMAGE_UP)
            bonus = ToInt(static_cast<float>(status.percent) * hp / hpMax);
        else if (status.type == HP_LESS_DAMAGE_UP)
            bonus = Scaled(status.percent, 1 - hp / hpMax);
        else if ((status.type == AILMENT_ADD_DAMAGE && HasAilmentOfMask(victim, status.param))
            || (status.type == DEBUFF_ADD_DAMAGE && IsDebuffed(victim)))
            bonus = status.percent;
    }
    return bonus;
}

// Works out one strike by the first rule that applies: a share of the victim's current HP, or else
// the ordinary formula with protectors. A fixed amount replaces either result at the end. `victim`
// is a reference and may name a protector afterwards, so callers must read it again after the
// call.
void SkillHits::CheckCriticalDamage(Ref<BattleCharaObj>& victim, Strike& strike, Backlash& back)
{
    const int fixed = FindSkillType(*skill, FIXATION_DAMAGE);
    strike.damage =
        SafeCast(WidePercent(victim->chara->hp, skill->GetPercent(FindSkillType(*skill, PERCENTAGE_DAMAGE))));
    // A share of at least 1 skips protectors and the formula and can't be critical: 10 percent of
    // 5000 HP is 500. Below 1, the strike falls back on the formula.
    if (strike.damage >= 1) {
        strike.critical = false;
    } else {
        // The bonus adds to the skill's percent and doesn't multiply it: 150 with a bonus of 30
        // strikes at 180.
        const int power = Sum(skill->damage_percent, DamageBonus(*victim));
        bool isProtectAlly = false;
        auto offerProtection = [&](bool isSingleAttack) {
            if (BattleCharaObj* protector = ProtectAllySkill(skill, *victim, isSingleAttack)) {
                victim = protector;
                isProtectAlly = true;
            }
            // Also set when nobody steps in, so targetIndex matches the victim after the offer.
            targetIndex = victim->selfIndex;
        };
        // A single attack makes two offers, and the second starts from whoever took the place in
        // the first. Fixed damage makes none, so it stays with the original victim.
        if (fixed < 0 && strike.isSingleAttack)
            offerProtection(true);
        if (fixed < 0)
            offerProtection(false);

        // Raised just for the length of DamageParam; left on, it would mark the user's later
        // attacks as skill attacks.
        user.chara->skill.isSkillAttack = true;
        strike.damage = DamageParam({user, *victim, IsPhysicalSkill(*skill), power, strike.critical, skill,
                                        isProtectAlly, strike.isTandem, strike.isPartsAttack, strike.isSingleAttack},
            back);
        user.chara->skill.isSkillAttack = false;
    }
    // Judged on the computed damage, so it must come before the fixed amount is put in.
    if (strike.damage > 0 || victim->tempParam.isDamageZero)
        victim->tempParam.miss = false;
    if (fixed >= 0)
        strike.damage = skill->GetPercent(fixed);
}

void SkillHits::Reflect(const BattleCharaObj& victim, Strike& strike, Backlash& back) const
{
    // A Tandem with a single target is reflected as an ordinary skill. The summon kind is tested
    // first and wins over both.
    const bool asTandem = tandem && skill->target != SkillParam::TargetType::SINGLE;
    const AttackKind kind = isEnemeySummonSkill ? AttackKind::Summon
        : asTandem                              ? AttackKind::Tandem
                                                : AttackKind::Skill;
    DamageReflectionSkill(victim, strike.damage, back.damageReflection, kind);
}

Blow SkillHits::BlowOf(const Strike& strike) const
{
    // The element flags and the skill flag are left out, since ElementDamage sets them.
    return {.attacker = user,
        .critical = strike.critical,
        .tandem = tandem,
        .summon = isEnemeySummonSkill,
        .isPartsAttack = strike.isPartsAttack};
}

void SkillHits::DamageEffect(BattleCharaObj& victim, const Strike& strike) const
{
    const Battle::Swing swing{true, isEnemeySummonSkill, tandem, skill, strike.isPartsAttack};
    // Damage and blow are copied into the task, so the caller's strike may go out of scope while
    // the effect still plays.
    battle.skill->Run(CoDamageEffect(victim, swing, strike.damage, BlowOf(strike)));
}

// All hits are worked out at once and land as one; the cut-in counts them up from its lists.
bool SkillHits::TandemDamage(bool multi)
{
    // Refusing comes before any change, so a Tandem that can't strike leaves the cut-in's lists
    // and the stones as they were.
    if (!user.IsUnit() || !user.IsAlive() || !target->IsAlive())
        return false;
    BattleLinkCutin& cutin = *battle.cutin->linkCutin;
    // The lists are cleared for the whole side, so monsters that aren't struck show 0 and not the
    // figures of an earlier Tandem.
    cutin.amountDamage.assign(side.size(), 0);
    cutin.damageList.assign(side.size(), {});
    cutin.partsDamageList.assign(multi ? side.size() : 1, {});

    int reflected = 0;
    for (size_t turn = 0; turn < (multi ? side.size() : 1); ++turn) {
        Ref<BattleCharaObj>& victim = multi ? side[turn] : target; // a protector takes this place
        if (!victim->IsAlive())
            continue;
        Volley volley = TandemVolley(victim, multi, reflected);
        // Read after the volley, because a protector may have taken the place. A single Tandem
        // aimed at slot 1 and caught by slot 2 is listed under slot 2.
        const size_t slot = multi ? turn : victim->selfIndex;
        cutin.amountDamage[slot] = volley.total;
        cutin.damageList[slot] = std::move(volley.hits);
        cutin.partsDamageList[turn] = std::move(volley.partHits);
        DamageEffect(*victim, {.damage = volley.total});
        victim->CheckSkillGaugeAdd();
        victim->CheckDamageDefenseAdd();
    }
    UnionActionPrevent(true);
    SpendTandemStones(user);
    // One return blow for the sum over all victims, not one for each hit.
    battle.skill->Run(CoAttackReflection(user, target, reflected));
    // Asks the whole side, including monsters that a single Tandem didn't strike.
    for (BattleCharaObj* monster : side)
        CounterSkill(*monster, TANDEM_COUNTER);
    return true;
}

// Works out the hits on one victim without dealing them. Three hits of 100 with a power-up of 20
// are listed as 120 each and total 360, if reflection changes nothing. A protector who takes the
// place in one hit remains the victim for the next.
SkillHits::Volley SkillHits::TandemVolley(Ref<BattleCharaObj>& victim, bool multi, int& reflected)
{
    Volley volley;
    // `damage` and `reflection` are the lambda's own copies. Both sums are added with saturation,
    // since many large hits could overflow an int.
    auto land = [&](const BattleCharaObj& struck, int damage, int reflection, AttackKind kind, std::vector<int>& list) {
        DamageReflectionSkill(struck, damage, reflection, kind);
        AddSaturated(reflected, reflection);
        AddSaturated(volley.total, damage);
        list.push_back(damage);
    };
    const bool onPart = IsPartAimedAt(battle);
    for (int left = skill->damage_count; left > 0; --left) {
        Strike body{.isTandem = true, .isSingleAttack = !multi, .isPartsAttack = !multi && onPart};
        Backlash back;
        CheckCriticalDamage(victim, body, back);
        land(*victim, AddPercent(body.damage, TandemPowerUp(user)), back.damageReflection, AttackKind::Tandem,
            volley.hits);
        // Part strikes come on top of the body's and need a boss with parts, plus either a Tandem
        // on the whole side or an aim at a part.
        if (!battle.target->isBossParts || !(multi || onPart))
            continue;
        Strike part{.isTandem = true, .isSingleAttack = true, .isPartsAttack = true};
        CheckCriticalDamage(target, part, back);
        // A part strike below 1 isn't listed, so partHits can be shorter than hits. The Tandem
        // power-up isn't applied to parts, but their damage joins the total.
        if (part.damage >= 1)
            land(*target, part.damage, 0, AttackKind::Skill, volley.partHits);
    }
    return volley;
}

} // namespace game
