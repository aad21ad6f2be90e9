// The parsers of what the player owns, shared by many replies. Each reads one element of a body and raises if it
// cannot.
#pragma once

#include "game/model/Party.h"
#include "game/model/StockInfo.h"
#include "game/net/messages/base/Wire.h"

namespace game {

std::shared_ptr<StockUnitInfo> ParseStockUnit(const PackValue& element);
std::shared_ptr<StockSummonInfo> ParseStockSummon(const PackValue& element);
std::shared_ptr<StockWeaponInfo> ParseStockWeapon(const PackValue& element);
std::shared_ptr<StockAccessoryInfo> ParseStockAccessory(const PackValue& element);
std::shared_ptr<StockMaterialInfo> ParseStockMaterial(const PackValue& element);
std::shared_ptr<StockItemInfo> ParseStockItem(const PackValue& element);

// Both take the whole list of parties. A party it does not name stays empty; of one it names twice, the later counts.
Party::Table ParseParty(const PackValue& parties);
Party::Names ParsePartyName(const PackValue& parties);

} // namespace game
