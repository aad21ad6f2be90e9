// Serves HTTP/1.1 and WebSockets on the loopback address, on a thread of its own, from construction to destruction.
//
// The handler runs on that thread, one request at a time; a delayed response holds up no other. An exception from the
// handler becomes status 500. The constructor raises when the port is taken.
#pragma once

#include "server/http/Certificate.h"
#include "server/http/Http.h"

#include <functional>
#include <memory>
#include <optional>

namespace server {

// What serves the WebSockets, each known by a number. An exception from `open`, `receive` or `poll` ends that line.
struct SocketHandler {
    std::function<bool(int line, const HttpRequest& handshake)> open; // false refuses it
    std::function<void(int line, const std::string& frame)> receive;
    // The frames to send, or none at all to end the line. Asked after every request and frame, and once a second.
    std::function<std::optional<std::vector<std::string>>(int line)> poll;
    std::function<void(int line)> close;
};

class HttpListener {
public:
    using Handler = std::function<HttpResponse(const HttpRequest&)>;

    // Port 0 takes a free one. With a certificate it speaks TLS only.
    HttpListener(int port, const std::optional<Certificate>& certificate, Handler handler, SocketHandler sockets = {});
    ~HttpListener();

    int Port() const;
    // Has the WebSockets polled soon. From any thread.
    void Wake();

private:
    class Loop;
    std::unique_ptr<Loop> loop;
};

} // namespace server
