// The first position of every request about a union room or its battle.
#pragma once

#include "game/Prelude.h"

namespace game {

struct OfSession {
    int64_t sessionId = 0;

    DESCRIBE(OfSession, (), sessionId)
};

} // namespace game
