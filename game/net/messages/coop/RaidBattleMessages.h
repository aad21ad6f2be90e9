// A battle against a raid boss that many players share. A refusal still carries every position.
#pragma once

#include "game/model/result/BootyNet.h"
#include "game/model/result/ResultNet.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"
#include "game/net/messages/coop/RaidMessages.h"

namespace game {

struct ReceiveRaidBattleStart : ReceiveServerClass {
    EventNet::RaidState serverResult{};
    int64_t apUnixTime = 0;
    int apMax = 0;
    int apCurrent = 0;
    int apUse = 0;

    void Read(const PackValue& body);
};

struct SendRaidBattleStart : Request<ConnectID::RAID_BATTLE_START, ReceiveRaidBattleStart>, OfRaidBoss {
    int partyNo = 0; // from 1
    int64_t supportSummonUserId = 0;
    int supportSummonMasterId = 0;
    int supportSummonArousal = 0;

    Bytes Pack() const override;
};

// Has no row in the endpoint table, so it cannot be sent.
struct SendRaidBattleAssist : SendRaidBattleStart {
    static constexpr ConnectID ID = ConnectID::RAID_BATTLE_ASSIST;
};

struct ReceiveRaidBattleUpdate : ReceiveServerClass {
    enum class RaidState { Battle, Success, Failure, Timeout };

    struct RankingInfo {
        int64_t userId = 0;
        std::string name;
        int order = 0;
        int type = 0; // 0: the player's own row
        int64_t damage = 0;

        DESCRIBE(RankingInfo, (), userId, name, order, type, damage)
    };

    struct EntryInfo {
        int64_t userId = 0;
        std::string name;

        DESCRIBE(EntryInfo, (), userId, name)
    };

    struct CoolTime {
        int all = 0;
        int friends = 0;
    };

    RaidState raidState{};
    float intervalTime = 0; // seconds until the next poll
    int gameTime = 0;
    int64_t bossHp = 0;
    int entryCount = 0;
    SharedList<RankingInfo> rankingInfoList;
    SharedList<EntryInfo> entryInfoList;
    ReceiveCoopUpdate::DropCount dropCount;

    // No position carries these two, so the relief buttons stay hidden.
    CoolTime coolTime;
    bool isAutonomy = false; // the player is the host

    DESCRIBE(ReceiveRaidBattleUpdate, (), raidState, intervalTime, gameTime, bossHp, entryCount, rankingInfoList,
        entryInfoList, dropCount)
};

struct SendRaidBattleUpdate : Request<ConnectID::RAID_BATTLE_UPDATE, ReceiveRaidBattleUpdate>, OfRaidBoss {
    int64_t totalHp = 0;
    int totalDamage = 0; // since the start

    DESCRIBE(SendRaidBattleUpdate, (OfRaidBoss), totalHp, totalDamage)
};

struct ReliefReply : ReceiveServerClass {
    SubResult subResult{};
    int allCoolSecondTime = 0; // until the player may ask again
    int friendCoolSecondTime = 0;

    void Read(const PackValue& body);
};

struct ReceiveRaidBattleSendRelief : ReliefReply {};

struct SendRaidBattleSendRelief : Request<ConnectID::RAID_BATTLE_SEND_RELIEF, ReceiveRaidBattleSendRelief>, OfRaidBoss {
    int reliefType = 0; // 0 asks everyone for help, 1 the friends

    DESCRIBE(SendRaidBattleSendRelief, (OfRaidBoss), reliefType)
};

struct ReceiveRaidBattleGetRelief : ReliefReply {};

struct SendRaidBattleGetRelief : Request<ConnectID::RAID_BATTLE_GET_RELIEF, ReceiveRaidBattleGetRelief>, OfRaidBoss {};

// Unlike a union battle's, it tells no count of continues: the battle keeps its own.
struct ReceiveRaidBattleContinue : ReceiveServerClass {
    ReceiveRaidBattleUpdate::RaidState raidState{};
    SubResult subResult{};
    int payDiamond = 0; // the new totals
    int freeDiamond = 0;

    DESCRIBE(ReceiveRaidBattleContinue, (), raidState, subResult, payDiamond, freeDiamond)
};

struct SendRaidBattleContinue : Request<ConnectID::RAID_BATTLE_CONTINUE, ReceiveRaidBattleContinue>, OfRaidBoss {};

struct ReceiveRaidBattlePullout : ReceiveServerClass {};

struct SendRaidBattlePullout : Request<ConnectID::RAID_BATTLE_PULLOUT, ReceiveRaidBattlePullout>, OfRaidBoss {};

struct RaidResultReply : ReceiveServerClass {
    BootyNet bootyNet;
    ResultSupportNet support;
    ResultRankNet battleRank;
};

struct ReceiveRaidBattleResult : RaidResultReply {
    void Read(const PackValue& body);
};

struct SendRaidBattleResult : Request<ConnectID::RAID_BATTLE_RESULT, ReceiveRaidBattleResult>, OfRaidBoss {};

// Without a lender, `support` is a friend of id 0, so that no friend request is offered.
struct ReceiveRaidBattleMultiResult : RaidResultReply {
    void Read(const PackValue& body);
};

struct SendRaidBattleMultiResult : Request<ConnectID::RAID_BATTLE_MULTI_RESULT, ReceiveRaidBattleMultiResult> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    std::vector<int64_t> raidBossUniqueIds;

    DESCRIBE(SendRaidBattleMultiResult, (), raidBossUniqueIds)
};

} // namespace game
