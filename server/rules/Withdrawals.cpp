/*
 * Moves belongings between a player and the player's withdrawn store as rows leave or rejoin the
 * tables, then mends whatever referred to them. FollowTables must divide the belongings first,
 * since each later step empties a slot or drops an entry by asking what is still owned. A
 * withdrawn thing keeps its data, but its places in parties are not remembered.
 */
#include "server/rules/Withdrawals.h"

namespace server {
namespace {

// Merging everything back first lets one pass serve both directions: what has its row again stays,
// and the rest is put away. Entries move as whole nodes, without being copied.
template <class Things, class IsKnown>
void Divide(Things& owned, Things& withdrawn, IsKnown isKnown)
{
    owned.merge(withdrawn);
    for (auto thing = owned.begin(); thing != owned.end();) {
        // Taken beforehand, because an extracted entry no longer leads to its neighbour in this
        // map.
        const auto next = std::next(thing);
        if (!isKnown(*thing))
            withdrawn.insert(owned.extract(thing));
        thing = next;
    }
}

void DivideBelongings(Player& player, Tables& tables)
{
    const auto areKnown = [&](Kind kind) {
        return [&tables, kind](const auto& thing) { return tables.Has({kind, thing.first}); };
    };
    Withdrawn& withdrawn = player.withdrawn;
    Divide(player.units, withdrawn.units, areKnown(Kind::Unit));
    Divide(player.summons, withdrawn.summons, areKnown(Kind::Summon));
    Divide(player.materials, withdrawn.materials, areKnown(Kind::Material));
    Divide(player.items, withdrawn.items, areKnown(Kind::Item));
    Divide(player.labyrinth.stones, withdrawn.stones, areKnown(Kind::MagicStone));
    // A piece's key is not its table id, so the row is found by the kind and id inside it.
    Divide(player.equipment, withdrawn.equipment,
        [&](const auto& piece) { return tables.Has({piece.second.kind, piece.second.id}); });
}

// Zero marks an empty slot, so one that is empty already stays as it is.
void EmptyUnlessOwned(auto& slot, const auto& owned)
{
    if (!owned.contains(slot))
        slot = 0;
}

void EmptyLostPlacesOfParties(Player& player)
{
    for (Party& party : player.parties) {
        for (int64_t& unit : party.units)
            EmptyUnlessOwned(unit, player.units);
        EmptyUnlessOwned(party.summon, player.summons);
    }
    for (CorpsParty& party : player.labyrinth.parties) {
        for (int& unit : party.units)
            EmptyUnlessOwned(unit, player.units);
        for (int& stone : party.stigmas)
            EmptyUnlessOwned(stone, player.labyrinth.stones);
        EmptyUnlessOwned(party.summon, player.summons);
    }
    std::erase_if(player.labyrinth.corps, [&](const CorpsUnit& unit) { return !player.units.contains(unit.id); });
}

// Who has gone leaves their equipment to the others.
void TakeOffLostEquipment(Player& player)
{
    for (auto& [id, unit] : player.withdrawn.units)
        unit.weapon = unit.accessory = 0;
    const auto takeOff = [&](auto& unit) {
        EmptyUnlessOwned(unit.weapon, player.equipment);
        EmptyUnlessOwned(unit.accessory, player.equipment);
    };
    for (auto& [id, unit] : player.units)
        takeOff(unit);
    for (CorpsUnit& unit : player.labyrinth.corps) {
        takeOff(unit);
        // A slot that is now empty can't stay fixed. The flag is only ever cleared here, not set.
        unit.isWeaponFixed &= unit.weapon != 0;
        unit.isAccessoryFixed &= unit.accessory != 0;
    }
}

} // namespace

void FollowTables(Player& player, Tables& tables)
{
    // Otherwise every unit would count as withdrawn and all parties would be emptied.
    if (tables.Rows(Master::Units).empty()) // a server without any
        return;
    DivideBelongings(player, tables);
    EmptyLostPlacesOfParties(player);
    TakeOffLostEquipment(player);
    for (int& summon : player.lentSummons)
        EmptyUnlessOwned(summon, player.summons);
    // The first unit owned steps in. With no units the old partner stays.
    if (!player.units.contains(player.partner) && !player.units.empty())
        player.partner = player.units.begin()->first;
}

} // namespace server
