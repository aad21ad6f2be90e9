// Entering a guild's chat room, which answers with the messages so far. Later ones come through the chat's own socket.
#pragma once

#include "game/model/social/ChatParam.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/social/GroupConst.h"

namespace game {

// One message, of the history or of the socket. Raises if it, or its date, cannot be read.
std::shared_ptr<ChatParam> ParseChatParam(const PackValue& element);

struct ReceiveGuildChatJoin : GuildReply {
    SharedList<ChatParam> chatParamList;
    std::string groupName;

    void Read(const PackValue& body);
};

struct SendGuildChatJoin : Request<ConnectID::GROUP_CHAT_JOIN, ReceiveGuildChatJoin>, OfGuild {};

} // namespace game
