// What the icons of an evolution tree cost. The window that lists a cost makes its icon.
#pragma once

#include "game/data/kinds/ItemInfo.h"

#include <span>
#include <vector>

namespace game::EvolTree {

using EvolTreeItemInfo = ItemInfo;

// Materials and items, each once with its counts summed, the category met first coming first. The rest is dropped.
std::vector<EvolTreeItemInfo> MergeItems(std::span<const EvolTreeItemInfo> costs);

} // namespace game::EvolTree
