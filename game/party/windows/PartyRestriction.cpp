/*
 * Compares the player's current party with the row of a restriction. CheckUnion finds the row's id
 * through the union battle, Check decides whether the row matters here, and CheckPurelyOnly counts
 * the units. The party is read from Share at each call, so an answer holds only until the party is
 * changed.
 */
#include "game/party/windows/PartyRestriction.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::PartyRestriction {

bool CheckUnion(int unionId, const std::string& message)
{
    // The union battle must have a row of its own; only the restriction's row may be missing.
    return Check(Tables().GetUnionBattleBossDataTable().At(unionId).restriction_id, message);
}

bool Check(int restId, const std::string& message)
{
    const QuestRestrictionData* restriction = Tables().GetQuestRestrictionDataTable().Find(restId);
    if (!restriction || restriction->condition_type != RestrictionType::PurelyOnly || CheckPurelyOnly(*restriction))
        return true;
    // An empty message asks quietly: the answer is the same, but no dialog opens.
    if (!message.empty()) {
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE,
            fmt::format("<size=24px>{}</size>\n\n<size=24px><color=red>{}</color></size>", message, restriction->name));
    }
    return false;
}

bool CheckPurelyOnly(const QuestRestrictionData& restriction)
{
    const Param& param = Share::Get().param;
    int count = 0;
    // The same array also holds the party's summon, so only the unit slots are looked at.
    for (const int64_t id : std::span(param.party.edit[param.party.Current()]).first(Party::UNIT_SLOTS)) {
        if (id == 0)
            continue;
        const auto unit = param.GetStockUnitInfo(id);
        // A single unit that is off the list, or no longer in stock, refuses the whole party,
        // however many others match.
        if (!unit || !std::ranges::count(Common::PURELY_IDS, unit->masterId))
            return false;
        ++count;
    }
    // Empty slots neither refuse nor count: with a minimum of 3, two listed units and empty slots
    // are not enough.
    return count >= restriction.match_unit_count_min;
}

} // namespace game::PartyRestriction
