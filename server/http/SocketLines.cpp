/*
 * Keeps a Line for each admitted WebSocket and turns the library's events into calls of the
 * SocketHandler. Incoming pieces gather in the line until a message is whole; frames from the
 * handler's poll wait in a queue, and Write sends one per writeable event. A line is polled only
 * after its first Tick has marked it open. An exception from the handler's open, receive or poll
 * counts as a refusal or an end.
 */
#include "server/http/SocketLines.h"

#include <libwebsockets.h>

namespace server {
namespace {

constexpr size_t MaxFrameSize = 64 << 10;

// An exception must not pass through the library.
bool Succeeds(const std::function<bool()>& step)
{
    try {
        return step();
    } catch (const std::exception&) {
        return false;
    }
}

} // namespace

bool SocketLines::Admit(lws* connection, const HttpRequest& request)
{
    // A refused handshake uses up its number too, so no two lines share one.
    if (!handler.open || !Succeeds([&] { return handler.open(++lastNumber, request); }))
        return false;
    lines[connection] = {lastNumber};
    return true;
}

bool SocketLines::Receive(lws* connection, std::string_view fragment)
{
    Line& line = lines[connection];
    line.incoming += fragment;
    if (line.incoming.size() > MaxFrameSize)
        return false;
    // Both checks are needed: a message may span several fragments, and a fragment may arrive in
    // several pieces.
    if (!lws_is_final_fragment(connection) || lws_remaining_packet_payload(connection) > 0)
        return true;

    const bool isTaken = Succeeds([&] {
        handler.receive(line.number, std::exchange(line.incoming, {}));
        return true;
    });
    PollAll();
    return isTaken;
}

bool SocketLines::Write(lws* connection)
{
    Line& line = lines[connection];
    if (line.outgoing.empty()) {
        // Only reached with an empty queue, so frames queued before the end still go out.
        if (line.ends)
            lws_close_reason(connection, LWS_CLOSE_STATUS_NORMAL, nullptr, 0);
        return !line.ends;
    }
    std::string frame = std::string(LWS_PRE, '\0') + line.outgoing.front();
    line.outgoing.pop_front();
    // The next event sends the next frame, or closes the line if it has ended.
    lws_callback_on_writable(connection);
    return lws_write(connection, reinterpret_cast<unsigned char*>(frame.data()) + LWS_PRE, frame.size() - LWS_PRE,
               LWS_WRITE_BINARY)
        >= 0;
}

void SocketLines::Forget(lws* connection)
{
    // Taken out of the map first, so `close` runs once per line, however often this is called.
    if (const auto line = lines.extract(connection); line && handler.close)
        handler.close(line.mapped().number);
}

void SocketLines::Tick(lws* connection)
{
    Line& line = lines[connection];
    line.isOpen = true;
    Poll(connection, line);
    lws_set_timer_usecs(connection, LWS_USEC_PER_SEC);
}

void SocketLines::PollAll()
{
    for (auto& [connection, line] : lines) {
        if (line.isOpen)
            Poll(connection, line);
    }
}

void SocketLines::Poll(lws* connection, Line& line)
{
    // Once ended, a line stays so and is not polled again. No value from the handler ends it; an
    // empty list only means nothing to send.
    line.ends = line.ends || !Succeeds([&] {
        const auto frames = handler.poll(line.number);
        if (frames)
            line.outgoing.insert(line.outgoing.end(), frames->begin(), frames->end());
        return frames.has_value();
    });
    if (line.ends || !line.outgoing.empty())
        lws_callback_on_writable(connection);
}

} // namespace server
