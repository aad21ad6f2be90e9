// A calendar of daily gifts. The accessors answer None or 0 for an index without a cell.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct LoginBonusData : Record<LoginBonusData> {
    int id = 0;
    bool roop = false; // begins again after its last day
    std::string frame_type; // 特殊ログイン has a picture for a frame
    int priority = 0;
    int num_of_day = 0; // cells a day
    std::string stamp_name;
    std::string stamp_sound;
    std::array<ItemInfo, 10> items;

    KindParam::Category GetItemCategory(int index) const { return Slot(items, index).category; }
    int GetItemID(int index) const { return Slot(items, index).id; }
    int GetItemNum(int index) const { return Slot(items, index).num; }
    void Declare(Columns& columns);
};

} // namespace game
