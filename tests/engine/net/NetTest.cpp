/*
 * Runs HTTP transfers and web sockets against servers inside the test process: the project's own
 * server, an echo server on libwebsockets and a peer that stays silent. Results come in from other
 * threads as work posted to the main thread, so a test sees nothing happen until RunUntil runs
 * that work. Faults, trusted certificates and the proxy are set before the request or socket that
 * is to meet them.
 */
#include "engine/base/MainThread.h"
#include "engine/base/Service.h"
#include "engine/format/Strings.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/net/Http.h"
#include "engine/net/WebSocket.h"
#include "server/Server.h"
#include "server/http/Certificate.h"
#include "tests/support/Peer.h"

#include <libwebsockets.h>
#include <sanitizer/lsan_interface.h>

namespace engine {
namespace {

using namespace std::chrono_literals;
using testing::HasSubstr;

struct Net : testing::Test {
    Net() { DestroyServices(); }
    ~Net() override
    {
        // The services go first, since they could still post work. What they posted is then
        // dropped, or it would run in the next test and reach objects of this one.
        DestroyServices();
        MainThread::DropPosted();
    }

    // Runs posted callbacks on the calling thread until done() holds, for 20 seconds at most. The
    // assertion ends only this function, so a caller goes on after a failure.
    static void RunUntil(const std::function<bool()>& done)
    {
        const auto end = std::chrono::steady_clock::now() + 20s;
        while (!done() && std::chrono::steady_clock::now() < end) {
            std::this_thread::sleep_for(1ms);
            MainThread::RunPosted();
        }
        ASSERT_TRUE(done());
    }

