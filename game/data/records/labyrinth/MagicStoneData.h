// Magic stones as designed: three abilities each, their values level by level, and the units they act on.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/RestrictionType.h"
#include "game/data/kinds/SkillParam.h"
#include "game/data/master/Record.h"

namespace game {

// A rune acts while it is owned, a stigma only while it is set in the party's slots.
ENUM(MagicStoneType, None, Rune, Stigma)

struct MagicStoneListData : Record<MagicStoneListData> {
    static constexpr int ARRAY_LENGTH = 3;

    int id = 0;
    std::string name;
    std::string description; // {0} to {2} take the abilities' values
    int max_level = 0;
    MagicStoneType magic_stone_type{};
    RarityParam::Rarity rarity{};
    std::string atlas_name;
    std::array<int, ARRAY_LENGTH> condition_ids{}; // MagicStoneUnitConditionData, one for each ability
    std::array<SkillParam::StatusType, ARRAY_LENGTH> abilities{};

    void Declare(Columns& columns);
};

// One level of one stone, and what the step to the next level costs.
struct MagicStoneEnhanceData : Record<MagicStoneEnhanceData> {
    static constexpr int VALUE_ARRAY_LENGTH = 3;
    static constexpr int ENHANCE_ITEM_ARRAY_LENGTH = 4;

    int id = 0;
    int magic_stone_id = 0;
    int level = 0;
    std::array<float, VALUE_ARRAY_LENGTH> up_values{};
    ItemInfo use_item;
    std::array<ItemInfo, ENHANCE_ITEM_ARRAY_LENGTH> enhance_items;

    void Declare(Columns& columns);
};

struct MagicStoneUnitConditionData : Record<MagicStoneUnitConditionData> {
    int id = 0;
    RestrictionType condition_type{};
    std::string value; // the elements, rarities or jobs as binary digits

    void Declare(Columns& columns);
};

namespace Labyrinth::Utils {

// Null when the stone has no such level.
const MagicStoneEnhanceData* GetMagicStoneEnhanceData(int magicStoneId, int level);

} // namespace Labyrinth::Utils

} // namespace game
