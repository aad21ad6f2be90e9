/*
 * Turns a message into form fields, posts it and reports how it went. SendInquiryToServerAsync
 * runs the post on the host component and answers through callbacks, while CoPost can be awaited
 * directly for a bool. Neither shows the player anything; callers use TellFailure or a dialog of
 * their own.
 */
#include "game/help/inquiry/InquirySender.h"

#include "engine/base/Clock.h"
#include "engine/io/Settings.h"
#include "engine/net/Http.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::InquirySender {
namespace {

constexpr double TIMEOUT_SECONDS = 20;

// The title is the same for every message, so cs_id is what tells an inquiry from a chat report.
FormFields FieldsOf(const Data& data)
{
    return {
        {"cs_id", data.csId},
        {"player_id", data.playerId},
        {"player_name", data.playerName},
        {"mail_address", data.mailAddress},
        {"category_no", std::to_string(data.categoryNo)},
        {"device", data.device},
        {"os_data", data.os_data},
        {"accrual_date", data.accrual_date},
        {"msg", data.msg},
        {"title", "お問い合わせ"},
    };
}

// Takes its arguments by value because it goes on after the caller has returned. Exactly one of
// the callbacks runs once the post has ended.
Task CoSend(std::string address, Data data, Callback<> onSuccessed, Callback<> onFailed)
{
    (co_await CoPost(std::move(address), FieldsOf(data)) ? onSuccessed : onFailed)();
}

} // namespace

TaskOf<bool> CoPost(std::string address, FormFields fields)
{
    HttpTransfer transfer(HttpRequest::Form(std::move(address), fields));
    const double deadline = Clock::RealTime() + TIMEOUT_SECONDS;
    co_await Until([&] { return transfer.IsDone() || Clock::RealTime() >= deadline; });
    const HttpResponse& response = transfer.Response();
    // The wait ends on an answer or at the limit, so IsDone is asked again: a transfer still under
    // way counts as failed, and its error is not read.
    const bool isSent = transfer.IsDone() && response.error.empty();
    if (isSent)
        Log::Message("問い合わせ送信成功 : {}", response.Text());
    else
        Log::Message("問い合わせ送信失敗 : {}", transfer.IsDone() ? response.error : "no answer");
    co_return isSent;
}

void TellFailure()
{
    CommonDialog().PresetOpenClose("送信失敗", "送信に失敗しました。");
}

std::string SupportAddress()
{
    // The path brings its own leading slash, so the setting should end without one. With no
    // setting only the path is left, which names no host.
    return Settings::Find("support.url").value_or("") + "/Apis/mail/";
}

std::string OpinionAddress()
{
    return Settings::Find("support.url").value_or("") + "/Apis/feedback";
}

void SendInquiryToServerAsync(
    std::string address, Data data, Component& host, Callback<> onSuccessed, Callback<> onFailed)
{
    host.Run(CoSend(std::move(address), std::move(data), std::move(onSuccessed), std::move(onFailed)));
}

} // namespace game::InquirySender
