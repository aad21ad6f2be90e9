// A phone's way to the network, with gaps that last for game time:
//
//     PhoneLine& line = SetService<Carrier, PhoneLine>(); // anew in each world
//     line.Break({.seconds = 0.2});
//     line.Break({.kind = Gap::AnswerLost, .seconds = 9, .from = "/quest/end"});
//
// While a gap lasts no answer arrives, and no WebSocket is open.
#pragma once

#include "engine/net/Carrier.h"
#include "engine/scene/Task.h"

namespace engine {

struct Gap {
    enum Kind {
        Lost, // no request leaves the phone
        AnswerLost, // but for the one with which the gap begins: that is served
        Held, // requests wait for the gap's end
    } kind = Lost;
    double seconds = 0; // whatever the pace of a battle
    // It begins with the next request whose address contains this. Without, it begins at once, or with any request if
    // that is to be served.
    std::string from;
};

class PhoneLine : public Carrier {
public:
    // In place of a gap that lasts or is yet to come.
    void Break(Gap gap);
    bool IsBroken() const;

private:
    void Send(HttpRequest request, std::shared_ptr<HttpTransfer::State> state) override;
    std::unique_ptr<WebSocketLine> Open(Url url, std::string cookie, WebSocketLine::Listener listener) override;

    void Begin();
    void Pass(HttpRequest request, std::shared_ptr<HttpTransfer::State> state);
    Task CoHold(HttpRequest request, std::shared_ptr<HttpTransfer::State> state);

    struct Socket {
        Ref<WebSocketLine> line;
        std::function<void(const std::string&)> closed;
    };

    Gap gap;
    bool isDue = false; // the gap waits for its request
    double end = 0;
    std::vector<Socket> sockets;
};

} // namespace engine
