// One connection of a WebSocket, from the handshake to the close, and the thread that serves it.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/base/MainThread.h"
#include "engine/base/Ref.h"
#include "engine/format/Url.h"

#include <atomic>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

struct lws;
struct lws_context;

namespace engine {

class WebSocketLine : public Referent {
public:
    // Called on the main thread, and only while the line exists.
    struct Listener {
        std::function<void()> opened;
        std::function<void(const Bytes&)> received;
        std::function<void(bool answered)> pinged;
        std::function<void(const std::string& error)> closed;
    };

    WebSocketLine(Url url, std::string cookie, std::string caFile, Listener listener);
    ~WebSocketLine() override;

    enum class Order { Send, Ping, Close };
    void Give(Order order, Bytes message = {});

private:
    void Serve();
    void Connect();
    int OnEvent(lws* socket, int reason, void* data, size_t size);
    bool AddCookie(lws* socket, uint8_t** position, size_t room) const;
    bool Receive(ByteView fragment);
    bool WriteNext();
    void EndPing(bool answered);
    void End(std::string error);
    void Tell(std::function<void(Listener&)> news);

    const Url url;
    const std::string cookie, caFile;
    const std::shared_ptr<Listener> listener;

    std::mutex mutex; // guards the next two
    lws_context* context = nullptr;
    std::deque<std::pair<Order, Bytes>> orders;
    std::atomic<bool> ended = false;

    // The thread's alone.
    lws* connection = nullptr; // while it is open
    Bytes incoming;
    std::optional<MainThread::PendingWork> waiting{std::in_place}; // for the handshake or a pong

    std::thread thread;
};

} // namespace engine
