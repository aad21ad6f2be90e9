// One player rank. The table ascends in rank and in sum.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct UserExpData : Record<UserExpData> {
    int rank = 0;
    int64_t next = 0; // experience to the next rank
    int64_t sum = 0; // experience in all to reach this one
    int ap_max = 0;
    int friend_max = 0;

    void Declare(Columns& columns);
};

} // namespace game
