/*
 * Pairs the request to enter a guild's chat with its path and reads the history that answers it.
 * Each message goes through ParseOrDrop, which turns a failure into a null; Read then removes the
 * nulls and numbers what is left.
 */
#include "game/net/messages/social/GuildChatMessages.h"

#include "engine/format/Dates.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendGuildChatJoin>("/guild_chat/join"),
};

DateTime ParseChatDate(const PackValue& text)
{
    const std::optional<DateTime> date = ParseDate(text.Text());
    // ParseDate gives no value for a text it cannot read; raising here keeps the dereference below
    // from an empty optional. In the history, ParseOrDrop catches it.
    if (!date)
        Raise("A text that is no date");
    return *date;
}

// One bad message must not shut the player out of the chat.
std::shared_ptr<ChatParam> ParseOrDrop(const PackValue& element)
{
    try {
        return ParseChatParam(element);
    } catch (const std::exception& error) {
        Log::Warning("Dropped a message of the chat's history: {}", error.what());
        // Null marks the message as dropped, and Read must erase it before using the list.
        return nullptr;
    }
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
    Wire::Read(body, {Wire::StopAtRefusal(responseResult), Wire::Each(chatParamList, ParseOrDrop), groupName});
    // Before the numbering, which dereferences every entry and should leave no gaps: of three
    // messages with the second dropped, the others get 0 and 1. After a refusal the list is empty
    // and both steps do nothing.
    std::erase(chatParamList, nullptr);
    int index = 0;
    for (const auto& chat : chatParamList)
        chat->chatIndex = index++;
}

} // namespace game
