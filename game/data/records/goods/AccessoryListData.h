// An accessory as designed. It does not grow: both abilities always act at their base values.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/SkillParam.h"
#include "game/data/master/Record.h"

namespace game {

struct AccessoryListData : Record<AccessoryListData> {
    int id = 0;
    int picture_book_id = 0;
    int event_id = 0; // the event in which it earns event_point_percent more points
    int event_point_percent = 0;
    std::string name;
    RarityParam::Rarity rarity{};
    SkillParam::StatusType ability1{};
    int ability1_base = 0;
    SkillParam::StatusType ability2{};
    int ability2_base = 0;
    int condition_id = 1;
    int sell_price = 0;
    std::string atlas_name;

    void Declare(Columns& columns);
};

} // namespace game
