// Small helpers of the screens that hand out rewards. A missing master row is a data error and raises.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {
struct IconParam;
struct PointEventData;
} // namespace game

namespace game::Utils {

// Whether the tables have the thing, which no table needs to for gold and diamonds. One that they lack is to be left
// out, so that it keeps the player from nothing else; the log tells of it.
bool IsKnown(KindParam::Category category, int masterId);

// The item that an event's points are paid in; 0 for an event that spends none.
int GetPointEventItemID(int eventId);
int GetPointEventItemID(const PointEventData& event);

// What is added to a reward's message when a new unit joins.
std::string GetDropCharaMessage(int unitId);

// A plain icon, without counts or marks. Nothing for a category that has no icons.
std::shared_ptr<IconParam> GetSimpleIconParam(KindParam::Category category, int masterId);

} // namespace game::Utils
