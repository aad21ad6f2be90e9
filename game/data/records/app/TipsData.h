// The tips and the pictures behind them that cover a change of scene.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/master/Record.h"

namespace game {

namespace Tips {

ENUM(TipsCategory, NONE, BATTLE, TRAINING, EXPEDITION, ETC, QUEST, MAX)

} // namespace Tips

namespace TipsParamExt {

std::string_view NotationName(Tips::TipsCategory category);

} // namespace TipsParamExt

struct TipsData : Record<TipsData> {
    int id = 0;
    std::string tips_text;
    int tips_category = 0; // tips of category 5 are shown before union battles, and only there

    void Declare(Columns& columns);
};

struct TipsBgData : Record<TipsBgData> {
    int id = 0;
    bool is_show = false;
    std::string asset_name;

    void Declare(Columns& columns);
};

} // namespace game
