// The help pages that open by themselves the first time their screen is shown.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(TutorialPopupID, PARTY_SET = 1, UNIT_LEVELUP, EVOLTREE, EQUIPMENT_SET, EQUIPMENT_ENHANCE, EXPLORE, COOP)

constexpr int TUTORIAL_POPUP_COUNT = 7;

} // namespace game
