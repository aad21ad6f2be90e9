/*
 * Records a unit's growth and, if technic items were added, finds which item that was by the
 * unit's rarity.
 */
#include "game/model/GrowParam.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

void UnitGrowParam::Set(
    int masterId, int beforeLimit, int addLimit, int beforeTechnic, int addTechnic, int addMedal, int addTechItem)
{
    *this = {masterId, beforeLimit, addLimit, beforeTechnic, addTechnic, addMedal, addTechItem};
    if (addTechItem > 0)
        SetTechnicItem();
}

void UnitGrowParam::SetTechnicItem()
{
    // The item's keyword is matched against the rarity's name, and the first match in table order
    // wins; without one, the call raises.
    const auto rarity = NameOf(Tables().GetUnitListDataTable().At(masterId).rarity);
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.typeUse == ItemUseType::TECHNIC_RISE && item.keyword == rarity) {
            techItemMId = item.id;
            return;
        }
    }
    Raise("No item raises the technic of a unit of rarity {}", rarity);
}

} // namespace game
