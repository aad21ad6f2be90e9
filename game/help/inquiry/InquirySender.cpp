#include "game/help/inquiry/InquirySender.h"

#include "engine/base/Clock.h"
#include "engine/io/Settings.h"
#include "engine/net/Http.h"

namespace game::InquirySender {
namespace {

constexpr double TIMEOUT_SECONDS = 20;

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

Task CoSend(HttpRequest request, Callback<> onSuccessed, Callback<> onFailed)
{
    HttpTransfer transfer(std::move(request));
    const double deadline = Clock::RealTime() + TIMEOUT_SECONDS;
    co_await Until([&] { return transfer.IsDone() || Clock::RealTime() >= deadline; });
    const HttpResponse& response = transfer.Response();
    if (transfer.IsDone() && response.error.empty()) {
        Log::Message("問い合わせ送信成功 : {}", response.Text());
        onSuccessed();
    } else {
        Log::Message("問い合わせ送信失敗 : {}", transfer.IsDone() ? response.error : "no answer");
        onFailed();
    }
}

} // namespace

std::string SupportAddress()
{
    return Settings::Text("support.url") + "/Apis/mail/";
}

void SendInquiryToServerAsync(
    std::string address, Data data, Component& host, Callback<> onSuccessed, Callback<> onFailed)
{
    host.Run(
        CoSend(HttpRequest::Form(std::move(address), FieldsOf(data)), std::move(onSuccessed), std::move(onFailed)));
}

} // namespace game::InquirySender
