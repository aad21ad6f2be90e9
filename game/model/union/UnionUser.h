// The players of a room and their parties: as requests send them, as replies report them, and as the lobby shows them.
#pragma once

#include "game/data/kinds/UnionParam.h"
#include "game/model/FriendShip.h"
#include "game/model/OtherUnitInfo.h"
#include "game/model/Party.h"
#include "game/model/union/UnionEnums.h"

namespace game::UnionBattle {

struct User {
    int64_t uniqueId = 0; // 0 for an empty member slot
    int partnerUnitMId = 0;
    int rank = 0;
    std::string name;
    int stampId = 0;
    UserStatus userStatus = UserStatus::READY;
    FriendShip friendShip = FriendShip::OTHERS;

    void Clear() { *this = {}; }
};

// One entry of a room list.
struct FindRoom {
    struct Info {
        int64_t sessionId = 0;
        int questId = 0;
        int userNum = 0;
        int limitPower = 0;
        std::string comment;
        FriendShip ship = FriendShip::OTHERS;
        Difficulty difficulty = Difficulty::NORMAL;
    };

    User user; // the host
    Info info;
};

struct NetParty {
    struct Summon {
        int masterId = 0; // 0 for none
        int arousal = 0;
    };

    std::optional<Summon> summon = Summon();
    std::optional<Summon> support = Summon();
};

struct SendParty : NetParty {
    struct Unit {
        int masterId = 0;
        int level = 0;
        int technic = 0;
        int attack = 0;
        int hp = 0;
    };

    std::array<std::optional<Unit>, Party::UNIT_SLOTS> units;
};

// A slot is empty until it has been filled.
using OtherUnits = std::array<std::shared_ptr<OtherUnitInfo>, Party::UNIT_SLOTS>;

struct ReceiveParty : NetParty {
    OtherUnits units;
};

struct ReceiveUser {
    User user;
    ReceiveParty party;
};

struct RoomParty {
    OtherUnits units;
    NetParty::Summon summon;
    NetParty::Summon support;

    // Without a unit, or with one of master id 0, the slot gets a new empty one.
    void SetOtherUnitInfo(std::shared_ptr<OtherUnitInfo> otherUnit, int index);
};

// One member slot of the lobby.
struct RoomParam {
    int index = 0;
    int rank = 0;
    int partnerId = 0;
    int64_t userId = 0; // 0 for an empty slot
    std::string userName;
    FriendShip friendShip = FriendShip::OTHERS;
    std::optional<RoomParty> party;
    bool flagMySelf = false;
    UserStatus status = UserStatus::HOST;
    int power = 0; // the party's attack plus its hit points
};

} // namespace game::UnionBattle
