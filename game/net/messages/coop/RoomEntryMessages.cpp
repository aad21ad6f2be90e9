/*
 * Maps the requests that find, create or enter a union room to their paths, reads the list replies
 * and packs the requests that carry a party. A list reply hands its whole body to Wire::ReadEach
 * with one parser for the elements. In the other direction, Pack appends the fields to a
 * Wire::Body, after the Figures overloads have flattened the party into nested lists of numbers.
 * Values travel by position, without names, so the order inside a brace list or an Add call is the
 * format itself.
 */
#include "game/net/messages/coop/RoomEntryMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendUnionRoomJoinCoopList>("/room/joinCoopList"),
    Endpoint::Repeatable<SendUnionRoomWeeklySchedule>("/room/weeklySchedule"),
    Endpoint::Repeatable<SendUnionRoomSchedulesTime>("/room/schedulesTime"),
    Endpoint::Repeatable<SendUnionRoomFind>("/room/find"),
    Endpoint::Repeatable<SendUnionRoomFindById>("/room/findById"),
    Endpoint::Repeatable<SendUnionRoomInvited>("/room/invited"),
    Endpoint::Repeatable<SendUnionRoomHasInvited>("/room/hasInvited"),
    Endpoint::Of<SendUnionRoomCreate>("/room/create"),
    Endpoint::Of<SendUnionRoomJoin>("/room/join"),
    Endpoint::Of<SendUnionRoomAutoJoin>("/room/autoJoin"),
};

using namespace UnionBattle;

UnionReceiveJoinInfo ParseJoinInfo(const PackValue& element)
{
    UnionReceiveJoinInfo boss;
    Wire::Read(element, {boss.unionId, boss.waitTime});
    return boss;
}

UnionReceiveScheduleInfo ParsePeriod(const PackValue& element)
{
    UnionReceiveScheduleInfo period;
    Wire::Read(element, {period.unionId, period.startTime, period.endTime});
    return period;
}

UnionReceiveWeeklyInfo ParseDay(const PackValue& element)
{
    UnionReceiveWeeklyInfo day;
    // The periods of a day go through the same parser as the schedulesTime reply, so a change to
    // ParsePeriod alters both.
    Wire::Read(element, {day.intDayOfWeek, Wire::Each(day.scheduleList, ParsePeriod)});
    return day;
}

std::shared_ptr<FindRoom> ParseFindRoom(const PackValue& element)
{
    auto room = std::make_shared<FindRoom>();
    // The binding is by reference, so the reads below fill the shared object. It needs FindRoom to
    // have exactly these two parts.
    auto& [host, info] = *room;
    Wire::Read(element,
        {host.uniqueId, host.name, host.partnerUnitMId, info.sessionId, info.questId, info.difficulty, info.userNum,
            info.limitPower, info.ship, info.comment});
    return room;
}

// An empty slot travels as an empty list.
std::vector<int> Figures(const std::optional<SendParty::Unit>& unit)
{
    return unit ? std::vector{unit->masterId, unit->level, unit->technic, unit->attack, unit->hp} : std::vector<int>();
}

std::vector<int> Figures(const std::optional<NetParty::Summon>& summon)
{
    return summon ? std::vector{summon->masterId, summon->arousal} : std::vector<int>();
}

// Gives two rows: the units, then summon and support. With one filled unit slot, one empty one and
// no support, the result is {{five numbers}, {}} and {{masterId, arousal}, {}}, so an empty slot
// still keeps its place.
std::array<std::vector<std::vector<int>>, 2> Figures(const SendParty& party)
{
    std::vector<std::vector<int>> units;
    for (const auto& unit : party.units)
        units.push_back(Figures(unit));
    return {units, {Figures(party.summon), Figures(party.support)}};
}

// The lowest bit stands for NONE, and the others follow in order.
std::vector<Difficulty> Members(BitDifficulty set)
{
    std::vector<Difficulty> members;
    // The bound includes the bit of MASTER and ignores higher ones, so a difficulty added above
    // MASTER needs a new bound. A set of binary 101 gives NONE and NONE + 2; an empty set gives an
    // empty list.
    for (int bit = 0; 1 << bit <= engine::ToInt(BitDifficulty::MASTER); bit++) {
        if (engine::ToInt(set) & 1 << bit)
            members.push_back(static_cast<Difficulty>(engine::ToInt(Difficulty::NONE) + bit));
    }
    return members;
}

} // namespace

void ReceiveUnionRoomJoinCoopList::Read(const PackValue& body)
{
    Wire::ReadEach(body, coopList, ParseJoinInfo);
}

void ReceiveUnionRoomWeeklySchedule::Read(const PackValue& body)
{
    Wire::ReadEach(body, weeklyList, ParseDay);
}

void ReceiveUnionRoomSchedulesTime::Read(const PackValue& body)
{
    Wire::ReadEach(body, scheduleList, ParsePeriod);
}

void ReceiveUnionBaseClass::Read(const PackValue& body)
{
    Wire::ReadEach(body, roomList, ParseFindRoom);
}

Bytes SendUnionRoomCreate::Pack() const
{
    // The lender's id sits between the party and the boost, so the RoomEntrant fields are not one
    // unbroken run here.
    return Wire::Body()
        .Add(questId, difficulty, limitPower, isPrivateRoom, isBulkInvite, comment)
        .Add(partnerUnitMId, Figures(party), supportUserUId, boostSelect)
        .Pack();
}

Bytes SendUnionRoomJoin::Pack() const
{
    return Wire::Body().Add(sessionId, partnerUnitMId, Figures(party), boostSelect).Pack();
}

Bytes SendUnionRoomAutoJoin::Pack() const
{
    // The flags are sent as a list of difficulties, not as a mask.
    return Wire::Body().Add(unionIdList, Members(bit), partnerUnitMId, Figures(party), boostSelect).Pack();
}

} // namespace game
