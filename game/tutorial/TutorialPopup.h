// The help that opens by itself the first time a player sees a screen. Both operations return at once.
#pragma once

#include "game/model/TutorialPopupID.h"

namespace game {
class MainManager;
}

namespace game::TutorialPopup {

// Unless it has been seen. It counts as seen when the player has closed it and the server has been told.
void Open(TutorialPopupID id, MainManager& mainManager);
// On request, as often as the player likes.
void OpenNonNetwork(TutorialPopupID id, MainManager& mainManager);

} // namespace game::TutorialPopup
