// The cookie of the page StigmaEnhance: the stone to enhance.
#pragma once

#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"

namespace game {

struct MagicStoneEnhanceParam {
    Labyrinth::LabyrinthMagicStoneInfo info;
    MagicStoneListData listData;
    MagicStoneEnhanceData enhanceData; // of its present level; empty if there is none
};

} // namespace game
