/*
 * Runs one connection with libwebsockets on a thread of its own. Give queues orders under the
 * mutex and wakes the service loop in Serve; the library then calls OnEvent, which writes one
 * order at a time, puts fragments together into messages and passes news to the main thread
 * through Tell. End reports the close, and `ended` both keeps that to one report and stops the
 * loop.
 */
#include "engine/net/WebSocketLine.h"

#include <libwebsockets.h>
#include <openssl/ssl.h>

namespace engine {
namespace {

constexpr size_t MAX_MESSAGE_SIZE = 1 << 20;
constexpr lws_usec_t PONG_MICROSECONDS = 5'000'000;
constexpr int HANDSHAKE_SECONDS = 10; // for each of its steps
// A proxy cuts a line on which nothing has come for a minute.
constexpr lws_retry_bo_t KEEP_ALIVE{.secs_since_valid_ping = 30, .secs_since_valid_hangup = 300};
constexpr int HTTP_PORT = 80;
constexpr int HTTPS_PORT = 443;

using TlsContext = std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)>;

// Our own: the library loses track of those it makes when two lines overlap. If no authority can be read, none is
// trusted.
TlsContext MakeTlsContext(const std::string& caFile)
{
    TlsContext context(SSL_CTX_new(TLS_client_method()), SSL_CTX_free);
    SSL_CTX_set_verify(context.get(), SSL_VERIFY_PEER, nullptr);
    if (caFile.empty())
        SSL_CTX_set_default_verify_paths(context.get());
    else
        SSL_CTX_load_verify_file(context.get(), caFile.c_str());
    return context;
}

} // namespace

// Members are initialised in the order of their declaration, and `thread` is the last, so Serve
// finds the others ready.
WebSocketLine::WebSocketLine(Url url, std::string cookie, std::string caFile, Listener listener)
    : url(std::move(url)),
      cookie(std::move(cookie)),
      caFile(std::move(caFile)),
      listener(std::make_shared<Listener>(std::move(listener))),
      thread([this] { Serve(); })
{
}

// With `ended` already set, End reports nothing and the loop stops after its current round; the
// order serves to wake it. The join keeps the members alive until Serve is through with them.
WebSocketLine::~WebSocketLine()
{
    ended = true;
    Give(Order::Close);
    thread.join();
}

// Before there is a context the order just waits in the queue. The wake-up stays under the lock,
// because Serve clears `context` under it before destroying what it points to.
void WebSocketLine::Give(Order order, Bytes message)
{
    const std::lock_guard lock(mutex);
    orders.emplace_back(order, std::move(message));
    if (context)
        lws_cancel_service(context);
}

void WebSocketLine::Serve()
{
    const auto onEvent = [](lws* socket, lws_callback_reasons reason, void*, void* data, size_t size) {
        auto* line = static_cast<WebSocketLine*>(lws_context_user(lws_get_context(socket)));
        return line ? line->OnEvent(socket, reason, data, size) : 0;
    };
    const lws_protocols protocols[] = {{.name = "client", .callback = onEvent}, {}};
    lws_context_creation_info info{};
    info.port = CONTEXT_PORT_NO_LISTEN;
    info.protocols = protocols;
    info.user = this;
    info.timeout_secs = HANDSHAKE_SECONDS;
    info.http_proxy_address = url.IsOnThisDevice() ? "" : nullptr; // null: what the environment says
    const TlsContext tls = url.scheme == "wss" ? MakeTlsContext(caFile) : TlsContext(nullptr, SSL_CTX_free);
    info.options = tls ? LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT : 0;
    info.provided_client_ssl_ctx = tls.get();
    lws_set_log_level(0, nullptr);
    lws_context* const made = lws_create_context(&info);
    if (!made)
        return End("The WebSocket client cannot start");

    std::unique_lock lock(mutex);
    context = made;
    lock.unlock();
    // Connect comes first, as it may fail and set `ended` at once. With nothing to do, lws_service
    // sleeps until an event or a Give.
    for (Connect(); !ended;)
        lws_service(made, 0);
    lock.lock();
    context = nullptr;
    lock.unlock();
    lws_context_destroy(made);
}

void WebSocketLine::Connect()
{
    const bool secure = url.scheme == "wss";
    // Path "/chat" with query "a=1" gives "/chat?a=1"; an empty path gives "/".
    const std::string target = (url.path.empty() ? "/" : url.path) + (url.query.empty() ? "" : "?") + url.query;
    const std::string host = url.host + (url.port == 0 ? "" : ":" + std::to_string(url.port));
    lws_client_connect_info info{};
    info.context = context;
    info.address = url.host.c_str();
    info.port = url.port != 0 ? url.port : secure ? HTTPS_PORT : HTTP_PORT;
    info.host = host.c_str();
    info.path = target.c_str();
    info.ssl_connection = secure ? LCCSCF_USE_SSL : 0;
    info.retry_and_idle_policy = &KEEP_ALIVE;
    // The library may have reported the failure through OnEvent before it returns; End then keeps
    // the first report.
    if ((!secure && url.scheme != "ws") || !lws_client_connect_via_info(&info))
        End("Cannot connect to " + host);
}

