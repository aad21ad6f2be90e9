// A text offered for sharing on a social network.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct SnsTextData : Record<SnsTextData> {
    int id = 0;
    std::string text;
    std::string url;

    void Declare(Columns& columns);
};

} // namespace game
