/*
 * Pairs the five requests with their paths and converts the bodies that need a layout of their
 * own. A value is known by its position alone, so the order of the values is the format.
 */
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendLabyrinthReset>("/labyrinth_corps/reset"),
    Endpoint::Of<SendLabyrinthCorpsSetCorps>("/labyrinth_corps/setCorps"),
    Endpoint::Repeatable<SendLabyrinthCorpsSetParty>("/labyrinth_corps/setParty"),
    Endpoint::Repeatable<SendLabyrinthCorpsEquip>("/labyrinth_corps/equip"),
    Endpoint::Repeatable<SendLabyrinthCorpsPartySetName>("/labyrinth_corps/setPartyName"),
};

} // namespace

void ReceiveLabyrinthReset::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {payDiamond, freeDiamond, costDiamond}});
}

Bytes SendLabyrinthCorpsSetCorps::Pack() const
{
    // With two elected units the body has three positions, and isTakeOver is the last.
    return Wire::Body().Spread(unitElectionList).Add(isTakeOver).Pack();
}

Bytes SendLabyrinthCorpsSetParty::Pack() const
{
    // Every slot is sent, empty ones too; otherwise the summon and the stigmata would move to
    // earlier positions.
    return Wire::Body().Add(partyNo).Spread(units).Add(summon).Spread(stigmata).Pack();
}

} // namespace game
