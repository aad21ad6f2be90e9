// The records of the player's state that several replies share, in their wire order.
#pragma once

#include "server/rules/Call.h"

namespace server {

// [time, maximum, points]
Value ApRecord(Call& call);

// [AP record, experience, gold, paid diamonds, free diamonds]
Value StatusRecord(Call& call);

Value EquipmentRecords(const Player& player, Kind kind);
Value PartyRecords(const Player& player);
Value LoginReply(Call& call);

} // namespace server
