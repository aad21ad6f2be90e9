// What an actor's statuses do to it over time. The rules grant and end them; these run in the actor's step, so their
// timers stand still whenever it does.
#pragma once

#include "game/battle/flow/Side.h"

namespace game::StatusTicks {

// Poison, other damage over time and stacked ailments, until one of them leaves no hit points. True if one did.
bool CheckDamage(BattleCharaObj& actor);
void CheckRegenBuff(BattleCharaObj& actor);
void CheckHpUpBuff(BattleCharaObj& actor);
// Queues the extra attacks and the counter that the damage rules have armed.
void CheckFollowUps(BattleCharaObj& actor);

} // namespace game::StatusTicks
