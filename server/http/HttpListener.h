// Serves HTTP/1.1 on the loopback address, on a thread of its own, from construction to destruction.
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

class HttpListener {
public:
    using Handler = std::function<HttpResponse(const HttpRequest&)>;

    // Port 0 takes a free one. With a certificate it speaks TLS only.
    HttpListener(int port, const std::optional<Certificate>& certificate, Handler handler);
    ~HttpListener();

    int Port() const;

private:
    class Loop;
    std::unique_ptr<Loop> loop;
};

} // namespace server
