// Completes an automatic party with the summon and the stigmas that add most to attack, hit points and speed. If any
// are of a wanted element only those count, and of equals the higher master id wins.
#pragma once

#include "game/model/labyrinth/LabyrinthPartyInfo.h"

namespace game {

struct LeaveUnitEditSort;
struct MagicStone;
struct SortFilter;
struct Summon;

namespace EditSummon {

int GetSortResult(const LeaveUnitEditSort& sort); // a master id; 0 if the player owns none
float GetCriteria(const Summon& summon);

} // namespace EditSummon

namespace EditStigma {

// Master ids for the open slots; 0 for the others, and where stigmas are lacking.
std::array<int, Labyrinth::Party::STIGMA_SLOTS> GetSortResult(const LeaveUnitEditSort& sort);
float GetCriteria(const MagicStone& stone);
// One of its conditions names a wanted element. A stone without such conditions has none.
bool HasElement(const MagicStone& stone, const SortFilter& targetElements);

} // namespace EditStigma

} // namespace game
