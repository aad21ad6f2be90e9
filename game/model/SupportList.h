// The summons that other players offer for the next battle.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/ElementParam.h"
#include "game/model/FriendShip.h"
#include "game/model/SharedList.h"

namespace game {

ENUM(SupportType, QUEST, UNION, RAID)

namespace SupportList {

struct User {
    int64_t userId = 0;
    std::string name;
    int level = 0;
    FriendShip ship{};
    int64_t lastLoginUnixTime = 0;

    DESCRIBE(User, (), userId, name, level, ship, lastLoginUnixTime)
};

struct SummonInfo {
    int64_t userId = 0; // a key of `userList`, unless the server errs
    int masterId = 0;
    int arousal = 0;
};

struct Data {
    OrderedMap<int64_t, std::shared_ptr<User>> userList;
    OrderedMap<ElementParam::Element, SharedList<SummonInfo>> summonInfoList;

    void Clear() { *this = {}; }
};

} // namespace SupportList

} // namespace game
