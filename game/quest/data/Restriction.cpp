#include "game/quest/data/Restriction.h"

#include "game/core/rules/BitFlags.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

template <class Value>
bool Admits(const std::vector<Value>& listed, int least, Value UnitListData::* attribute, const Party::Slots& party)
{
    int placed = 0, matching = 0;
    std::set<Value> carried;
    for (const int64_t id : std::span(party).first(Party::UNIT_SLOTS)) {
        const auto unit = Share::Get().param.GetStockUnitInfo(id);
        if (!unit)
            continue;
        ++placed;
        if (const Value value = Tables().GetUnitListDataTable().At(unit->masterId).*attribute;
            std::ranges::count(listed, value)) {
            ++matching;
            carried.insert(value);
        }
    }
    if (least != 0)
        return matching >= least;
    return matching == placed && (listed.size() == 1 || carried.size() == listed.size());
}

} // namespace

const QuestRestrictionData* RestrictionOf(const QuestListData& quest, bool isHard)
{
    return Tables().GetQuestRestrictionDataTable().Find(
        isHard ? quest.restriction_hard_id : quest.restriction_normal_id);
}

bool ContainsRestriction(const QuestRestrictionData& restriction, const Party::Slots& party)
{
    const std::string& digits = restriction.value;
    const int least = restriction.match_unit_count_min;
    switch (restriction.condition_type) {
    case RestrictionType::Element:
        return Admits(Utils::GetBitFlagElements(digits), least, &UnitListData::element, party);
    case RestrictionType::Rarity: return Admits(Utils::GetBitFlagRarities(digits), least, &UnitListData::rarity, party);
    case RestrictionType::Job: return Admits(Utils::GetBitFlagUnitJobs(digits), least, &UnitListData::job, party);
    default: return true;
    }
}

} // namespace game
