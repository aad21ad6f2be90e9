// Taking an account over, and linking this device to one. Each step is written to the save files before the next, so
// that a start after a crash can finish it or take it back.
#include "game/net/api/Network.h"

#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/Credentials.h"
#include "game/net/api/Http.h"
#include "game/net/messages/account/TransferMessages.h"

namespace game {
namespace {

// The value 2 has three names because its meaning depends on the request: the same account for a
// transfer, an existing link for the check, and a player's no for a link. The enum is unscoped so
// that its values pass as the plain int that onResult takes.
enum Outcome {
    Done = 0,
    WrongCode = 1,
    SameAccount = 2,
    AlreadyLinked = 2,
    Declined = 2,
    BothMobile = 3,
    OtherFailure = 4
};

// The server's answer to a user id and a code.
struct Grant {
    int outcome = OtherFailure;
    LoginKey loginKey{};
    std::string cookie; // of the session that a device without an account is given
};

// An id of 0 stands for a device without an account. This chooses between the two variants of each
// request.
bool HasAccount()
{
    return Share::Get().saveLogin.publicUserId != 0;
}

template <class Send>
Send WithCode(int64_t id, const std::string& code)
{
    Send request;
    request.userId = id;
    request.code = code;
    return request;
}

// The last refusal sets which answers reach the player unchanged. A 3 is passed on for a link,
// which allows up to BothMobile, but becomes OtherFailure for a transfer, which stops at
// SameAccount. Success also needs a usable key and, on a device without an account, a session
// cookie.
Grant ReadGrant(const AccountKeyReply& reply, const std::optional<std::string>& cookie, int lastRefusal)
{
    if (reply.subResult >= WrongCode && reply.subResult <= lastRefusal)
        return {reply.subResult};
    const auto key = ToLoginKey(reply.loginKey);
    if (reply.subResult != Done || !key || (!HasAccount() && !cookie))
        return {OtherFailure};
    return {Done, *key, cookie.value_or("")};
}

template <class Send>
Signal<Grant> Execute(int64_t id, const std::string& code, int lastRefusal)
{
    Signal<Grant> grant;
    auto call =
        Network::MakeCall(WithCode<Send>(id, code), {}, Network::CheckNoneFlags, Network::IndicatorId::BLACK_ALL);
    // The callback keeps its own copy of the signal, as it runs after this function has returned.
    call.callback = [=](std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param& param) {
        grant(ReadGrant(static_cast<AccountKeyReply&>(*reply), Network::CookieOf(param), lastRefusal));
    };
    Api().Connect(std::move(call));
    return grant;
}

} // namespace

void Network::Transfer(int64_t id, std::string code, Callback<int> onResult)
{
    flows.Add(Run(CoTransfer(id, std::move(code), std::move(onResult))));
}

void Network::Link(int64_t id, std::string code, Callback<int> onResult)
{
    flows.Add(Run(CoLink(id, std::move(code), std::move(onResult))));
}

Task Network::CoTransfer(int64_t id, std::string code, Callback<int> onResult)
{
    Share& share = Share::Get();
    Indicator(true);
    // The account is tested here, in ReadGrant and again before the cookie is set. The three agree
    // because this flow does not write publicUserId in between.
    const Grant grant = co_await (HasAccount() ? Execute<SendTransferExcute>(id, code, SameAccount)
                                               : Execute<SendTransferNewExcute>(id, code, SameAccount));
    if (grant.outcome != Done) {
        onResult(grant.outcome);
        co_return;
    }
    if (!HasAccount())
        SetCookie(grant.cookie);
    // The new key is kept beside the present one, not over it. If the file cannot be written,
    // ClearTransferKey is enough to go back and the old account still stands.
    share.saveLogin.transferUserId = id;
    share.saveLogin.transferLoginKey = grant.loginKey;
    if (!share.FileSaveLogin()) {
        share.saveLogin.ClearTransferKey();
        co_await CoShowStorageError();
        onResult(OtherFailure);
        co_return;
    }

    // Activation is sent only once the new key is on file. In the other order a crash in between
    // could leave the server on the new account and the device without its key.
    SendTransferActivation activation;
    activation.notificationToken = co_await CoPushToken();
    co_await Connect(activation, CheckNoneFlags);
    share.saveLogin.OverWriteLoginKey();
    share.FileSaveLogin();
    co_await CoEnterNewAccount(std::move(onResult));
}

Task Network::CoLink(int64_t id, std::string code, Callback<int> onResult)
{
    Share& share = Share::Get();
    Indicator(true);
    // Stands as the result if the player says no below, in which case no link request is sent and
    // onResult gets 2.
    Grant grant{Declined};
    if (co_await CoConfirmLink(id, code)) {
        grant = co_await (HasAccount() ? Execute<SendLinkExecute>(id, code, BothMobile)
                                       : Execute<SendLinkNewExecute>(id, code, BothMobile));
    }
    if (grant.outcome != Done) {
        onResult(grant.outcome);
        co_return;
    }
    if (!HasAccount())
        SetCookie(grant.cookie);
    SaveLink& link = share.saveLink;
    // A copy of the whole record, so that a failed save undoes all five assignments below at once.
    const SaveLink before = link;
    link.linkOldUserId = share.saveLogin.publicUserId;
    link.linkOldLoginKey = share.saveLogin.loginKey;
    link.linkUserId = id;
    link.linkLoginKey = grant.loginKey;
    link.isSendingActivate = true;
    if (!share.FileSaveLink()) {
        link = before;
        co_await CoShowStorageError();
        onResult(OtherFailure);
        co_return;
    }

    // Like a transfer, this waits for the answer before the new key replaces the old one.
    co_await Connect(SendLinkActivate{}, CheckNoneFlags);
    link.OverWriteLoginKey();
    if (share.FileSaveLogin()) // else the link's file holds the only copy of the key
        share.FileSaveLink();
    co_await CoEnterNewAccount(std::move(onResult));
}

// Asks the player only if another phone would lose the account. Any other refusal is left to the next request.
TaskOf<bool> Network::CoConfirmLink(int64_t id, std::string code)
{
    std::shared_ptr<LinkCheckReply> check;
    if (HasAccount())
        check = co_await Connect(WithCode<SendLinkExecuteCheck>(id, code), CheckNoneFlags);
    else
        check = co_await Connect(WithCode<SendLinkNewExecuteCheck>(id, code), CheckNoneFlags);
    // Only the value 2 brings up the question. A wrong code passes as true here, and the link
    // request that follows reports it.
    co_return check->subResult != AlreadyLinked || co_await CoAskRelink();
}

// What was saved for the former account is cleared before the login. If the login fails the player
// goes to the title and onResult is not called.
Task Network::CoEnterNewAccount(Callback<int> onResult)
{
    Share::Get().save.Clear();
    Share::Get().saveQB.Clear();
    if (co_await CoLogin(false))
        onResult(Done);
    else
        Run(CoChangeSceneTitle());
}

Task Network::CoResetLink()
{
    Share& share = Share::Get();
    SaveLink& link = share.saveLink;
    // Read before the id is cleared below, because it also decides at the end whether the player
    // is told of the interruption.
    const bool wasUnderWay = link.linkUserId != 0;
    link.isSendingActivate = false;
    if (wasUnderWay) {
        link.linkUserId = link.sendUserId = 0;
        link.linkLoginKey = link.sendLoginKey = {};
    }
    share.FileSaveLink();
    if (wasUnderWay)
        co_await CoLinkInterrupted();
    co_await NextFrame();
}

} // namespace game
