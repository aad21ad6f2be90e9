// The room that the player is in or is about to enter. It lives among the page cookies. Rooms are not built yet.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/model/union/UnionRoom.h"

namespace game {

class Main;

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
};

} // namespace game
