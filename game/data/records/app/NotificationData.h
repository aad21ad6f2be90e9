// The text of a reminder that the phone shows while the game is closed.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct NotificationData : Record<NotificationData> {
    int push_id = 0;
    std::string message;

    void Declare(Columns& columns);
};

} // namespace game
