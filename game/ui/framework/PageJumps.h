// From the button of a detail window to the page where the unit, summon or item is used or improved.
// A kind that has no such page, or a magic stone that the player lacks, leads nowhere.
#pragma once

#include <cstdint>

namespace game {

class MainManager;

enum class UnitDetailTransition { NONE, WEAPON, ACCESSORY, EVOLTREE, TRAINING, LABYRINTH_WEAPON, LABYRINTH_ACCESSORY };
enum class SummonDetailTransition { NONE, TRAINING };
enum class ItemDetailType { WEAPON, ACCESSORY, MATERIAL, ITEM, MAGIC_STONE };

} // namespace game

namespace game::Utils {

void TransPageByUnitDetail(MainManager& manager, int64_t uniqueId, UnitDetailTransition type, bool isAutoFade = false);
void TransPageBySummonDetail(MainManager& manager, int masterId, SummonDetailTransition type, bool isFade = false);
void TransPageByItemDetail(MainManager& manager, int masterId, ItemDetailType type);

} // namespace game::Utils
