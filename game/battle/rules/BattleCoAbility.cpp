/*
 * Holds the effects of passive abilities that the battle asks for at set moments. Most functions
 * look up a strength in the actor's ability slots, and often in its treaty as well, then return a
 * percent, scale a value or roll against it. The timed ones write a window and a slot index into
 * the actor's ability record, which the damage steps read later. The coroutines at the end play a
 * swing first and apply its damage afterwards, through a shared strike that also moves the target
 * on.
 */
#include "game/battle/rules/BattleCoAbility.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/FollowUps.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/SkillData.h"

namespace game::BattleCoAbility {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr float ATTACK_WINDOW = 30; // seconds, of the first and until the last attack

// The second type is looked up only if the first has no slot, so the first wins even when its
// percent is smaller.
int BestOfEither(const BattleClass::Ability& ability, StatusType first, StatusType otherwise)
{
    const int slot = CompareAbility(ability, first);
    return ability.GetPercent(slot >= 0 ? slot : CompareAbility(ability, otherwise));
}

// The stronger of ability and treaty, if the actor has either.
std::optional<int> Merged(const BattleCharaObj& actor, StatusType type)
{
    const int slot = CompareAbility(actor, type), treaty = CheckTreatyValue(actor, type);
    // A treaty value below 1 counts as no treaty. The empty result lets callers tell a missing
    // ability from a bonus of 0.
    if (slot < 0 && treaty < 1)
        return std::nullopt;
    return CompareAbilityTreatyValue(actor, slot, treaty);
}

// The result is in hit points, not percent: with a count of 7, a limit of 5 and a strength of 20,
// the ability adds 100. The sum stays in 64 bits until CheckHealAbility narrows it.
int64_t HealsCastBonus(const BattleCharaObj& healer)
{
    const int64_t count = healer.chara->skill.skillHealUpAbilityCount;
    int64_t bonus = std::min<int64_t>(count, AbilityLimit(healer, SKILL_HEAL_POINT_UP))
        * GetAbilitySuccessPercent(healer, SKILL_HEAL_POINT_UP);
    if (const auto* treaty = FindTreatyEntry(healer, SKILL_HEAL_POINT_UP)) {
        const SkillData& skill = FindSkill(treaty->skillId);
        // The treaty has a cap of its own, read from its skill, and its statusIndex serves as the
        // points for each count.
        bonus +=
            std::min<int64_t>(count, skill.GetParam(FindSkillType(skill, SKILL_HEAL_POINT_UP))) * treaty->statusIndex;
    }
    return bonus;
}

// `self` and `other` decide what the number says about the elements.
void Strike(BattleCharaObj& striker, BattleCharaObj& victim, int damage, const BattleCharaObj& self,
    const BattleCharaObj& other)
{
    const Blow blow{.attacker = striker,
        .element = IsFourWay(self.element, other.element),
        .elementWeak = IsFourWayWeak(self.element, other.element)};
    // The aim moves on only when Damage answers true for a monster; a strike on a unit leaves it
    // alone.
    if (striker.GetBattle().Damage(victim, damage, blow) && victim.IsMonster())
        striker.GetBattle().target->Next();
}

// Waits for the whole attack effect, so a caller that strikes afterwards changes hit points only
// once the swing has been seen.
Task CoSwing(BattleCharaObj& striker, Ref<BattleCharaObj> victim)
{
    Battle& battle = striker.GetBattle();
    co_await battle.Run(battle.CoAttackEffect(striker, victim, {.hit = true}));
}

} // namespace

// REVENGE takes precedence over DAMAGE_UP; the two don't add up.
int DamageUp(BattleCharaObj& attacker)
{
    const StatusType type = HasAbility(attacker, REVENGE) ? REVENGE : DAMAGE_UP;
    if (!HasAbility(attacker, type))
        return 0;
    const Chara& chara = *attacker.chara;
    // With 1000 hit points at most and a strength of 15, 701 gives 0, 700 gives 15 and 500 gives
    // 30. The bounds themselves belong to the stronger step.
    const int factor = chara.hp > WidePercent(chara.hpMax, 70) ? 0 : chara.hp > WidePercent(chara.hpMax, 50) ? 1 : 2;
    for (BattleClass::BuffStatus& entry : EntriesOf(attacker).status) {
        if (entry.statusType == type)
            entry.isIconInactive = factor == 0;
    }
    return factor * GetAbilitySuccessPercent(attacker, type);
}

// The three sources compete and the largest wins. With 8 knock-downs, an ability of 10 limited to
// 5 gives 50, while a treaty of 7 gives 56, because passing the count as its own limit leaves the
// treaty uncapped.
int KnockDownPowerUp(const BattleCharaObj& attacker)
{
    const int count = SaveQB().knockDownCount;
    auto bonus = [&](int percent, int limit) { return SafeCast(int64_t{percent} * std::min(limit, count)); };
    const BattleClass::Skill& skill = attacker.chara->skill;
    return std::max(
        {bonus(GetAbilitySuccessPercent(attacker, KNOCKDOWN_POWER_UP), AbilityLimit(attacker, KNOCKDOWN_POWER_UP)),
            FindSkillEntry(attacker, KNOCKDOWN_POWER_UP) ? bonus(skill.knockDownPowerUp, skill.knockDownCountLimit) : 0,
            bonus(TreatyBonus(attacker, KNOCKDOWN_POWER_UP), count)});
}

