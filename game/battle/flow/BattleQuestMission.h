// The three missions of the running battle. Outcomes are kept in its save record.
#pragma once

#include "game/battle/flow/Side.h"

namespace game::BattleQuestMission {

void Init(); // takes the ids from the battle's row

// Whether mission 0, 1 or 2 is achieved as things stand, or was in an earlier play. Without a row it isn't, and nothing
// is stored.
bool SuccessCheck(int index, Side party);

} // namespace game::BattleQuestMission
