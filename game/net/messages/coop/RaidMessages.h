// A raid event's top page, ranking and bosses. At the phase END nothing but the phase is set.
#pragma once

#include "game/data/kinds/RaidEnum.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/events/EventPointMessages.h"

namespace game {

struct OfRaidEvent {
    int raidEventId = 0;

    DESCRIBE(OfRaidEvent, (), raidEventId)
};

struct OfRaidBoss {
    int64_t raidBossUniqueId = 0;

    DESCRIBE(OfRaidBoss, (), raidBossUniqueId)
};

struct ReceiveRaidTop : ReceiveServerClass {
    EventNet::Phase phase{};
    bool isFirst = false; // the player's first visit

    void Read(const PackValue& body);
};

struct SendRaidTop : Request<ConnectID::RAID_TOP, ReceiveRaidTop>, OfRaidEvent {};

struct ReceiveRaidRanking : EventRankingReply {};

struct SendRaidRanking : Request<ConnectID::RAID_RANKING, ReceiveRaidRanking>, OfRaidEvent {
    int64_t rankingTop = 0; // the slice's first place; 0 for the slice around the player

    Bytes Pack() const override;
};

struct ReceiveRaidList : ReceiveServerClass {
    struct RaidListParam {
        int64_t raidBossUniqueId = 0;
        int raidBossDataId = 0;
        int bossLv = 0;
        int64_t bossHp = 0;
        int needAp = 0;
        int joinNum = 0;
        bool isCondition = true; // the player may join
        RaidEnum::NodeState stateNode{};
    };

    EventNet::Phase phase{};
    SharedList<RaidListParam> list;

    void Read(const PackValue& body);
};

struct SendRaidList : Request<ConnectID::RAID_LIST, ReceiveRaidList>, OfRaidEvent {};

struct ReceiveRaidJoin : ReceiveServerClass {
    EventNet::RaidState serverResult{};

    DESCRIBE(ReceiveRaidJoin, (), serverResult)
};

struct SendRaidJoin : Request<ConnectID::RAID_JOIN, ReceiveRaidJoin>, OfRaidBoss {};

} // namespace game
