// A WebSocket client for "ws" and "wss" addresses. It works on a thread of its own and tells what happens on the main
// thread, in a later frame. Certificates are checked as for HTTP. Destroying it closes the line and tells nothing more.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/base/Callback.h"

#include <memory>
#include <string>

namespace engine {

class WebSocketLine;

class WebSocket : public Referent {
public:
    explicit WebSocket(std::string url);
    ~WebSocket() override;

    // Does nothing while a line is open or opening; after a close it makes a new one.
    void Connect();
    void Close();
    bool IsOpen() const { return open; }

    // A binary message. It waits for a line that is opening, and is dropped without one.
    void Send(Bytes message);
    // Answers whether the other side answered within five seconds.
    void Ping(Callback<bool> onResult);

    std::string cookie; // "name=value", for the handshake

    Callback<> onOpen;
    Callback<const Bytes&> onMessage;
    Callback<const std::string&> onError;
    Callback<> onClose; // ends every Connect, after an error too

private:
    void AnswerPings(bool answered);
    void OnClosed(const std::string& error);

    std::string url;
    bool open = false;
    std::vector<Callback<bool>> pings;
    std::unique_ptr<WebSocketLine> line;
};

} // namespace engine
