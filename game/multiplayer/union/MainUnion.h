// The room that the player is in or is about to enter. It lives among the page cookies. Rooms are not built yet.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/model/union/UnionRoom.h"
#include "game/model/union/UnionSchedule.h"

namespace game {

class Main;

namespace UnionBattle {

struct UnionBossInfo {
    std::map<Group, std::vector<UnionReceiveScheduleInfo>> table;
    Group selectGroup{};
};

// Of the first boss in the first wave of the union's first quest; NONE without one.
ElementParam::Element GetEnemyElement(int unionId);

} // namespace UnionBattle

struct MainUnion {
    static constexpr auto KEY = "__MainUnionBattle";

    static MainUnion& Get(Main& main);

    // No room, and the settings of the last one hosted.
    void Clear();

    // Whether the room's status is being polled.
    bool IsCalledStatusAPI() const { return isPolling; }
    void FinishStatusAPI() { isPolling = false; }

    UnionBattle::MyselfInfo myself;
    UnionBattle::RoomData roomData;
    ElementParam::Element bossElement = ElementParam::Element::NONE;
    UnionBattle::InRoomStatus roomStatus{}; // as polled last
    bool isPolling = false;
    UnionBattle::UnionBossInfo unionBossInfo;
};

} // namespace game
