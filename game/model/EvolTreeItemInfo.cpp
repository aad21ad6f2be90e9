/*
 * Merges a list of costs by a linear search for the same category and id, then groups the result
 * by category.
 */
#include "game/model/EvolTreeItemInfo.h"

#include <algorithm>

namespace game::EvolTree {

std::vector<EvolTreeItemInfo> MergeItems(std::span<const EvolTreeItemInfo> costs)
{
    using enum KindParam::Category;
    std::vector<EvolTreeItemInfo> merged;
    for (const EvolTreeItemInfo& cost : costs) {
        if (cost.id == 0 || (cost.category != Material && cost.category != Item))
            continue;
        const auto same = std::ranges::find_if(
            merged, [&](auto& other) { return other.category == cost.category && other.id == cost.id; });
        if (same == merged.end())
            merged.push_back(cost);
        else
            same->num += cost.num;
    }
    // The category is copied into the lambda because the partition moves the elements. Material,
    // Item, Material becomes Material, Material, Item.
    if (!merged.empty())
        std::ranges::stable_partition(
            merged, [first = merged[0].category](auto& cost) { return cost.category == first; });
    return merged;
}

} // namespace game::EvolTree
