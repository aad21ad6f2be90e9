/*
 * Drives the game's request queue against a test server and checks both ends. Callbacks append to
 * `trace`, so one string shows which of them ran and in what order, while the server's record
 * shows what was sent and how often. A test usually tells the server how to fail, queues its
 * calls, steps the game until the queue is empty and compares. The failure has to be set before
 * the call it is meant for goes out.
 */
#include "engine/controls/Button.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/net/api/Http.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/sample/RepeatMessages.h"
#include "server/base/MessagePack.h"
#include "tests/support/Online.h"

namespace game {
namespace {

using server::Damage;
using testing::ElementsAre;
using testing::SizeIs;
using testing::StartsWith;

struct ApiQueue : OnlineGame {
    // An echo whose word goes to the trace when it comes back.
    Network::Call Echo(const std::string& word, Network::Flags flags = Network::DefaultFlags)
    {
        SendRepeat request;
        request.s = word;
        // A null reply is written as a word too, so a failed call can be told from one whose
        // callback never ran. Each word ends in a space, hence the space at the end of the
        // expected strings.
        const auto note = [this](std::shared_ptr<ReceiveRepeat> reply) { trace += reply ? reply->s + " " : "null "; };
        return Network::MakeCall(request, note, flags, Network::IndicatorId::NONE);
    }

    // The count includes the call under way as well as those waiting. A request that gets no
    // answer therefore needs a timeout or a change of scene before this can end.
    void Drain()
    {
        StepUntil([] { return Api().ConnectCount() == 0; });
    }

    // Part of a path is enough: "repeat" finds "/sample/repeat". Tests wait here so that a request
    // has really left before they take its scene away.
    void AwaitRequest(const std::string& path)
    {
        StepUntil([&] { return !server.Requests(path).empty(); });
    }