    static HttpResponse Get(const std::string& url)
    {
        HttpTransfer transfer({.url = url});
        // Holds however fast the server is, because the end of a transfer becomes visible only
        // through posted work.
        EXPECT_FALSE(transfer.IsDone());
        RunUntil([&] { return transfer.IsDone(); });
        return transfer.Response();
    }
};

TEST_F(Net, AnAnswerHasItsBodyAndHeadersAndAFailureItsReason)
{
    server::Server server;
    server.PublishFile("/hello.txt", "こんにちは");
    const HttpResponse found = Get(server.Url() + "/hello.txt");
    EXPECT_EQ(found.error, "");
    EXPECT_EQ(found.Text(), "こんにちは");
    // Five characters of three UTF-8 bytes each. The name is spelt oddly to show that case does
    // not matter.
    EXPECT_EQ(found.Header("CONTENT-length"), "15");
    EXPECT_THAT(found.Header("STATUS").value(), HasSubstr("200"));

    EXPECT_THAT(Get(server.Url() + "/missing.txt").error, HasSubstr("404"));
    server.Fail({.damage = server::Damage::CutShort});
    // A body that breaks off must be reported as an error, even if its headers arrived in order.
    EXPECT_NE(Get(server.Url() + "/hello.txt").error, "");
    EXPECT_NE(Get("file:///etc/hostname").error, "");
}

TEST_F(Net, APostThatMayHaveBeenServedIsNotSentAgain)
{
    server::Server server;
    server.PublishFile("/hello.txt", "hello");
    Get(server.Url() + "/hello.txt"); // leaves a connection to be used again
    server.Fail({.path = "order", .damage = server::Damage::HangUp});
    HttpTransfer order({.url = server.Url() + "/order", .body = ToBytes("one")});
    RunUntil([&] { return order.IsDone(); });
    // No answer came, hence status 0, yet the server had already read the order. If isUnsent were
    // true, the caller would send it again and order twice.
    EXPECT_EQ(order.Response().status, 0);
    EXPECT_NE(order.Response().error, "");
    EXPECT_FALSE(order.Response().isUnsent);
    ASSERT_EQ(server.Requests("order").size(), 1u);
    EXPECT_EQ(server.Requests("order").at(0).http.body, "one");
}

TEST_F(Net, ADroppedRequestNeverAnswersAndHoldsUpNoOther)
{
    server::Server server;
    server.PublishFile("/hello.txt", "hello");
    server.Fail({.path = "never", .damage = server::Damage::NoAnswer});
    // The callback fails the test if it is ever called, even after the transfer is destroyed.
    auto stuck = std::make_unique<HttpTransfer>(HttpRequest{server.Url() + "/never"}, [] { ADD_FAILURE(); });
    EXPECT_EQ(Get(server.Url() + "/hello.txt").Text(), "hello");
    stuck.reset();
    // Waits until the dropped request has left nothing behind, so that a late callback would still
    // be caught here.
    RunUntil([] { return !MainThread::HasPendingWork(); });
}

TEST_F(Net, OnlyATrustedCertificateIsAccepted)
{
    server::Server server({.tls = true});
    server.PublishFile("/hello.txt", "hello");
    const HttpResponse refused = Get(server.Url() + "/hello.txt");
    EXPECT_THAT(refused.error, HasSubstr("certificate"));
    // The handshake failed before any of the request went out, so sending it again could do no
    // harm.
    EXPECT_TRUE(refused.isUnsent);
    Settings::Override("api.caFile", server.CertificateFile());
    EXPECT_EQ(Get(server.Url() + "/hello.txt").Text(), "hello");
}

// Answers each message with the handshake's cookie and the message. "bye" makes it hang up.
class EchoServer {
public:
    explicit EchoServer(const server::Certificate* certificate = nullptr)
    {
#if __has_feature(address_sanitizer)
        // With a second TLS context in the process the library no longer frees those of the first.
        const __lsan::ScopedDisabler leaksOfTheLibrary;
#endif
        // The port stays 0, which lets the system choose a free one. The url below asks for the
        // number actually taken.
        lws_context_creation_info info{};
        info.iface = "127.0.0.1";
        info.protocols = protocols;
        // The callback is a static function and finds its way back to this object through the user
        // pointer.
        info.user = this;
        info.options = LWS_SERVER_OPTION_EXPLICIT_VHOSTS | LWS_SERVER_OPTION_DISABLE_IPV6;
        if (certificate) {
            info.options |= LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
            info.ssl_cert_filepath = certificate->file.c_str();
            info.ssl_private_key_filepath = certificate->keyFile.c_str();
        }
        lws_set_log_level(0, nullptr);
        context = lws_create_context(&info);
        url = fmt::format("{}://127.0.0.1:{}/ws?room=1", certificate ? "wss" : "ws",
            lws_get_vhost_listen_port(lws_create_vhost(context, &info)));
        // Started last, as the loop needs the finished context. From here on this thread alone
        // serves it.
        thread = std::jthread([this](std::stop_token stop) {
            while (!stop.stop_requested())
                lws_service(context, 0);
        });
    }

    ~EchoServer()
    {
        // The stop has to be requested before the wake-up, or the thread could look at the flag
        // too early and go back to waiting. The context may go only after the join, since
        // lws_service uses it until then.
        thread.request_stop();
        lws_cancel_service(context);
        thread.join();
        lws_context_destroy(context);
    }

    std::string url;

private:
    // Runs on the server's thread. Returning 0 keeps the connection, -1 makes the library close
    // it.
    static int OnEvent(lws* socket, lws_callback_reasons reason, void*, void* data, size_t size)
    {
        auto& self = *static_cast<EchoServer*>(lws_context_user(lws_get_context(socket)));
        // The headers are available only during the handshake, so the cookie is copied for the
        // later answers.
        if (reason == LWS_CALLBACK_FILTER_PROTOCOL_CONNECTION)
            lws_hdr_copy(socket, self.cookie, sizeof self.cookie, WSI_TOKEN_HTTP_COOKIE);
        if (reason != LWS_CALLBACK_RECEIVE)
            return 0;
        self.message.append(static_cast<char*>(data), size);
        // A long message comes in several pieces, and it is complete only when this is the last
        // fragment and none of its bytes are outstanding.
        if (!lws_is_final_fragment(socket) || lws_remaining_packet_payload(socket) > 0)
            return 0;
        // The library writes the frame header into the LWS_PRE bytes in front of the data, so the
        // buffer must begin that much earlier.
        Bytes answer = ToBytes(std::string(LWS_PRE, ' ') + self.cookie + self.message);
        lws_write(socket, answer.data() + LWS_PRE, answer.size() - LWS_PRE, LWS_WRITE_BINARY);
        // Empties the message for the next one and checks it in the same step. The answer is
        // written by then, so the client gets "id=7bye" before the close.
        return std::exchange(self.message, "") == "bye" ? -1 : 0;
    }

