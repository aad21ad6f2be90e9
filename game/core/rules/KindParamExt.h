// Words for the categories of rewards and costs, and a category packed into one number with a master id.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game::KindParamExt {

std::string NotationName(KindParam::Category category); // raises for a number that is no category

// The counter word after a quantity. That of an item depends on the item.
std::string NumName(KindParam::Category category, int mId = -1);

struct Unpacked {
    int itemID = 0;
    KindParam::Category category = KindParam::Category::None;
};

// The category takes the top four bits.
uint32_t PackMasterID(int itemID, KindParam::Category category);
Unpacked UnpackMasterID(uint32_t masterID);

} // namespace game::KindParamExt
