// The client of the game API. A screen sends a request and gets its typed reply, in a task or by callback:
//
//     const auto reply = co_await Api().Connect(SendFriendList{}, Network::CheckNoneFlags);
//     Api().Indicator(false);
//
//     Api().Connect(request, Guard(this, [this](std::shared_ptr<ReceiveShopBuy> reply) { … }));
//
// Requests go one at a time, in order. Only a success comes back, and never inside the call: `Network` deals with every
// failure itself, by a retry, a new login, or a dialog and the return to the title, and the sender then hears nothing.
// What the server may already have done is not asked for again after a new login: the title shows what is true.
// The one exception is `wwwErrorCallbackFlag`, with which a lost line gives a null reply. A request that is under way
// when the scene ends is forgotten, unless it `outlivesScene`. The indicator is shown for the sender, who hides it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/net/messages/base/Message.h"

namespace game {

class Framing;
struct ReceiveMainLogin;
struct ReceiveNoticeGet;
struct ReplyFrame;

namespace Kro::Http {
struct Param;
}

namespace Protocol {
enum class ErrorCode;
}

class Network : public Component {
public:
    // Which of the server's flags a reply may act on, and who handles a lost line.
    struct Flags {
        bool notificationUpdateFlag, dataUpdateFlag, newdayFlag, wwwErrorCallbackFlag, bundleUpdateFlag;
    };
    static constexpr Flags DefaultFlags{true, true, true, false, true};
    static constexpr Flags AllCheckFlags = DefaultFlags;
    // For a `Trade`: a new day or new bundles would take the place of its reply, and are told with the next request.
    static constexpr Flags TradeFlags{true, true, false, false, false};
    static constexpr Flags MasterDataOnlyFlag{false, true, false, false, false};
    static constexpr Flags CheckNoneFlags{false, false, false, false, false};
    static constexpr Flags BattleFlags{false, false, false, true, false};

    template <class Send>
    static constexpr Flags FlagsFor = Send::IS_TRADE ? TradeFlags : DefaultFlags;

    enum class IndicatorId { BLACK_ALL, NONE };
    using SubResult = game::SubResult;

    template <class Send>
    using ReplyTo = std::shared_ptr<typename Send::Reply>;

    // One request in full, for the few senders that need the transport's record or the head of the queue.
    struct Call {
        ConnectID id = ConnectID::EMPTY;
        std::shared_ptr<const SendServerClass> request;
        Flags flags = DefaultFlags;
        IndicatorId indicatorId = IndicatorId::BLACK_ALL;
        Callback<std::shared_ptr<ReceiveServerClass>, const Kro::Http::Param&> callback;
        bool self = false; // hand the reply over unchecked, without an object
        bool outlivesScene = false; // for a sender that lives as long as the game
        std::string uid; // of its queue entry; made when empty
        int retry = 0; // silent re-posts so far
        bool mayBeServed = false; // an earlier sending was never answered
        bool raisedSign = false; // a retry put the busy sign up for a request that began without one
    };

    Network();
    ~Network() override;

    template <class Send>
    [[nodiscard]] Signal<ReplyTo<Send>> Connect(
        Send request, Flags flags = FlagsFor<Send>, IndicatorId indicatorId = IndicatorId::BLACK_ALL);
    template <class Send>
    void Connect(Send request, Callback<ReplyTo<Send>> callback, Flags flags = FlagsFor<Send>,
        IndicatorId indicatorId = IndicatorId::BLACK_ALL);

    template <class Send>
    static Call MakeCall(Send request, Callback<ReplyTo<Send>> callback, Flags flags, IndicatorId indicatorId);
    void Connect(Call call);
    void ConnectFast(Call call); // to the head of the queue, in place of an entry with its `uid`
    // Past the queue and without a frame; a GET when there is no body. A lost line is handled as for any request.
    void ConnectNative(std::string url, std::optional<Bytes> body, Callback<const Kro::Http::Param&> callback);

    // Forgets every request, also one under way, and a transfer or link that waits for one.
    void ClearConnect();
    int ConnectCount() const;
    bool IsIndicatorDue() const; // a request is under way that shows the indicator, and whose sender will hide it
    static std::string GetUrl(ConnectID id); // "" without an endpoint

    void Indicator(bool show, Callback<> callback = {});

    // True from an error that ends in the title until the title has loaded.
    bool ErrorFlag() const { return errorFlag; }
    // Of the latest reply that told it; 0 until then.
    int64_t ServerUnixTime() const { return serverUnixTime; }
    // The reply to the latest login, a refused one too; null while one is under way.
    std::shared_ptr<ReceiveMainLogin> RecvLogin() const { return recvLogin; }

    void SetOnNotice(Callback<const ReceiveNoticeGet&> listener);
    void ClearOnNotice();

    static void SetCookie(const std::string& value);
    static void RemoveCookie();
    // All that is to be sent after this reply; nothing if it sets none.
    static std::optional<std::string> CookieOf(const Kro::Http::Param& param);
    std::string headerCookie; // of the session that was created last

    // Session and login (NetworkLogin.cpp). They show their own dialogs before they answer false.
    TaskOf<bool> CoCreateSession();
    TaskOf<bool> CoCreateAccount();
    TaskOf<bool> CoLogin(bool setData); // `setData` also fills the game model from the reply
    // A server that answers an earlier step leads to the title, and the task then never ends.
    Task CoSendTutorialID(int id, bool isIndicator);

