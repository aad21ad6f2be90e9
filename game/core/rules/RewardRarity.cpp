/*
 * Finds the rarity of a reward by reading the master table that its category points to, or gives a
 * fixed rarity to kinds that have none.
 */
#include "game/core/rules/RewardRarity.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

using KindParam::Category;
using RarityParam::Rarity;

Rarity GetRewardRarity(Category category, int masterId)
{
    // The same id can stand for different things in different tables, so a wrong category reads an
    // unrelated row or raises.
    switch (category) {
    case Category::Unit: return Tables().GetUnitListDataTable().At(masterId).rarity;
    case Category::Summon: return Tables().GetSummonListDataTable().At(masterId).rarity;
    case Category::Weapon: return Tables().GetWeaponListDataTable().At(masterId).rarity;
    case Category::Accessory: return Tables().GetAccessoryListDataTable().At(masterId).rarity;
    case Category::Material: return Tables().GetMaterialListDataTable().At(masterId).rarity;
    case Category::MagicStone: return Tables().GetTable<MagicStoneListData>().At(masterId).rarity;
    // From here on the id isn't looked at, so a reward of these kinds may come with any id.
    case Category::Diamond: return Rarity::SSR;
    default: return Rarity::N;
    }
}

} // namespace game
