/*
 * Reduces a condition row to a set of bits, one for each limit, and builds both the wording and
 * the check on them. Weapons and accessories are first resolved to their row, with a default row
 * where there is none. The check compares just the fields whose bit is set, and a weapon must also
 * belong to the unit's job.
 */
#include "game/equipment/EquipCondition.h"

#include "game/core/rules/ParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/EquipConditionData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game::EquipCondition {
namespace {

// Relies on a default-constructed record setting no limit in GetCondition. Changing the record's
// defaults could restrict every piece that has no row.
const EquipConditionData& ConditionOf(int conditionId)
{
    static const EquipConditionData unlimited;
    const EquipConditionData* condition = Tables().GetEquipConditionDataTable().Find(conditionId);
    return condition ? *condition : unlimited;
}

Verdict Check(const EquipConditionData& condition, const UnitListData& unit, int technic)
{
    // A flag is raised when the limit exists and the unit misses it. With a technic limit of 50, a
    // unit at 49 raises the flag and one at 50 doesn't.
    const Bit bits = GetCondition(condition);
    return {
        .flagCondiElement = (bits & Element) && unit.element != condition.element,
        .flagCondiChara = (bits & Chara) && unit.id != condition.unit_id,
        .flagCondiTechnic = (bits & Technic) && technic < condition.technic,
        .flagConditionJob = (bits & Job) && unit.job != condition.job,
    };
}

} // namespace

Bit GetCondition(const EquipConditionData& condition)
{
    // Starts at 1, not 0: limits on element and technic give 1 + 2 + 8 = 11.
    int bits = None;
    if (condition.element != ElementParam::Element::NONE && condition.element != ElementParam::Element::MAX)
        bits |= Element;
    if (condition.unit_id != 0)
        bits |= Chara;
    if (condition.technic >= 1)
        bits |= Technic;
    // Only MAX means no job limit here, whereas the element has both NONE and MAX for that.
    if (condition.job != UnitParam::Job::MAX)
        bits |= Job;
    return static_cast<Bit>(bits);
}

Bit GetCondition(const WeaponListData& weapon)
{
    return GetCondition(ConditionOf(weapon.condition_id));
}

Bit GetCondition(const AccessoryListData& accessory)
{
    return GetCondition(ConditionOf(accessory.condition_id));
}

Bit GetCondition(int weaponMasterId)
{
    const WeaponListData* weapon = Tables().GetWeaponListDataTable().Find(weaponMasterId);
    // An unknown weapon gives None, which is 1, so callers should use HasFlag and not compare with
    // zero.
    return weapon ? GetCondition(*weapon) : None;
}

bool HasFlag(Bit bits)
{
    // Masks out None: 1 gives false, 9 gives true.
    return (bits & ~None) != 0;
}

std::string Get(const EquipConditionData& condition)
{
    const Bit bits = GetCondition(condition);
    // The order decides which limit is named when there are several, although Check tests them
    // all.
    if (bits & Job)
        return GetJob(condition);
    if (bits & Element)
        return GetElement(condition);
    if (bits & Chara)
        return GetUnitName(condition);
    return bits & Technic ? GetNeedTechnic(condition) : "";
}

std::string GetJob(const EquipConditionData& condition)
{
    const bool hasName = condition.job >= UnitParam::Job::Knight && condition.job <= UnitParam::Job::MAX;
    return hasName ? ParamExt::NotationName(condition.job) + "専用" : "";
}

std::string GetElement(const EquipConditionData& condition)
{
    return fmt::format("{}属性専用", ElementParamExt::NotationName(condition.element));
}

std::string GetUnitName(const EquipConditionData& condition)
{
    if (condition.unit_id == 0)
        return "";
    const UnitListData& unit = Tables().GetUnitListDataTable().At(condition.unit_id);
    return NameOf(unit.rarity) + unit.unit_name + "専用";
}

std::string GetNeedTechnic(const EquipConditionData& condition)
{
    return fmt::format("技量{}以上", condition.technic);
}

Verdict Check(const WeaponListData& weapon, const UnitListData& unit, int technic)
{
    // The other flags stay false here because they were not tested, not because the condition is
    // met.
    if (WaponParamExt::EquipJob(weapon.weapon_category) != unit.job)
        return {.isOtherJobsWeapon = true};
    return Check(ConditionOf(weapon.condition_id), unit, technic);
}

Verdict Check(const AccessoryListData& accessory, const UnitListData& unit, int technic)
{
    return Check(ConditionOf(accessory.condition_id), unit, technic);
}

} // namespace game::EquipCondition
