// What a reward or a piece of goods of any kind is called, and the window that tells more about it.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

class MainManager;

// Empty for a kind that has no names. A missing master row is a data error and raises.
std::string GetRewardName(KindParam::Category category, int id);

// As one that the player doesn't own, above the other shared windows. Money has no such window.
Task CoOpenRewardDetail(Ref<MainManager> manager, KindParam::Category category, int id);

} // namespace game