// Anything but 0 makes the library close the connection.
int WebSocketLine::OnEvent(lws* socket, int reason, void* data, size_t size)
{
    switch (reason) {
    case LWS_CALLBACK_CLIENT_APPEND_HANDSHAKE_HEADER:
        return AddCookie(socket, static_cast<uint8_t**>(data), size) ? 0 : -1;
    // Falls through to ask for a write, so that orders given during the handshake go out now. Give
    // cannot ask by itself: that call belongs to this thread.
    case LWS_CALLBACK_CLIENT_ESTABLISHED:
        connection = socket;
        Tell([](Listener& heard) { heard.opened(); });
        waiting.reset();
        [[fallthrough]];
    case LWS_CALLBACK_EVENT_WAIT_CANCELLED:
        if (connection)
            lws_callback_on_writable(connection);
        break;
    case LWS_CALLBACK_CLIENT_WRITEABLE: return WriteNext() ? 0 : -1;
    case LWS_CALLBACK_CLIENT_RECEIVE: return Receive({static_cast<uint8_t*>(data), size}) ? 0 : -1;
    case LWS_CALLBACK_CLIENT_RECEIVE_PONG: EndPing(true); break;
    case LWS_CALLBACK_TIMER: EndPing(false); break;
    case LWS_CALLBACK_CLIENT_CONNECTION_ERROR: End(data ? static_cast<char*>(data) : "Cannot connect"); break;
    case LWS_CALLBACK_CLOSED_CLIENT_HTTP: End("No answer to the handshake"); break;
    case LWS_CALLBACK_CLIENT_CLOSED: End(""); break;
    }
    return 0;
}

bool WebSocketLine::AddCookie(lws* socket, uint8_t** position, size_t room) const
{
    if (cookie.empty())
        return true;
    // Cut at the first line end, which would begin another header: "a=b\r\nc" sends three bytes,
    // "a=b".
    const int length = static_cast<int>(std::min(cookie.find_first_of("\r\n"), cookie.size()));
    return lws_add_http_header_by_name(
               socket, AsBytes("Cookie:").data(), AsBytes(cookie).data(), length, position, *position + room)
        == 0;
}

bool WebSocketLine::Receive(ByteView fragment)
{
    // The limit is for the whole message, not a fragment: with 1,000,000 bytes gathered, 48,576
    // more still fit.
    if (incoming.size() + fragment.size() > MAX_MESSAGE_SIZE) {
        End("A message is too long");
        return false;
    }
    incoming.insert(incoming.end(), fragment.begin(), fragment.end());
    // A large frame comes in parts, so the last fragment is complete only when nothing of its
    // frame remains.
    if (lws_is_final_fragment(connection) && lws_remaining_packet_payload(connection) == 0)
        Tell([message = std::exchange(incoming, {})](Listener& heard) { heard.received(message); });
    return true;
}

// The library takes one write each time it calls.
bool WebSocketLine::WriteNext()
{
    std::unique_lock lock(mutex);
    if (orders.empty() || !connection)
        return true;
    auto [order, message] = std::move(orders.front());
    orders.pop_front();
    lock.unlock();
    // Orders given before the close have been taken by now; those behind it are not sent. False
    // makes the library close the connection with this reason.
    if (order == Order::Close) {
        lws_close_reason(connection, LWS_CLOSE_STATUS_NORMAL, nullptr, 0);
        return false;
    }
    if (order == Order::Ping) {
        // Marks the ping as unanswered. The pong or the timer, whichever is first, answers it
        // through EndPing; the other then finds `waiting` empty and tells nothing.
        waiting.emplace();
        lws_set_timer_usecs(connection, PONG_MICROSECONDS);
    }
    const size_t size = message.size();
    message.insert(message.begin(), LWS_PRE, 0); // room for the frame's header
    lws_callback_on_writable(connection);
    return lws_write(
               connection, message.data() + LWS_PRE, size, order == Order::Ping ? LWS_WRITE_PING : LWS_WRITE_BINARY)
        >= 0;
}

void WebSocketLine::EndPing(bool answered)
{
    if (waiting)
        Tell([answered](Listener& heard) { heard.pinged(answered); });
    waiting.reset();
}

void WebSocketLine::End(std::string error)
{
    connection = nullptr;
    // The first caller's error is the one told. A later event of the same close, or one during
    // destruction, finds `ended` set.
    if (!ended.exchange(true))
        Tell([error = std::move(error)](Listener& heard) { heard.closed(error); });
    waiting.reset();
}

void WebSocketLine::Tell(std::function<void(Listener&)> news)
{
    // Weak, so that news still under way when the line is destroyed is dropped. The lock keeps the
    // listener alive through the call, in which the line may be destroyed.
    MainThread::Post([weak = std::weak_ptr(listener), news = std::move(news)] {
        if (const auto heard = weak.lock())
            news(*heard);
    });
}

} // namespace engine
