/*
 * Opens a WebSocket to a guild's chat room with the session cookie of the HTTP API, and turns its
 * frames into ChatParam messages. What is sent is packed at once and put into kept; Flush empties
 * that queue, from Send on an open line or from onOpen on a new one. The queue outlives Close and
 * the next Connect, but not the ChatConnection itself. The owner sets onMessage and onLost before
 * it connects.
 */
#include "game/guild/chat/ChatConnection.h"

#include "engine/format/Url.h"
#include "engine/io/MessagePack.h"
#include "engine/io/Settings.h"
#include "game/model/social/ChatParam.h"
#include "game/net/api/Http.h"
#include "game/net/api/Network.h"
#include "game/net/messages/social/GuildChatMessages.h"
#include "game/social/common/PlayerText.h"

namespace game {

namespace {

constexpr size_t FRAME_ELEMENTS = 7;

// "name=value", or nothing if there is no value.
std::string SessionCookie()
{
    const std::string* cookie = Kro::Http::Header().Find("Cookie");
    const size_t sign = cookie ? cookie->find('=') : std::string::npos;
    // "sid=" has its sign at 3 and a size of 4, so 4 < 4 fails and nothing is sent; "sid=a" passes
    // whole.
    return sign != std::string::npos && sign + 1 < cookie->size() ? *cookie : "";
}

std::shared_ptr<ChatParam> UnpackMsg(const Bytes& frame)
{
    try {
        const PackDocument document(frame);
        // A list of six or eight elements raises, and the catch below turns that into a null
        // pointer, which Receive skips.
        if (document.Root().Size() != FRAME_ELEMENTS)
            Raise("A list of another length");
        return ParseChatParam(document.Root());
    } catch (const std::exception& error) {
        Log::Warning("Dropped a frame of the chat: {}", error.what());
        return nullptr;
    }
}

} // namespace

std::string ChatConnection::AddressOf(const std::string& apiUrl, int groupId, int64_t publicUserId)
{
    Url url = Url::Parse(apiUrl + "/ws/").value_or(Url{});
    // Only plain http leads to ws; https therefore gets an encrypted socket.
    url.scheme = url.scheme == "http" ? "ws" : "wss";
    url.query = fmt::format("room_id={}&public_user_id={}", groupId, publicUserId);
    return url.ToString();
}

void ChatConnection::Connect(int groupId)
{
    ws = std::make_unique<WebSocket>(AddressOf(Settings::Find("api.url").value_or(""), groupId, OwnPublicId()));
    ws->cookie = SessionCookie();
    ws->onOpen = [this] {
        isOpening = false;
        Flush();
    };
    ws->onMessage = [this](const Bytes& frame) { Receive(frame); };
    // An error is only noted here. The loss is reported by onClose, so an error followed by a
    // close gives one onLost(true).
    ws->onError = [this](const std::string&) { hasFailed = true; };
    ws->onClose = [this] {
        isOpening = false;
        onLost(hasFailed);
    };
    // Set before the call, or an event arriving during it would have its change to the flags
    // overwritten.
    isOpening = true;
    hasFailed = false;
    ws->Connect();
}

void ChatConnection::Close()
{
    ws.reset();
    // A dropped socket no longer reports its close, so the flag is cleared by hand. The queue
    // stays for the next line.
    isOpening = false;
}

void ChatConnection::Ping(Callback<bool> onResult)
{
    if (IsOpen())
        ws->Ping(std::move(onResult));
    else
        onResult(false);
}

void ChatConnection::Send(std::string_view text, int stampId)
{
    PackWriter writer;
    writer.List(text, stampId);
    kept.push_back(writer.Take());
    if (IsOpen())
        Flush();
}

void ChatConnection::Flush()
{
    // The queue is emptied before the loop, so a frame added while sending lands in a fresh vector
    // and not in the one being walked.
    for (Bytes& frame : std::exchange(kept, {}))
        ws->Send(std::move(frame));
}

void ChatConnection::Receive(const Bytes& frame) const
{
    if (const std::shared_ptr<ChatParam> message = UnpackMsg(frame))
        onMessage(*message);
}

} // namespace game
