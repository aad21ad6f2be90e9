#include "server/rules/Withdrawals.h"

#include "server/rules/Labyrinth.h"

namespace server {
namespace {

template <class Things, class IsKnown>
void Sort(Things& owned, Things& withdrawn, IsKnown isKnown)
{
    owned.merge(withdrawn);
    for (auto thing = owned.begin(); thing != owned.end();) {
        const auto next = std::next(thing);
        if (!isKnown(*thing))
            withdrawn.insert(owned.extract(thing));
        thing = next;
    }
}

void SortBelongings(Player& player, Tables& tables)
{
    const auto areKnown = [&](Kind kind) {
        return [&tables, kind](const auto& thing) { return tables.Has({kind, thing.first}); };
    };
    Withdrawn& withdrawn = player.withdrawn;
    Sort(player.units, withdrawn.units, areKnown(Kind::Unit));
    Sort(player.summons, withdrawn.summons, areKnown(Kind::Summon));
    Sort(player.materials, withdrawn.materials, areKnown(Kind::Material));
    Sort(player.items, withdrawn.items, areKnown(Kind::Item));
    Sort(player.labyrinth.stones, withdrawn.stones, areKnown(Kind::MagicStone));
    Sort(player.equipment, withdrawn.equipment,
        [&](const auto& piece) { return tables.Has({piece.second.kind, piece.second.id}); });
}

// Empties a slot that names something which is not owned.
void Check(auto& slot, const auto& owned)
{
    if (!owned.contains(slot))
        slot = 0;
}

void CheckParties(Player& player)
{
    for (Party& party : player.parties) {
        for (int64_t& unit : party.units)
            Check(unit, player.units);
        Check(party.summon, player.summons);
    }
    for (CorpsParty& party : player.labyrinth.parties) {
        for (int& unit : party.units)
            Check(unit, player.units);
        for (int& stone : party.stigmas)
            Check(stone, player.labyrinth.stones);
        Check(party.summon, player.summons);
    }
    std::erase_if(player.labyrinth.corps, [&](const CorpsUnit& unit) { return !player.units.contains(unit.id); });
}

} // namespace

void FollowTables(Player& player, Tables& tables)
{
    if (tables.Rows(Master::Units).empty()) // a server without any
        return;
    SortBelongings(player, tables);
    CheckParties(player);
    for (std::map<int, Unit>* units : {&player.units, &player.withdrawn.units}) {
        for (auto& [id, unit] : *units) {
            Check(unit.weapon, player.equipment);
            Check(unit.accessory, player.equipment);
        }
    }
    for (int& summon : player.lentSummons)
        Check(summon, player.summons);
    if (!player.units.contains(player.partner) && !player.units.empty())
        player.partner = player.units.begin()->first;
    if (!tables.Has(Master::Quests, player.run.questId))
        player.run = {};
    if (!tables.Has(Master::LabyrinthIcons, player.labyrinth.run.questId))
        player.labyrinth.run = {};
}

} // namespace server
