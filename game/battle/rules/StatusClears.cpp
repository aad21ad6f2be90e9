/*
 * Ends statuses on an actor: by family, by single type, or all at once for a restart. Removing an
 * entry has two halves, since its effects on the actor's skill record, element or maximum HP are
 * undone first and the entry is emptied after. Entries are emptied in place while a loop runs, and
 * BuffPop closes the gaps once the loop is over. Clears that arrive as a skill's status slot enter
 * through SetNoIconStatus, which passes them on to the same functions.
 */
#include "game/battle/rules/StatusStore.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/battle/SkillData.h"
#include "game/sound/SoundManager.h"

namespace game::StatusRules {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr StatusSet DEBUFFS{{DEBUFF_ATTACK, DEBUFF_EVASION}};
constexpr StatusSet DEBUFFS_AND_DAMAGE{{DEBUFF_ATTACK, DEBUFF_EVASION}, CONTINUE_DAMAGE};
constexpr StatusSet BUFFS{{HP1, BUFF_PHANTOM_RESIST}, {BUFF_FIRE_RESIST, SUPPORTER_KILLER},
    {SKILL_REUSE_TIME, SKILL_POWER_UP}, {DAMAGE_REFLECTION_FIRE, HP_UP}, {CUT_DAMAGE_FIRE, ATTACK_UP}, ALL_STATUS_UP,
    {SHIELD_COUNT, DAMAGE_CUT}, PROTECT_ALLY, HATE_LIMITED, {TANDEM_POWER_UP, TANDEM_COUNTER}, SUMMON_COUNTER,
    DEFENSE_BUFF_INVALID, PRIORITY_JOB_ATTACK, PERCENT_REGEN};

// Reads the type and the summon flag from the entry, so it must run before the entry is emptied.
// Types without a case here have nothing to undo beyond the entry itself.
void UndoEffects(BattleCharaObj& holder, const BuffStatus& entry)
{
    BattleClass::Skill& skill = holder.chara->skill;
    if (IsBetween(entry.statusType, ASSIMILATION_FIRE, ASSIMILATION_DARK))
        skill.assimilationElement = 0;
    if (IsBetween(entry.statusType, STRONG_FIRE, STRONG_DARK)) {
        // The position in the STRONG family is also the index in the three arrays, so the enum and
        // the arrays must keep one order.
        const int element = PositionOf(entry.statusType, STRONG_FIRE);
        skill.strongElement[element] = skill.isStrongElement[element] = false;
        skill.damageAmount[element] = 0;
    }
    switch (entry.statusType) {
    case SLEEP: holder.motion->PlayCrossFade(BattleMotion::IDLE); break;
    case SKILL_POWER_UP: skill.skillPowerUp = 0; break;
    case HP_UP: HpBuffReset(holder, entry.isSummonSkill); break;
    case SHIELD_COUNT: skill.shieldCount = 0; break;
    case KNOCKDOWN_POWER_UP: skill.knockDownCountLimit = skill.knockDownPowerUp = 0; break;
    case COUNTER:
        skill.normalCounterPercent = skill.normalCounterMaxCount = skill.normalCounterCount = 0;
        skill.counterDamageAttackUpCount = 0;
        break;
    // The enchantment is stored as the element plus one, so 0 means none. Without that test, a
    // second clear would put an outdated buffered element back on the actor.
    case ELEMENT_ENCHANT:
        if (std::exchange(skill.elementEnchant, 0) != 0)
            holder.element = holder.elementEnchantBuffer;
        holder.RefreshElementIcons();
        break;
    default: break;
    }
}

// Shows the text even when no entry matched. Emptied entries keep their places, so the loop can go
// on, and callers that want a compact list call BuffPop afterwards.
void SerchTypeArray(BattleCharaObj& actor, const StatusSet& types, std::string_view text)
{
    for (BuffStatus& entry : EntriesOf(actor).status) {
        // A monster keeps the buffs that a summon gave it, while debuffs from a summon can still
        // be cleared.
        const bool isSummonsGift = actor.IsMonster() && entry.isSummonSkill && !IsStatusDebuff(entry.statusType);
        if (entry.skillId == 0 || !types.Has(entry.statusType) || entry.isClearDisable || isSummonsGift)
            continue;
        // The removal is sent while the entry still holds its skill and type.
        UnionSendRemoval(actor, entry);
        BuffClear2(actor, entry);
    }
    actor.FloatText(text);
}

void Cure(BattleCharaObj& actor, StatusType ailment)
{
    if (BuffStatus* entry = FindSkillEntry(actor, ailment))
        BuffClear2(actor, *entry);
}

} // namespace

