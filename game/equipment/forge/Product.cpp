/*
 * Turns a crafting recipe's result into the values that its pages display. The constructor fills
 * an accessory straight from its master row, while a weapon goes through a temporary Weapon set up
 * by SetParamWeapon, from which attack and abilities are read.
 */
#include "game/equipment/forge/Product.h"

#include "game/core/rules/EquipParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/equipment/forge/Needs.h"
#include "game/model/Weapon.h"

namespace game {

Product::Product(KindParam::Category kind, int masterId)
{
    // This branch returns early, so attack stays without a value for an accessory.
    if (kind == KindParam::Category::Accessory) {
        const AccessoryListData& row = Tables().GetAccessoryListDataTable().At(masterId);
        name = row.name;
        ability1 = AbilityText(row.ability1, row.ability1_base);
        ability2 = AbilityText(row.ability2, row.ability2_base);
        const auto accessoryIcon = std::make_shared<AccessoryIconParam>();
        accessoryIcon->SetIcon(masterId, false, false, false, 0);
        icon = accessoryIcon;
        return;
    }
    Weapon weapon;
    Utils::SetParamWeapon(weapon, masterId, 0, 0);
    name = Tables().GetWeaponListDataTable().At(masterId).name;
    attack = weapon.attack;
    // The Tandem name wins the first slot: a weapon with both that and a first ability shows only
    // the Tandem name there.
    ability1 = TandemName(weapon);
    if (ability1.empty())
        ability1 = AbilityText(weapon.ability1, weapon.ability1Value);
    ability2 = AbilityText(weapon.ability2, weapon.ability2Value);
    const auto weaponIcon = std::make_shared<WeaponIconParam>();
    weaponIcon->SetIconSimple(masterId, false);
    icon = weaponIcon;
}

} // namespace game
