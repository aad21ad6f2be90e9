// The cookie of the page StigmaEnhance: the stone to enhance.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"

namespace game {

struct MagicStoneEnhanceParam {
    static constexpr auto KEY = SubPage::StigmaEnhance;

    static MagicStoneEnhanceParam Of(const Labyrinth::LabyrinthMagicStoneInfo& stone);

    bool IsMaxLevel() const { return info.level >= listData.max_level; }
    // The cost is always counted in crystals, and without any it is never met.
    bool HasCrystals() const;
    // Whether a list marks it as ready: that asks for materials only.
    bool IsPowup() const;

    Labyrinth::LabyrinthMagicStoneInfo info;
    MagicStoneListData listData;
    MagicStoneEnhanceData enhanceData; // of its present level; empty if there is none
};

} // namespace game
