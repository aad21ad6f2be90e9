/*
 * Takes an inquiry from the form's fields, shows it for a last look and posts it. Confirm keeps
 * the checked copy, the sender and the form; the button builds the post from that copy, so what is
 * sent is what was shown. Exactly one of the two result methods follows an answered post, and both
 * close the window. Only a success clears the fields and leads to onDone.
 */
#include "game/help/inquiry/HelpInquiryConfirmation.h"

#include "engine/controls/ScrollView.h"
#include "engine/device/Device.h"
#include "game/help/inquiry/InquiryFields.h"
#include "game/help/inquiry/InquirySender.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/windows/TakeOverTexts.h"

namespace game {

REGISTER(HelpInquiryConfirmation)

namespace {

constexpr char MSG[] = "<size=22>お問い合わせいただき、ありがとうございます。\n\nお問い合わせ内容を承りました。\n"
                       "順次対応いたしますが、ご返答までにお時間が\nかかる場合がありますので、予めご了承ください。\n\n"
                       "今後とも\n<color=#083baf>「ソルヴェインタンデム 星影のミラージュ 」</color>\n"
                       "をよろしくお願いいたします。</size>";

} // namespace

void HelpInquiryConfirmation::Confirm(InquiryFields& form, Sender from, Callback<> onDone)
{
    // Checked tells the player about a broken rule itself, so a refusal needs no message here. It
    // leaves the earlier state untouched and never calls onDone.
    const std::optional<Inquiry> checked = form.Checked();
    if (!checked)
        return;
    fields = form;
    inquiry = *checked;
    sender = std::move(from);
    this->onDone = std::move(onDone);
    // An id of 0 means no account, so its line is hidden.
    SetActive(playerIdText, sender.userId != 0);
    SetActive(playerNameText, sender.showsName);
    playerIdText->text = "ユーザID : " + UserIdText(sender.userId);
    playerNameText->text = "プレイヤーネーム : " + sender.name;
    categoryText->text = "カテゴリー : " + inquiry.categoryText;
    maillAddressText->text = "メールアドレス : " + inquiry.mailAddress;
    dateText->text = "発生日時 : " + inquiry.DateToShow();
    inquiryMessageText->text = inquiry.message;
    // Back to the start of the text, as the last inquiry may have been left scrolled down.
    messageView->SetOffset({});
    Open();
}

void HelpInquiryConfirmation::OnClickInquiryButton()
{
    BlockTouches(true);
    PlaySound("OK2");
    Api().Indicator(true);
    // The date goes out as typed, so a month shown as 03 is sent as 3 if the player typed 3.
    const InquirySender::Data data{
        .csId = InquirySender::CS_INQUIRY,
        .playerId = std::to_string(sender.userId),
        .playerName = sender.name,
        .mailAddress = inquiry.mailAddress,
        .categoryNo = inquiry.categoryNo,
        .device = Service<Device>().model,
        .os_data = Service<Device>().system,
        .accrual_date = inquiry.DateAsTyped(),
        .msg = inquiry.message,
    };
    // This window is the host, so the callbacks can use it: if it goes first, neither is called.
    InquirySender::SendInquiryToServerAsync(
        InquirySender::SupportAddress(), data, *this, [this] { OnSuccessed(); }, [this] { OnFailed(); });
}

void HelpInquiryConfirmation::OnSuccessed()
{
    Api().Indicator(false);
    fields->Clear();
    // onDone waits for this dialog to be closed, not for the window, which closes right below.
    CommonDialog().PresetOpenClose("送信完了", MSG, {.onClosed = onDone});
    Close();
}

// The fields are left as they are, so the player can try again without typing anew.
void HelpInquiryConfirmation::OnFailed()
{
    Api().Indicator(false);
    InquirySender::TellFailure();
    Close();
}

} // namespace game
