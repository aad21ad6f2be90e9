// The records of the player's state that several replies share, in their wire order.
#pragma once

#include "server/rules/Call.h"

namespace server {

// [time, maximum, points]
Value ApRecord(Call& call);

// The same, followed by the points that were spent or regained.
Value ApRecord(Call& call, int change);

// [AP record, experience, gold, paid diamonds, free diamonds]
Value StatusRecord(Call& call);

// As other players see them.
Value ShownUnitRecord(Call& call, int64_t unitId, int slot);
Value ShownPartyRecords(Call& call);

// Of the stacks of this kind among the goods: [id, count now], and for a material the time too.
Value StackRecords(Call& call, const std::vector<Goods>& goods, Kind kind);

Value EquipmentRecords(const Player& player, Kind kind);
Value PartyRecords(const Player& player);
Value LoginReply(Call& call);

} // namespace server
