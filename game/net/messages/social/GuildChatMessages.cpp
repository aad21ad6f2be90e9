#include "game/net/messages/social/GuildChatMessages.h"

#include "engine/format/Dates.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendGuildChatJoin>("/guild_chat/join"),
};

DateTime ParseChatDate(const PackValue& text)
{
    const std::optional<DateTime> date = ParseDate(text.Text());
    if (!date)
        Raise("A text that is no date");
    return *date;
}

} // namespace

std::shared_ptr<ChatParam> ParseChatParam(const PackValue& element)
{
    auto chat = std::make_shared<ChatParam>();
    Wire::Read(element,
        {chat->userId, chat->publicUserId, chat->name, chat->iconId, chat->stampId, chat->message,
            Wire::By(chat->date, ParseChatDate)});
    return chat;
}

void ReceiveGuildChatJoin::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAtRefusal(responseResult), Wire::Each(chatParamList, ParseChatParam), groupName});
    int index = 0;
    for (const auto& chat : chatParamList)
        chat->chatIndex = index++;
}

} // namespace game
