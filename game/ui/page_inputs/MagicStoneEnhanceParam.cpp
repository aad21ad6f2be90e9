/*
 * Gathers a stone's table rows into one record, from which the checks then tell whether the
 * player's stock covers the next enhancement.
 */
#include "game/ui/page_inputs/MagicStoneEnhanceParam.h"

#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/labyrinth/Season.h"

namespace game {

MagicStoneEnhanceParam MagicStoneEnhanceParam::Of(const Labyrinth::LabyrinthMagicStoneInfo& stone)
{
    MagicStoneEnhanceParam param{stone, Tables().GetTable<MagicStoneListData>().At(stone.masterId)};
    if (const MagicStoneEnhanceData* row = Labyrinth::Utils::GetMagicStoneEnhanceData(stone.masterId, stone.level))
        param.enhanceData = *row;
    return param;
}

bool MagicStoneEnhanceParam::HasCrystals() const
{
    // At least one crystal is required: a cost of 0 still asks for 1, a cost of 5 for 5.
    return Utils::GetItemNum(Labyrinth::ELSE_CRYSTAL) >= std::max(enhanceData.use_item.num, 1);
}

bool MagicStoneEnhanceParam::IsPowup() const
{
    // An id of 0 is an empty slot and passes; a cost of another category fails.
    const auto isAtHand = [](const ItemInfo& cost) {
        return cost.id == 0 || (cost.category == KindParam::Category::Material && Utils::HasItem(cost));
    };
    return !IsMaxLevel() && HasCrystals() && std::ranges::all_of(enhanceData.enhance_items, isAtHand);
}

} // namespace game
