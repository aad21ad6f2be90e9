// One floor of the labyrinth as the server reports it. After a refusal both lists are empty.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/SubResult.h"

namespace game::Labyrinth {

struct ServerIconInfo {
    int labyrinthIconDataId = 0;
    int status = 0;
    int achievementRate = 0; // in percent
    bool isReadScenario = false;
    std::array<bool, 3> missions{};
};

struct ServerTreasureInfo {
    int labyrinthIconDataId = 0;
    bool isGet = false;

    DESCRIBE(ServerTreasureInfo, (), labyrinthIconDataId, isGet)
};

struct ServerLabyrinthMap {
    SubResult subResult{};
    std::vector<ServerIconInfo> iconInfoList; // only the icons that have a state
    std::vector<ServerTreasureInfo> treasureInfoList;
};

} // namespace game::Labyrinth
