/*
 * Reads a skill's columns, answers questions about the skill as a whole, and looks up the words
 * for a status. The questions are worked out from the loaded fields on each call, with nothing
 * cached. The status words come from the shared tables, so those have to be loaded before
 * StatusTypeName or StatusTypeDescription is called.
 */
#include "game/data/records/battle/SkillData.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Columns.h"

namespace game {

using SkillParam::StatusType;

void SkillData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("skill_id", skill_id);
    columns.Strict("level", level);
    columns.Text("name", name);
    columns.Strict("recast_time", recast_time);
    columns.Text("description", description);
    columns.Text("description_cutin", description_cutin);
    columns.Strict("icon_id", icon_id);
    columns.Strict("effect_id", effect_id);
    columns.Strict("tandem_id", tandem_id);
    columns.Strict("cutin_flag", cutin_flag);
    columns.Strict("motion_id", motion_id);
    columns.Strict("sound_id", sound_id);
    columns.Named("element2", element2);
    columns.Named("skill_type", skill_type);
    columns.Named("target", target);
    columns.Strict("damage_percent", damage_percent);
    columns.Strict("damage_count", damage_count);
    columns.Strict("heal_percent", heal_percent);
    // Numbers start at 0, and the number sits in the middle of some names: the first slot reads
    // status0_type, time0, success0_percent, percent0 and param0.
    Numbered(statuses, 0, [&](int n, Status& status) {
        columns.Named({"status{}_type", n}, status.type);
        columns.Strict({"time{}", n}, status.time);
        columns.Strict({"success{}_percent", n}, status.success_percent);
        columns.Strict({"percent{}", n}, status.percent);
        columns.Lenient({"param{}", n}, status.param);
    });
}

int SkillData::GetTimeMax() const
{
    // Finds the slot with the largest time and returns that time, so times of 10, 0 and 25 give
    // 25. The type is not looked at, so a time meant as a count is compared like one in seconds.
    // The array must have at least one slot, because the maximum of an empty range is undefined.
    return std::ranges::max(statuses, {}, &Status::time).time;
}

bool SkillData::HasTypeRecover() const
{
    return std::ranges::any_of(statuses, [](const Status& status) {
        // The second test covers every enumerator from AILMENT_CLEAR to PHANTOM_CLEAR, so the
        // order in the enum matters. One matching slot is enough, whatever its chance of success.
        return status.type == StatusType::DEBUFF_CLEAR
            || (status.type >= StatusType::AILMENT_CLEAR && status.type <= StatusType::PHANTOM_CLEAR);
    });
}

int SkillData::GetTargetCount() const
{
    using enum SkillParam::TargetType;
    switch (target) {
    // For a single target the number of hits stands in for the number of places: a damage_count of
    // 3 gives 3, and 0 still gives 1.
    case SINGLE: return std::max(damage_count, 1);
    case LEFT_LINE:
    case CENTER_LINE:
    case RIGHT_LINE: return 2;
    case MULTI_FRONT:
    case MULTI_BACK:
    case V1_LINE:
    case V2_LINE: return 3;
    case SPLIT_LINE: return 4;
    // Any target type not named above counts as 6, including one added to the enum later.
    default: return 6;
    }
}

void SkillStatusType::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("name", name);
    columns.Text("description", description);
}

const std::string& SkillStatusType::StatusTypeName(StatusType value)
{
    // The enum's number is used as the row's key, so renumbering the enum means renumbering the
    // table. The result refers to the row's own string and is valid only as long as that row.
    return Tables().GetSkillStatusDataTable().At(static_cast<int>(value)).name;
}

const std::string& SkillStatusType::StatusTypeDescription(StatusType value)
{
    return Tables().GetSkillStatusDataTable().At(static_cast<int>(value)).description;
}

} // namespace game
