// The room that the player is in or is about to enter. It lives among the page cookies. Rooms are not built yet.
#pragma once

#include "game/model/union/UnionRoom.h"

namespace game {

class Main;

struct MainUnion {
    static constexpr auto KEY = "__MainUnionBattle";

    static MainUnion& Get(Main& main);

    // No room, and the settings of the last one hosted.
    void Clear();

    UnionBattle::MyselfInfo myself;
    UnionBattle::RoomData roomData;
};

} // namespace game