int Shield(BattleCharaObj& defender, int damage)
{
    const bool hasShield = HasAbility(defender, SHIELD) || FindTreatyEntry(defender, SHIELD);
    // Written on each call, so it tells only of the latest hit. Without a shield the && skips the
    // roll and no random number is drawn.
    defender.shieldEffect =
        hasShield && Roll(CompareAbilityArray(defender, CheckTreatyValue(defender, SHIELD), SHIELD));
    if (!defender.shieldEffect)
        return damage;
    defender.FloatText("シールド");
    const Object& place = defender.hitObject ? *defender.hitObject : defender.Host();
    defender.GetBattle().Effects().SetEffect(place.WorldPosition(), EffectId::SHILED, defender.IsMonster());
    return damage / 2;
}

// On success the counter is 150 percent of the damage before reflection, and the defender still
// takes three quarters of the current damage: 200 for both gives a counter of 300 and damage of
// 150. On failure damageCounter keeps the value it came with.
int DamageCounter(BattleCharaObj& defender, int damage, int damageOriginal, int& damageCounter)
{
    if (!HasAbility(defender, SOMETIME_COUNTER) || !Roll(GetAbilitySuccessPercent(defender, SOMETIME_COUNTER)))
        return damage;
    damageCounter = Percent(damageOriginal, 150);
    return MarkIfZero(AddPercent(damage, -25), defender);
}

bool MetalDefense(const BattleCharaObj& actor)
{
    return HasAbility(actor, METAL_DEFENSE);
}

int Evasion(const BattleCharaObj& actor)
{
    return GetAbilitySuccessPercent(actor, BUFF_EVASION);
}

void Hp1(BattleCharaObj& actor)
{
    Chara& chara = *actor.chara;
    const int slot = CompareAbility(actor, HP1);
    // The slot's count serves as the mark that the ability has been used; any value but 0 blocks a
    // second rescue.
    if (chara.hp > 0 || slot < 0 || chara.ability.GetCount(slot) != 0)
        return;
    // The strength is measured against 60, not 100: a strength of 30 succeeds on draws 0 to 29.
    if (RandomInt(0, 60) >= chara.ability.GetPercent(slot)) // so 60 is a certainty
        return;
    actor.FloatText("HP1耐えた!");
    chara.ability.SetCount(slot, 1);
    chara.hp = 1;
}

void FirstAttack(BattleCharaObj& actor)
{
    BattleClass::Ability& ability = actor.chara->ability;
    const std::optional<int> bonus = Merged(actor, FIRST_ATTACK);
    if (ability.isPreEmptiveEnd || !bonus)
        return;
    actor.FloatText("先手");
    // Restarts the window and reads the old time in one step, since the check for a renewed treaty
    // icon needs to know whether the former window had ended.
    const bool hadRunOut = std::exchange(ability.preEmptiveTime, ATTACK_WINDOW) <= 0;
    // This may be -1 when only a treaty gives the bonus; the damage step passes it on together
    // with the treaty value.
    ability.preEmptiveIndex = static_cast<int8_t>(CompareAbility(actor, FIRST_ATTACK));
    // A treaty's own entry stays for good but has no icon.
    const bool renewsTreaty = TreatyBonus(actor, FIRST_ATTACK) > 0 && hadRunOut && SaveQB().wave >= 2;
    // A treaty's lasting entry already satisfies CheckBuffStatus, so from the second wave on its
    // icon has to be asked for separately, and only if the window had run out.
    if (!CheckBuffStatus(actor, FIRST_ATTACK) || renewsTreaty)
        AddAbilityIcon(actor, FIRST_ATTACK, *bonus);
}

// Only starts the countdown; the bonus itself depends on isPostAttackTime, which isn't set here. A
// call before that flag is set starts the 30 seconds again.
void LastAttack(BattleCharaObj& actor)
{
    BattleClass::Ability& ability = actor.chara->ability;
    if (ability.isPostAttackTime || !Merged(actor, LAST_ATTACK))
        return;
    ability.postAttackTime = ATTACK_WINDOW;
    ability.postAttackIndex = static_cast<int8_t>(CompareAbility(actor, LAST_ATTACK));
}

// The strengths are used as seconds, and ability and treaty both count: 5 and 3 charge the gauges
// by 8 seconds.
void CheckSummonShortening(const BattleCharaObj& user)
{
    ChargeSummons(GetAbilitySuccessPercent(user, SUMMON_GAUGE_SHORTENING));
    ChargeSummons(TreatyBonus(user, SUMMON_GAUGE_SHORTENING));
}

