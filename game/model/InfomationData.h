// One of the operator's notices, as their list gives it. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"

namespace game {

struct InfomationData {
    // NEW is not a notice's category but the list of the latest of all.
    NESTED_ENUM(CATEGORY, NEW = -1, GACHA, SHOP, EVENT, BUG, IMPORTANT, OTHER, GUIDE)

    int id = 0;
    CATEGORY category{};
    std::string title;
    int64_t time = 0; // of its release
    bool isBanner = false;
    bool isNew = false;
    int banner_id = 0;
    int64_t banner_start = 0; // the campaign's period; 0 for none
    int64_t banner_end = 0;

    DESCRIBE(InfomationData, (), id, category, title, time, isBanner, isNew, banner_id, banner_start, banner_end)
};

} // namespace game
