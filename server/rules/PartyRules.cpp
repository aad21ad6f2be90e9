// Parties, what their units hold, the partner, and the summons lent to others.

#include "server/rules/Records.h"
#include "server/rules/Stock.h"
#include "server/rules/Words.h"

namespace server {
namespace {

constexpr int MaxPartyNameLength = 15;
constexpr int64_t KeepEquipment = -1;

// 0 is an empty slot.
int SummonOrNone(Call& call, const Value& id)
{
    if (id != 0)
        call.OwnedSummon(id.Int());
    return id.Int();
}

Value SetParty(Call& call)
{
    Party& party = call.PartyNumber(call.request[0].Int());
    std::set<int64_t> members;
    for (int slot = 0; slot < PartySize; ++slot) {
        const int64_t unitId = party.units[slot] = call.request[1 + slot].Long();
        if (unitId == 0)
            continue;
        call.OwnedUnit(unitId);
        Require(members.insert(unitId).second, "a unit stands twice in the party");
    }
    party.summon = SummonOrNone(call, call.request[1 + PartySize]);
    return List();
}

// Nobody else sees it, and the reply cannot tell of a refusal: whatever the client lets pass is taken.
Value SetPartyName(Call& call)
{
    Party& party = call.PartyNumber(call.request[0].Int());
    if (FitsInto(call.request[1].Text(), MaxPartyNameLength))
        party.name = call.request[1].Text();
    return List();
}

// Returns the other unit that held the piece until now, or 0.
int PutOn(Call& call, int64_t unitId, Kind kind, int64_t uniqueId)
{
    Require(uniqueId == 0 || call.OwnedEquipment(uniqueId).kind == kind, "the piece does not fit the slot");
    const int holder = uniqueId != 0 ? TakeOff(call.player, uniqueId) : 0;
    Unit& unit = call.OwnedUnit(unitId);
    (kind == Kind::Weapon ? unit.weapon : unit.accessory) = uniqueId;
    return holder != unitId ? holder : 0;
}

Value Equip(Call& call)
{
    constexpr int WeaponSlot = 1, AccessorySlot = 2;
    const int slot = call.request[1].Int();
    Require(slot == WeaponSlot || slot == AccessorySlot, "there is no such slot");
    const Kind kind = slot == WeaponSlot ? Kind::Weapon : Kind::Accessory;
    return List(PutOn(call, call.request[0].Long(), kind, call.request[2].Long()));
}

// Returns the units that are left without a piece, having lost theirs to another.
Value EquipEach(Call& call, Kind kind, size_t position)
{
    std::set<int> losers;
    for (const Value& entry : call.request.Items()) {
        if (entry[position] == KeepEquipment)
            continue;
        losers.insert(PutOn(call, entry[0].Int(), kind, entry[position].Long()));
        losers.erase(entry[0].Int());
    }
    losers.erase(0);
    return ListOf(losers);
}

Value EquipSeveral(Call& call)
{
    return List(EquipEach(call, Kind::Weapon, 1), EquipEach(call, Kind::Accessory, 2));
}

Value SetPartner(Call& call)
{
    call.player.partner = call.request[0].Long();
    call.OwnedUnit(call.player.partner);
    return List(call.player.partner);
}

Value SetFavorite(Call& call)
{
    call.OwnedUnit(call.request[0].Long()).isFavorite = call.request[1].Bool();
    return List();
}

Value Lend(Call& call)
{
    for (int slot = 0; slot < LendingSlots; ++slot)
        call.player.lentSummons[slot] = SummonOrNone(call, call.request[slot]);
    return ListOf(call.player.lentSummons);
}

} // namespace

const Subject partyRules({
    {"/party/getList", [](Call& call) { return PartyRecords(call.player); }},
    {"/party/setList", SetParty},
    {"/party/setPartyName", SetPartyName},
    {"/unit/equip", Equip},
    {"/unit/equipList", EquipSeveral},
    {"/unit/setPartner", SetPartner},
    {"/unit/favorite", SetFavorite},
    {"/beast/lend", Lend},
});

} // namespace server
