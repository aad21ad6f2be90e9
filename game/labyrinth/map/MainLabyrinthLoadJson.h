// A floor's layout file: where its icons lie, and where the view begins. `tools/pack` works it out from the tables.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game::MainLabyrinthLoadJson {

struct IconData {
    int id = 0; // a LabyrinthIconData
    double positionX = 0, positionY = 0;

    DESCRIBE(IconData, (), id, positionX, positionY)
};

struct MapData {
    int id = 0;
    double startAnchoredPositionX = 0, startAnchoredPositionY = 0;
    std::vector<IconData> dataList; // in drawing order

    DESCRIBE(MapData, (), id, startAnchoredPositionX, startAnchoredPositionY, dataList)
};

// A bundle that cannot be had leads to the title; a file that cannot be read raises.
TaskOf<MapData> LoadJson(int mapId);

} // namespace game::MainLabyrinthLoadJson
