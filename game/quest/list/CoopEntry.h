// From a union's row in a material's list to its rooms: the player chooses to host one or to find one.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/model/union/UnionSchedule.h"

namespace game {

class MainManager;

Task CoEnterCoop(Ref<MainManager> manager, int unionId, std::vector<UnionBattle::UnionReceiveScheduleInfo> schedules);

} // namespace game
