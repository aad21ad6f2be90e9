// The short ways to the item detail window, for screens that want nothing back from it. They load it if need be.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {

class MainManager;

// As its master row has it, without a button. Other categories than equipment, materials and items open nothing.
void OpenNotHaveDetail(
    MainManager& manager, KindParam::Category category, int masterId, int strVal = 0, int abilityNo = 0);
// With the button that leads to its quests.
void OpenMaterialDetail(MainManager& manager, int masterId);

} // namespace game
