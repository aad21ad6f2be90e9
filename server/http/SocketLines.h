// The WebSocket side of the listener: it passes the library's events on to a SocketHandler. All on the listener's
// thread.
#pragma once

#include "server/http/HttpListener.h"

#include <deque>
#include <unordered_map>

struct lws;

namespace server {

// Each operation answers whether the connection stays.
class SocketLines {
public:
    explicit SocketLines(SocketHandler handler) : handler(std::move(handler)) {}

    bool Has(lws* connection) const { return lines.contains(connection); }
    bool Admit(lws* connection, const HttpRequest& request);
    bool Receive(lws* connection, std::string_view fragment);
    bool Write(lws* connection);
    void Forget(lws* connection);

    // Polls the line now, and again in a second.
    void Tick(lws* connection);
    void PollAll();

private:
    struct Line {
        int number = 0;
        std::string incoming;
        std::deque<std::string> outgoing;
        bool isOpen = false, ends = false;
    };

    void Poll(lws* connection, Line& line);

    SocketHandler handler;
    std::unordered_map<lws*, Line> lines;
    int lastNumber = 0;
};

} // namespace server