    void ChangeScene()
    {
        Resources::AddFile("Scene/Elsewhere.xml", R"(<Object name="Elsewhere"/>)");
        Scenes::Load("Elsewhere");
        Step();
    }
};

TEST_F(ApiQueue, EveryKindOfValueComesBackWithTheDevicesHeaders)
{
    SendRepeat request;
    request.SetTestData();
    EXPECT_THAT(
        Ask(request)->ToString(), StartsWith("ReceiveRepeat\ni=1\nf=1.23456\nd=123456789.01234\nb=True\ns=test\n"));
    const server::HttpRequest sent = server.Requests().at(0).http;
    EXPECT_EQ(sent.headers.at("x-platform-type"), "2");
    EXPECT_EQ(sent.headers.at("user-agent"), "Test Phone / Android OS 7.1.1 / API-25");
    EXPECT_EQ(sent.headers.at("cookie"), Api().headerCookie);
    EXPECT_EQ(Api().ServerUnixTime(), startTime);
}

TEST_F(ApiQueue, ALoadBalancersCookieIsSentBesideTheSessions)
{
    // Headers are a list of pairs, so one reply can carry several cookies under the same header
    // name.
    const auto cookieAfter = [](const std::vector<std::string>& setCookies) {
        Kro::Http::Param param;
        for (const std::string& cookie : setCookies)
            param.www.headers.emplace_back("set-cookie", cookie);
        return Network::CookieOf(param);
    };
    Network::RemoveCookie();
    // An empty value removes a cookie, so "old=" leaves nothing and the later session replaces the
    // empty one. Only the first equals sign parts name from value, which makes this session's
    // value "1=".
    EXPECT_EQ(cookieAfter({"session=", "session=1=; Path=/", "balancer=2", "old=; Path=/"}), "balancer=2; session=1=");
    EXPECT_EQ(cookieAfter({"session=; Path=/"}), std::nullopt);

    // It names its own only once, and a transfer then begins another session.
    Network::SetCookie("balancer=2; session=1");
    EXPECT_EQ(cookieAfter({"session=4"}), "balancer=2; session=4");
    EXPECT_EQ(cookieAfter({"session=4", "balancer=; Max-Age=0"}), "session=4");
    // A reply that sets no cookie gives nullopt even though one is held, so the caller can tell
    // "no change" from a new value.
    EXPECT_EQ(cookieAfter({}), std::nullopt);

    Network::SetCookie("balancer=2; " + Api().headerCookie);
    Api().Connect(Echo("heard"));
    Drain();
    EXPECT_EQ(trace, "heard ");
    EXPECT_THAT(server.Paths(), SizeIs(1)) << "an unknown session would have brought a login";
}

TEST_F(ApiQueue, RequestsGoOneAtATimeAndAFastOneTakesThePlaceOfItsId)
{
    // The delay keeps the first call under way while the others line up behind it.
    server.Fail({.delay = std::chrono::milliseconds(50)});
    Network::Call replaced = Echo("replaced"), fast = Echo("fast");
    replaced.uid = fast.uid = "same";
    Network::Call first = Echo("first");
    // The old callback is copied into `note` before the new one is assigned, so the word is still
    // traced. The fast call is then made from inside a callback, with three calls waiting.
    first.callback = [&, note = first.callback](
                         std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param& param) {
        note(reply, param);
        Api().ConnectFast(fast);
    };
    for (const Network::Call& call : {first, Echo("second"), replaced, Echo("third")})
        Api().Connect(call);
    EXPECT_EQ(trace, "");
    Drain();
    // The fast call goes ahead of "second", and the waiting call with its uid drops out, so five
    // calls make four requests.
    EXPECT_EQ(trace, "first fast second third ");
    EXPECT_EQ(server.Paths().size(), 4u) << "a wrong phase id would have brought a login";
}

TEST_F(ApiQueue, ASecondTapAsksNothingWhileTheFirstWaitsForItsTurn)
{
    Button& button = Spawn("ui/Button", &Ui()).At<Button>();
    button.onClick.Add([] { Api().Connect(SendNoticeGet{}, [] {}); });
    // The poll is never answered, so the request of the first tap has to stay in the queue.
    server.Fail({.damage = Damage::NoAnswer});
    Api().Connect(Echo("a battle's poll"));
    Tap(button.Host());
    Tap(button.Host());
    // The poll and one notice request are counted; the second tap added nothing.
    EXPECT_EQ(Api().ConnectCount(), 2);
    Api().ClearConnect();
    EXPECT_TRUE(CanTap(button.Host()));
}

TEST_F(ApiQueue, ALostLineIsTriedTwiceMoreWithTheSameBytes)
{
    server.Fail({.times = 2, .damage = Damage::CutShort});
    Api().Connect(Echo("a"));
    Api().Connect(Echo("b"));
    Drain();
    EXPECT_EQ(trace, "a b ");
    std::vector<std::string> counters;
    for (const server::Exchange& exchange : server.Requests())
        counters.push_back(exchange.http.query.at("num"));
    // Each lost try raises the number and a good reply leaves it: "a" goes out with 0, 1 and 2,
    // then "b" with 2 again.
    EXPECT_THAT(counters, ElementsAre("0", "1", "2", "2"));
    EXPECT_EQ(server.Requests()[0].http.body, server.Requests()[2].http.body);
}

TEST_F(ApiQueue, ABattleHearsOfALostLineItself)
{
    server.Fail({.times = 3, .status = 503});
    Api().Connect(Echo("a", Network::BattleFlags));
    Drain();
    // The short timeout lets the unanswered request end within the test.
    Kro::Http::SetTimeout(1);
    server.Fail({.damage = Damage::NoAnswer});
    Api().Connect(Echo("b", Network::BattleFlags));
    Drain();
    EXPECT_EQ(trace, "null null ");
    // The 503 is tried three times before the caller gets null, the timeout only once: 3 + 1
    // requests.
    EXPECT_EQ(server.Paths().size(), 4u);
}

TEST_F(ApiQueue, AnEndedSessionIsRenewedUnnoticed)
{
    server.Fail({.error = 0x10010A});
    Api().Connect(Echo("a"));
    Api().Connect(Echo("b"));
    Drain();
    EXPECT_EQ(trace, "a b ");
    // "a" is refused, a session is created and logged in, "a" goes out again, and only then does
    // "b" get its turn.
    EXPECT_THAT(server.Paths(),
        ElementsAre("/sample/repeat", "/initial/createSession", "/main/login", "/sample/repeat", "/sample/repeat"));
    EXPECT_EQ(server.Requests("createSession")[0].request.phaseId, 0u);

    server.EndSessions();
    EXPECT_TRUE(Ask(SendNoticeGet{}));
}

TEST_F(ApiQueue, NoticesComeBeforeTheReplyEvenIfAListenerFails)
{
    Api().SetOnNotice([&] { trace += "notice "; });
    // The failing listener keeps the third from being called, but the reply still reaches its
    // caller.
    Api().SetOnNotice([] { Raise("a broken listener"); });
    Api().SetOnNotice([&] { trace += "skipped "; });
    server.Fail({.path = "repeat", .times = 2, .flags = server::Flag::NotificationUpdate | server::Flag::AppUpdate});
    Api().Connect(Echo("heeds"));
    Api().Connect(Echo("ignores", Network::CheckNoneFlags));
    Drain();
    EXPECT_EQ(trace, "notice heeds ignores ");
    // Both replies carry the flags. A single error shows that the call with `CheckNoneFlags` woke
    // no listener.
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(ApiQueue, ARequestThatDiesWithItsSceneBlocksNoOther)
{
    server.Fail({.damage = Damage::NoAnswer});
    Api().Connect(Echo("lost"));
    Api().Connect(Echo("next"));
    AwaitRequest("repeat");
    ChangeScene();
    Drain();
    EXPECT_EQ(trace, "next ");
}

TEST_F(ApiQueue, NorDoesOneWhoseLoginDiesWithItsScene)
{
    server.Fail({.path = "repeat", .error = 0x10010D});
    // The error on the first request leads to a login, and this leaves that login hanging, so
    // "lost" is stuck one stage later than in the test above.
    server.Fail({.path = "login", .damage = Damage::NoAnswer});
    Api().Connect(Echo("lost"));
    Api().Connect(Echo("next"));
    AwaitRequest("login");
    ChangeScene();
    Drain();
    EXPECT_EQ(trace, "next ");
}

TEST_F(ApiQueue, AClearedRequestIsNeverSent)
{
    Api().Connect(Echo("under way"));
    Api().Connect(Echo("waiting"));
    Api().ClearConnect();
    Settle();
    // No step lies between connecting and clearing, so the first call was sent by `Connect` itself
    // and only the waiting one could be stopped.
    EXPECT_EQ(server.Paths().size(), 1u);
}

TEST_F(ApiQueue, ANativeRequestPassesTheQueueWithoutTheSession)
{
    server.PublishFile("/list.txt", "plain");
    server.Fail({.path = "repeat", .damage = Damage::NoAnswer});
    Api().Connect(Echo("stuck"));
    Api().ConnectNative(
        server.Url() + "/list.txt?v=1&num=99", {}, [&](const Kro::Http::Param& param) { trace += param.WWWText(); });
    // `Drain` would not end here, because the stuck call stays in the queue.
    StepUntil([&] { return trace == "plain"; });
    const server::HttpRequest sent = server.Requests("list.txt").at(0).http;
    // The caller's own `num` is replaced by the counter, while `v` is passed on.
    EXPECT_EQ(sent.query, (server::Fields{{"v", "1"}, {"num", "0"}}));
    EXPECT_FALSE(sent.headers.contains("cookie"));
}

// The server plays a typical request for each path, and is told to send that answer whatever it is asked.
TEST_F(ApiQueue, EveryEndpointIsKnownToTheServerAndItsReplyArrives)
{
    int answered = 0;
    for (int number = ToInt(ConnectID::INITIAL_CREATE_SESSION); number <= ToInt(ConnectID::WEB_VIEW_TICKET); ++number) {
        const Endpoint* endpoint = FindEndpoint(static_cast<ConnectID>(number));
        // The numbers have gaps, and those without an endpoint are skipped.
        if (!endpoint)
            continue;
        const std::string path(endpoint->path);
        server.Fail({.path = path, .body = server::Unpack(AsText(server.SampleBody(path)))});
        // One request type serves for every endpoint, since the answer was fixed above and does
        // not depend on what is sent.
        Api().Connect(Network::Call{.id = endpoint->id,
            .request = std::make_shared<SendNoticeGet>(),
            .callback = [&](std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param&) {
                answered += reply != nullptr;
            }});
        // A failed reply may leave its call in the queue, so the error flag ends the wait too and
        // the next line can name the path.
        StepUntil([] { return Api().ConnectCount() == 0 || Api().ErrorFlag(); });
        ASSERT_FALSE(Api().ErrorFlag()) << path;
    }
    // The exact total also catches an endpoint that vanished or a null reply. It has to be raised
    // when an endpoint is added.
    EXPECT_EQ(answered, 215);
}

} // namespace
} // namespace game
