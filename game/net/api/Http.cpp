/*
 * Carries single HTTP requests on scene objects. Connect puts a Sub on a new object and runs its
 * CoConnect, which waits for the end of the frame and any pause, starts the transfer, watches its
 * progress and ends in Finish with the callback. Caller and Sub share one Param, through which
 * settings go in and the reply comes out. Headers, time limit and log flags are common to all
 * requests and lie in the Shared service.
 */
#include "game/net/api/Http.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/Utils.h"

namespace game::Kro::Http {
namespace {

constexpr size_t TRACED_BYTES = 1024;

struct Shared {
    OrderedMap<std::string, std::string> header;
    float timeout = 20;
    bool log = false;
    bool text = true;
};

void TraceStart(const Param& param)
{
    const Shared& shared = Service<Shared>();
    if (!shared.log)
        return;
    Dev::Log("[URL]" + param.url);
    if (!param.post)
        Dev::Log("[SEND]");
    else if (shared.text)
        Dev::Log(
            "[SEND]" + Utils::ByteToString(ByteView(*param.post).first(std::min(param.post->size(), TRACED_BYTES))));
    else
        Dev::Log(fmt::format("[SEND]{}bytes", param.post->size()));
}

void TraceEnd(const Param& param)
{
    const Shared& shared = Service<Shared>();
    if (!shared.log)
        return;
    if (param.code == Code::Timeout)
        Dev::Log("[RECV]Timeout");
    else if (param.code == Code::Error)
        Dev::Log("[RECV]通信エラー:サーバからレスポンス無し?/" + param.www.error);
    else
        Dev::Log(fmt::format("[RECV]{}bytes{}", param.WWWBytesLength(), shared.text ? "," + param.WWWText() : ""));
}

// Carries one request, and goes when that ends.
class Sub : public Component {
public:
    explicit Sub(std::shared_ptr<Param> param) : param(std::move(param)) {}

    Task CoConnect()
    {
        TraceStart(*param);
        // Gives the caller time to set pause and onLost on the Param that Connect returned, as
        // both are read later.
        co_await EndOfFrame();
        if (param->pause > 0)
            co_await RealSeconds(param->pause);
        transfer.emplace(MakeRequest());
        co_await CoTimeout();
        // Asks the transfer itself rather than how the wait ended, so a reply that comes in the
        // last frame still counts. Otherwise code keeps its initial Timeout.
        if (transfer->IsDone()) {
            param->www = std::move(transfer->Response());
            param->code = param->www.error.empty() ? Code::Success : Code::Error;
        } else {
            param->www.isUnsent = transfer->GiveUp();
        }
        if (param->code != Code::Success) {
            const std::string reason = param->code == Code::Timeout ? "No answer in time" : param->www.error;
            Log::Warning("{}: {}", Url::WithoutPassword(param->url), reason);
        }
        Finish();
    }

private:
    HttpRequest MakeRequest() const
    {
        HttpRequest request{.url = param->url, .body = param->post};
        if (param->post)
            request.headers.assign(Header().begin(), Header().end());
        return request;
    }

    // New bytes restart the limit: with 20 seconds and the last bytes at second 15, the request is
    // given up at about 35. The limit is read again in each round, so SetTimeout also reaches
    // requests under way.
    Task CoTimeout()
    {
        int64_t received = 0;
        double lastProgress = Clock::Time();
        while (!transfer->IsDone() && Clock::Time() - lastProgress < Service<Shared>().timeout) {
            co_await NextFrame();
            if (std::exchange(received, transfer->ReceivedBytes()) != transfer->ReceivedBytes())
                lastProgress = Clock::Time();
        }
    }

    void Finish()
    {
        TraceEnd(*param);
        transfer.reset();
        // Without this, the Destroy below would report a completed request as lost, through
        // OnDestroy.
        param->onLost = {};
        param->callback(*param);
        param->www = {};
        Destroy(Host());
    }

    void OnDestroy() override { param->onLost(); }

    std::shared_ptr<Param> param;
    std::optional<HttpTransfer> transfer;
};

} // namespace

OrderedMap<std::string, std::string>& Header()
{
    return Service<Shared>().header;
}

std::shared_ptr<Param> Connect(std::string url, Callback callback, std::optional<Bytes> body, Object* parent)
{
    const auto param = std::make_shared<Param>(Param{url, std::move(callback), std::move(body)});
    Sub& carrier = NewObject(std::move(url), parent).Add<Sub>(param);
    carrier.Run(carrier.CoConnect());
    return param;
}

Task CoConnect(std::string url, Callback callback, std::optional<Bytes> body)
{
    Signal<> done;
    const auto onEnd = [callback, done](const Param& param) {
        callback(param);
        done();
    };
    Connect(std::move(url), onEnd, std::move(body));
    co_await done;
}

// Only the URL, the callback and the body carry over. The new Param starts without pause and
// onLost, and its carrier gets no parent.
void Reconnect(const Param& param)
{
    Connect(param.url, param.callback, param.post);
}

void SetTimeout(float seconds)
{
    Service<Shared>().timeout = seconds;
}

void SetLog(bool flag, bool text)
{
    Service<Shared>().log = flag;
    Service<Shared>().text = text;
}

} // namespace game::Kro::Http
