// For pages that give each row of ListSort its entry's index as `obj`.
#pragma once

#include <any>
#include <vector>

namespace game::ListSort {

template <class Row>
std::vector<int> PlacesOf(const std::vector<Row>& sorted)
{
    std::vector<int> places;
    places.reserve(sorted.size());
    for (const Row& row : sorted)
        places.push_back(std::any_cast<int>(row.obj));
    return places;
}

} // namespace game::ListSort
