/*
 * Runs a libwebsockets context on one thread and turns its callbacks into calls of the handler,
 * for HTTP, and of SocketLines, for WebSockets. A request goes from Begin, through Receive if it
 * has a body, to Respond, which runs the handler and prepares the bytes. Release lets them out, at
 * once or when the delay's timer fires, and Send writes them in chunks until Finish. The state
 * between callbacks is in `exchanges`, by connection. It needs no lock, as callbacks come on the
 * service thread, or from the context's destruction once that thread was joined.
 */
#include "server/http/HttpListener.h"

#include "server/http/SocketLines.h"

#include <atomic>
#include <fmt/format.h>
#include <libwebsockets.h>
#include <thread>
#include <unordered_map>

namespace server {
namespace {

// 4 MiB; a body of exactly 4194304 bytes still passes.
constexpr size_t MaxBodySize = 4 << 20;
constexpr size_t ChunkSize = 256 << 10;
constexpr int MaxConnections = 1024;
// An hour, so that connections left idle or silent on purpose are not soon ended by the library's
// own timeouts.
constexpr int PatienceSeconds = 3600;

// What a callback tells the library.
constexpr int KeepOpen = 0;
constexpr int Close = -1;

Fields ReadQuery(lws* connection)
{
    Fields query;
    char text[1024];
    // Each fragment is one "name=value" pair; a negative result past the last one ends the loop.
    for (int index = 0; lws_hdr_copy_fragment(connection, text, sizeof text, WSI_TOKEN_HTTP_URI_ARGS, index) >= 0;
        ++index) {
        const std::string field = text;
        const size_t sign = field.find('=');
        // Splits at the first sign: "a=b=c" gives "a" the value "b=c", and a bare "a" gets an
        // empty value. Of a repeated name the last value stays.
        query[field.substr(0, sign)] = sign == field.npos ? "" : field.substr(sign + 1);
    }
    return query;
}

Fields ReadHeaders(lws* connection)
{
    Fields headers;
    char text[1024];
    for (const auto& [name, token] : {std::pair{"cookie", WSI_TOKEN_HTTP_COOKIE},
             {"content-type", WSI_TOKEN_HTTP_CONTENT_TYPE}, {"user-agent", WSI_TOKEN_HTTP_USER_AGENT},
             {"host", WSI_TOKEN_HOST}, {"origin", WSI_TOKEN_ORIGIN}}) {
        // The result is 0 for an absent header and negative for one that does not fit, so either
        // is left out and FieldOf answers with an empty string.
        if (lws_hdr_copy(connection, text, sizeof text, token) > 0)
            headers[name] = text;
    }
    for (const std::string name : {"x-device-id", "x-platform-type", "sec-fetch-site"}) {
        // The library looks up custom headers by small letters with the colon included, hence the
        // extra one in the length: 12 for "x-device-id".
        if (lws_hdr_custom_copy(connection, text, sizeof text, (name + ":").c_str(), std::ssize(name) + 1) > 0)
            headers[name] = text;
    }
    return headers;
}

HttpRequest Handshake(lws* connection)
{
    char path[1024] = "";
    lws_hdr_copy(connection, path, sizeof path, WSI_TOKEN_GET_URI);
    return {"GET", path, ReadQuery(connection), ReadHeaders(connection)};
}

std::string Serialize(const HttpResponse& response)
{
    std::string bytes = fmt::format("HTTP/1.1 {} {}\r\nContent-Length: {}\r\n", response.status,
        response.status == HTTP_STATUS_OK ? "OK" : "Failed", response.body.size());
    for (const auto& [name, value] : response.headers)
        bytes += fmt::format("{}: {}\r\n", name, value);
    bytes += "\r\n";
    const bool isCut = response.delivery == Delivery::CutShort || response.delivery == Delivery::Stall;
    // Content-Length above still names the full size, which is how a client can tell that
    // something is lacking. Half is rounded down: of 5 bytes 2 are sent.
    bytes.append(response.body, 0, isCut ? response.body.size() / 2 : response.body.size());
    return bytes;
}

} // namespace

class HttpListener::Loop {
public:
    Loop(int wantedPort, const std::optional<Certificate>& certificate, Handler handler, SocketHandler socketHandler)
        : handler(std::move(handler)), sockets(std::move(socketHandler))
    {
        lws_set_log_level(0, nullptr);
        lws_context_creation_info info = Setup(wantedPort, certificate);
        context.reset(lws_create_context(&info));
        // With explicit vhosts the context comes without one; making it here gives a host that can
        // be asked for the port really taken, which matters when port 0 was wanted.
        lws_vhost* host = context ? lws_create_vhost(context.get(), &info) : nullptr;
        port = host ? lws_get_vhost_listen_port(host) : 0;
        if (port <= 0)
            throw std::runtime_error(fmt::format("cannot listen on port {}", wantedPort));

        // Started last, when all that the callbacks use is in place. If the constructor raises
        // before this, there is no thread to join.
        thread = std::thread([this] {
            while (!stopping)
                lws_service(context.get(), 0);
        });
    }

