// How one operation went, as many replies tell it. The messages only carry the code; the sender acts on it.
#pragma once

#include "engine/base/Enum.h"

namespace game {

// clang-format off
ENUM(SubResult,
    SUCCESS,
    ALREADY_EXECUTED,
    NO_STAMINA,
    NO_ITEM,
    NO_GOLD,
    DEFEAT,
    SYSTEM_MAX,
    NO_DIAMOND,
    NO_PAY_DIAMOND,
    NO_OPEN,
    MATERIAL_MAX,
    EQUIPMENT_MAX,
    BANNED_WORD,
    TRANSFER_FAILED,    // at login: another device has taken the account over
    DATA_UNLINKED,      // at login: the account was linked to another phone
    DATA_LINK_EXECUTED, // at login: a device link was interrupted
    LABYRINTH_EQUIP = 20)
// clang-format on

} // namespace game
