// What becomes of a reply: completion, another attempt, or the way to the title.
// A request that fails keeps its entry, so that nothing more is sent before the title empties the queue.
#include "game/net/api/Network.h"

#include "engine/device/Device.h"
#include "engine/format/Dates.h"
#include "game/boot/StartUp.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/NetUtils.h"
#include "game/net/api/Framing.h"
#include "game/net/api/Http.h"
#include "game/net/messages/account/InitialMessages.h"
#include "game/net/messages/account/StartupMessages.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

using Kro::Http::Code;
using Protocol::ErrorCode;
using Protocol::Result;

// Seconds before each silent re-post after no answer at all, so that a short gap in the line goes unnoticed.
constexpr std::array REPOST_PAUSES = {0.5, 1.0};
// Two of these errors in a row are each met with a new login, and the third is raised. CoOnSuccess
// sets the count back to 0.
constexpr int MOST_INVALID_SESSIONS = 3;

constexpr char BUSY_TEXT[] = "サーバーが混雑しております\n(エラー番号:1)\n\nリトライしますか？";

// A timeout is told apart by the code alone. For other failures the text depends on whether the
// device has a network at the moment of asking, not when the request was sent.
std::string TransportFailureText(Code code)
{
    const std::string question =
        "\n\nリトライしますか？\n\n<size=24>※リトライしても改善されない場合は\nアプリを再起動をお試し下さい。</size>\n";
    if (code == Code::Timeout)
        return "通信の応答が無いため\nタイムアウトしました\n（エラー番号:3000）" + question;
    if (Kro::NetUtils::IsNetwork())
        return "サーバーとの通信が切れました。\n通信状況が悪い可能性があります。\n（エラー番号:0）" + question;
    return "通信エラーが発生しました\n通信環境や接続状況を確認して\n再度お試し下さい。\n\nリトライしますか？\n";
}

// Gives a reply or raises, so callers need no check for null. The caller names the error for a
// body that cannot be unpacked, while a body that unpacks but fits no reply is always
// DESERIALIZE_ERROR.
std::shared_ptr<ReceiveServerClass> ReadBody(ConnectID id, Bytes msg, ErrorCode ifNoList)
{
    const auto body = Framing::UnpackMsg(std::move(msg));
    if (!body)
        throw NetworkError(ifNoList);
    auto reply = Deserialize(id, body->Root());
    if (!reply)
        throw NetworkError(ErrorCode::DESERIALIZE_ERROR);
    return reply;
}

// The code is the first element of the body. A body that cannot be read becomes a code of its own
// instead of raising here, and CoOnError then raises that like any other code it does not handle.
ErrorCode ReadErrorCode(Bytes msg)
{
    try {
        const PackDocument body(std::move(msg));
        return static_cast<ErrorCode>(body.Root()[0].Int());
    } catch (const Error& error) {
        Debug::LogException(error);
        return ErrorCode::NOT_FOUND_ERROR_CODE;
    }
}

} // namespace

void Network::OnRecvParse(const Call& call, const Kro::Http::Param& param)
{
    // The clock is set before the check below, so that even a reply nobody waits for any more
    // corrects it. A date that cannot be parsed leaves the former time.
    if (const auto date = param.GetWWW().Header("DATE"))
        serverUnixTime = ParseHttpDate(*date).value_or(serverUnixTime);
    if (!call.self && !FindConnect(call.uid)) // forgotten on the way to the title, where another session begins
        return;
    const TaskHandle task = Run(CoOnRecvParse(call, param));
    // Looked up afresh after Run, because Complete removes the entry and a pointer taken earlier
    // could then dangle.
    if (ConnectClass* entry = FindConnect(call.uid))
        entry->recvTask = task;
}

Task Network::CoOnRecvParse(Call call, Kro::Http::Param param)
{
    try {
        if (param.code != Code::Success)
            co_await CoOnTransportFailure(std::move(call), std::move(param));
        else if (call.self || call.id == ConnectID::EMPTY)
            Complete(call, nullptr, param);
        else
            co_await CoOnFrame(std::move(call), std::move(param));
    } catch (const NetworkError& error) {
        // A coroutine cannot wait inside a handler, so the dialog runs as a task of its own. The
        // entry is not removed on this path.
        Run(CoErrorDialogToTitle(error.code));
    }
}

Task Network::CoOnTransportFailure(Call call, Kro::Http::Param param)
{
    // Once set, this stays set through all later attempts: a single post that left the device
    // without an answer may have been carried out. CoOnError relies on it before it repeats a
    // request.
    call.mayBeServed |= !param.GetWWW().isUnsent;
    // With retry at 0 the pause is 0.5 seconds, at 1 it is 1.0, and at 2 the silent attempts are
    // used up, so the callback or the player decides. A timeout goes there directly, whatever the
    // count.
    if (param.code == Code::Error && call.retry < std::ssize(REPOST_PAUSES)) {
        // Who deals with a lost line has a pace of its own.
        const bool pauses = param.GetWWW().status == 0 && !call.flags.wwwErrorCallbackFlag;
        const double pause = pauses ? REPOST_PAUSES.at(call.retry) : 0;
        ++call.retry;
        Repost(param, call, pause);
    } else if (call.flags.wwwErrorCallbackFlag) {
        Complete(call, nullptr, param);
    } else if (co_await CoAskRetry(TransportFailureText(param.code))) {
        // A yes from the player grants both silent attempts again. A call without an indicator of
        // its own is marked so that Complete takes down the one raised for it.
        call.retry = 0;
        call.raisedSign |= call.indicatorId == IndicatorId::NONE;
        Repost(param, call);
    }
}

