// Explains the four kinds of status, over the pause menu.
#pragma once

#include "game/battle/hud/windows/BattleWindow.h"

namespace game {

class StatusWindow : public BattleWindow {
    void Closedwindow();

    DESCRIBE(StatusWindow, (BattleWindow), Closedwindow)
};

} // namespace game
