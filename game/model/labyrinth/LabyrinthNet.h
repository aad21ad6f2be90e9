// What the reply at the end of a labyrinth battle tells about the party and its drops.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

struct PartyLabyrinthNet {
    int masterId = 0;
    int hp = 0;
    int hpMax = 0;
    int sortieCount = 0; // sorties left
    int64_t nowExp = 0;
    int64_t riseExp = 0;
    int posId = 0;
};

struct LabyrinthDropNet {
    struct Param {
        KindParam::Category category = KindParam::Category::None;
        int mId = 0;
        int nowNum = 0; // after the battle
        int addNum = 0;
    };

    std::vector<Param> listDrop;
};

} // namespace game
