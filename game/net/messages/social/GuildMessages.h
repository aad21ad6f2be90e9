// Founding, finding, reading, changing and disbanding guilds. Play styles travel as the ids of their master rows.
#pragma once

#include "game/model/social/GroupInfoData.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

struct ReceiveGuildCreate : GuildReply {
    int groupId = 0;

    DESCRIBE(ReceiveGuildCreate, (GuildReply), groupId)
};

struct SendGuildCreate : Request<ConnectID::GROUP_CREATE, ReceiveGuildCreate> {
    std::string groupName;
    int activeTime = 0;
    int mood = 0;
    int experience = 0;
    bool application = false; // applicants get in without approval

    DESCRIBE(SendGuildCreate, (), groupName, activeTime, mood, experience, application)
};

// The guilds of lists come without play styles and members.
struct ReceiveGuildList : ReceiveServerClass {
    std::vector<GroupInfoData> infoDataList;

    void Read(const PackValue& body);
};

struct SendGuildList : Request<ConnectID::GROUP_LIST, ReceiveGuildList> {
    int listType = 0; // 0 the player's guilds, 1 those that have invited the player

    DESCRIBE(SendGuildList, (), listType)
};

struct GuildSearchReply : ReceiveServerClass {
    std::vector<GroupInfoData> infoDataList;
    int64_t beforeTime = 0; // the offset for more at the bottom
    int64_t nextTime = 0; // and at the top, with `isNext`

    void Read(const PackValue& body);
};

struct ReceiveGuildFind : GuildSearchReply {};

struct SendGuildFind : Request<ConnectID::GROUP_FIND, ReceiveGuildFind> {
    std::vector<int> playStyle;
    bool application = false;
    int64_t offset = 0; // 0 for a new search
    int limit = 0;
    bool isNext = false;

    DESCRIBE(SendGuildFind, (), playStyle, application, offset, limit, isNext)
};

struct ReceiveGuildFindByName : GuildSearchReply {};

struct SendGuildFindByName : Request<ConnectID::GROUP_FIND_BY_NAME, ReceiveGuildFindByName> {
    std::string groupName;
    int64_t offset = 0;
    int limit = 0;
    bool isNext = false;

    DESCRIBE(SendGuildFindByName, (), groupName, offset, limit, isNext)
};

struct ReceiveGuildGet : GuildReply {
    // Without the master's power. All zero after a refusal.
    GroupInfoData infoData{
        .playStyleId1 = 0, .playStyleId2 = 0, .playStyleId3 = 0, .isApproval = false, .myselfState = {}};

    void Read(const PackValue& body);
};

struct SendGuildGet : Request<ConnectID::GROUP_GET, ReceiveGuildGet>, OfGuild {};

struct ReceiveGuildSetIcon : GuildReply {};

struct SendGuildSetIcon : Request<ConnectID::GROUP_SET_ICON, ReceiveGuildSetIcon>, OfGuild {
    KindParam::Category iconCategory{}; // a unit or a summon
    int iconId = 0;

    DESCRIBE(SendGuildSetIcon, (OfGuild), iconCategory, iconId)
};

struct ReceiveGuildSetComment : GuildReply {};

struct SendGuildSetComment : Request<ConnectID::GROUP_SET_COMMENT, ReceiveGuildSetComment>, OfGuild {
    std::string comment;

    DESCRIBE(SendGuildSetComment, (OfGuild), comment)
};

struct ReceiveGuildEdit : GuildReply {};

struct SendGuildEdit : Request<ConnectID::GROUP_EDIT, ReceiveGuildEdit>, OfGuild {
    std::string groupName;
    int activeTime = 0;
    int process = 0; // the mood
    int person = 0; // the experience
    int approval = 0; // 1: applicants need approval

    Bytes Pack() const override;
};

struct ReceiveGuildDisband : GuildReply {};

struct SendGuildDisband : Request<ConnectID::GROUP_DISBAND, ReceiveGuildDisband>, OfGuild {};

} // namespace game
