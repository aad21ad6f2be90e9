/*
 * Fills a summon's record from its master row, with skill and treaty values that rise in a
 * straight line with arousal. The short form of SetParamSummon looks up the arousal of the
 * player's own summon and hands over to the long one, which copies the plain fields and then sets
 * skills and treaty. A slot's value is its base plus arousal times the slot's own rise.
 */
#include "game/core/rules/SummonParameters.h"

#include "engine/format/Format.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/model/Summon.h"

namespace game::Utils {
namespace {

void SetSkills(Summon::Skill& skill, const SummonListData& row, float arousal)
{
    skill.name = row.skill_name;
    skill.description = row.skill_description;
    for (int slot = 0; slot < Summon::Skill::COUNT; ++slot) {
        // The slots of the row and of the record correspond, so the row needs at least as many as
        // the record counts.
        const SummonListData::Skill& designed = row.skills[slot];
        skill.ids[slot] = designed.id;
        // The id is stored even if the skill is unknown; the two values then keep what the record
        // held before.
        if (const SkillData* data = Tables().GetSkillDataTable().Find(designed.id)) {
            // A damage of 150 percent with a rise of 5 gives 165 at arousal 3.
            skill.damageAfterValue[slot] = static_cast<float>(data->damage_percent) + arousal * designed.arousal;
            skill.statusAfterValue[slot] = StatusAfterValue(row, slot, *data, arousal);
        }
    }
}

std::string Describe(const Summon::Treaty& treaty)
{
    std::vector<FormatArgument> values;
    // The first slot without a skill ends the list, so the placeholders of the text have to match
    // the slots before it.
    for (int slot = 0; slot < Summon::Treaty::COUNT && treaty.ids[slot] != 0; ++slot)
        values.emplace_back(engine::ToInt(treaty.riseAfterValue[slot]));
    // Without values the text is used as it stands and not passed through the formatter.
    return values.empty() ? treaty.desc_format : FormatList(treaty.desc_format, values);
}

void SetTreaty(Summon::Treaty& treaty, const SummonListData& row, float arousal)
{
    treaty.name = row.treaty_name;
    treaty.desc_format = FormatColorChange(row.treaty_description, "red");
    for (int slot = 0; slot < Summon::Treaty::COUNT; ++slot) {
        const SummonListData::Treaty& designed = row.treaties[slot];
        treaty.ids[slot] = designed.skill_id;
        treaty.rising[slot] = designed.arousal;
        if (const SkillData* data = Tables().GetSkillDataTable().Find(designed.skill_id)) {
            treaty.types[slot] = data->GetStatusType(0);
            treaty.values[slot] = designed.base;
            // A base of 10 with a rise of 2 gives 16 at arousal 3.
            treaty.riseAfterValue[slot] = treaty.values[slot] + arousal * treaty.rising[slot];
        }
    }
    // This has to come last, because the description is made from the ids, the risen values and
    // the format set above.
    treaty.description = Describe(treaty);
}

} // namespace

void SetParamSummon(Summon& summon, int masterId)
{
    if (auto owned = Share::Get().param.GetStockSummonInfo(masterId)) {
        // The unique id is set here alone, so a summon filled through the other overload keeps the
        // one it had.
        summon.uniqueId = masterId;
        SetParamSummon(summon, masterId, owned->arousal);
    }
}

void SetParamSummon(Summon& summon, int masterId, int arousal)
{
    const SummonListData* row = Tables().GetSummonListDataTable().Find(masterId);
    if (!row)
        return;
    summon.masterId = row->id;
    summon.arousal = arousal;
    summon.waitTime = row->summon_time;
    summon.name = row->summon_name;
    summon.atlasName = row->atlas_name;
    summon.rarity = row->rarity;
    summon.element = row->element;
    SetSkills(summon.skill, *row, static_cast<float>(arousal));
    SetTreaty(summon.treaty, *row, static_cast<float>(arousal));
}

float StatusAfterValue(const SummonListData& row, int slot, const SkillData& skill, float arousal)
{
    // SetSkills stores this same value, so a change here also changes the records that it fills.
    return static_cast<float>(skill.GetPercent(0)) + arousal * row.GetSkillArousal2(slot);
}

} // namespace game::Utils
