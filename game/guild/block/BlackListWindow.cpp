/*
 * Runs the window that blocks a player, lifts a block, or reports a chat message. The two
 * OpenWindow overloads store the target and the caller's callback, and OpenFor then shows the
 * buttons for that mode. Blocking and unblocking ask the server by userId and call back
 * afterwards. A report is built from the stored chat message and the remarks typed, and is posted
 * through a host outside the window.
 */
#include "game/guild/block/BlackListWindow.h"

#include "engine/base/Clock.h"
#include "engine/controls/InputField.h"
#include "engine/device/Device.h"
#include "engine/io/Settings.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/core/tasks/CoUtils.h"
#include "game/guild/GroupConstJudge.h"
#include "game/help/inquiry/InquirySender.h"
#include "game/model/social/UserParams.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/BlacklistMessages.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/party/windows/PartySlot.h"
#include "game/social/common/Confirm.h"
#include "game/social/common/PlayerPictures.h"
#include "game/social/common/PlayerText.h"
#include "game/social/common/Requests.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(BlackListWindow)

namespace {

constexpr int MAX_CHAT_LINE_COUNT = 10;
// Filled by position from ReportOf: public ID, name, message, time of the message, remarks.
constexpr auto MAIL_BODY =
    "【ユーザID】\n{0}\n\n【ユーザ名】\n{1}\n\n【発言内容】\n{2}\n\n【発言時刻】\n{3}\n\n【備考】\n{4}";

InquirySender::Data ReportOf(const ChatParam& chat, const std::string& remarks)
{
    const DateTime now = Clock::Now(), said = chat.date;
    // Padded to two digits, so hour 9 and minute 7 read "09:07". This is when the message was
    // said; accrual_date below is the time of the report and is not padded.
    const std::string time =
        fmt::format("{}/{:02}/{:02} {:02}:{:02}", said.year, said.month, said.day, said.hour, said.minute);
    // A message without text is reported as a stamp, and a missing address setting leaves
    // mailAddress empty.
    return {
        .csId = InquirySender::CS_CHAT_REPORT,
        .playerId = std::to_string(OwnPublicId()),
        .playerName = Share::Get().param.userInfo.name,
        .mailAddress = Settings::Find("support.mailAddress").value_or(""),
        .device = Service<Device>().model,
        .os_data = Service<Device>().system,
        .accrual_date = fmt::format("{}年{}月{}日{}時{}分", now.year, now.month, now.day, now.hour, now.minute),
        .msg = fmt::format(
            MAIL_BODY, chat.publicUserId, chat.name, chat.message.empty() ? "スタンプ" : chat.message, time, remarks),
    };
}

// The outcome comes at any time, and must not take the place of a question that somebody waits on.
Task CoTellInTurn(const char* title, const char* message)
{
    co_await While([] { return CommonDialog().IsNowOpen(); });
    CommonDialog().PresetOpenOk(title, message);
}

void CallBack_Report_Success()
{
    // Uses the shared host and nothing of the window, because the post may finish after the window
    // is gone.
    Share::Get().utils->Run(CoTellInTurn("送信完了",
        "<size=25>通報内容を承りました。\n\n今後とも\n<color=#083baf>「ソルヴェインタンデム "
        "星影のミラージュ」</color>\nをよろしくお願いいたします。</size>"));
}

void CallBack_Report_Failed()
{
    Share::Get().utils->Run(CoTellInTurn("送信失敗", "通報に失敗しました\nお手数ですが再度、送信を行ってください"));
}

} // namespace

void BlackListWindow::OpenWindow(MainManager& manager, const ChatParam& message, Callback<> onBlocked)
{
    chatParam = message;
    // The exchange stores the new ID and yields the old one to compare with, so opening the window
    // again for the same player keeps the remarks begun.
    if (std::exchange(userId, message.userId) != message.userId)
        inputField->SetText(""); // what was begun about another player
    callback = std::move(onBlocked);
    useIdText->text = fmt::format("ID : {}", message.publicUserId);
    OpenFor(manager, message.name, message.iconId, true);
}

