// Whether a gacha may be drawn, and how a draw is paid. TYPE1 is the single draw, TYPE2 the multiple one.
#pragma once

#include "engine/base/Enum.h"

namespace game::GachaParam {

ENUM(LotteryStatus, NONE = -1, LOTTERY, SHORTAGE, NUM_LIMIT, CLOSE)

ENUM(LotteryType, NONE = -1, TYPE1_PAY, TYPE1_DIA, TYPE1_ITEM, TYPE2_PAY, TYPE2_DIA, TYPE2_ITEM, TYPE_CLOVER,
    TYPE_COLLABO, TYPE1_FREE, TYPE2_FREE)

} // namespace game::GachaParam
