// Session, account and login. Session and login requests go to the head of the queue: others may wait for them.
#include "game/net/api/Network.h"

#include "game/core/state/LoginData.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/device/AttributionController.h"
#include "game/net/api/Credentials.h"
#include "game/net/api/Framing.h"
#include "game/net/messages/account/InitialMessages.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/account/TutorialMessages.h"

namespace game {
namespace {

using Protocol::ErrorCode;

constexpr int EDITION = 1;

constexpr char TRANSFER_FAILED_TEXT[] =
    "引き継ぎに失敗しました\nユーザID、引き継ぎコードを\nご確認の上、再度入力してください\n(エラー番号:130)";
constexpr char LINKED_ELSEWHERE_TEXT[] =
    "ご利用端末のアカウントは別のモバイル端末とデータ連携が行われた為、ログインすることはできません。\n\n"
    "再度ご利用の端末でプレイしたい場合は、恐れ入りますが、一度アプリの再インストールを行っていただき、"
    "データ連携をお願いいたします。\n（エラー番号:14）\n";
constexpr char TAKEN_OVER_TEXT[] =
    "ご利用の端末はデータ引き継ぎが完了しているため、ログインすることはできません。\n\n"
    "再度ご利用の端末でプレイしたい場合は、恐れ入りますが、一度アプリの再インストールを行っていただき、"
    "データ引き継ぎをお願いいたします。\n（エラー番号:13）\n";

std::string LoginFailedText(SubResult subResult)
{
    return fmt::format("ログインに失敗しました\n(エラー番号:{})", ToInt(subResult));
}

} // namespace

TaskOf<bool> Network::CoCreateSession()
{
    // The old cookie has to go before the request, both so that it is not sent and because
    // CookieOf would carry it over into the new session's cookies. The framing's phase is set back
    // at the same point, before the request is sealed.
    RemoveCookie();
    framing->phaseId = 0;
    Signal<bool> hasCookie;
    Call call = MakeCall(SendInitialCreateSession{}, {}, CheckNoneFlags, IndicatorId::BLACK_ALL);
    // MakeCall's own callback passes on just the typed reply, but the cookie is in the headers of
    // the transport's record, so the callback is replaced by one that sees both.
    call.callback = [this, hasCookie](std::shared_ptr<ReceiveServerClass>, const Kro::Http::Param& param) {
        const auto cookie = CookieOf(param);
        // Kept in two places: the shared header sends it from now on, and headerCookie remembers
        // what this session was created with.
        if (cookie)
            SetCookie(headerCookie = *cookie);
        hasCookie(cookie.has_value());
    };
    ConnectFast(std::move(call));
    if (co_await hasCookie)
        co_return true;
    Indicator(false);
    co_await CoErrorDialog(ErrorCode::NOT_FOUND_COOKIE);
    co_return false;
}

TaskOf<bool> Network::CoCreateAccount()
{
    if (!co_await CoCreateSession())
        co_return false;
    SendInitialCreate request;
    request.notificationToken = co_await CoPushToken();
    const auto account = co_await Connect(request, CheckNoneFlags);

    // Half an identity, once stored, could never log in and never be replaced.
    const auto key = ToLoginKey(account->login_key);
    // Both halves are checked before anything is stored. A key that does not convert or an id of 0
    // ends here, with the saved login untouched.
    if (!key || account->public_user_id == 0) {
        Indicator(false);
        co_await CoErrorDialog(ErrorCode::DESERIALIZE_ERROR);
        co_return false;
    }
    Share& share = Share::Get();
    // If the file cannot be written, this copy is put back, so that memory does not hold an
    // identity that would be gone at the next start.
    const SaveLogin before = share.saveLogin;
    share.saveLogin.loginKey = *key;
    share.saveLogin.publicUserId = account->public_user_id;
    if (!share.FileSaveLogin()) {
        share.saveLogin = before;
        co_await CoShowStorageError();
        co_return false;
    }
    Service<AttributionController>().SendAttributionServer(std::to_string(account->public_user_id), EDITION);

    // The account is activated only once its identity is safely in the file. CoLogin then opens a
    // further session and logs in with what was just stored.
    co_await Connect(SendInitialActivate{}, CheckNoneFlags);
    const bool loggedIn = co_await CoLogin(true);
    if (!loggedIn)
        Indicator(false);
    co_return loggedIn;
}

TaskOf<bool> Network::CoLogin(bool setData)
{
    if (!co_await CoCreateSession())
        co_return false;
    // A transfer id other than 0 means that a transfer was accepted but not finished, and the
    // login is then tried with that identity in place of the own one.
    const bool isTransferPending = Share::Get().saveLogin.transferUserId != 0;
    if (!co_await (isTransferPending ? CoLoginAsTransferred() : CoLoginAsOwner()))
        co_return false;
    // On success recvLogin has been set by CoLoginAs, so it can be read here. With setData false
    // the game model stays as it is.
    if (!setData || Utils::SetLoginData(*recvLogin))
        co_return true;
    Indicator(false);
    co_await CoErrorDialog(ErrorCode::LOGIN_DATA_ERROR);
    co_return false;
}

// Leaves the reply in `recvLogin` and answers whether it accepts.
TaskOf<bool> Network::CoLoginAs(int64_t userId, Bytes loginKey)
{
    SendMainLogin request;
    request.userId = userId;
    request.loginKey = std::move(loginKey);
    request.notificationToken = co_await CoPushToken();
    // Cleared only after the push token has come, right before sending, so that RecvLogin never
    // shows an older answer for this request.
    recvLogin = nullptr;
    Signal<ReplyTo<SendMainLogin>> reply;
    ConnectFast(MakeCall(std::move(request), reply, CheckNoneFlags, IndicatorId::BLACK_ALL));
    recvLogin = co_await reply;
    // The flags do not ask for a null reply on a lost line, so there is an object to read here,
    // and callers may read subResult after a refusal too. On success the sign stays up for the
    // caller to hide.
    if (recvLogin->subResult == SubResult::SUCCESS)
        co_return true;
    Indicator(false);
    co_return false;
}

TaskOf<bool> Network::CoLoginAsOwner()
{
    Share& share = Share::Get();
    const SaveLogin& login = share.saveLogin;
    if (!co_await CoLoginAs(login.publicUserId, {login.loginKey.begin(), login.loginKey.end()})) {
        co_await CoLoginRefused(recvLogin->subResult);
        co_return false;
    }
    // The server has accepted the own identity although a link was marked as being activated, so
    // the key of that link is dropped and the change is saved.
    if (share.saveLink.isSendingActivate) {
        share.saveLink.ClearLinkKey();
        share.FileSaveLink();
    }
    co_return true;
}

// The game ended between a transfer's acceptance and its activation.
TaskOf<bool> Network::CoLoginAsTransferred()
{
    Share& share = Share::Get();
    SaveLogin& login = share.saveLogin;
    if (co_await CoLoginAs(login.transferUserId, {login.transferLoginKey.begin(), login.transferLoginKey.end()})) {
        // The transferred identity becomes the own one only after the server has accepted it, and
        // is then saved.
        login.OverWriteLoginKey();
        share.FileSaveLogin();
        co_return true;
    }
    // Only this refusal gives the transfer up. After any other the key stays stored, and the next
    // CoLogin tries the transfer again.
    if (recvLogin->subResult == SubResult::TRANSFER_FAILED) {
        login.ClearTransferKey();
        share.FileSaveLogin();
        co_await CoShowError(TRANSFER_FAILED_TEXT);
    } else {
        co_await CoShowError(LoginFailedText(recvLogin->subResult));
    }
    co_return false;
}

Task Network::CoLoginRefused(SubResult subResult)
{
    Share& share = Share::Get();
    if (subResult == SubResult::DATA_UNLINKED) {
        co_await CoShowLoginError(LINKED_ELSEWHERE_TEXT);
    } else if (subResult == SubResult::TRANSFER_FAILED) {
        co_await CoShowLoginError(TAKEN_OVER_TEXT);
    } else if (subResult != SubResult::DATA_LINK_EXECUTED) {
        co_await CoShowError(LoginFailedText(subResult));
    } else if (share.saveLink.isSendingActivate) {
        // The same refusal has two meanings: with an activation still marked as being sent it
        // belongs to this device's own link, which CoResetLink deals with; otherwise the link is
        // treated as interrupted.
        Run(CoResetLink());
    } else {
        share.saveLink.Clear();
        // Set after Clear, so that the clearing cannot undo it, and saved before the dialog, so
        // that it holds even if the game is ended while the dialog is open.
        share.saveLink.isReturnNewUser = true;
        share.FileSaveLink();
        co_await CoLinkInterrupted();
    }
}

Task Network::CoSendTutorialID(int id, bool isIndicator)
{
    SendTutorialSet request;
    request.id = id;
    const auto reply =
        co_await Connect(request, CheckNoneFlags, isIndicator ? IndicatorId::BLACK_ALL : IndicatorId::NONE);
    Indicator(false);
    // The server's step decides. Asked for 5, a reply of 4 leads to the title, while 5 or 7 is
    // accepted and taken over as it is.
    if (reply->id < id) {
        Run(CoErrorDialogToTitle(static_cast<ErrorCode>(Protocol::Result::ILLEGAL_TRANSITION)));
        // This condition never comes true, so whoever awaits this task does not go on with the
        // tutorial while the title takes over.
        co_await Until([] { return false; });
    }
    Utils::SetTutorialStep(reply->id);
}

} // namespace game