void BlackListWindow::OpenWindow(MainManager& manager, const UserBannerParam& user, Callback<> onRemoved)
{
    // Leaves chatParam as it is, since the report is what reads it and this mode hides the chat
    // choices.
    userId = user.userId;
    callback = std::move(onRemoved);
    OpenFor(manager, user.name, user.partnerId, false);
}

void BlackListWindow::OpenFor(MainManager& manager, const std::string& name, int iconId, bool isChat)
{
    Open();
    // Sending closes the window with the report panel still up, so each opening goes back to the
    // choices.
    ShowReportPanel(false);
    SetActive(chatChoices, isChat);
    SetActive(useIdText, isChat);
    SetActive(removeButton, !isChat);
    nameText->text = OneLine(name);
    ShowFace(*icon, manager, iconId);
}

void BlackListWindow::ShowReportPanel(bool isShown)
{
    SetActive(choiceObj, !isShown);
    SetActive(reportObj, isShown);
}

void BlackListWindow::OnClick_BlackListAddButton()
{
    // The question is handed to Close as its callback instead of being started here, which keeps
    // it from competing with the window that is closing.
    Close([this] { Run(Add_Blacklist()); }, false);
}

Task BlackListWindow::Add_Blacklist()
{
    // A refusal ends here, before anything is sent to the server.
    if (!co_await CoConfirm("<size=28>"
                            "当該ユーザーの発言は\n表示されなくなります。\n当該ユーザーが加入しているグループは\n検索結"
                            "果から除外されます。</size>"))
        co_return;
    const auto reply = co_await AskServer(ForUser<SendAddBlacklist>(userId));
    // The usual words for ALREADY_JOINED speak of joining a group, so here they are replaced by
    // words about the blacklist; the empty title keeps the common one. Any refusal skips the
    // callback, and the caller's view stays as it was.
    if (co_await CoJudgeGroup(
            reply->responseResult, {{GroupConst::ALREADY_JOINED, "", "既にブラックリストに\n登録されています"}})) {
        callback();
        Tell("ブラックリストに追加しました。");
    }
}

Task BlackListWindow::CoRemove_Blacklist()
{
    Close({}, false);
    co_await AskServer(ForUser<SendRemoveBlacklist>(userId));
    // The caller is told when this dialog closes, not when the reply arrives. That is later than
    // this coroutine's end, so the lambda using the window goes through Guard.
    CommonDialog().PresetOpenClose(
        "確認", "登録を解除しました", {.onClose = Guard(this, [this](ButtonResultID) { callback(); })});
}

void BlackListWindow::OnClick_ReportButton()
{
    PlaySound("OK2");
    ShowReportPanel(true);
}

void BlackListWindow::OnClick_BackButton()
{
    PlaySound("WindowClose");
    // Keeps the remarks typed so far, unlike OnClick_Cancel, which clears them.
    ShowReportPanel(false);
}

void BlackListWindow::OnClick_Cancel()
{
    inputField->SetText("");
    ShowReportPanel(false);
}

void BlackListWindow::OnChangedValue()
{
    // Emoji go first, so the line limit is applied to the text that really remains in the field.
    Rewrite(*inputField, StringExtension::RemoveEmoji(inputField->GetText()));
    KeepLines(*inputField, MAX_CHAT_LINE_COUNT);
}

// This window goes with the chat page, so the post has a host that stays.
void BlackListWindow::OnClick_SendButton()
{
    // ReportOf copies the message and the remarks into its data during this call, so the field can
    // be cleared right after. The outcome is told by the two free functions, which need no window.
    InquirySender::SendInquiryToServerAsync(InquirySender::SupportAddress(), ReportOf(chatParam, inputField->GetText()),
        *Share::Get().utils, CallBack_Report_Success, CallBack_Report_Failed);
    inputField->SetText("");
    Close({}, false);
}

} // namespace game
