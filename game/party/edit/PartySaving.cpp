/*
 * Sends a changed party whole, units and summon together, and updates the model afterwards.
 */
#include "game/party/edit/PartySaving.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/units/PartyMessages.h"

namespace game::PartyEdit {

Task CoCheckChangeParty(Party::Slots base, Party::Slots changed)
{
    if (base == changed)
        co_return;
    Party& parties = Share::Get().param.party;
    // Read once before the wait, so the party that is stored is the one that was sent, even if
    // another has become current.
    const int index = parties.Current();
    SendPartySetAll request;
    request.party = {.no = index + 1, .summon = static_cast<int>(changed[Party::SUMMON_SLOT])};
    std::copy_n(changed.begin(), Party::UNIT_SLOTS, request.party.units.begin());
    co_await AskServer(request);
    parties.edit[index] = changed;
}

} // namespace game::PartyEdit
