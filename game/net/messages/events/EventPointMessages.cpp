/*
 * Reads the replies of a point event and packs its ranking request. Each reply leads with the
 * phase, and reading stops there once the event is at END, which leaves the other fields at their
 * defaults. Callers therefore have to check the phase first.
 */
#include "game/net/messages/events/EventPointMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendEventPointTop>("/event_point/top"),
    Endpoint::Repeatable<SendEventPointRanking>("/event_point/ranking"),
    Endpoint::Repeatable<SendEventPointBoxList>("/event_point/boxList"),
    Endpoint::Of<SendEventPointBoxExecute>("/event_point/boxExecute"),
    Endpoint::Of<SendEventPointBoxReset>("/event_point/boxReset"),
};

constexpr EventNet::Phase END = EventNet::Phase::END;

// A prize arrives as a list, of which only the leading id is kept.
int ParsePrizeId(const PackValue& prize)
{
    return prize[0].Int();
}

} // namespace

void ReceiveEventPointTop::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAt(phase, END), myRank, pointA, isFirst});
}

void EventRankingReply::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAt(param.phase, END), param.myRank, param.listRank});
}

Bytes PackRankingSlice(int eventId, int64_t firstPlace)
{
    Wire::Body body;
    body.Add(eventId);
    // Only the last position can be left out without shifting another. Event 5 with place 0 packs
    // {5}, and with place 101 packs {5, 101}.
    if (firstPlace != 0)
        body.Add(firstPlace);
    return body.Pack();
}

Bytes SendEventPointRanking::Pack() const
{
    return PackRankingSlice(eventId, rankTop);
}

void ReceiveEventPointBoxList::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAt(phase, END), {lineUpNum, canReset}, listProduct});
}

void ReceiveEventPointBoxExecute::Read(const PackValue& body)
{
    // Two stops in a row: first the end of the event, then a refused draw.
    Wire::Read(body,
        {Wire::StopAt(phase, END), Wire::StopAtRefusal(response), canReset, Wire::Each(listProduct, ParsePrizeId)});
}

void ReceiveEventPointBoxReset::Read(const PackValue& body)
{
    // The response is read without a stop, because the box follows even after a refusal.
    Wire::Read(body, {Wire::StopAt(phase, END), response, {numLineup, canReset}, listProduct});
}

} // namespace game
