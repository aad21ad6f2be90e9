/*
 * Joins one row of the server's list with the boss and monster tables into a flat RaidListing, so
 * that the page and its rows need no lookups of their own.
 */
#include "game/events/raid/RaidListing.h"

#include "game/core/rules/MonsterParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/events/RaidData.h"
#include "game/events/EventPage.h"
#include "game/model/Chara.h"

namespace game {

RaidListing RaidListing::Of(int eventId, const ReceiveRaidList::RaidListParam& listed)
{
    const RaidBossData* boss = Tables().GetRaidBossDataTable().Find(listed.raidBossDataId);
    // With the defaults isCondition is false and eventId is 0, so the row stays in the list but
    // ignores taps and shows no picture.
    if (!boss)
        return {};
    const MonsterData* monster = Tables().GetMonsterDataTable().Find(boss->monster_id);
    // The maximum HP is worked out from the monster and its level, while the current HP comes from
    // the server.
    Chara grown;
    if (monster)
        Utils::SetMonsterParam(grown, boss->monster_id, listed.bossLv);
    return {.eventId = eventId,
        .uniqueId = listed.raidBossUniqueId,
        .questId = boss->quest_id,
        .raidBossDataId = boss->id,
        .useAp = listed.needAp,
        .bossLv = listed.bossLv,
        .bossHp = listed.bossHp,
        .maxBossHp = grown.hpMax,
        .bossName = monster ? monster->name : "モンスター名無し",
        .difficulty = std::string(RaidEnumExt::NotationName(boss->difficulty)),
        .isRare = boss->is_rare,
        .element = monster ? monster->element : ElementParam::Element::NONE,
        .stateNode = listed.stateNode,
        .isCondition = listed.isCondition,
        .needRank = boss->need_rank,
        .joinNum = listed.joinNum};
}

// SUCCESS and NO_AP would get the general error text too, so the caller must deal with them first.
const char* RefusalText(EventNet::RaidState state)
{
    const bool isOver = state == EventNet::RaidState::WIN || state == EventNet::RaidState::END_BATTLE;
    return isOver ? "該当のバトルは終了しました" : UNEXPECTED_ERROR;
}

} // namespace game
