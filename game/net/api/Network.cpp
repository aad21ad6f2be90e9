// The queue, and the way of a request to the transport.
#include "game/net/api/Network.h"

#include "engine/device/Device.h"
#include "engine/format/Strings.h"
#include "engine/io/Crypto.h"
#include "engine/io/Settings.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/AppRevision.h"
#include "game/framework/kro/Debug.h"
#include "game/net/api/Framing.h"
#include "game/net/api/Http.h"
#include "game/net/master/MasterDataManager.h"
#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/sample/RepeatMessages.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/TouchBlock.h"

#include <ranges>

namespace game {
namespace {

using Protocol::ErrorCode;

// Everything from the last "num=" on is cut and written anew, so the counter has to be the tail of
// an address. With 3, "host/a" becomes "host/a/?num=3"; a re-post passes that address in again,
// and with 4 it becomes "host/a/?num=4" instead of growing a second counter.
std::string WithCounter(const std::string& url, int64_t count)
{
    constexpr std::string_view KEY = "num=";
    const size_t position = url.rfind(KEY);
    return fmt::format("{}{}{}", position == url.npos ? url + "/?" : url.substr(0, position), KEY, count);
}

constexpr std::string_view COOKIE_SEPARATOR = "; ";
using Cookies = std::map<std::string, std::string>; // "name=value" by its name

// The last of a name holds. An empty one, or one without a life, takes it back, and the answer is then false.
bool Put(Cookies& cookies, const std::string& setCookie)
{
    // Attributes behind the first semicolon are dropped: "a=1; Path=/" is kept as "a=1". Without a
    // semicolon the whole text is taken.
    const std::string cookie = setCookie.substr(0, setCookie.find(';'));
    const size_t sign = cookie.find('=');
    const std::string name = cookie.substr(0, sign);
    // "a=" counts as empty, since its sign at 1 is followed by the end at 2. Without a sign, npos
    // + 1 wraps to 0, which is no non-empty text's size, so such a text is kept under itself as
    // the name. An empty text needs its own test first.
    const bool isEmpty = cookie.empty() || sign + 1 == cookie.size();
    if (isEmpty || Contains(ToLower(setCookie), "max-age=0")) {
        cookies.erase(name);
        return false;
    }
    cookies[name] = cookie;
    return true;
}

} // namespace

Network& Api()
{
    return *Share::Get().network;
}

Network::Network() : framing(std::make_unique<Framing>()) {}

// Defined here because the header only declares Framing, and the unique_ptr needs the full type to
// delete it.
Network::~Network() = default;

void Network::Connect(Call call)
{
    Enqueue(std::move(call), connectList.size());
}

// The new entry goes in front even of a request that is already under way. That one has had its
// turn and is not held up, so a reply can wait for a follow-up request without blocking it.
void Network::ConnectFast(Call call)
{
    // The handle lives in the entry, so the task has to be stopped before the entry is removed.
    // Otherwise it would go on waiting for a turn under a uid that the new entry takes over. An
    // empty uid finds nothing here and gets its value in Enqueue.
    if (const ConnectClass* old = FindConnect(call.uid))
        old->sendTask.Stop();
    RemoveConnect(call.uid);
    Enqueue(std::move(call), 0);
}

void Network::ConnectNative(std::string url, std::optional<Bytes> body, Callback<const Kro::Http::Param&> callback)
{
    const auto raw = [callback](
                         std::shared_ptr<ReceiveServerClass>, const Kro::Http::Param& param) { callback(param); };
    // This call has no queue entry and an empty uid, so looking it up or removing it by uid does
    // nothing. With self set, the callback gets the transport's record, and the null-able reply
    // object is left out by the wrapper above.
    KroConnect(url, std::move(body), {.indicatorId = IndicatorId::NONE, .callback = raw, .self = true});
}

void Network::ClearConnect()
{
    // The list is emptied before the first task is stopped, so the loop runs over entries that
    // nothing else can reach or change.
    for (const ConnectClass& entry : std::exchange(connectList, {})) {
        entry.sendTask.Stop();
        entry.recvTask.Stop();
    }
    flows.StopAll();
    invalidSessions = 0;
    errorFlag = false;
}

int Network::ConnectCount() const
{
    return static_cast<int>(connectList.size());
}

bool Network::IsIndicatorDue() const
{
    // Counts waiting entries too, but goes by what the sender asked for: a request begun with NONE
    // is not counted even after a retry has put the sign up.
    return std::ranges::count(connectList, IndicatorId::BLACK_ALL, &ConnectClass::indicatorId) > 0;
}

// The host comes from the settings and the path from the endpoint table. If either is missing, the
// error is logged and the empty address makes CoConnect end in URL_ERROR.
std::string Network::GetUrl(ConnectID id)
{
    const Endpoint* endpoint = FindEndpoint(id);
    const auto host = endpoint ? Settings::Find(std::string(endpoint->hostSetting)) : std::nullopt;
    if (host)
        return *host + std::string(endpoint->path);
    Debug::LogException(Error(fmt::format("No address for the endpoint {}", ToInt(id))));
    return "";
}

void Network::Enqueue(Call call, size_t position)
{
    // The uid must be fixed before the entry and the task are made, as each gets its own copy and
    // the task finds its turn by comparing them.
    if (call.uid.empty())
        call.uid = Crypto::UniqueId();
    connectList.insert(connectList.begin() + position, {.uid = call.uid, .indicatorId = call.indicatorId});
    const TaskHandle task = Run(CoConnect(call));
    // Looked up again by uid, because the list may have changed once the task was run; a position
    // or reference from the insertion could then be stale.
    if (ConnectClass* entry = FindConnect(call.uid))
        entry->sendTask = task;
}

// The sign comes with the turn. A second tap before that would ask again, so touches are kept out from the start.
Task Network::CoAwaitTurn(std::string uid, bool showsIndicator)
{
    // Optional, so that a request without the sign holds no touches. The hold ends with this task,
    // when the turn has come and CoConnect puts the sign up.
    std::optional<TouchHold> hold;
    if (showsIndicator)
        hold.emplace(*GlobalUI::Get().indicator->cover);
    co_await Until([&] { return !connectList.empty() && connectList.front().uid == uid; });
}

// A request that cannot be sent keeps its entry, so that none behind it goes out before the title empties the queue.
Task Network::CoConnect(Call call)
{
    co_await CoAwaitTurn(call.uid, call.indicatorId == IndicatorId::BLACK_ALL);
    try {
        if (call.indicatorId == IndicatorId::BLACK_ALL)
            Indicator(true);
        const std::string url = GetUrl(call.id);
        if (url.empty())
            throw NetworkError(ErrorCode::URL_ERROR);
        if (!call.request)
            throw NetworkError(ErrorCode::MSG_PACK_ERROR);
        // The frame is sealed only when the turn has come, so it carries the master data version
        // of this moment and not the one from when the request was queued.
        const int64_t dataVersion = Share::Get().masterDataManager->Version();
        KroConnect(url, framing->Seal(*call.request, AppRevision::APP_REVISION, dataVersion), call);
    } catch (const NetworkError& error) {
        // A handler cannot contain co_await, so the dialog is run as a task of its own and this
        // one ends.
        Run(CoErrorDialogToTitle(error.code));
    } catch (const std::exception& error) {
        Debug::LogException(error);
        Run(CoErrorDialogToTitle(ErrorCode::SEND_ERROR));
    }
}

void Network::KroConnect(const std::string& url, std::optional<Bytes> body, const Call& call, double pause)
{
    const auto onEnd = Guard(this, [this, call](const Kro::Http::Param& param) { OnRecvParse(call, param); });
    // With Host() as its parent the request survives a change of scene; otherwise it can be lost
    // with the scene, and only then is onLost needed.
    Object* const parent = call.outlivesScene ? &Host() : nullptr;
    const auto param = Kro::Http::Connect(WithCounter(url, dnsCacheCnt), onEnd, std::move(body), parent);
    if (!call.outlivesScene) // else it is lost only with the game
        param->onLost = Guard(this, [this, call] { OnLost(call); });
    param->pause = pause;
}

void Network::Repost(const Kro::Http::Param& param, const Call& call, double pause)
{
    // The raised counter makes a new address: a request first sent with num=0 is re-posted with
    // num=1. At the maximum it starts again at 0, since signed overflow is undefined. The body is
    // sent again as it was, not sealed anew, and the entry keeps its place in the queue.
    dnsCacheCnt = dnsCacheCnt == INT64_MAX ? 0 : dnsCacheCnt + 1;
    KroConnect(param.url, param.post, call, pause);
}

// The request died with its scene. Its entry would block the queue for good, and so would one that waits for it.
void Network::OnLost(const Call& call)
{
    bool showsIndicator = call.indicatorId == IndicatorId::BLACK_ALL || call.raisedSign;
    RemoveConnect(call.uid);
    // Loops over a copy, because RemoveConnect erases from the list itself; the copied handle is
    // also still there to be stopped after the removal.
    for (const ConnectClass& entry : std::vector(connectList)) {
        if (entry.awaitsFollowUp) {
            RemoveConnect(entry.uid);
            entry.recvTask.Stop();
            showsIndicator = true;
        }
    }
    // The forgotten senders get no reply and so cannot hide the sign themselves.
    if (showsIndicator)
        Indicator(false);
}

// The pointer leads into the vector and holds only until the next insertion or removal, so it must
// not be kept across a co_await.
Network::ConnectClass* Network::FindConnect(const std::string& uid)
{
    const auto entry = std::ranges::find(connectList, uid, &ConnectClass::uid);
    return entry == connectList.end() ? nullptr : &*entry;
}

void Network::RemoveConnect(const std::string& uid)
{
    std::erase_if(connectList, [&](const ConnectClass& entry) { return entry.uid == uid; });
}

void Network::MarkFollowUp(const Call& call, bool awaits)
{
    if (ConnectClass* entry = FindConnect(call.uid))
        entry->awaitsFollowUp = awaits;
}

void Network::SetCookie(const std::string& value)
{
    // The header is shared, so the cookie goes with every request sent from now on, whoever sends
    // it.
    Kro::Http::Header()["Cookie"] = value;
}

void Network::RemoveCookie()
{
    // The field stays, with an empty value. CookieOf takes that as no cookies, because Put stores
    // no empty one.
    if (std::string* cookie = Kro::Http::Header().Find("Cookie"))
        cookie->clear();
}

// The reply changes what was sent: a load balancer on the way names its own cookie only to who doesn't send it yet.
std::optional<std::string> Network::CookieOf(const Kro::Http::Param& param)
{
    // Starts from what is sent now and lays the reply over it: with "lb=x; s=1" sent and "s=2;
    // Path=/" received, the result is "lb=x; s=2". The map puts the names in order.
    Cookies cookies;
    if (const std::string* sent = Kro::Http::Header().Find("Cookie")) {
        for (const std::string& cookie : Split(*sent, COOKIE_SEPARATOR))
            Put(cookies, cookie);
    }
    bool isSet = false;
    for (const auto& [header, value] : param.GetWWW().headers) {
        // Put must run for every such header, which |= ensures; a short-circuiting "or" would skip
        // those after the first success. A reply that only takes cookies back leaves isSet false
        // and gives nothing.
        if (EqualsIgnoreCase(header, "Set-Cookie"))
            isSet |= Put(cookies, value);
    }
    const auto all = std::views::values(cookies);
    return isSet ? std::optional(Join({all.begin(), all.end()}, COOKIE_SEPARATOR)) : std::nullopt;
}

void Network::ServerDemo()
{
    SendRepeat request;
    request.SetTestData();
    Connect(request, [](std::shared_ptr<ReceiveRepeat> reply) { Debug::Log(reply->ToString()); });
}

void Network::SetDump()
{
    const Device& device = Service<Device>();
    Kro::Http::Header().Add("Dump", device.name.empty() ? device.model : device.name);
}

std::string Network::GetStr(ByteView bytes)
{
    std::string text;
    // Each byte is followed by a comma, the last one too: 0x0a and 0xff give "0a,ff,".
    for (uint8_t byte : bytes)
        text += fmt::format("{:02x},", byte);
    return text;
}

} // namespace game
