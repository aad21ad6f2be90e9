/*
 * Shows an inquiry that was checked beforehand and posts it under a fixed title-screen name. Open
 * copies the inquiry into the window and fills the texts; the button sends that same copy. Each
 * result switches the indicator off, opens a dialog and closes this window. After a success,
 * closing the dialog closes the form too.
 */
#include "game/help/inquiry/TitleHelpInquiryConfirmation.h"

#include "engine/controls/ScrollView.h"
#include "engine/device/Device.h"
#include "game/account/takeover/TakeOverTexts.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/help/inquiry/InquirySender.h"
#include "game/help/inquiry/TitleHelpInquiryForm.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(TitleHelpInquiryConfirmation)

namespace {

constexpr char MSG[] = "<size=22>お問い合わせいただき、ありがとうございます。\n\nお問い合わせ内容を承りました。\n"
                       "順次対応いたしますが、ご返答までにお時間が\nかかる場合がありますので、予めご了承ください。\n\n"
                       "今後とも\n<color=#083baf>「ソルヴェインタンデム 星影のミラージュ 」</color>\n"
                       "をよろしくお願いいたします。</size>";

} // namespace

void TitleHelpInquiryConfirmation::Open(Inquiry checked)
{
    // Nothing is checked here, so the caller must pass an inquiry that Check has accepted.
    inquiry = std::move(checked);
    const int64_t userId = Share::Get().saveLogin.publicUserId;
    // Without an account the id is 0 and its line stays hidden.
    SetActive(playerIdText, userId != 0);
    playerIdText->text = "ユーザID : " + UserIdText(userId);
    categoryText->text = "カテゴリー : " + inquiry.categoryText;
    maillAddressText->text = "メールアドレス : " + inquiry.mailAddress;
    dateText->text = "発生日時 : " + inquiry.DateToShow();
    inquiryMessageText->text = inquiry.message;
    messageView->SetOffset({});
    // The base must be named, since this class's own Open hides it. It comes last, so the window
    // appears with its texts already set.
    UIWindowBase::Open();
}

void TitleHelpInquiryConfirmation::OnClickInquiryButton()
{
    BlockTouches(true);
    PlaySound("OK2");
    Api().Indicator(true);
    // The id is read afresh from the saved login, while the rest comes from the kept inquiry. The
    // date keeps the digits as typed, without the zeros shown on screen.
    const InquirySender::Data data{
        .csId = InquirySender::CS_INQUIRY,
        .playerId = std::to_string(Share::Get().saveLogin.publicUserId),
        .playerName = "タイトルからのお問い合わせ",
        .mailAddress = inquiry.mailAddress,
        .categoryNo = inquiry.categoryNo,
        .device = Service<Device>().model,
        .os_data = Service<Device>().system,
        .accrual_date = inquiry.DateAsTyped(),
        .msg = inquiry.message,
    };
    // With this window as the host, a post that outlasts it is dropped and neither callback runs.
    InquirySender::SendInquiryToServerAsync(
        InquirySender::SupportAddress(), data, *this, [this] { OnSuccessed(); }, [this] { OnFailed(); });
}

void TitleHelpInquiryConfirmation::OnSuccessed()
{
    Api().Indicator(false);
    helpInquiryForm->Clear();
    // The form closes only when the player has dismissed the thanks. That comes after this
    // window's own Close, hence the guard around this.
    CommonDialog().PresetOpenClose(
        "送信完了", MSG, {.onClosed = Guard(this, [this] { helpInquiryForm->Close({}, false); })});
    Close();
}

// The form is not touched, so what was entered is still there for another try.
void TitleHelpInquiryConfirmation::OnFailed()
{
    Api().Indicator(false);
    CommonDialog().PresetOpenClose("送信失敗", "送信に失敗しました。");
    Close();
}

} // namespace game
