// Questions about what the player owns, and the small changes that follow from a reward.
#pragma once

#include "game/Prelude.h"

namespace game {
struct ItemInfo;
struct SummonGrowParam;
struct UnitGrowParam;
} // namespace game

namespace game::Utils {

// Only materials, items, gold and diamonds can be held. In a list, entries of no category are passed over.
bool HasItem(const ItemInfo& cost);
bool HasItem(std::span<const ItemInfo> costs);
int GetItemNum(int masterId);
int GetMaterialNum(int masterId);

// Whether to receive that much gold: yes at once, unless it would reach the limit; then the player is asked.
void CheckGold(int checkGold, Callback<bool> onResult);

// What the server granted for a duplicate. If the first one isn't owned, that is logged and nothing changes.
void StockUnitGrow(const UnitGrowParam& growth);
void StockSummonGrow(const SummonGrowParam& growth);

bool IsNotGetSameChara(int unitId); // no unit of that unit's character is owned yet
int GetKeywordItemMId(std::string_view keyword); // raises when no item has it

// The first slot of a party that holds a unit, from `nowIndex` on in either direction and round the end; 0 if none
// does.
int GetNextPartyUnitIndex(int partyId, int nowIndex, bool next);

} // namespace game::Utils