Task Network::CoOnFrame(Call call, Kro::Http::Param param)
{
    // The restart flag is looked at before the result, so it ends the game even when the request
    // itself succeeded, and the callback is not called.
    ReplyFrame frame = framing->Open(param.WWWBytes());
    if (frame.flags & Protocol::FLAG_RESTART)
        co_return Service<Device>().Quit();

    switch (frame.result) {
    case Result::SUCCESS: co_await CoOnSuccess(std::move(call), std::move(frame), std::move(param)); break;
    case Result::RETRY:
        if (co_await CoAskRetry(BUSY_TEXT))
            Requeue(std::move(call));
        break;
    case Result::MUST_UPDATE: Run(CoErrorMustAppUpdate()); break;
    case Result::MUST_UPDATE_BUNDLE: Run(CoErrorMustBundleUpdate()); break;
    case Result::ERROR: co_await CoOnError(std::move(call), std::move(frame.msg)); break;
    case Result::IN_MAINTENANCE: co_await CoOnMaintenance(std::move(frame.msg)); break;
    case Result::SESSION_DISABLED: Run(CoErrorSessionDisabled()); break;
    case Result::API_MAINTENANCE: Run(CoErrorContentUpdate()); break;
    default: throw NetworkError(static_cast<ErrorCode>(frame.result)); // ILLEGAL_TRANSITION, or one we don't know
    }
}

// The body is read first, so an unreadable one raises before any flag is acted on. The flags are
// then taken in a fixed order, and the callback hears of the reply only if none of them leads away
// from the scene.
Task Network::CoOnSuccess(Call call, ReplyFrame frame, Kro::Http::Param param)
{
    const auto reply = ReadBody(call.id, std::move(frame.msg), ErrorCode::MSG_UNPACK_ERROR);
    // CoOnError logs in between two attempts. If that login reset the count, it would go 1, 0, 1,
    // 0 and never reach the limit.
    if (call.id != SendInitialCreateSession::ID && call.id != ConnectID::MAIN_LOGIN) // those are part of every new try
        invalidSessions = 0;
    const auto heeds = [&](bool allowed, uint32_t flag) { return allowed && (frame.flags & flag); };

    if (heeds(call.flags.notificationUpdateFlag, Protocol::FLAG_NOTIFICATION_UPDATE)) {
        MarkFollowUp(call, true);
        co_await CoNotice();
        MarkFollowUp(call, false);
    }
    if (heeds(call.flags.bundleUpdateFlag, Protocol::FLAG_BUNDLE_UPDATE)) {
        Run(CoErrorMustBundleUpdate());
        co_return;
    }
    if (heeds(call.flags.dataUpdateFlag, Protocol::FLAG_DATA_UPDATE)) {
        MarkFollowUp(call, true);
        // The reply is held back until the tables are loaded, so the callback runs after them. If
        // loading fails it does not run at all.
        const bool loaded = co_await Utils::CoLoadMasterData(true);
        MarkFollowUp(call, false);
        if (!loaded) {
            Run(CoChangeSceneTitle());
            co_return;
        }
    }
    // A new day drops the reply although the server has carried the request out.
    if (heeds(call.flags.newdayFlag, Protocol::FLAG_NEW_DAY))
        Run(CoErrorNewDay());
    else
        Complete(call, reply, param);
}

Task Network::CoOnError(Call call, Bytes msg)
{
    const ErrorCode code = ReadErrorCode(std::move(msg));
    if (code == ErrorCode::TOO_OLD_APP_REVISION) {
        Run(CoErrorMustAppUpdate());
        co_return;
    }
    if (code != ErrorCode::INVALID_PHASE_ID && code != ErrorCode::INVALID_DATA_IN_SESSION)
        throw NetworkError(code);
    // The count goes up first, whatever the second condition says. A request refused at its first
    // post may be repeated even if its endpoint is not repeatable, but after a lost answer the
    // server may have served it already, and a second run could apply it twice.
    if (++invalidSessions >= MOST_INVALID_SESSIONS || (call.mayBeServed && !FindEndpoint(call.id)->isRepeatable))
        throw NetworkError(code);

    MarkFollowUp(call, true);
    const bool loggedIn = co_await CoLogin(false);
    MarkFollowUp(call, false);
    if (loggedIn)
        Requeue(std::move(call));
    else
        Run(CoChangeSceneTitle());
}

Task Network::CoOnMaintenance(Bytes msg)
{
    errorFlag = true;
    // Read under the id of the maintenance notice and not that of the call, since this body is the
    // same whatever was asked. The unchecked cast rests on that id.
    const auto notice = std::static_pointer_cast<ReceiveMaintenanceGet>(
        ReadBody(ConnectID::MAINTENANCE_GET, std::move(msg), ErrorCode::MAINTENANCE_DATA_ERROR));
    Indicator(false);
    co_await CoOpenOfficialTwitter("メンテナンス", notice->message, notice->officialURL, notice->twitterURL);
    Run(CoChangeSceneTitle());
}

// Packed anew, with the present phase id.
void Network::Requeue(Call call)
{
    call.retry = 0;
    // Must come before the next line, which overwrites the indicator id that is tested here.
    call.raisedSign |= call.indicatorId == IndicatorId::NONE;
    call.indicatorId = IndicatorId::BLACK_ALL;
    ConnectFast(std::move(call));
}

void Network::Complete(const Call& call, std::shared_ptr<ReceiveServerClass> reply, const Kro::Http::Param& param)
{
    // The entry goes before the callback runs, so the callback finds this request already
    // finished. The reply is null after a transport failure and for calls that read the answer
    // themselves.
    RemoveConnect(call.uid);
    if (call.raisedSign) // nobody else would take it down
        Indicator(false);
    call.callback(std::move(reply), param);
}

} // namespace game
