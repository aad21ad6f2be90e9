// The ranking of battle power, a slice at a time.
#pragma once

#include "game/model/social/RankingParams.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveTotalPowerRanking : ReceiveServerClass {
    BattlePowerRankingNetParam param;

    void Read(const PackValue& body);
};

struct SendTotalPowerRanking : Request<ConnectID::TOTAL_POWER_RANKING, ReceiveTotalPowerRanking> {
    enum class SendType { WEEK, ID };

    SendType typeSend{};
    int numSendType = 0; // WEEK: 0 the running ranking, 1 the one before. ID: a reply's `openId`
    int64_t rankTop = 0; // the slice's first place; 0 for the slice around the player
    int64_t getNum = 0;

    DESCRIBE(SendTotalPowerRanking, (), typeSend, numSendType, rankTop, getNum)
};

} // namespace game
