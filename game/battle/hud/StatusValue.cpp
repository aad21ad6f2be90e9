/*
 * Turns one status entry of an actor into the short text and the tone shown for it. Of asks
 * BareValue, which sorts out ailments and debuffs first and leaves the rest to OwnText; where that
 * has no answer, a signed percentage is shown. Nothing is kept, so the result holds only for the
 * actor's state at the call.
 */
#include "game/battle/hud/StatusValue.h"

#include "engine/format/Format.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"

namespace game {

namespace {

using namespace BattleUtils;
using enum SkillParam::StatusType;

constexpr char CLEAR_DISABLE[] = "(解除不可)";

std::string Plus(int64_t percent)
{
    return Format("+{0}%", percent);
}

// The percent of the actor's ability of that type, so many times.
std::optional<std::string> AbilityTimes(const BattleCharaObj& actor, StatusType type, int times)
{
    const int slot = CompareAbility(actor, type);
    // Without such an ability the answer is empty, and BareValue falls back to the entry's own
    // value.
    if (slot < 0)
        return std::nullopt;
    return Plus(int64_t{actor.chara->ability.GetPercent(slot)} * times);
}

std::optional<std::string> Revenge(const BattleCharaObj& actor)
{
    const Chara& chara = *actor.chara;
    // The ability counts twice at 50 percent of the maximum HP or less, once up to 70, and not at
    // all above: an ability of 20 gives "+40%", "+20%" or "+0%". The lower limit is tested first,
    // as it also lies within the higher one.
    const int times = chara.hp <= WidePercent(chara.hpMax, 50) ? 2 : chara.hp <= WidePercent(chara.hpMax, 70) ? 1 : 0;
    return AbilityTimes(actor, HasAbility(actor, REVENGE) ? REVENGE : DAMAGE_UP, times);
}

// Nothing for the types that show a plain percentage.
std::optional<std::string> OwnText(const BattleCharaObj& actor, const BattleClass::BuffStatus& entry, int value)
{
    const Chara& chara = *actor.chara;
    switch (entry.statusType) {
    case BUFF_SPEED:
    case REGEN:
    case SPEED_SMALL:
    case DAMAGE_CUT:
    case HATE_LIMITED: return Format(value < 0 ? "{0}" : "+{0}", value);
    case DAMAGE_UP:
    case REVENGE: return Revenge(actor);
    case FIRST_ATTACK: return "30秒";
    case CHARGE_SKILL: return chara.skill.isChargeSkill ? Format("{0}秒", ToInt(chara.skill.chargeSkillWaitTime)) : "";
    // An empty text is an answer too: it keeps the percentage away, which nullopt would let
    // through.
    case SKILL_COUNTER:
    case TANDEM_COUNTER:
    case SUMMON_COUNTER:
    case DEFENSE_BUFF_INVALID:
    case CONTINUE_ATTACK_DAMAGE:
    case COUNTER:
    case CRITICAL_SKILL_UP:
    case EVASION_SKILL_UP: return "";
    case LAST_ATTACK:
        return Plus(
            CompareAbilityTreatyValue(actor, chara.ability.postAttackIndex, CheckTreatyValue(actor, LAST_ATTACK)));
    case PRIORITY_JOB_ATTACK: return CompareJobParam(entry.skillId, entry.statusIndex);
    case ELEMENT_ENCHANT: return std::string(ElementParamExt::NotationName(actor.element));
    case DAMAGE_ATTACK_ADD: return AbilityTimes(actor, DAMAGE_ATTACK_ADD, chara.ability.damageAttackAddCount);
    case DAMAGE_DEFENSE_ADD: return AbilityTimes(actor, DAMAGE_DEFENSE_ADD, chara.ability.damageDefenseAddCount);
    default: return std::nullopt;
    }
}

StatusValue BareValue(const BattleCharaObj& actor, const BattleClass::BuffStatus& entry, int value)
{
    using enum StatusValue::Tone;
    const StatusType type = entry.statusType;
    if (IsStatusAilment(type) || IsStatusAilment2(type))
        return {};
    // The minus is put in front here, so a strength of 10 reads "-10" for speed and "-10%"
    // otherwise.
    if (IsStatusDebuff(type))
        return {Format(type == DEBUFF_SPEED ? "-{0}" : "-{0}%", value), Loss};
    const std::string percentage = value < 0 ? Format("{0}%", value) : Plus(value);
    return {OwnText(actor, entry, value).value_or(percentage), value < 0 ? Loss : Gain};
}

} // namespace

StatusValue StatusValue::Of(const BattleCharaObj& actor, const BattleClass::BuffStatus& entry, int value)
{
    StatusValue shown = BareValue(actor, entry, value);
    // An ailment has no text of its own, so there the note stands alone.
    if (entry.isClearDisable)
        shown.text += CLEAR_DISABLE;
    return shown;
}

} // namespace game
