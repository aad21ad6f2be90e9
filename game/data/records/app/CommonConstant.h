// A number that the operators tune with a data release. Read through Common.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct CommonConstant : Record<CommonConstant> {
    std::string key;
    int val = 0;

    void Declare(Columns& columns);
};

} // namespace game
