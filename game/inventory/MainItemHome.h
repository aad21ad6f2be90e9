// The page ItemHome: the menu of the inventory screens. Its template says where each button leads.
#pragma once

#include "game/ui/framework/ButtonMenuPage.h"

namespace game {

class MainItemHome : public ButtonMenuPage {
    DESCRIBE(MainItemHome, (ButtonMenuPage))
};

} // namespace game
