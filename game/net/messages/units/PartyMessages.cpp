/*
 * Registers the party, support and lending requests, and handles the bodies that need more than a
 * list of fields: parties placed by their number, units laid out flat, and the supporters' tables.
 * Supporters are indexed while they are read, so the reply ends up holding look-up containers and
 * not the server's lists.
 */
#include "game/net/messages/units/PartyMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendPartyGetAll>("/party/getList"),
    Endpoint::Repeatable<SendPartySetAll>("/party/setList"),
    Endpoint::Repeatable<SendPartyName>("/party/setPartyName"),
    Endpoint::Repeatable<SendSupportList>("/support/list"),
    Endpoint::Repeatable<SendBeastLend>("/beast/lend"),
};

std::shared_ptr<SupportList::SummonInfo> ParseSummonInfo(const PackValue& element)
{
    auto summon = std::make_shared<SupportList::SummonInfo>();
    // The order in the braces is the order on the wire. The user id is read as an int32_t,
    // whatever the type of the field.
    Wire::Read(element, {Wire::As<int32_t>(summon->userId), summon->masterId, summon->arousal});
    return summon;
}

auto ParseUserList(const PackValue& list)
{
    SharedList<SupportList::User> users;
    Wire::ReadValue(list, users);
    decltype(SupportList::Data::userList) byId;
    for (const auto& user : users) {
        // Add refuses a key it already holds, so a repeated userId ends in Raise and neither entry
        // silently wins.
        if (!byId.Add(user->userId, user))
            Raise("A user is listed twice");
    }
    return byId;
}

// A list's position is its element.
auto ParseSummonInfoList(const PackValue& lists)
{
    decltype(SupportList::Data::summonInfoList) byElement;
    // The size before insertion is the key: the first list goes to element 0, the second to 1. An
    // empty list still takes its key, which keeps the later ones in place.
    for (const PackValue& list : lists)
        Wire::ReadEach(list, byElement[static_cast<ElementParam::Element>(byElement.size())], ParseSummonInfo);
    return byElement;
}

} // namespace

void ReceivePartyGetAll::Read(const PackValue& body)
{
    for (const PackValue& entry : body) {
        const int number = entry[0].Int();
        // The number counts from 1. emplace starts from a fresh Party, so if a number came twice
        // the later entry would replace the earlier.
        Party& party = Wire::Numbered(partys, number).emplace(Party());
        // Set before the read so that it remains when the entry brings no name. It counts from 0:
        // party 3 becomes "party2".
        party.partyName = fmt::format("party{}", number - 1);
        // Skip passes over the number taken above. The units are single elements in a row, not a
        // nested list, so the summon comes right after the last unit.
        Wire::Read(entry, {Wire::Skip(), Wire::Spread(party.units), party.summon, Wire::Optional(party.partyName)});
    }
}

Bytes SendPartySetAll::Pack() const
{
    // Same flat layout as in the get reply, but without the name, which SendPartyName stores
    // separately.
    return Wire::Body().Add(party.no).Spread(party.units).Add(party.summon).Pack();
}

void ReceiveSupportList::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::By(data.userList, ParseUserList), Wire::By(data.summonInfoList, ParseSummonInfoList)});
}

} // namespace game
