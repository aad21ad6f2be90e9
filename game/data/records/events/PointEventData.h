// What the points of a point event are spent on, and the box gacha that may be it.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/master/Record.h"

namespace game {

ENUM(PointEventType, EXCHANGE, GACHA, MAX)

struct PointEventData : Record<PointEventData> {
    int event_id = 0;
    PointEventType point_type{};
    int targetId = 0; // an ExchangeEventData or a PointGachaData

    void Declare(Columns& columns);
};

struct PointGachaData : Record<PointGachaData> {
    int id = 0;
    int currency_id = 0; // the item that pays
    int reset_id = 0; // the prize that allows a reset
    int reset_id_reset_max = 0; // after so many resets the box must be emptied
    int gacha_price = 0;
    std::string title;
    std::string draw_name; // {0} takes the number of draws
    std::string bg_name;
    bool can_reset = false;

    void Declare(Columns& columns);
};

// One prize in a box.
struct PointGachaLineupData : Record<PointGachaLineupData> {
    int id = 0;
    int event_id = 0; // despite its name, a PointGachaData
    int stock = 0;
    KindParam::Category product_type{};
    int product_mid = 0; // 0 for gold and diamonds
    std::string desc;
    int product_num = 0;

    void Declare(Columns& columns);
};

} // namespace game
