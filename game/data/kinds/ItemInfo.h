// One cost, reward or requirement: so many of such a thing.
#pragma once

#include "game/data/kinds/KindParam.h"

namespace game {

struct ItemInfo {
    KindParam::Category category = KindParam::Category::None;
    int id = 0; // master id within the category; without meaning for gold and diamonds
    int num = 0;

    bool operator==(const ItemInfo&) const = default;
};

} // namespace game
