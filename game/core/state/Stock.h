// What the player owns: how much of a thing there is, what is left of it, and something more of it. This is the way to
// book a reply whose goods can be of any kind. A screen that gets the new number of one known thing may also call the
// model's own SetStock…, and new totals of diamonds go to UserInfo::SetDiamonds.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace game {
struct ItemInfo;
struct SummonGrowParam;
struct UnitGrowParam;
} // namespace game

namespace game::Utils {

constexpr int AP_CEILING = 1000; // for AP that is given

// Something that the server has granted.
struct Gift {
    KindParam::Category category{};
    int masterId = 0; // without meaning for gold and diamonds; for stamps it is that of their series
    int num = 1; // of what can be counted
    int64_t uniqueId = 0; // of a unit or a piece of equipment
    int64_t unixTime = 0;
    int level = 1; // of a magic stone
    bool isPaid = false; // for diamonds: they join those that were bought
};

// Sums stop at what the model can hold, and a magic stone that is owned stays as it is. Duplicates of units and summons
// are not given but turned into growth: see below.
void Give(const Gift& gift);

// How many are held of anything but units, summons, stamps and magic stones. The piece `exceptUId` doesn't count.
int GetStockCount(KindParam::Category category, int masterId, int64_t exceptUId = 0);
// For materials and items; nothing else changes. Without a time, a material keeps its own.
void SetStockCount(KindParam::Category category, int masterId, int64_t left, std::optional<int64_t> unixTime = {});

// Only materials, items, gold and diamonds can be held. In a list, entries of no category are passed over.
bool HasItem(const ItemInfo& cost);
bool HasItem(std::span<const ItemInfo> costs);
int GetItemNum(int masterId);
int GetMaterialNum(int masterId);
bool IsApItem(int itemId); // restores AP as it is received

// Whether to receive that much gold: yes at once, unless it would reach the limit; then the player is asked.
void CheckGold(int64_t checkGold, Callback<bool> onResult);

// What the server granted for a duplicate. If the first one isn't owned, that is logged and nothing changes.
void StockUnitGrow(const UnitGrowParam& growth);
void StockSummonGrow(const SummonGrowParam& growth);

bool IsNotGetSameChara(int unitId); // no unit of that unit's character is owned yet
int GetKeywordItemMId(std::string_view keyword); // raises when no item has it

// The first slot of a party that holds a unit, from `nowIndex` on in either direction and round the end; 0 if none
// does.
int GetNextPartyUnitIndex(int partyId, int nowIndex, bool next);

} // namespace game::Utils