    // Moving an account to this device (NetworkTransfer.cpp). The result is 0, the server's refusal 1, 2 or (link only)
    // 3, or else 4; a declined link is 2. When the login at the end fails there is none, and the title follows.
    void Transfer(int64_t id, std::string code, Callback<int> onResult);
    void Link(int64_t id, std::string code, Callback<int> onResult);
    Task CoResetLink();

    // Dialogs and returns to the title (NetworkDialogs.cpp). What changes the scene must be run on this component.
    Task CoErrorDialog(Protocol::ErrorCode code);
    Task CoErrorDialogToTitle(Protocol::ErrorCode code);
    Task CoErrorMustAppUpdate();
    Task CoErrorMustBundleUpdate();
    Task CoErrorContentUpdate();
    Task CoErrorNewDay();
    Task CoErrorSessionDisabled();
    Task CoChangeSceneTitle();
    Task CoOpenOfficialTwitter(std::string title, std::string message, std::string officialURL, std::string twitterURL);
    Task CoLimitedAchievement(Callback<> callback);
    Task CoNotice();

    // For developers.
    void ServerDemo();
    static void SetDump();
    static std::string GetStr(ByteView bytes);
    static std::string GetDebugErrorMessage(int num) { return ""; }

private:
    struct ConnectClass {
        std::string uid;
        IndicatorId indicatorId;
        TaskHandle sendTask, recvTask;
        bool awaitsFollowUp = false; // its reply waits for another request: notices, master data or a login
    };

    // The queue (Network.cpp).
    void Enqueue(Call call, size_t position);
    Task CoAwaitTurn(std::string uid, bool showsIndicator);
    Task CoConnect(Call call);
    void KroConnect(const std::string& url, std::optional<Bytes> body, const Call& call, double pause = 0);
    void Repost(const Kro::Http::Param& param, const Call& call, double pause = 0);
    void OnLost(const Call& call);
    ConnectClass* FindConnect(const std::string& uid);
    void RemoveConnect(const std::string& uid);
    void MarkFollowUp(const Call& call, bool awaits);

    // Replies (NetworkReplies.cpp).
    void OnRecvParse(const Call& call, const Kro::Http::Param& param);
    Task CoOnRecvParse(Call call, Kro::Http::Param param);
    Task CoOnTransportFailure(Call call, Kro::Http::Param param);
    Task CoOnFrame(Call call, Kro::Http::Param param);
    Task CoOnSuccess(Call call, ReplyFrame frame, Kro::Http::Param param);
    Task CoOnError(Call call, Bytes msg);
    Task CoOnMaintenance(Bytes msg);
    void Requeue(Call call);
    void Complete(const Call& call, std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param& param);

    Task CoShowError(std::string message);
    Task CoShowStorageError();
    Task CoShowLoginError(std::string message);
    TaskOf<bool> CoAskRetry(std::string message); // the other answer begins the return to the title
    TaskOf<bool> CoAskRelink();
    Task CoTellAndReturn(std::string title, std::string message, Callback<> onOk = {});
    Task CoLinkInterrupted();
    void OpenTwitter(const std::string& twitterURL);

    TaskOf<bool> CoLoginAs(int64_t userId, Bytes loginKey);
    TaskOf<bool> CoLoginAsOwner();
    TaskOf<bool> CoLoginAsTransferred();
    Task CoLoginRefused(SubResult subResult);
    Task CoTransfer(int64_t id, std::string code, Callback<int> onResult);
    Task CoLink(int64_t id, std::string code, Callback<int> onResult);
    TaskOf<bool> CoConfirmLink(int64_t id, std::string code);
    Task CoEnterNewAccount(Callback<int> onResult);

    std::unique_ptr<Framing> framing;
    std::vector<ConnectClass> connectList;
    TaskGroup flows;
    int64_t dnsCacheCnt = 0; // in every address, and raised for a re-post so that no cache answers it
    int64_t serverUnixTime = 0;
    bool errorFlag = false;
    int invalidSessions = 0; // in a row
    std::shared_ptr<ReceiveMainLogin> recvLogin;
    std::vector<Callback<const ReceiveNoticeGet&>> onNoticeList;
};

// The one on `Share`.
Network& Api();

template <class Send>
Network::Call Network::MakeCall(Send request, Callback<ReplyTo<Send>> callback, Flags flags, IndicatorId indicatorId)
{
    const auto typed = [callback](std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param&) {
        callback(std::static_pointer_cast<typename Send::Reply>(reply));
    };
    return {Send::ID, std::make_shared<Send>(std::move(request)), flags, indicatorId, typed};
}

template <class Send>
void Network::Connect(Send request, Callback<ReplyTo<Send>> callback, Flags flags, IndicatorId indicatorId)
{
    Connect(MakeCall(std::move(request), std::move(callback), flags, indicatorId));
}

template <class Send>
Signal<Network::ReplyTo<Send>> Network::Connect(Send request, Flags flags, IndicatorId indicatorId)
{
    Signal<ReplyTo<Send>> reply;
    Connect(MakeCall(std::move(request), reply, flags, indicatorId));
    return reply;
}

} // namespace game
