/*
 * Registers the profile and degree requests, decodes the profile and the degree lists, and logs
 * the outcome of changing the name or comment. The partner and the party's units share one parser,
 * but the party is placed by each unit's index and the lent summons by their position in the list.
 */
#include "game/net/messages/info/ProfileMessages.h"

#include "game/net/messages/base/Dump.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendProfileGet>("/profile/get"),
    Endpoint::Repeatable<SendProfileSetName>("/profile/setName"),
    Endpoint::Repeatable<SendProfileSetComment>("/profile/setComment"),
    Endpoint::Repeatable<SendDegreeList>("/degree/list"),
    Endpoint::Repeatable<SendDegreeSet>("/degree/set"),
};

using Profile = ReceiveProfileGet;

// Evolution comes as a nested pair of level and acquired parts. The index is optional, so a unit
// sent without one still parses and keeps the default.
Profile::OtherUnit ParseUnit(const PackValue& element)
{
    Profile::OtherUnit unit;
    Wire::Read(element,
        {unit.unitMId, unit.lv, unit.exp, unit.technic, unit.limit, unit.weaponMId, unit.weaponAbilityId,
            unit.weaponStrength, unit.accessoryMId, {unit.evol->lv, Wire::Partial(unit.evol->acquires)},
            Wire::Optional(unit.index)});
    return unit;
}

auto ParseUnits(const PackValue& list)
{
    decltype(Profile::party) party;
    for (const PackValue& element : list) {
        const Profile::OtherUnit unit = ParseUnit(element);
        // The unit's own index picks its place, so the list may come in any order; of two units
        // with the same index, the later one stays.
        Wire::Numbered(party, unit.index) = unit;
    }
    return party;
}

auto ParseSummons(const PackValue& list)
{
    decltype(Profile::lend) lend;
    // Stops at the shorter of the two: surplus summons are ignored, and slots beyond a short list
    // keep their defaults.
    for (size_t slot = 0; slot < std::min(lend.size(), list.Size()); slot++)
        Wire::ReadValue(list[slot], lend[slot]);
    return lend;
}

std::shared_ptr<ReceiveDegreeList::Param> ParseEventDegree(const PackValue& element)
{
    auto degree = std::make_shared<ReceiveDegreeList::Param>();
    Wire::Read(element, {degree->degreeId, degree->val, degree->subVal});
    return degree;
}

// Any result other than SUCCESS is logged as a failure, without saying which.
void LogOutcome(std::string_view name, SubResult subResult)
{
    LogBanner(name);
    Log::Message("{}", subResult == SubResult::SUCCESS ? "成功" : "失敗");
}

} // namespace

void ReceiveProfileGet::Read(const PackValue& body)
{
    Wire::Read(body,
        {userId, name, rank, comment, degreeId, degreeVal, lastLogin, relevance, Wire::By(partner, ParseUnit),
            Wire::By(party, ParseUnits), Wire::By(lend, ParseSummons), listGroup});
}

void ReceiveProfileSetName::Log() const
{
    LogOutcome("名前変更通信", subResult);
}

void ReceiveProfileSetComment::Log() const
{
    LogOutcome("コメント変更通信", subResult);
}

void ReceiveDegreeList::Read(const PackValue& body)
{
    SharedList<Param> normal, battle, event;
    // The three lists are told apart by position alone; only the event degrees go through
    // ParseEventDegree, which reads a subVal.
    Wire::Read(body, {normal, battle, Wire::Each(event, ParseEventDegree)});
    // Replaces the whole dictionary, and each type gets an entry even when its list is empty.
    dicDegree = {{DegreeType::NORMAL, normal}, {DegreeType::BATTLE, battle}, {DegreeType::EVENT, event}};
}

} // namespace game
