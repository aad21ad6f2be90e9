// A name offered to a new player who does not want to think of one.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct AutoNameData : Record<AutoNameData> {
    int id = 0;
    std::string name;

    void Declare(Columns& columns);
};

} // namespace game
