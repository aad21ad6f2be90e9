/*
 * Hands a grid line's calls on to its cells, which get consecutive indices starting from the one
 * given to the line.
 */
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace game {

REGISTER(InfiniteScrollItemBase)
REGISTER(ScrollNodeParent)

void ScrollNodeParent::Init(int count)
{
    for (const auto& cell : childList)
        cell->Init(count++);
}

bool ScrollNodeParent::IsInit() const
{
    return std::ranges::all_of(childList, [](const auto& cell) { return cell->IsInit(); });
}

void ScrollNodeParent::UpdateItem(int count)
{
    for (const auto& cell : childList)
        cell->UpdateItem(count++);
}

} // namespace game
