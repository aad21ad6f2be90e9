// The device's way to the network. Every HttpTransfer and every WebSocket takes it, so that a test can give the device
// a worse one: `SetService<Carrier, PhoneLine>()`. Main thread only.
#pragma once

#include "engine/net/HttpClient.h"
#include "engine/net/WebSocketLine.h"

namespace engine {

class Carrier {
public:
    virtual ~Carrier() = default;

    // Ends in `state->Finish`, in a later frame.
    virtual void Send(HttpRequest request, std::shared_ptr<HttpTransfer::State> state);
    // Ends in `listener.closed`, in a later frame, also if no line comes about.
    virtual std::unique_ptr<WebSocketLine> Open(Url url, std::string cookie, WebSocketLine::Listener listener);
};

} // namespace engine