// UndoEffects needs the entry's contents, so the two clears come last.
void BuffClear2(BattleCharaObj& holder, BuffStatus& entry)
{
    UndoEffects(holder, entry);
    entry.Clear();
    entry.Clear2();
}

// Ends the HP raise of one source, summon or actor, and rebuilds the maximum from the original
// value. With an original of 1000 and a remaining raise of 10 percent from the other source, the
// maximum becomes 1100; with none left it returns to 1000.
void HpBuffReset(BattleCharaObj& actor, bool isSummon)
{
    BattleClass::Skill& skill = actor.chara->skill;
    (isSummon ? skill.maxHpUpTimeSummon : skill.maxHpUpTime) = 0;
    if (!skill.isMaxHpUp)
        return;
    const int other = EntriesOf(actor).StatusCheckSummon(HP_UP, !isSummon);
    // The other source counts only if it has both an entry and time left.
    skill.isMaxHpUp = other >= 0 && (isSummon ? skill.maxHpUpTime : skill.maxHpUpTimeSummon) > 0;
    const int percent = skill.isMaxHpUp ? Combine(HP_UP, 0, StrengthOf(actor, EntriesOf(actor).Get(other))) : 0;
    SetFullHpMax(*actor.chara, skill.maxHpUpOriginal + WidePercent(skill.maxHpUpOriginal, percent));
}

// Moves the entries that have a type to the front in their old order, then empties the leftover
// tail, which would otherwise hold stale copies.
void BuffPop(BattleCharaObj& actor)
{
    for (BuffStatus& entry : std::ranges::remove(EntriesOf(actor).status, NONE, &BuffStatus::statusType)) {
        entry.Clear();
        entry.Clear2();
    }
}

// Empties the entry without undoing its effects, and leaves one from a summon treaty alone.
void StatusTypeClear(BattleCharaObj& actor, StatusType type)
{
    if (BuffStatus* entry = FindEntry(actor, type); entry && !entry->isSummonTreaty)
        entry->Clear();
    BuffPop(actor);
}

void DebuffClear(BattleCharaObj& actor)
{
    SerchTypeArray(actor, DEBUFFS, "デバフ解除");
}

void DebuffStatusClear(BattleCharaObj& actor)
{
    SerchTypeArray(actor, DEBUFFS_AND_DAMAGE, "デバフ解除");
    BuffPop(actor);
}

void BuffStatusClear(BattleCharaObj& actor)
{
    SerchTypeArray(actor, BUFFS, "バフ解除");
    BuffPop(actor);
}

void ChargeSkillIconStop(BattleCharaObj& actor)
{
    SerchTypeArray(actor, {CHARGE_SKILL}, "バフ解除");
    BuffPop(actor);
}

void AilmentClear(BattleCharaObj& actor)
{
    for (StatusType ailment : {POISON, SLEEP, PARALYSIS, SILENT, PHANTOM})
        Cure(actor, ailment);
    BuffPop(actor);
}

void RestartClear(BattleCharaObj& actor)
{
    DebuffStatusClear(actor);
    BuffStatusClear(actor);
    AilmentClear(actor);
    // Walks the enum, so the stacked ailments must stay consecutive from BURN to BLEEDING.
    for (StatusType type = BURN; type <= BLEEDING; type = Nth(type, 1))
        ClearStackAilment(actor, type);
    // The record has 0 for a unit that began the battle fallen.
    if (const int64_t atStart = Slot(SaveQB().unitHpMaxArray, actor.selfIndex); actor.IsUnit() && atStart > 0)
        SetFullHpMax(*actor.chara, atStart);
}

// Handles the types that act at once and leave no entry; other types fall through untouched, so it
// can be called for any grant.
void SetNoIconStatus(BattleCharaObj& target, const StatusGrant& grant)
{
    const StatusType type = grant.Type();
    if (type == DEBUFF_CLEAR) {
        DebuffClear(target);
    } else if (type == BUFF_CLEAR) {
        BuffStatusClear(target);
    } else if (type == AILMENT_CLEAR) {
        AilmentClear(target);
        target.FloatText("状態異常解除");
    } else if (IsBetween(type, POISON_CLEAR, PHANTOM_CLEAR)) {
        // The clear types must follow the order of the ailments they cure: the type two places
        // after POISON_CLEAR cures the ailment two places after POISON.
        Cure(target, Nth(POISON, PositionOf(type, POISON_CLEAR)));
    } else if (IsBetween(type, BURN_CLEAR, BLEEDING_CLEAR)) {
        ClearStackAilment2(target, Nth(BURN, PositionOf(type, BURN_CLEAR)), grant.skill.GetPercent(grant.index));
    }
}

void SEStatsClear()
{
    PlaySound("StatsClear");
}

} // namespace game::StatusRules
