// The labyrinth's corps: the election of its units, their parties and their equipment.

#include "server/rules/Labyrinth.h"
#include "server/rules/Words.h"

namespace server {
namespace {

constexpr size_t MaxCorps = 50;
constexpr int MaxPartyNameLength = 15;
// Sent in place of a piece to leave the slot as it is, whereas 0 empties it.
constexpr int64_t KeepEquipment = -1;
constexpr Table Sorties{"LabyrinthSortieData"};

// The client works out which row is the unit's; no row grants more than this.
int MostSorties(Call& call)
{
    // Starts at 0, so without rows in the table only units with 0 sorties can be elected.
    int most = 0;
    for (const auto& [id, row] : call.tables.Rows(Sorties))
        most = std::max(most, row.Int("sortie_count"));
    return most;
}

// Carries over the weapon and accessory that the unit wore in the corps before. A piece the player
// no longer has becomes 0, an empty slot, and a unit that was not in that corps is left as it is.
void TakeOver(const Player& player, CorpsUnit& unit)
{
    const auto before = std::ranges::find(player.labyrinth.corps, unit.id, &CorpsUnit::id);
    if (before == player.labyrinth.corps.end())
        return;
    unit.weapon = player.equipment.contains(before->weapon) ? before->weapon : 0;
    unit.accessory = player.equipment.contains(before->accessory) ? before->accessory : 0;
}

// The units, and last whether they keep their equipment. Out of season it changes nothing.
Value Elect(Call& call)
{
    const Value::Array& entries = call.request.Items();
    // The last element is the flag about the equipment, hence one more than MaxCorps: 50 units
    // make 51 elements, and a single element would be a flag without units.
    Require(entries.size() > 1 && entries.size() <= MaxCorps + 1, "a corps has from 1 to 50 units");
    Require(!IsElected(call), "the corps has been elected already");
    if (!IsInSeason(call))
        return List();
    // Built apart from the player's corps, because TakeOver still reads the old one until the last
    // unit is done.
    std::vector<CorpsUnit> corps;
    for (const Value& entry : std::span(entries).first(entries.size() - 1)) {
        // A unit starts with all its sorties left: 3 in the entry makes 3 of 3. The first element
        // of the entry is not read.
        CorpsUnit unit{.id = entry[1].Int(), .sorties = entry[2].Int(), .maxSorties = entry[2].Int()};
        // Called only for its refusal; the unit it returns is not needed.
        call.OwnedUnit(unit.id);
        Require(std::ranges::count(corps, unit.id, &CorpsUnit::id) == 0, "a unit is elected twice");
        Require(unit.sorties >= 0 && unit.sorties <= MostSorties(call), "no unit has that many sorties");
        if (entries.back().Bool())
            TakeOver(call.player, unit);
        corps.push_back(unit);
    }
    call.player.labyrinth.corps = corps;
    call.player.labyrinth.electionEnd = NextReset(call.now);
    return List();
}

// A slot may go on naming a unit of an earlier election.
Value SetParty(Call& call)
{
    // The request is one flat list: the party's number, its units, its summon, its stones. Each
    // call of next moves on by one, so the order of the statements below is the format.
    size_t position = 0;
    const auto next = [&] { return call.request[position++].Int(); };
    CorpsParty& party = CorpsPartyNumber(call, next());
    std::set<int> members, stones;
    for (int& id : party.units) {
        // Written into the party before it is checked, which is fine only because a refusal
        // discards the whole copy of the player.
        id = next();
        // Empty places may repeat, units may not: 5, 0, 0 passes and 5, 0, 5 is refused, since the
        // second insert of 5 reports false.
        Require(
            id == 0 || (call.player.units.contains(id) && members.insert(id).second), "the unit cannot stand there");
    }
    party.summon = next();
    if (party.summon != 0)
        call.OwnedSummon(party.summon);
    for (int& id : party.stigmas) {
        id = next();
        Require(id == 0 || (call.player.labyrinth.stones.contains(id) && stones.insert(id).second),
            "the stone cannot be set");
    }
    return List();
}

// Nobody else sees it, and the reply cannot tell of a refusal: whatever the client lets pass is taken.
Value SetPartyName(Call& call)
{
    CorpsParty& party = CorpsPartyNumber(call, call.request[0].Int());
    // A name that is too long leaves the old one standing, with the same reply. Only a wrong party
    // number is refused.
    if (const std::string& name = call.request[1].Text(); FitsInto(name, MaxPartyNameLength))
        party.name = name;
    return List();
}

void PutOn(Call& call, int64_t& slot, bool isFixed, Kind kind, int64_t uniqueId)
{
    // Stands before the check for a fixed piece, so that the client may send an unchanged slot
    // again. With piece 70 fixed, -1 and 70 pass, while 0 or another piece is refused.
    if (uniqueId == KeepEquipment || uniqueId == slot)
        return;
    Require(!isFixed, "the piece has been carried into a battle");
    // 0 skips the look-up and takes the piece off. Otherwise OwnedEquipment refuses a piece the
    // player does not own before its kind is compared.
    Require(uniqueId == 0 || call.OwnedEquipment(uniqueId).kind == kind, "the piece does not fit the slot");
    slot = uniqueId;
}

// Each entry is [unit, weapon, accessory, full HP, HP]. Whoever loses a piece must be among them.
Value Equip(Call& call)
{
    for (const Value& entry : call.request.Items()) {
        CorpsUnit& unit = ElectedUnit(call, entry[0].Int());
        PutOn(call, unit.weapon, unit.isWeaponFixed, Kind::Weapon, entry[1].Long());
        PutOn(call, unit.accessory, unit.isAccessoryFixed, Kind::Accessory, entry[2].Long());
        unit.maxHp = entry[3].Long();
    }
    // Waits until all entries are applied, because a swap passes through a double: when one unit
    // changes 70 for 80 and the next 80 for 70, both hold 80 in between. It covers the whole
    // corps, so a piece taken from a unit missing from the request is noticed.
    std::set<int64_t> worn;
    for (const CorpsUnit& unit : call.player.labyrinth.corps) {
        for (const int64_t piece : {unit.weapon, unit.accessory})
            Require(piece == 0 || worn.insert(piece).second, "two units wear one piece");
    }
    return List();
}

const Subject corpsRules({
    {"/labyrinth_corps/setCorps", Elect},
    {"/labyrinth_corps/setParty", SetParty},
    {"/labyrinth_corps/setPartyName", SetPartyName},
    {"/labyrinth_corps/equip", Equip},
});

} // namespace

// The reference points into the corps itself, so changes through it reach the player. It must not
// be kept across an election, which replaces the list.
CorpsUnit& ElectedUnit(Call& call, int id)
{
    const auto found = std::ranges::find(call.player.labyrinth.corps, id, &CorpsUnit::id);
    Require(found != call.player.labyrinth.corps.end(), "the unit is not elected");
    return *found;
}

CorpsParty& CorpsPartyNumber(Call& call, int number)
{
    auto& parties = call.player.labyrinth.parties;
    Require(number >= 1 && number <= std::ssize(parties), "the corps has no such party");
    return parties[number - 1];
}

bool CorpsWearsAny(const Call& call, const Value& uniqueIds)
{
    // Empty slots are left out, or a 0 among the ids would match each unit without a piece.
    const auto isNamed = [&](int64_t piece) {
        return piece != 0 && std::ranges::count(uniqueIds.Items(), Value(piece)) != 0;
    };
    // Without an election in force the old corps stays in the player's data, but its pieces no
    // longer count as worn.
    return IsElected(call) && std::ranges::any_of(call.player.labyrinth.corps, [&](const CorpsUnit& unit) {
        return isNamed(unit.weapon) || isNamed(unit.accessory);
    });
}

} // namespace server
