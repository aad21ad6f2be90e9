// The families of status types, and the look-ups of skills. A number that names no type belongs to no family.
#pragma once

#include "game/data/kinds/SkillParam.h"

#include <array>

namespace game {
class BattleCharaObj;
struct Chara;
struct SkillData;
struct SkillStatusType;
namespace BattleClass {
struct BuffStatus;
struct BuffStatusArray;
} // namespace BattleClass
} // namespace game

namespace game::BattleUtils {

using SkillParam::StatusType;

// Families are runs of the enumeration, in the order of the elements, races or ailments that they concern.
constexpr bool IsBetween(StatusType type, StatusType first, StatusType last)
{
    return type >= first && type <= last;
}

constexpr StatusType Nth(StatusType first, int position)
{
    return static_cast<StatusType>(static_cast<int>(first) + position);
}

constexpr int PositionOf(StatusType type, StatusType first)
{
    return static_cast<int>(type) - static_cast<int>(first);
}

constexpr int STATUS_TYPE_COUNT = static_cast<int>(StatusType::PURELY_MONSTER_DEFENSE_UP) + 1;

// Written as single types and runs: `StatusSet{HP1, {POISON, PHANTOM}}`.
class StatusSet {
public:
    struct Run {
        constexpr Run(StatusType only) : Run(only, only) {}
        constexpr Run(StatusType first, StatusType last) : first(first), last(last) {}
        StatusType first, last;
    };

    constexpr StatusSet(std::initializer_list<Run> runs)
    {
        for (Run run : runs) {
            for (StatusType type = run.first; type <= run.last; type = Nth(type, 1))
                members[static_cast<size_t>(type)] = true;
        }
    }

    constexpr bool Has(StatusType type) const
    {
        return static_cast<size_t>(type) < members.size() && members[static_cast<size_t>(type)];
    }

private:
    std::array<bool, STATUS_TYPE_COUNT> members{};
};

bool IsStatusAilment(StatusType type); // poison to phantom
bool IsStatusAilment2(StatusType type); // those that stack: burn to bleeding
bool IsStatusDebuff(StatusType type);
bool IsStatusRandomBuff(StatusType type);
bool IsStatusRandomBuffOpponent(StatusType type);
bool IsStatusBuffInverse(StatusType type); // a parameter of 1 sends it to the other side
bool IsStatusSelf(StatusType type); // goes to the user's own side
bool IsStatusBuffDebuff(StatusType type); // takes a timed entry
bool IsOnlySelf(StatusType type); // lands on nobody but the user
bool IsAbilityBuffDebuff(StatusType type); // the giver's BUFF_UP or DEBUFF_UP strengthens it
bool IsIconInactive(StatusType type); // from a skill, it has no icon
bool IsAbilityIconInactive(StatusType type); // from an ability, it has none; true also for unknown numbers
bool IsAbilityIconInactive2(StatusType type, const BattleCharaObj& actor); // it has none while its condition is unmet

// The sign of an id is ignored. An unknown one is reported and answers row 0.
const SkillData& FindSkill(int masterId);
const SkillStatusType& FindSkillStatus(int masterId);

// The first and the last of a skill's status slots with this type, or -1. NONE is never found.
int CompareSkillStatusIndex(const SkillData& skill, StatusType type);
int FindSkillType(const SkillData& skill, StatusType type);
bool CompareSkillStatus(const SkillData& skill, StatusType type);
bool IsInverted(const SkillData& skill, int index); // that slot goes to the side that its type normally doesn't
bool IsAttackSkill(const SkillData& skill);
bool IsPhysicalSkill(const SkillData& skill);
bool IsSupportSkill(const SkillData& skill);

BattleClass::BuffStatusArray& EntriesOf(const BattleCharaObj& actor);
// The actor's first status entry of a type, from any source, from a skill or from a treaty; or null.
BattleClass::BuffStatus* FindEntry(const BattleCharaObj& actor, StatusType type);
BattleClass::BuffStatus* FindSkillEntry(const BattleCharaObj& actor, StatusType type);
BattleClass::BuffStatus* FindTreatyEntry(const BattleCharaObj& actor, StatusType type);
bool CheckBuffStatus(const BattleCharaObj& actor, StatusType type); // from any source
// The parameter of the skill that gave the actor this status, or -1.
int GetSkillStatusParam(const BattleCharaObj& actor, StatusType type);
int GetSkillSuccessPercent(const BattleCharaObj& actor, StatusType type); // of that skill, or 0
bool IsSkillNG(const Chara& chara); // asleep, paralysed or silenced
bool IsPhantom(const BattleCharaObj& attacker); // rolls whether this hit misses

} // namespace game::BattleUtils
