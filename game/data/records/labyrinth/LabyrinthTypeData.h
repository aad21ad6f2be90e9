// What stands behind an icon of a labyrinth's map: a battle or a save point, and the items each asks for.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/data/master/Record.h"

namespace game {

struct LabyrinthTypeBattleData : Record<LabyrinthTypeBattleData> {
    static constexpr int ITEM_ARAAY_LENGTH = 5;

    int id = 0;
    int labyrinth_battle_type = 0;
    int restriction_id = 0; // a LabyrinthRestrictionData
    int battle_limit_sec = 0;
    bool consume_type = false; // the items are used up
    std::array<ItemInfo, ITEM_ARAAY_LENGTH> items;

    int quest_id() const { return id; }
    void Declare(Columns& columns);
};

struct LabyrinthTypeSaveData : Record<LabyrinthTypeSaveData> {
    static constexpr int ITEM_ARAAY_LENGTH = 1;

    int id = 0;
    std::array<ItemInfo, ITEM_ARAAY_LENGTH> items;

    void Declare(Columns& columns);
};

} // namespace game
