// Reports the few deeds that the server cannot count by itself. Reached as `Share::Get().achievementNotify`.
//
// Each task ends with the reply to its own request. After a failure that leads to the title it never does, and the
// battle's counters stay in the record. Nothing is remembered: the server decides what counts twice.
#pragma once

#include "engine/scene/Waits.h"
#include "game/net/messages/info/AchievementMessages.h"

namespace game {

class AchievementNotify {
public:
    using RequestData = SendAchievementNotify::RequestData;
    using Reply = Signal<std::shared_ptr<ReceiveAchievementNotify>>;

    static constexpr int LOBI_JOIN_FIRST = 4;
    static constexpr int TWITTER_FOLLOW_FIRST = 5;
    static constexpr int TANDEM_FIRST = 17;
    static constexpr int BEAST_SUMMON_COUNT = 35;
    static constexpr int IMPOSSIBLE_STATE_COUNT = 63;

    Task CoSendBattleData();
    Task CoLobiJoin();
    Task CoTwitterFollow();

    Reply SendToServer(int requestType, int addCount);
    Reply SendToServer(std::vector<RequestData> list, bool isBattle);
    static void AddList(
        std::vector<RequestData>& list, int requestType, int addCount); // unless there is nothing to add
};

} // namespace game
