// A player's finger on the labyrinth's floors and their maps.
#pragma once

#include "tests/support/Stage.h"

namespace game {

class MainLabyrinthMapIcon;

// In the window that the labyrinth's home page opens.
void ChooseFloor(engine::Stage& stage, int index);

const MainLabyrinthMapIcon& FloorIcon(int id);
// Scrolls the map to the icon, and returns when what the tap opened has come.
void TapFloorIcon(engine::Stage& stage, int id);

} // namespace game
