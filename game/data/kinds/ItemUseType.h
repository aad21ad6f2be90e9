// What a consumable item is for.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(ItemUseType, NONE, LIMIT_BREAK, TECHNIC_RISE, AROUSAL_RISE, EVOL_RESET, AP_RECOVERY, MEDAL, GACHA_TICKET,
    UNION_TRIGGER, WEEK_QUEST_KEY, EP_RECOVERY, RAID_ITEM, RAID_COLLECT_ITEM, EXCHANGE_ITEM, EVENT_GACHA, UNIT_EXP,
    AUTO_ITEM, QUEST_KEY, MAX)

} // namespace game
