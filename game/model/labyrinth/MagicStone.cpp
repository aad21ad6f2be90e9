/*
 * Fills a magic stone from its master row and level, then works out its values and the text that
 * shows them. The constructors that take arguments end in Set with an id and a level, which calls
 * the two later steps in order.
 */
#include "game/model/labyrinth/MagicStone.h"

#include "engine/format/Format.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"

namespace game {

MagicStone::MagicStone(int masterId)
{
    const auto owned = Share::Get().param.labyrinthInfo.GetMagicStoneInfo(masterId);
    if (!owned)
        Raise("The magic stone {} is not owned", masterId);
    Set(*owned);
}

void MagicStone::Set(int masterId, int newLevel)
{
    const MagicStoneListData& stone = Tables().GetTable<MagicStoneListData>().At(masterId);
    magicStoneListDataId = stone.id;
    name = stone.name;
    type = stone.magic_stone_type;
    rarity = stone.rarity;
    level = newLevel;
    abilities = stone.abilities;
    conditionIds = stone.condition_ids;
    rawDescription = stone.description;
    // Needs the id and level set above, and must precede SetDescription, which prints the values.
    SetValue();
    SetDescription();
}

void MagicStone::SetValue()
{
    const MagicStoneEnhanceData* row = Labyrinth::Utils::GetMagicStoneEnhanceData(magicStoneListDataId, level);
    values = row ? row->up_values : decltype(values){};
}

void MagicStone::SetDescription()
{
    // The raw text is kept apart, so the description can be built again after the values change.
    description = Format(rawDescription, values[0], values[1], values[2]);
}

} // namespace game
