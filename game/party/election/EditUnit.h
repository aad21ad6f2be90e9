// Fills a party's six slots without the player: the best unit of each character, those of the wanted elements first,
// knights and warriors in the front row and the other jobs behind. A row that lacks its own jobs takes from the other
// row's surplus, the toughest to the front, and then from the unwanted elements.
#pragma once

#include "game/model/Party.h"
#include "game/party/election/EditSort.h"
#include "game/ui/sorting/CharaSorts.h"

namespace game {
struct Chara;
}

namespace game::EditUnit {

constexpr int EDIT_BORDER_MAX = 3; // units in a row

struct Candidate {
    int64_t id = 0;
    int charaId = 0;
    RarityParam::Rarity rarity{};
    ElementParam::Element element{};
    UnitParam::Job job{};
    int hp = 0;
};

using Units = std::array<int64_t, Party::UNIT_SLOTS>; // 0 for an empty slot

Units GetSort(const std::vector<EditSort<Candidate>>& candidates, const SortFilter& elements);

// Among all that the player owns, by their figures without equipment; unique ids.
Units GetStockSortResult(const LeaveUnitEditSort& sort);
// Among the labyrinth's units that can still fight; master ids.
std::array<int, Party::UNIT_SLOTS> GetSortResult(const LeaveUnitEditSort& sort);

float GetCriteria(const Chara& chara, LeaveUnitEditSort::Content content);
bool IsJobFront(UnitParam::Job job);
bool IsJobBack(UnitParam::Job job);

} // namespace game::EditUnit