    ~Loop()
    {
        // The flag is set before the wake-up, so that the loop sees it when lws_service returns;
        // otherwise it could go back to waiting and the join would hang.
        stopping = true;
        Wake();
        thread.join();
    }

    // Breaks the wait in lws_service. The library then reports LWS_CALLBACK_EVENT_WAIT_CANCELLED
    // on the service thread, where the lines are polled.
    void Wake() { lws_cancel_service(context.get()); }

    int port = 0;

private:
    struct Exchange {
        HttpRequest request;
        Delivery delivery = Delivery::Never; // until the response is due
        // What the handler chose. Release copies it to `delivery`; until then a writeable event
        // finds Never and sends nothing.
        Delivery planned = Delivery::Never;
        std::string output; // begins with the LWS_PRE bytes that the library may scribble on
        // An index into `output`, not a count of response bytes, so it begins behind the padding.
        size_t sent = LWS_PRE;
        // "curl -X POST" without data announces no body, and the library would take the next request for one.
        bool isLast = false;
    };

    lws_context_creation_info Setup(int wantedPort, const std::optional<Certificate>& certificate)
    {
        lws_context_creation_info info{};
        // Lets the static OnEvent find this object again through lws_context_user.
        info.user = this;
        info.iface = "127.0.0.1";
        info.port = wantedPort;
        info.protocols = protocols;
        info.alpn = "http/1.1";
        // Keeps the user and group that the process has.
        info.gid = info.uid = -1;
        info.fd_limit_per_thread = MaxConnections;
        info.keepalive_timeout = info.timeout_secs_ah_idle = PatienceSeconds;
        info.options = LWS_SERVER_OPTION_EXPLICIT_VHOSTS | LWS_SERVER_OPTION_DISABLE_IPV6
            | LWS_SERVER_OPTION_FAIL_UPON_UNABLE_TO_BIND;
        if (certificate) {
            info.options |= LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
            info.provided_client_ssl_ctx = unusedClientTls.get();
            // These pointers belong to the caller's certificate, which has to live until the vhost
            // is made.
            info.ssl_cert_filepath = certificate->file.c_str();
            info.ssl_private_key_filepath = certificate->keyFile.c_str();
        }
        return info;
    }

