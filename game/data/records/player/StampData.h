// Chat stamps and their series. A stamp's picture is named by sub_stamp_id, in the bundle named by series_list_id.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct StampData : Record<StampData> {
    int stamp_id = 0;
    int series_list_id = 0;
    int sub_stamp_id = 0;
    std::string stamp_name;

    void Declare(Columns& columns);
};

struct StampSeriesData : Record<StampSeriesData> {
    int series_list_id = 0;
    int series_id = 0;
    std::string series_name;

    void Declare(Columns& columns);
};

} // namespace game
