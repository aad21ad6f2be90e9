// The experience of one unit level. The table ascends in rank and in sum.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct UnitExpData : Record<UnitExpData> {
    int rank = 0;
    std::string next_str;
    std::string sum_str;

    // To the next level, and in all to reach this one. Both raise when their text is no number.
    int64_t next() const;
    int64_t sum() const;
    void Declare(Columns& columns);
};

} // namespace game
