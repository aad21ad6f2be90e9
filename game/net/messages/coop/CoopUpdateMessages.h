// The poll of a union battle: the player reports their own share of the fight and gets the state that all share.
// Members are known by their slot in the room. Nothing here checks that a slot exists.
#pragma once

#include "game/model/union/UnionParam.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct CoopDamageOverTime {
    int type = 0;
    int skillId = 0;
    float intervalTime = 0;
    int time = 0; // left
    float damagePercent = 0;

    // The request's order; the reply swaps the two floats.
    DESCRIBE(CoopDamageOverTime, (), type, skillId, intervalTime, time, damagePercent)
};

struct ReceiveCoopUpdate : ReceiveServerClass {
    enum class UnionState { Battle, Success, Failure, Timeout, HostRitere, HostTimeout };
    using ConnectState = UserUnion::ConnectState;
    using EntryState = UserUnion::EntryState;

    struct SpecialAction {
        int auraCount = 0; // special actions so far
        float auraEndTime = 0;
        int blockPoint = 0; // of all members
        float endTime = 0;
        int number = 0;

        DESCRIBE(SpecialAction, (), auraCount, auraEndTime, blockPoint, endTime, number)
    };

    struct Status {
        int type = 0;
        int skillId = 0;
        int charaIndex = 0;
        int time = 0;
        int percent = 0;

        DESCRIBE(Status, (), type, skillId, charaIndex, time, percent)
    };

    struct Boss {
        int64_t Hp = 0;
        int breakCount = 0;
        float breakEndTime = 0;
        int breakPoint = 0;
        int berserkCount = 0;
        float berserkEndTime = 0;
        SpecialAction specialAction;
        SharedList<Status> statusList;
        SharedList<CoopDamageOverTime> damageOverTimeList;
    };

    struct BurstData {
        int userId = 0; // a slot
        int summonId = 0;

        DESCRIBE(BurstData, (), userId, summonId)
    };

    // The window in which members join the joint attack.
    struct BurstTandemInfo {
        int time = 0;
        SharedList<BurstData> burstDataList;

        DESCRIBE(BurstTandemInfo, (), time, burstDataList)
    };

    struct BurstTandemRun {
        int damage = 0;
        SharedList<BurstData> burstDataList;

        DESCRIBE(BurstTandemRun, (), damage, burstDataList)
    };

    struct SelfUserInfo {
        ConnectState connectState{};
        EntryState entryState{};
        float cheerTime = 0; // until the player may cheer again

        DESCRIBE(SelfUserInfo, (), connectState, entryState, cheerTime)
    };

    struct OtherUserInfo {
        int index = 0;
        ConnectState connectState{};
        EntryState entryState{};
        int hp = 0; // of the whole party
        int damage = 0;
        bool summonDeck = false; // is ready
        bool summonSupport = false;
        int stampId = 0;
        int cheerCount = 0;

        DESCRIBE(OtherUserInfo, (), index, connectState, entryState, hp, damage, summonDeck, summonSupport, stampId,
            cheerCount)
    };

    struct Log {
        enum class Type { Summon, Tandem };

        Type type{};
        int index = 0; // who used it
        int v = 0; // its master id

        DESCRIBE(Log, (), type, index, v)
    };

    // Treasure boxes, by colour.
    struct DropCount {
        std::array<int, 3> wood{}, silver{}, gold{}, purple{}, red{};

        void Clear() { *this = {}; }
        DESCRIBE(DropCount, (), wood, silver, gold, purple, red)
    };

    struct ContinueInfo {
        int time = 0; // left to decide
        int count = 0; // continues used

        DESCRIBE(ContinueInfo, (), time, count)
    };

    UnionState unionState{};
    float intervalTime = 0; // seconds until the next poll
    int gameTime = 0;
    Boss boss;
    BurstTandemInfo burstTandemInfo;
    BurstTandemRun burstTandemRun;
    SelfUserInfo selfUserInfo;
    SharedList<OtherUserInfo> otherUserList;
    SharedList<Log> logList;
    DropCount dropCount;
    ContinueInfo continueInfo;

    void Read(const PackValue& body);
};

// The totals run from the start of the battle; the rest is what happened since the last poll.
struct SendCoopUpdate : Request<ConnectID::COOP_UPDATE, ReceiveCoopUpdate> {
    using DamageOverTime = CoopDamageOverTime;

    // One summon attack; both 0 for none.
    struct Burst {
        int summonId = 0;
        int damage = 0;

        DESCRIBE(Burst, (), summonId, damage)
    };

    struct Status {
        enum class StateFlag { Remove, Add };

        StateFlag stateFlag{};
        int type = 0;
        int skillId = 0;
        int time = 0;
        int charaIndex = 0;
        int percent = 0;

        DESCRIBE(Status, (), stateFlag, type, skillId, time, charaIndex, percent)
    };

    struct Log {
        using Type = ReceiveCoopUpdate::Log::Type;

        Type type{};
        int v = 0;

        DESCRIBE(Log, (), type, v)
    };

    int64_t sessionId = 0;
    int64_t totalHp = 0;
    int totalDamage = 0;
    int healPoint = 0; // what the boss has regenerated
    int totalBreakPoint = 0;
    int totalBlockPoint = 0;
    Burst burst;
    bool summonDeck = false; // is ready
    bool summonSupport = false;
    std::vector<Status> statusList;
    std::vector<DamageOverTime> damageOverTimeList;
    int stampId = 0;
    bool cheer = false;
    std::vector<Log> logList;
    int allDeadCount = 0; // times the party was wiped out

    DESCRIBE(SendCoopUpdate, (), sessionId, totalHp, totalDamage, healPoint, totalBreakPoint, totalBlockPoint, burst,
        summonDeck, summonSupport, statusList, damageOverTimeList, stampId, cheer, logList, allDeadCount)
};

} // namespace game
