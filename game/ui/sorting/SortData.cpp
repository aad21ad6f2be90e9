/*
 * Asks the filters that the derived settings list whether one is in use; with no filters the
 * answer is false.
 */
#include "game/ui/sorting/SortData.h"

namespace game {

bool SortData::GetFilterUse()
{
    return std::ranges::any_of(Filters(), &SortFilter::IsInUse);
}

} // namespace game
