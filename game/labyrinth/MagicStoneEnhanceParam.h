// The cookie of the page StigmaEnhance: the stone to enhance.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"

namespace game {

struct MagicStoneEnhanceParam {
    static constexpr auto KEY = SubPage::StigmaEnhance;

    Labyrinth::LabyrinthMagicStoneInfo info;
    MagicStoneListData listData;
    MagicStoneEnhanceData enhanceData; // of its present level; empty if there is none
};

} // namespace game
