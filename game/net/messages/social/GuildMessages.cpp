/*
 * Pairs the guild requests with their paths and reads guilds in two layouts: ParseList for the
 * short rows of lists and searches, ParseGet for a single guild with its members. All of it goes
 * by position, so the order of the fields in each parser is part of the protocol. Founding and
 * disbanding are the two entered as not repeatable.
 */
#include "game/net/messages/social/GuildMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendGuildCreate>("/guild/create"),
    Endpoint::Repeatable<SendGuildList>("/guild/list"),
    Endpoint::Repeatable<SendGuildFind>("/guild/find"),
    Endpoint::Repeatable<SendGuildFindByName>("/guild/findByName"),
    Endpoint::Repeatable<SendGuildGet>("/guild/get"),
    Endpoint::Repeatable<SendGuildSetIcon>("/guild/setIcon"),
    Endpoint::Repeatable<SendGuildSetComment>("/guild/setComment"),
    Endpoint::Repeatable<SendGuildEdit>("/guild/edit"),
    Endpoint::Of<SendGuildDisband>("/guild/disband"),
};

GroupInfoData ParseList(const PackValue& element)
{
    GroupInfoData guild;
    // The icon comes before the name here and after it in ParseGet, so the two parsers cannot
    // stand in for each other. masterPower is read as an int32_t and then stored.
    Wire::Read(element,
        {guild.groupId, guild.groupIconCategory, guild.groupIconId, guild.groupUserCount, guild.groupName,
            guild.groupLeaderUserName, guild.comment, guild.isApproval, Wire::As<int32_t>(guild.masterPower),
            guild.myselfState});
    return guild;
}

GroupMemberInfoData ParseMember(const PackValue& element)
{
    GroupMemberInfoData member;
    // The fourth position is not kept, but has to be skipped for the later ones to line up.
    Wire::Read(element,
        {member.userId, member.userName, member.userRank, Wire::Skip(), member.lastLoginUnixtime, member.partnerUnitId,
            member.summonId, member.summonArousal, member.friendShip, member.degreeId, member.degreeOption,
            member.power, member.myselfState});
    return member;
}

GroupInfoData ParseGet(const PackValue& element)
{
    GroupInfoData guild;
    // The members are the last position, each read by ParseMember.
    Wire::Read(element,
        {guild.groupId, guild.groupName, guild.groupIconCategory, guild.groupIconId, guild.groupUserCount,
            guild.groupLeaderUserName, guild.playStyleId1, guild.playStyleId2, guild.playStyleId3, guild.isApproval,
            guild.comment, guild.myselfState, guild.isRequestApply, Wire::Each(guild.memberList, ParseMember)});
    return guild;
}

} // namespace

void ReceiveGuildList::Read(const PackValue& body)
{
    Wire::ReadEach(body, infoDataList, ParseList);
}

void GuildSearchReply::Read(const PackValue& body)
{
    // The two times follow the list in the body; the next search sends one of them back as its
    // offset.
    Wire::Read(body, {Wire::Each(infoDataList, ParseList), beforeTime, nextTime});
}

void ReceiveGuildGet::Read(const PackValue& body)
{
    // A refusal ends the reading here, so infoData keeps the zeros it was declared with.
    Wire::Read(body, {Wire::StopAtRefusal(responseResult), Wire::By(infoData, ParseGet)});
}

Bytes SendGuildEdit::Pack() const
{
    // The last value is turned round: the server is told whether applicants get in without
    // approval, as `application` says in SendGuildCreate. So approval 1 is sent as false and 0 as
    // true. The mood and the experience go in the same order as there, after activeTime.
    return Wire::Body().Add(groupId, groupName, activeTime, process, person, approval == 0).Pack();
}

} // namespace game