    static int OnEvent(lws* connection, lws_callback_reasons reason, void*, void* data, size_t size)
    {
        const auto loop = [connection] { return static_cast<Loop*>(lws_context_user(lws_get_context(connection))); };
        const auto* text = static_cast<const char*>(data);
        switch (reason) {
        case LWS_CALLBACK_HTTP: return loop()->Begin(connection, {text, size});
        case LWS_CALLBACK_HTTP_BODY: return loop()->Receive(connection, {text, size});
        case LWS_CALLBACK_HTTP_BODY_COMPLETION: return loop()->Respond(connection);
        case LWS_CALLBACK_TIMER:
            // A connection has one timer with two uses: the second's tick of a WebSocket, or the
            // end of a response's delay. Being a known line tells them apart.
            return loop()->sockets.Has(connection) ? loop()->OnSocketEvent(connection, reason, {})
                                                   : loop()->Release(connection);
        case LWS_CALLBACK_HTTP_WRITEABLE: return loop()->Send(connection);
        // The pointer may be used again for a new connection, which must not find the old one's
        // state. Forget may have run already at LWS_CALLBACK_CLOSED; a second call does nothing.
        case LWS_CALLBACK_WSI_DESTROY:
            loop()->exchanges.erase(connection);
            loop()->sockets.Forget(connection);
            return KeepOpen;
        case LWS_CALLBACK_RECEIVE: return loop()->OnSocketEvent(connection, reason, {text, size});
        case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
        case LWS_CALLBACK_ESTABLISHED:
        case LWS_CALLBACK_SERVER_WRITEABLE:
        case LWS_CALLBACK_CLOSED:
        case LWS_CALLBACK_EVENT_WAIT_CANCELLED: return loop()->OnSocketEvent(connection, reason, {});
        default: return KeepOpen;
        }
    }

    int OnSocketEvent(lws* connection, lws_callback_reasons reason, std::string_view data)
    {
        switch (reason) {
        case LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION:
            // Decided before the upgrade, so a refused client gets no WebSocket.
            return sockets.Admit(connection, Handshake(connection)) ? KeepOpen : Close;
        case LWS_CALLBACK_RECEIVE: return sockets.Receive(connection, data) ? KeepOpen : Close;
        case LWS_CALLBACK_SERVER_WRITEABLE: return sockets.Write(connection) ? KeepOpen : Close;
        case LWS_CALLBACK_CLOSED: sockets.Forget(connection); return KeepOpen;
        case LWS_CALLBACK_EVENT_WAIT_CANCELLED: sockets.PollAll(); return KeepOpen;
        // LWS_CALLBACK_ESTABLISHED and LWS_CALLBACK_TIMER: the first tick opens the line and sets
        // the timer, and each later one sets it again.
        default: sockets.Tick(connection); return KeepOpen;
        }
    }

    int Begin(lws* connection, std::string path)
    {
        // A request of another method than POST is passed on as GET.
        const bool isPost = lws_hdr_total_length(connection, WSI_TOKEN_POST_URI) > 0;
        exchanges[connection] = {
            .request = {isPost ? "POST" : "GET", std::move(path), ReadQuery(connection), ReadHeaders(connection)}};
        const bool isLengthKnown = lws_hdr_total_length(connection, WSI_TOKEN_HTTP_CONTENT_LENGTH) > 0;
        exchanges[connection].isLast = isPost && !isLengthKnown;
        // A POST of known length is answered once its body is complete; the others have nothing to
        // wait for.
        return isPost && isLengthKnown ? KeepOpen : Respond(connection);
    }

    int Receive(lws* connection, std::string_view bytes)
    {
        std::string& body = exchanges[connection].request.body;
        body += bytes;
        // Checked after appending, so a body that grows too large ends the connection without
        // reaching the handler.
        return body.size() > MaxBodySize ? Close : KeepOpen;
    }

    int Respond(lws* connection)
    {
        Exchange& exchange = exchanges[connection];
        // Already answered: the output holds at least its padding from then on. The handler must
        // not run twice for one request.
        if (!exchange.output.empty())
            return KeepOpen;

        // Runs before the delay, so its changes take effect at once and only the delivery waits.
        const HttpResponse response = Handle(exchange.request);
        // The request may have changed something that the WebSockets have to tell.
        sockets.PollAll();
        exchange.output = std::string(LWS_PRE, '\0') + Serialize(response);
        exchange.planned = response.delivery;
        // Ends the library's pending timeout, which could otherwise close the connection during a
        // delay or a wanted silence.
        lws_set_timeout(connection, NO_PENDING_TIMEOUT, 0);
        if (response.delay.count() <= 0)
            return Release(connection);
        // In microseconds: a delay of 1500 ms becomes 1500000.
        lws_set_timer_usecs(connection, std::chrono::microseconds(response.delay).count());
        return KeepOpen;
    }

