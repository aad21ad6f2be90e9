#include "game/net/api/Http.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/Utils.h"

namespace game::Kro::Http {
namespace {

constexpr size_t TracedBytes = 1024;

struct Shared {
    OrderedMap<std::string, std::string> header;
    float timeout = 20;
    bool log = false;
    bool text = true;
};

void Trace(std::string_view direction, ByteView body)
{
    const Shared& shared = Service<Shared>();
    if (!shared.log)
        return;
    const std::string text = shared.text ? Utils::ByteToString(body.first(std::min(body.size(), TracedBytes))) : "";
    Dev::Log(fmt::format("{}{}bytes,{}", direction, body.size(), text));
}

// Carries one request, and goes when that ends.
class Sub : public Component {
public:
    explicit Sub(std::shared_ptr<Param> param) : param(std::move(param)) {}

    Task CoConnect()
    {
        Trace("[URL]" + param->url + "[SEND]", param->post ? ByteView(*param->post) : ByteView());
        co_await EndOfFrame();
        transfer.emplace(MakeRequest());
        co_await CoTimeout();
        if (transfer->IsDone()) {
            param->www = std::move(transfer->Response());
            param->code = param->www.error.empty() ? Code::Success : Code::Error;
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
        Trace(param->code == Code::Timeout ? "[RECV]Timeout" : "[RECV]" + param->www.error, param->www.body);
        transfer.reset();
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

std::shared_ptr<Param> Connect(std::string url, Callback callback, std::optional<Bytes> body)
{
    const auto param = std::make_shared<Param>(Param{url, std::move(callback), std::move(body)});
    Sub& carrier = NewObject(std::move(url)).Add<Sub>(param);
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
