// The window of links to the game's sites.
#pragma once

#include "game/Prelude.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

class LinkCollectionWindow {
public:
    static void Open(Callback<> onClose = {})
    {
        NOT_BUILT("the link collection, a shared window that the menu releases when it has closed");
        SayStillToCome(std::move(onClose));
    }
};

} // namespace game
