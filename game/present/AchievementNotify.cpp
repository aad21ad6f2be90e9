/*
 * Reports deeds as pairs of a type and a count, several to a request. The battle report gathers
 * three counters from `saveQB` and clears them afterwards, while the other two tasks send a single
 * pair with a count of 1. Everything ends in the list form of SendToServer, where `isBattle` picks
 * the network flags.
 */
#include "game/present/AchievementNotify.h"

#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/Network.h"

namespace game {

Task AchievementNotify::CoSendBattleData()
{
    SaveQuestBattle& battle = Share::Get().saveQB;
    std::vector<RequestData> list;
    AddList(list, TANDEM_FIRST, battle.tandemCount);
    AddList(list, BEAST_SUMMON_COUNT, battle.summonCount);
    AddList(list, IMPOSSIBLE_STATE_COUNT, battle.dieCount);
    if (list.empty())
        co_return;
    co_await SendToServer(std::move(list), true);
    // Has to stay behind the wait: cleared any earlier, the counts would be lost with a failed
    // request.
    battle.NotifyCountClear();
}

Task AchievementNotify::CoLobiJoin()
{
    co_await SendToServer(LOBI_JOIN_FIRST, 1);
}

Task AchievementNotify::CoTwitterFollow()
{
    co_await SendToServer(TWITTER_FOLLOW_FIRST, 1);
}

AchievementNotify::Reply AchievementNotify::SendToServer(int requestType, int addCount)
{
    return SendToServer({{requestType, addCount}}, false);
}

AchievementNotify::Reply AchievementNotify::SendToServer(std::vector<RequestData> list, bool isBattle)
{
    SendAchievementNotify request;
    request.list = std::move(list);
    const Network::Flags flags = isBattle ? Network::CheckNoneFlags : Network::DefaultFlags;
    return Api().Connect(std::move(request), flags, Network::IndicatorId::NONE);
}

void AchievementNotify::AddList(std::vector<RequestData>& list, int requestType, int addCount)
{
    // Counts of 2, 0 and 1 for tandems, summons and deaths leave two entries, of types 17 and 63.
    if (addCount > 0)
        list.push_back({requestType, addCount});
}

} // namespace game
