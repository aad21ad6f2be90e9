// The labyrinth season as the server reports it. Its units hold only what the server stores, nothing derived.
#pragma once

#include "game/data/kinds/SubResult.h"
#include "game/model/labyrinth/LabyrinthBonusInfo.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"
#include "game/model/labyrinth/LabyrinthPartyInfo.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"

namespace game::Labyrinth {

struct ServerLabyrinthInfo {
    SubResult subResult{};
    LabyrinthBonusInfo bonus;
    std::vector<LabyrinthUnitInfo> unitInfoList;
    std::vector<Party> partyInfoList;
    std::vector<LabyrinthMagicStoneInfo> magicStoneInfoList;
};

} // namespace game::Labyrinth
