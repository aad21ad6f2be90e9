// The help that opens by itself the first time a player sees a screen. Not built yet.
#pragma once

#include "game/model/TutorialPopupID.h"

namespace game {
class MainManager;
}

namespace game::TutorialPopup {

inline void Open(TutorialPopupID id, MainManager& mainManager)
{
    NOT_BUILT("the first help of a screen");
}

// The same on request, as often as the player likes.
inline void OpenNonNetwork(TutorialPopupID id, MainManager& mainManager)
{
    NOT_BUILT("the help of a screen");
}

} // namespace game::TutorialPopup
