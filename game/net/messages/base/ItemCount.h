// A kind of item and a number of it: how many to use in a request, how many the player now owns in a reply.
#pragma once

#include "game/Prelude.h"

namespace game {

struct ItemCount {
    int masterId = 0;
    int count = 0;

    DESCRIBE(ItemCount, (), masterId, count)
};

} // namespace game
