/*
 * Sorts status types into families and leads from an actor and a type to its status entry, skill
 * row or parameter. Most family tests read nothing but the number itself, through inclusive runs
 * of the enumeration or constant StatusSet tables, so moving or inserting a value in the
 * enumeration changes who belongs without any error here. Look-ups go in steps: the actor's entry
 * array gives an index, a negative index becomes null, and the entry's skillId and statusIndex
 * then lead to the row and the slot that the status came from.
 */
#include "game/battle/rules/Vocabulary.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"

namespace game::BattleUtils {
namespace {

using enum StatusType;

// Callers get a reference in every case and need no null check. The price is that a wrong id shows
// up as the figures of row 0 and a report under the asker's name, not as a stop.
template <class Row>
const Row& RowOrEmpty(int masterId, std::string_view asker)
{
    // Widened to 64 bits before abs, because the absolute value of the lowest int doesn't fit in
    // an int.
    const int id = SafeCast(std::abs(int64_t{masterId}));
    const auto& table = Tables().GetTable<Row>();
    if (const Row* row = table.Find(id))
        return *row;
    Utils::CrashReport(asker, "id=" + std::to_string(id));
    return table.At(0);
}

// Turns the array's "not found" index into null. The pointer leads into the actor's own array, so
// a write through it changes the actor, even though the actor comes in as const.
BattleClass::BuffStatus* EntryAt(const BattleCharaObj& actor, int index)
{
    return index < 0 ? nullptr : &EntriesOf(actor).Get(index);
}

} // namespace

bool IsStatusAilment(StatusType type)
{
    // Both ends belong to the run, here and in the other range tests.
    return IsBetween(type, POISON, PHANTOM);
}

bool IsStatusAilment2(StatusType type)
{
    return IsBetween(type, BURN, BLEEDING);
}

bool IsStatusDebuff(StatusType type)
{
    return IsBetween(type, DEBUFF_ATTACK, DEBUFF_EVASION);
}

bool IsStatusRandomBuff(StatusType type)
{
    return IsBetween(type, RANDOM_BUFF_SELF, RANDOM_DEBUFF_OPPONENT);
}

bool IsStatusRandomBuffOpponent(StatusType type)
{
    return type == RANDOM_BUFF_OPPONENT || type == RANDOM_DEBUFF_OPPONENT;
}

bool IsStatusBuffInverse(StatusType type)
{
    // Of the four random types, the two taken here are the buff for the opponent and the debuff
    // for oneself. IsStatusRandomBuffOpponent pairs them differently, by who receives them.
    static constexpr StatusSet TYPES{{POISON, PHANTOM}, {BUFF_ATTACK, BUFF_EVASION}, {DEBUFF_ATTACK, DEBUFF_EVASION},
        {DEBUFF_CLEAR, AILMENT_CLEAR}, RANDOM_BUFF_OPPONENT, RANDOM_DEBUFF_SELF};
    return TYPES.Has(type);
}

bool IsStatusSelf(StatusType type)
{
    // A pair in inner braces is a run with both ends included; a lone name is a single type. The
    // table is constexpr, so it is built at compile time and a test is one array read.
    static constexpr StatusSet TYPES{{HP1, BUFF_PHANTOM_RESIST}, {BUFF_FIRE_RESIST, DRAGON_KILLER},
        {WARRIOR_KILLER, HATE_ZERO_MULTI}, {EQUIPMENT_SWORD, DEBUFF_CLEAR}, {AILMENT_CLEAR, PHANTOM_CLEAR},
        {SP_UP, ATTACK_UP}, {PHYSICAL_RESIST_UP, ALL_ELEMENT_DEFENCE}, ALL_STATUS_UP, {SHIELD_COUNT, DAMAGE_CUT},
        ELEMENT_HEAL, HP_HEAL_POINT, PROTECT_ALLY, NORMAL_ATTACK_BAN, HATE_LIMITED, {TANDEM_POWER_UP, TANDEM_COUNTER},
        {BEAST_DEFENSE, SKILL_MITIGATION}, DEFENSE_BUFF_INVALID, DEBUFF_RESIST, PRIORITY_JOB_ATTACK, PERCENT_REGEN,
        COUNTER, {BURN_RESIST, ELEMENT_CHANGE}, PROTECT_ALLY_ALL, RANDOM_BUFF_SELF, RANDOM_DEBUFF_SELF};
    return TYPES.Has(type);
}

bool IsStatusBuffDebuff(StatusType type)
{
    static constexpr StatusSet TYPES{{HP1, BUFF_DARKNESS_RESIST}, {CONTINUE_DAMAGE, HP_UP}, BUFF_CLEAR,
        {PHYSICAL_RESIST_UP, ALL_ELEMENT_DEFENCE}, ALL_STATUS_UP, {SHIELD_COUNT, DAMAGE_CUT}, PROTECT_ALLY,
        NORMAL_ATTACK_BAN, HATE_LIMITED, {TANDEM_POWER_UP, TANDEM_COUNTER}, {BEAST_DEFENSE, SUMMON_COUNTER},
        SKILL_MITIGATION, DEFENSE_BUFF_INVALID, DEBUFF_RESIST, PRIORITY_JOB_ATTACK, PERCENT_REGEN,
        CONTINUE_ATTACK_DAMAGE, COUNTER, {BURN, BLEEDING_RESIST}, ELEMENT_ENCHANT, PROTECT_ALLY_ALL,
        {RANDOM_BUFF_SELF, RANDOM_DEBUFF_OPPONENT}};
    return TYPES.Has(type);
}

bool IsOnlySelf(StatusType type)
{
    static constexpr StatusSet TYPES{{ASSIMILATION_FIRE, DAMAGE_CUT}, PROTECT_ALLY, NORMAL_ATTACK_BAN, HATE_LIMITED,
        SKILL_COUNTER, TANDEM_COUNTER, {CHARGE_SKILL, SKILL_MITIGATION}, PRIORITY_JOB_ATTACK, COUNTER,
        PROTECT_ALLY_ALL};
    return TYPES.Has(type);
}

bool IsAbilityBuffDebuff(StatusType type)
{
    static constexpr StatusSet TYPES{{BUFF_ATTACK, BUFF_DARKNESS_RESIST}, SKILL_POWER_UP,
        {DAMAGE_REFLECTION_FIRE, DAMAGE_REFLECTION_ALL}, ALL_STATUS_UP, {SHIELD_COUNT, DAMAGE_CUT}, PROTECT_ALLY,
        HATE_LIMITED, {TANDEM_POWER_UP, SUMMON_REFLECTION}, {BEAST_DEFENSE, MONSTER_DEFENSE},
        {KNOCKDOWN_POWER_UP, TANDEM_MITIGATION}, SKILL_MITIGATION, PROTECT_ALLY_ALL};
    return TYPES.Has(type);
}

bool IsIconInactive(StatusType type)
{
    static constexpr StatusSet TYPES{{BEAST_KILLER, SUPPORTER_KILLER}, SKILL_REUSE_TIME, SUMMON_GAUGE_UP,
        TANDEM_TIME_UP, {SKILL_SP_HALF, SHIELD}, {SKILL_COOLTIME_ZERO, AMNESIA}, {BUFF_UP, GOLD_UP}, ELEMENT_HEAL,
        FIXATION_DAMAGE, AILMENT_ADD_DAMAGE, NORMAL_ATTACK_BAN, KNOCKDOWN_POWER_UP, BUFF_TIME_EXTEND,
        DEBUFF_TIME_EXTEND, {ELEMENT_UNIT_HP_UP, LABYRINTH_BLUE_BONUS}, DEBUFF_ADD_DAMAGE, {BURN, BLEEDING},
        {PURELY_MONSTER_ATTACK_UP, PURELY_MONSTER_DEFENSE_UP}};
    return TYPES.Has(type);
}

bool IsAbilityIconInactive(StatusType type)
{
    // This table lists the types that do have an icon, the reverse of IsIconInactive, and the
    // answer is negated. A type added to the enumeration therefore has no ability icon until it is
    // named here.
    static constexpr StatusSet SHOWN{SKILL_POWER_UP, FIRST_ATTACK, ALL_STATUS_UP, {SHIELD_COUNT, ASSIMILATION_DARK},
        LAST_ATTACK, {BURN, BLEEDING}, DAMAGE_ATTACK_ADD, DAMAGE_DEFENSE_ADD, CRITICAL_SKILL_UP, EVASION_SKILL_UP};
    return !SHOWN.Has(type);
}

bool IsAbilityIconInactive2(StatusType type, const BattleCharaObj& actor)
{
    // The position in the run is the index into isStrongElement: STRONG_FIRE reads element 0, the
    // type after it element 1. The flags must keep the order of the enumeration.
    if (IsBetween(type, STRONG_FIRE, STRONG_DARK))
        return !actor.chara->skill.isStrongElement[PositionOf(type, STRONG_FIRE)];
    const BattleClass::Ability& ability = actor.chara->ability;
    switch (type) {
    case LAST_ATTACK: return !ability.isPostAttackTime;
    case CRITICAL_SKILL_UP: return !ability.isCriticalSkillUpOnce;
    case EVASION_SKILL_UP: return !ability.isEvasionSkillUpOnce;
    // These two hide the icon while their count is still 0; the first counted addition shows it.
    case DAMAGE_ATTACK_ADD: return ability.damageAttackAddCount < 1;
    case DAMAGE_DEFENSE_ADD: return ability.damageDefenseAddCount < 1;
    // A type without a condition of its own isn't hidden by this test. IsAbilityIconInactive has
    // to be asked separately.
    default: return false;
    }
}

const SkillData& FindSkill(int masterId)
{
    return RowOrEmpty<SkillData>(masterId, "FindSkill()");
}

const SkillStatusType& FindSkillStatus(int masterId)
{
    return RowOrEmpty<SkillStatusType>(masterId, "FindSkillStatusData()");
}

int CompareSkillStatusIndex(const SkillData& skill, StatusType type)
{
    // Searches from the front, so the lowest slot wins. For a skill with the types BUFF_ATTACK,
    // POISON, BUFF_ATTACK, asking for BUFF_ATTACK gives 0 here and 2 from FindSkillType.
    const auto found = std::ranges::find(skill.statuses, type, &SkillData::Status::type);
    // NONE is ruled out by hand, since a slot that holds NONE would otherwise match it.
    return type == NONE || found == skill.statuses.end() ? -1 : static_cast<int>(found - skill.statuses.begin());
}

int FindSkillType(const SkillData& skill, StatusType type)
{
    // Counts down from the highest slot and stops at the first match. With no match, or with NONE,
    // the loop runs past slot 0 and leaves -1, which is the answer.
    int index = SkillParam::MAX::SKILL_STATUS - 1;
    while (index >= 0 && (type == NONE || skill.GetStatusType(index) != type))
        --index;
    return index;
}

bool CompareSkillStatus(const SkillData& skill, StatusType type)
{
    return CompareSkillStatusIndex(skill, type) >= 0;
}

bool IsInverted(const SkillData& skill, int index)
{
    // Both halves are needed: for a type outside the inverse family, a parameter of 1 doesn't turn
    // the slot round.
    return skill.GetParam(index) == 1 && IsStatusBuffInverse(skill.GetStatusType(index));
}

bool IsAttackSkill(const SkillData& skill)
{
    return IsPhysicalSkill(skill) || skill.skill_type == SkillParam::SkillType::MAGIC_ATTACK;
}

bool IsPhysicalSkill(const SkillData& skill)
{
    return skill.skill_type == SkillParam::SkillType::PHYSICAL_ATTACK;
}

bool IsSupportSkill(const SkillData& skill)
{
    return skill.skill_type == SkillParam::SkillType::SUPPORT
        || skill.skill_type == SkillParam::SkillType::SUPPORT_SELF;
}

BattleClass::BuffStatusArray& EntriesOf(const BattleCharaObj& actor)
{
    return actor.chara->status.buffStatusArray;
}

BattleClass::BuffStatus* FindEntry(const BattleCharaObj& actor, StatusType type)
{
    // The three finders differ in the array method they ask, and so in which sources count. Pick
    // by source: a status that comes from a treaty alone is a matter for FindTreatyEntry or
    // FindEntry.
    return EntryAt(actor, EntriesOf(actor).StatusCheckAll(type));
}

BattleClass::BuffStatus* FindSkillEntry(const BattleCharaObj& actor, StatusType type)
{
    return EntryAt(actor, EntriesOf(actor).StatusCheck(type));
}

BattleClass::BuffStatus* FindTreatyEntry(const BattleCharaObj& actor, StatusType type)
{
    return EntryAt(actor, EntriesOf(actor).StatusCheckTreaty(type));
}

bool CheckBuffStatus(const BattleCharaObj& actor, StatusType type)
{
    return FindEntry(actor, type);
}

int GetSkillStatusParam(const BattleCharaObj& actor, StatusType type)
{
    const auto* entry = FindEntry(actor, type);
    // The entry remembers which slot of the skill it came from, so a skill with two slots of one
    // type still answers with the right one.
    return entry ? FindSkill(entry->skillId).GetParam(entry->statusIndex) : -1;
}

int GetSkillSuccessPercent(const BattleCharaObj& actor, StatusType type)
{
    const auto* entry = FindSkillEntry(actor, type);
    if (!entry)
        return 0;
    const SkillData& skill = FindSkill(entry->skillId);
    // Unlike GetSkillStatusParam, this finds the slot by type, so the first slot of that type
    // decides.
    return skill.GetSuccessPercent(CompareSkillStatusIndex(skill, type));
}

bool IsSkillNG(const Chara& chara)
{
    // Asks with StatusCheck, as FindSkillEntry does, so it covers statuses from skills. One of the
    // three is enough.
    return std::ranges::any_of(std::array{SLEEP, PARALYSIS, SILENT},
        [&](StatusType type) { return chara.status.buffStatusArray.StatusCheck(type) >= 0; });
}

bool IsPhantom(const BattleCharaObj& attacker)
{
    const auto* entry = FindSkillEntry(attacker, PHANTOM);
    // Without an entry the && stops early and no roll is made. With one, the chance is the percent
    // of the very slot that gave the status.
    return entry && Roll(FindSkill(entry->skillId).GetPercent(entry->statusIndex));
}

} // namespace game::BattleUtils
