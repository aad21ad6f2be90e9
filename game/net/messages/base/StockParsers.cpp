/*
 * Turns what the player owns from body elements into stock records and party tables. A stock
 * parser makes a new record and lists its fields in the order of the element's positions, so
 * reordering them changes what is read into which. The two party functions go over the same list,
 * one for the values and one for the names.
 */
#include "game/net/messages/base/StockParsers.h"

namespace game {

std::shared_ptr<StockUnitInfo> ParseStockUnit(const PackValue& element)
{
    auto unit = std::make_shared<StockUnitInfo>();
    // Eleven positions: the third is passed over, and the tenth is an array of its own, in which
    // `acquires` may be shorter than its field. `evoltree` must exist as soon as the record is
    // made.
    Wire::Read(element,
        {unit->uniqueId, unit->masterId, Wire::Skip(), unit->exp, unit->flagFavorite, unit->technic, unit->limit,
            unit->weaponUid, unit->accessoryUid, {unit->evoltree->lv, Wire::Partial(unit->evoltree->acquires)},
            unit->unixGetTime});
    return unit;
}

std::shared_ptr<StockSummonInfo> ParseStockSummon(const PackValue& element)
{
    auto summon = std::make_shared<StockSummonInfo>();
    Wire::Read(element, {summon->masterId, summon->arousal, summon->unixGetTime});
    return summon;
}

std::shared_ptr<StockWeaponInfo> ParseStockWeapon(const PackValue& element)
{
    auto weapon = std::make_shared<StockWeaponInfo>();
    Wire::Read(element,
        {weapon->uniqueId, weapon->masterId, weapon->strVal, weapon->abilityNo, weapon->flagFavorite,
            weapon->unixGetTime});
    return weapon;
}

std::shared_ptr<StockAccessoryInfo> ParseStockAccessory(const PackValue& element)
{
    auto accessory = std::make_shared<StockAccessoryInfo>();
    Wire::Read(element, {accessory->uniqueId, accessory->masterId, accessory->flagFavorite, accessory->unixGetTime});
    return accessory;
}

std::shared_ptr<StockMaterialInfo> ParseStockMaterial(const PackValue& element)
{
    auto material = std::make_shared<StockMaterialInfo>();
    Wire::Read(element, {material->masterId, material->stockNum, material->unixAddTime});
    return material;
}

std::shared_ptr<StockItemInfo> ParseStockItem(const PackValue& element)
{
    auto item = std::make_shared<StockItemInfo>();
    Wire::Read(element, {item->masterId, item->stockNum});
    return item;
}

Party::Table ParseParty(const PackValue& parties)
{
    Party::Table table{};
    // Position 0 is the party's number. It picks the row, so it is read ahead and then skipped;
    // `Spread` fills the row from position 1 on.
    for (const PackValue& party : parties)
        Wire::Read(party, {Wire::Skip(), Wire::Spread(Wire::Numbered(table, party[0].Int()))});
    return table;
}

Party::Names ParsePartyName(const PackValue& parties)
{
    constexpr size_t NAME_POSITION = 8;
    Party::Names names;
    // Looks only at the number and the name; the positions between are left to `ParseParty`.
    for (const PackValue& party : parties)
        Wire::ReadValue(party[NAME_POSITION], Wire::Numbered(names, party[0].Int()));
    return names;
}

} // namespace game
