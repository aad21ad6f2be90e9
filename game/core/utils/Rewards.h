// Small helpers of the screens that hand out rewards. A missing master row is a data error and raises.
#pragma once

#include "game/Prelude.h"

namespace game {
struct PointEventData;
}

namespace game::Utils {

// The item that an event's points are paid in; 0 for an event that spends none.
int GetPointEventItemID(int eventId);
int GetPointEventItemID(const PointEventData& event);

// What is added to a reward's message when a new unit joins.
std::string GetDropCharaMessage(int unitId);

} // namespace game::Utils
