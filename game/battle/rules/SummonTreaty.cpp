/*
 * Gathers the treaty bonuses that apply to one unit and hands them out in three ways. The
 * constructor runs both summons through CheckTreatyList, which fills the list; after that it is
 * only read. Of gives totals for calculations, FigureBonuses a filtered copy, and SetAbilityTreaty
 * turns totals into entries on the unit.
 */
#include "game/battle/rules/SummonTreaty.h"

#include "engine/base/Math.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Targets.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/Summon.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;

// In the order of their entries. Each remembers the skill that gave the most.
constexpr std::array ENTRY_TYPES{HP1, BUFF_DEFENSE, BUFF_EVASION, SOMETIME_TWICE_ATTACK, SOMETIME_THREE_ATTACK,
    SOMETIME_COUNTER, SHIELD, FIRST_ATTACK, SKILL_GAUGE_BEGIN, PHYSICAL_RESIST_UP, MAGIC_RESIST_UP, ALL_ELEMENT_DEFENCE,
    SKILL_COOLTIME_ZERO, POISON_ATTACK, SLEEP_ATTACK, PARALYSIS_ATTACK, SILENT_ATTACK, PHANTOM_ATTACK,
    SUMMON_GAUGE_SHORTENING, BUFF_UP, DEBUFF_UP, DAMAGE_CUT, PHYSICAL_DEFENSE_UP, MAGIC_DEFENSE_UP, NORMAL_ATTACK_BAN,
    TANDEM_POWER_UP, KNOCKDOWN_POWER_UP, SKILL_HEAL_POINT_UP, HP_DOWN_REGEN, BUFF_TIME_EXTEND, DEBUFF_TIME_EXTEND,
    DEBUFF_RESIST, DAMAGE_SKILL_REUSE_TIME, LAST_ATTACK, POSSIBLE_TANDEM_ATTACK_UP};

// A treaty for everyone passes at once; otherwise its target must name the unit's element or sex.
// Any other kind of target favours nobody.
bool Favours(const SkillData& treaty, const UnitListData& unit)
{
    return treaty.target == SkillParam::TargetType::MULTI || IsTargetElement(unit.element, treaty.target)
        || IsTargetSex(&unit, treaty.target);
}

void AddEntry(BattleCharaObj& unit, StatusType type, int value, int skillId = 0)
{
    if (value == 0)
        return;
    // This status works at an interval, which only the skill knows, so a total without a skill
    // leaves the timing alone. The countdown starts at a full interval.
    if (type == HP_DOWN_REGEN && skillId > 0) {
        const SkillData& treaty = FindSkill(skillId);
        BattleClass::Skill& skill = unit.chara->skill;
        skill.hpDownAbilityInterval = treaty.GetTime(CompareSkillStatusIndex(treaty, type));
        skill.hpDownAbilityTime = static_cast<float>(skill.hpDownAbilityInterval);
    }
    AddAbilityIcon(unit, type, value, true, skillId);
}

} // namespace

SummonTreaty::SummonTreaty(const BattleCharaObj& unit)
{
    const MainToGame& handOver = Share::Get().param.mainToGame;
    CheckTreatyList(unit, handOver.userSummon);
    CheckTreatyList(unit, handOver.friendSummon);
}

void SummonTreaty::CheckTreatyList(const BattleCharaObj& unit, const StockSummonInfo& owned)
{
    // An id below 1 means that no summon was brought, and it adds nothing.
    if (owned.masterId < 1)
        return;
    Summon summon;
    Utils::SetParamSummon(summon, owned.masterId, owned.arousal);
    for (int i = 0; i < Summon::Treaty::COUNT; ++i) {
        const SkillData& treaty = FindSkill(summon.treaty.ids[i]);
        if (!Favours(treaty, *unit.udata))
            continue;
        // Each status of the treaty takes the same value: a treaty worth 12 with two statuses adds
        // two bonuses of 12.
        for (const SkillData::Status& status : treaty.statuses)
            bonuses.push_back({status.type, ToInt(summon.treaty.riseAfterValue[i]), treaty.id});
    }
}

int SummonTreaty::Of(std::initializer_list<StatusType> types) const
{
    int sum = 0;
    // A bonus counts once for each time its type is listed, so callers must not repeat a type.
    // With HEAL at 5 and HEAL_SMALL at 3, asking for both gives 8.
    for (const Bonus& bonus : bonuses)
        AddSaturated(sum, std::ranges::count(types, bonus.type) * bonus.value);
    return sum;
}

std::vector<SummonTreaty::Bonus> SummonTreaty::FigureBonuses() const
{
    static constexpr StatusSet TYPES{BUFF_ATTACK, ATTACK_UP, HP_UP, HP_BUFF, BUFF_AILMENT_RESIST,
        {BUFF_POISON_RESIST, BUFF_PHANTOM_RESIST}, {CUT_DAMAGE_FIRE, CUT_DAMAGE_DARK}};
    std::vector<Bonus> figures = bonuses;
    std::erase_if(figures, [](const Bonus& bonus) { return !TYPES.Has(bonus.type); });
    return figures;
}

void SummonTreaty::SetAbilityTreaty(BattleCharaObj& unit) const
{
    // Both kinds of healing share one entry. This and the next three entries name no skill.
    AddEntry(unit, HEAL_SMALL, Of({HEAL, HEAL_SMALL}));
    for (StatusType type : {SKILL_REUSE_TIME, REGEN, PERCENT_REGEN})
        AddEntry(unit, type, Of({type}));
    for (StatusType type : ENTRY_TYPES)
        AddEntry(unit, type, Of({type}), StrongestSkill(type));
}

int SummonTreaty::StrongestSkill(StatusType type) const
{
    // Starting from 0 means that only a positive bonus can win; without one the skill id is 0. The
    // first of equals stays. Bonuses of 10 and 5 make an entry of 15 that names the skill behind
    // the 10.
    Bonus strongest{type, 0, 0};
    for (const Bonus& bonus : bonuses) {
        if (bonus.type == type && bonus.value > strongest.value)
            strongest = bonus;
    }
    return strongest.skillId;
}

} // namespace game