// Assigns the gauge instead of adding to it, so whatever it held before is lost.
void RecastSkillGaugeAbility(BattleCharaObj& user)
{
    if (HasAbility(user, SKILL_SP_HALF))
        user.chara->skill.gaugeTime = static_cast<float>(GetAbilitySuccessPercent(user, SKILL_SP_HALF));
}

// A successful roll fills the skill gauge completely; a failed one leaves it as it is.
void RecastZeroAbility(BattleCharaObj& user)
{
    if (const auto chance = Merged(user, SKILL_COOLTIME_ZERO); chance && Roll(*chance))
        user.chara->skill.gaugeTime = Common::UNIT_MAX_SKILL_GAUGE;
}

void ChargeSummons(int seconds)
{
    BattleClass::Summon& summons = SaveQB().summon;
    for (size_t slot = 0; slot < summons.gaugeArray.size(); ++slot) {
        // The gauge is a fraction of the summon's full time: 10 seconds on a time of 40 add 0.25.
        // The test also keeps a time of 0 out of the division.
        if (summons.timeArray[slot] > 0)
            summons.gaugeArray[slot] += static_cast<float>(seconds) / summons.timeArray[slot];
    }
}

// The percents are all taken from the incoming heal, so they add up and don't compound: 200 with
// HEAL 10 and HEAL_SMALL 5 becomes 230. The healer's repeat bonus, the target's own bonus and the
// weapon then act on that total in turn.
int CheckHealAbility(int heal, const BattleCharaObj& healer, const BattleCharaObj& target)
{
    int64_t total = heal + HealsCastBonus(healer) + Percent(heal, healer.chara->skill.labyrinthHealUp)
        + Percent(heal, ProximateValue(healer, PROXIMATE_HEAL_UP));
    for (StatusType type : {HEAL, HEAL_SMALL}) {
        total += Percent(heal, GetAbilitySuccessPercent(healer, type));
        if (const auto* treaty = FindTreatyEntry(healer, type))
            total += Percent(heal, treaty->statusIndex);
    }
    heal = KnightHealUp(target, SkillPowerUpCount(SafeCast(total), healer));
    const int64_t perPureMonster = WeaponAbilityParam(healer.weapon, PURELY_MONSTER_HEAL_UP);
    // The weapon's percent counts once for each unit of PurelyCount: 5 with a count of 3 makes 115
    // percent.
    return perPureMonster == 0 ? heal : Percent(heal, 100 + perPureMonster * PurelyCount(healer));
}

int CheckHateAbility(int hate, const BattleCharaObj& actor)
{
    return Sum(hate, BestOfEither(actor.chara->ability, HATE, HATE_SMALL));
}

int CheckRegenration(const Chara& chara, StatusType type)
{
    return CompareAbility(chara.ability, type);
}

int CheckRegenrationPoint(const Chara& chara, StatusType type)
{
    return CompareAbilityArrayAllAdd(chara, type);
}

// AMNESIA replaces SUMMON_DAMAGE when both are present.
int SummonDamageUp(const Chara& chara)
{
    return BestOfEither(chara.ability, AMNESIA, SUMMON_DAMAGE);
}

// The damage is worked out before the swing, so changes during the animation don't alter it. A
// result of 0 or less ends the answer without any animation.
Task CoNormalCounter(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> defender)
{
    const int damage = CheckBuffStatus(*defender, COUNTER) ? NormalCounter(*defender, *attacker) : 0;
    if (damage <= 0)
        co_return;
    co_await CoSwing(*defender, attacker);
    Strike(*defender, *attacker, damage, *defender, *attacker);
}

Task CoCounter(Ref<BattleCharaObj> self, Ref<BattleCharaObj> target, int damage)
{
    // The roll comes before the damage test, so a hit of 0 still draws a random number.
    if (!HasAbility(*target, SOMETIME_COUNTER) || !Roll(GetAbilitySuccessPercent(*target, SOMETIME_COUNTER))
        || damage <= 0)
        co_return;
    target->FloatText("カウンター");
    co_await CoSwing(*target, self);
    Strike(*target, *self, damage, *self, *target);
}

Task CoPursuitAttack(Ref<BattleCharaObj> self, Ref<BattleCharaObj> target, int damage)
{
    const bool isSingle = HasAbility(*self, SOMETIME_TWICE_ATTACK);
    const StatusType type = isSingle ? SOMETIME_TWICE_ATTACK : SOMETIME_THREE_ATTACK;
    // One roll decides the whole run, and its chance is one point above the ability's strength.
    if (!HasAbility(*self, type) || !Roll(GetAbilitySuccessPercent(*self, type) + 1))
        co_return;
    for (int left = isSingle ? 1 : 2; left > 0; --left) {
        co_await Seconds(0.5);
        self->FloatText(isSingle ? "追撃" : "連撃");
        co_await CoSwing(*self, target);
        self->GetBattle().UnionActionPreventDamage(*self, *target);
        // The limit of 1 for a metal defender holds for each strike, so a run of two can still do
        // 2.
        Strike(*self, *target, MetalDefense(*target) ? std::min(damage, 1) : damage, *self, *target);
    }
}

} // namespace game::BattleCoAbility
