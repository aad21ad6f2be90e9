// The labyrinths and their floor maps: icons, joined by lines.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct LabyrinthMasterData : Record<LabyrinthMasterData> {
    int id = 0;
    std::string name;

    void Declare(Columns& columns);
};

struct LabyrinthIconData : Record<LabyrinthIconData> {
    // HiddenMap and NormalMap lead to the other floor.
    enum class IconType { Quest, SavePoint, HiddenMap, NormalMap, Begin, Scenario };

    int id = 0;
    int labyrinth_id = 0;
    std::string name;
    IconType labyrinth_icon_type{};
    int icon_target_id = 0; // a LabyrinthTypeSaveData for a save point, else a LabyrinthTypeBattleData
    int is_hidden = 0;

    bool isHiddenMap() const { return is_hidden == 1; }
    void Declare(Columns& columns);
};

struct LabyrinthIconLineData : Record<LabyrinthIconLineData> {
    int id = 0;
    int from_icon_id = 0;
    int to_icon_id = 0;

    void Declare(Columns& columns);
};

} // namespace game