    // The empty entry marks the end of the list for the library.
    const lws_protocols protocols[2] = {{.name = "echo", .callback = OnEvent}, {}};
    lws_context* context;
    char cookie[64] = "";
    std::string message;
    std::jthread thread;
};

// Each callback adds a word to trace, so that one string shows which events came, in what order
// and how often.
struct Socket : Net {
    std::unique_ptr<WebSocket> Make(const std::string& url)
    {
        auto socket = std::make_unique<WebSocket>(url);
        socket->cookie = "id=7";
        socket->onOpen = [this] { trace += "open "; };
        socket->onMessage = [this](const Bytes& message) { trace += std::string(AsText(message)) + " "; };
        socket->onError = [this] { trace += "error "; };
        socket->onClose = [this] { trace += "close "; };
        return socket;
    }

    void Expect(const std::string& expected)
    {
        // Stops as soon as enough letters are there. An event too many turns up at the front of
        // the next expectation.
        RunUntil([&] { return trace.size() >= expected.size(); });
        EXPECT_EQ(std::exchange(trace, ""), expected);
    }

    Callback<bool> notePing = [this](bool answered) { trace += answered ? "pong " : "silence "; };
    std::string trace;
};

TEST_F(Socket, TalksPingsAndConnectsAgainAfterAClose)
{
    EchoServer server;
    const auto socket = Make(server.url);
    const std::string longMessage(20'000, 'x');
    socket->Connect();
    // Sent before the connection is open, so the socket has to hold it back until then. Its 20'000
    // letters also arrive at the server in pieces.
    socket->Send(ToBytes(longMessage));
    Expect("open id=7" + longMessage + " ");
    socket->Ping(notePing);
    Expect("pong ");
    socket->Send(ToBytes("bye"));
    Expect("id=7bye close ");
    // A ping on a closed socket must still be answered, with false, and not be left waiting.
    socket->Ping(notePing);
    Expect("silence ");
    socket->Connect();
    Expect("open ");
    socket->Close();
    Expect("close ");
}

TEST_F(Socket, AServerThatNeverAnswersTheHandshakeIsAFailure)
{
    const test::Peer mute;
    const auto plain = Make(fmt::format("ws://127.0.0.1:{}", mute.port));
    const auto secure = Make(fmt::format("wss://127.0.0.1:{}", mute.port));
    plain->Connect();
    secure->Connect();
    // Both sockets leave the same words, so it does not matter which gives up first, only that
    // each error is followed directly by its close.
    Expect("error close error close ");
}

TEST_F(Socket, AServerOnThisDeviceIsReachedWithoutTheProxy)
{
    // The proxy address leads nowhere useful, so a connection that went through it would fail. The
    // variable holds for the whole process and is removed at the end.
    setenv("http_proxy", "http://127.0.0.1:1", true);
    server::Server host;
    host.PublishFile("/hello.txt", "hello");
    EXPECT_EQ(Get(host.Url() + "/hello.txt").Text(), "hello");
    EchoServer echo;
    const auto socket = Make(echo.url);
    socket->Connect();
    Expect("open ");
    unsetenv("http_proxy");
}

TEST_F(Socket, OpensOnlyWithATrustedCertificateForItsHost)
{
    const auto certificate = server::Certificate::Issue(Files::TemporaryFolder());
    EchoServer server(&certificate);
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {"nonsense", "", "error close "},
        {server.url, "", "error close "},
        {Replace(server.url, "127.0.0.1", "127.1"), certificate.file, "error close "},
        {server.url, certificate.file, "open "},
    };
    for (const auto& [url, authority, expected] : cases) {
        Settings::Override("api.caFile", authority);
        const auto socket = Make(url);
        socket->Connect();
        Expect(expected);
    }
}

} // namespace
} // namespace engine
