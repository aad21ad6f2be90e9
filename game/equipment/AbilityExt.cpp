/*
 * Words an ability in two steps: the value becomes text or picks a sentence, then goes into the
 * format kept in the ability's record.
 */
#include "game/equipment/AbilityExt.h"

#include "engine/format/Format.h"
#include "game/Prelude.h"
#include "game/data/records/battle/AbilityData.h"

namespace game::AbilityExt {
namespace {

std::string NameWith(const AbilityData& data, const std::string& value)
{
    return data.ability_type == SkillParam::StatusType::NONE ? "" : data.name + Format(data.format, value);
}

} // namespace

std::string ToName(const AbilityData& data, int value)
{
    // The sections are for positive, negative and zero: +12, -3, 0.
    return NameWith(data, FormatValue(value, "+#;-#;0"));
}

std::string ToName(const AbilityData& data, float value)
{
    // Keeps at most three decimals, so 1.5 gives +1.5.
    return NameWith(data, FormatValue(value, "+#.###;-#.###;0"));
}

std::string ToDescription(const AbilityData& data, int value)
{
    if (data.ability_type == SkillParam::StatusType::NONE)
        return "";
    // The negative wording still receives the value with its sign; zero takes the ordinary one.
    return Format(value < 0 ? data.description_minus : data.description, value);
}

} // namespace game::AbilityExt
