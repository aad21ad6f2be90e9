// Opens the detail window that fits a reward, for a thing as it is when new. Gold and diamonds have none.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

class MainManager;

Task CoOpenRewardDetail(Ref<MainManager> mainManager, KindParam::Category category, int id);

} // namespace game
