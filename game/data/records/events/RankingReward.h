// One prize for a place in a ranking or for a count reached.
#pragma once

#include "game/data/kinds/KindParam.h"

namespace game {

class Columns;

struct RankingReward {
    KindParam::Category type{};
    int mid = 0;
    int num = 0;
    bool is_popup = false; // events only: the home page may offer it as the next goal

    // False for a slot whose type is missing, empty or 0; its other columns are then not looked at.
    bool DeclareSlot(Columns& columns, int n);
};

} // namespace game
