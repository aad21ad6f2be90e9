/*
 * The main thread's side of a WebSocket. Connect opens a line through the Carrier, and the line's
 * news then changes `open` and calls the public callbacks. Orders go the other way through Give.
 * OnClosed throws the line away, after which Connect can open another.
 */
#include "engine/net/WebSocket.h"

#include "engine/base/Service.h"
#include "engine/net/Carrier.h"

namespace engine {

using Order = WebSocketLine::Order;

WebSocket::WebSocket(std::string url) : url(std::move(url)) {}

WebSocket::~WebSocket() = default;

void WebSocket::Connect()
{
    if (line)
        return;
    WebSocketLine::Listener listener{
        .opened =
            [this] {
                open = true;
                onOpen();
            },
        .received = [this](const Bytes& message) { onMessage(message); },
        .pinged = [this](bool answered) { AnswerPings(answered); },
        .closed = [this](const std::string& error) { OnClosed(error); },
    };
    line = Service<Carrier>().Open(Url::Parse(url).value_or(Url{}), cookie, std::move(listener));
}

void WebSocket::Close()
{
    // The line itself stays until its closing is told, so a Connect before that does nothing.
    open = false;
    if (line)
        line->Give(Order::Close);
}

void WebSocket::Send(Bytes message)
{
    if (line)
        line->Give(Order::Send, std::move(message));
}

void WebSocket::Ping(Callback<bool> onResult)
{
    if (!open)
        return MainThread::Post(Guard(this, [onResult] { onResult(false); }));
    pings.push_back(std::move(onResult));
    // Pings asked for while one is under way share its answer.
    if (pings.size() == 1)
        line->Give(Order::Ping);
}

// Any of the callbacks may destroy the socket.
void WebSocket::AnswerPings(bool answered)
{
    const Ref<WebSocket> alive = this;
    // Emptied first, so a Ping from a callback starts a new round.
    for (const auto& ping : std::exchange(pings, {})) {
        if (alive)
            ping(answered);
    }
}

void WebSocket::OnClosed(const std::string& error)
{
    const Ref<WebSocket> alive = this;
    open = false;
    // Gone before the callbacks, so that they may Connect again.
    line.reset();
    if (!error.empty())
        Log::Warning("{}: {}", url, error);
    AnswerPings(false);
    if (alive && !error.empty())
        onError(error);
    if (alive)
        onClose();
}

} // namespace engine