    HttpResponse Handle(const HttpRequest& request)
    {
        try {
            return handler(request);
        } catch (const std::exception& error) {
            return PlainText(HTTP_STATUS_INTERNAL_SERVER_ERROR, error.what());
        }
    }

    // Makes the response due and asks for a writeable event. Send uses it between chunks too,
    // where the delivery is already set.
    int Release(lws* connection)
    {
        Exchange& exchange = exchanges[connection];
        exchange.delivery = exchange.planned;
        lws_callback_on_writable(connection);
        return KeepOpen;
    }

    int Send(lws* connection)
    {
        Exchange& exchange = exchanges[connection];
        // Either not due yet or never to be sent. No further event is asked for, so the line stays
        // silent.
        if (exchange.delivery == Delivery::Never)
            return KeepOpen;
        if (exchange.delivery == Delivery::HangUp)
            return Close;

        // For 600000 bytes of response the chunks are 262144, 262144 and 75712.
        const size_t size = std::min(ChunkSize, exchange.output.size() - exchange.sent);
        auto* chunk = reinterpret_cast<unsigned char*>(exchange.output.data() + exchange.sent);
        // The library may overwrite the LWS_PRE bytes before the chunk: the padding at first,
        // later bytes that were already sent.
        if (lws_write(connection, chunk, size, LWS_WRITE_HTTP) < 0)
            return Close;
        exchange.sent += size;
        return exchange.sent < exchange.output.size() ? Release(connection) : Finish(connection);
    }

    int Finish(lws* connection)
    {
        // Leaves a fresh exchange behind before the library may go on to the next request on this
        // connection.
        const Exchange done = std::exchange(exchanges[connection], {});
        // The transaction is not completed, so the client goes on waiting for the other half.
        if (done.delivery == Delivery::Stall)
            return KeepOpen;
        const bool isOver = done.isLast || done.delivery == Delivery::CutShort;
        // The library answers nonzero when the connection cannot be used again, as when the client
        // asked to close it.
        return isOver || lws_http_transaction_completed(connection) ? Close : KeepOpen;
    }

    Handler handler;
    SocketLines sockets;
    // The empty second entry ends the list.
    const lws_protocols protocols[2] = {{.name = "http", .callback = OnEvent, .tx_packet_size = ChunkSize}, {}};
    std::unordered_map<lws*, Exchange> exchanges;
    // Else the library makes one, and loses track of it when a client in the same process opens a line.
    std::unique_ptr<SSL_CTX, decltype(&SSL_CTX_free)> unusedClientTls{SSL_CTX_new(TLS_client_method()), SSL_CTX_free};
    // Declared after the members that its destruction still needs: closing the connections calls
    // OnEvent, which reaches `exchanges` and `sockets`. Members are destroyed in reverse order, so
    // the context goes first.
    std::unique_ptr<lws_context, decltype(&lws_context_destroy)> context{nullptr, lws_context_destroy};
    std::atomic<bool> stopping = false;
    std::thread thread;
};

HttpListener::HttpListener(
    int port, const std::optional<Certificate>& certificate, Handler handler, SocketHandler sockets)
    : loop(std::make_unique<Loop>(port, certificate, std::move(handler), std::move(sockets)))
{
}

HttpListener::~HttpListener() = default;

void HttpListener::Wake()
{
    loop->Wake();
}

int HttpListener::Port() const
{
    return loop->port;
}

} // namespace server
