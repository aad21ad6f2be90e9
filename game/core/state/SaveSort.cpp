#include "game/core/state/SaveSort.h"

namespace game {
namespace {

constexpr int ascending = 0;
constexpr int descending = 1;
constexpr std::array placesSortedBySecondContent{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 19, 25, 33};
constexpr int materialList = 18;
constexpr int materialsByType = 2;

} // namespace

void SaveSort::Clear()
{
    sortContent.fill(0);
    sortOrder.fill(descending);
    for (int place : placesSortedBySecondContent)
        sortContent[place] = 1;
    sortContent[materialList] = materialsByType;
    sortOrder[materialList] = ascending;
}

} // namespace game
