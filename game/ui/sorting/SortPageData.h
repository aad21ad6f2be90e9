// Which page each sort place is on, and what kind of list it has.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/ui/sorting/SortData.h"

namespace game {

struct SortPageParam {
    SubPage subPage;
    SortData::SortType sortType;
};

namespace SortPageData {

// Raises for a number that names no place.
const SortPageParam& At(SortPageType place);

} // namespace SortPageData
} // namespace game
