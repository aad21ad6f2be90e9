/*
 * Fills both arrays with a general default first and then overrides single places, so the order of
 * the steps matters.
 */
#include "game/core/state/SaveSort.h"

namespace game {
namespace {

constexpr int ASCENDING = 0;
constexpr int DESCENDING = 1;
constexpr std::array PLACES_SORTED_BY_SECOND_CONTENT{
    0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 15, 16, 17, 19, 25, 33};
constexpr int MATERIAL_LIST = 18;
constexpr int MATERIALS_BY_TYPE = 2;

} // namespace

void SaveSort::Clear()
{
    sortContent.fill(0);
    sortOrder.fill(DESCENDING);
    // Place 12 ends with content 1, descending; place 11, not listed, keeps content 0.
    for (int place : PLACES_SORTED_BY_SECOND_CONTENT)
        sortContent[place] = 1;
    sortContent[MATERIAL_LIST] = MATERIALS_BY_TYPE;
    sortOrder[MATERIAL_LIST] = ASCENDING;
}

} // namespace game
