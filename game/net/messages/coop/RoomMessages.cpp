/*
 * Reads the state of a union room that the player is in, and packs the change of support summon. A
 * full reply runs from ReceiveUnionRoomGet::Read through ParseMember for each slot, and from there
 * through ParseUnits and ReadUnit for the party. A status reply brings only the three leading
 * values of the same structure. On each level an empty list stands for an empty place, and its
 * parser returns a default or empty object, so positions never shift.
 */
#include "game/net/messages/coop/RoomMessages.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendUnionRoomGet>("/room/get"),
    Endpoint::Repeatable<SendUnionRoomStatus>("/room/status"),
    Endpoint::Repeatable<SendUnionRoomUpdate>("/room/update"),
    Endpoint::Repeatable<SendUnionRoomInvite>("/room/invite"),
    Endpoint::Repeatable<SendUnionRoomInviteGuild>("/room/inviteGuild"),
    Endpoint::Repeatable<SendUnionRoomSetSupport>("/room/setSupport"),
    Endpoint::Repeatable<SendUnionRoomLeave>("/room/leave"),
    Endpoint::Repeatable<SendUnionRoomKick>("/room/kick"),
    Endpoint::Repeatable<SendUnionRoomClose>("/room/close"),
};

using namespace UnionBattle;

void ReadUnit(const PackValue& element, OtherUnitInfo& unit)
{
    // Read into a local first, because the tree enters the unit only through Set.
    EvolTreeInfo tree;
    Wire::Read(element,
        {unit.masterId, unit.lv, unit.exp, unit.technic, unit.limit, unit.weaponMId, unit.weaponAbilityId,
            unit.weaponStrength, unit.accessoryMId, {tree.lv, Wire::Partial(tree.acquires)}, unit.partyPosition});
    // Another player's game may know of things that this one's tables lack.
    if (!Tables().GetUnitListDataTable().Contains(unit.masterId))
        unit.masterId = 0;
    // Each id is checked on its own, so a unit with an unknown weapon still keeps its masterId and
    // its accessory.
    if (!Tables().GetWeaponListDataTable().Contains(unit.weaponMId))
        unit.weaponMId = 0;
    if (!Tables().GetAccessoryListDataTable().Contains(unit.accessoryMId))
        unit.accessoryMId = 0;
    // Has to follow the checks above, or Set would be given ids that the tables lack.
    unit.Set(unit.masterId, unit.lv, unit.exp, unit.technic, unit.limit, unit.weaponMId, unit.weaponAbilityId,
        unit.weaponStrength, unit.accessoryMId, tree, unit.partyPosition);
}

OtherUnits ParseUnits(const PackValue& list)
{
    OtherUnits units;
    int index = 0;
    for (const PackValue& element : list) {
        // The slot and the local pointer share one object, so filling the unit below also fills
        // the slot. Numbered counts from 1 and SetEmpty from 0: the second element goes to number
        // 2 and, if empty, is marked with index 1.
        const auto unit = Wire::Numbered(units, index + 1) = std::make_shared<OtherUnitInfo>();
        if (element.Size() > 0)
            ReadUnit(element, *unit);
        else
            unit->SetEmpty(index);
        index++;
    }
    return units;
}

// The reading side of the rule that Figures follows when a room is entered: an empty list leaves
// the summon at its defaults.
NetParty::Summon ParseSummon(const PackValue& element)
{
    NetParty::Summon summon;
    if (element.Size() > 0)
        Wire::Read(element, {summon.masterId, summon.arousal});
    return summon;
}

ReceiveUser ParseMember(const PackValue& element)
{
    ReceiveUser member;
    // An empty slot still yields a member, so that an index in the list remains the slot number.
    if (element.Size() == 0)
        return member;
    auto& [user, party] = member;
    // The second group has the shape in which a party is sent: the units, then summon and support
    // together.
    Wire::Read(element,
        {
            {user.uniqueId, user.name, user.partnerUnitMId, user.rank, user.friendShip},
            {Wire::By(party.units, ParseUnits),
                {Wire::By(party.summon, ParseSummon), Wire::By(party.support, ParseSummon)}},
            user.stampId,
            user.userStatus,
        });
    return member;
}

} // namespace

void ReceiveUnionRoomGet::Read(const PackValue& body)
{
    UnionReceiveRoomInfo& room = receiveRoomInfo;
    RoomDetail& detail = room.roomDetail;
    Wire::Read(body,
        {room.roomStatus, room.updateTime, room.updateCount, room.mySelfIndex,
            {detail.limitPower, detail.isPrivateRoom, detail.isBulkInviteFriend, detail.comment},
            Wire::Each(room.receiveUserList, ParseMember)});
}

void ReceiveUnionRoomStatus::Read(const PackValue& body)
{
    // Shorter than the reply to get, but its values come in the same order as the first three
    // there.
    Wire::Read(body, {receiveRoomInfo.roomStatus, receiveRoomInfo.updateTime, receiveRoomInfo.updateCount});
}

Bytes SendUnionRoomSetSupport::Pack() const
{
    return Wire::Body().Add(sessionId, std::array{support.masterId, support.arousal}, support.userId).Pack();
}

} // namespace game
