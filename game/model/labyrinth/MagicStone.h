// A magic stone at a level, as screens show it and battles use it. A stone without a master row is a data error; one
// without a row for its level has the values 0.
#pragma once

#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"

namespace game {

struct MagicStone {
    using Type = MagicStoneType;

    MagicStone() = default;
    explicit MagicStone(int masterId); // at the level at which it is owned; raises if it isn't
    explicit MagicStone(const Labyrinth::LabyrinthMagicStoneInfo& owned) { Set(owned); }
    MagicStone(int masterId, int level) { Set(masterId, level); }

    void Set(const Labyrinth::LabyrinthMagicStoneInfo& owned) { Set(owned.masterId, owned.level); }
    void Set(int masterId, int level);
    void SetValue();
    void SetDescription();

    int magicStoneListDataId = 0;
    std::string name;
    Type type{};
    RarityParam::Rarity rarity{};
    int level = 0;
    std::array<SkillParam::StatusType, MagicStoneListData::ARRAY_LENGTH> abilities{};
    std::array<float, MagicStoneListData::ARRAY_LENGTH> values{};
    std::array<int, MagicStoneListData::ARRAY_LENGTH> conditionIds{};
    std::string rawDescription;
    std::string description; // with the values filled in
};

} // namespace game
