// One message of a guild's chat, shared by the page's list, its row and the report window.
#pragma once

#include "engine/base/Clock.h"
#include "game/Prelude.h"

namespace game {

struct ChatParam {
    static constexpr int64_t SYSTEM_USER = -1;

    std::string message; // empty for a stamp
    std::string name;
    int iconId = 0; // a unit's master id
    int stampId = 0;
    int64_t publicUserId = 0;
    DateTime date;
    int chatIndex = 0;
    int64_t userId = 0;
    bool created = false; // it has its row
    bool dateFlag = false; // a date line stands before it
};

} // namespace game
