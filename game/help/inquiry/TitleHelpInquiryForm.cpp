/*
 * Leads from the notice to the form and on to the confirmation. OpenNotice's first button opens
 * the form, whose own button hands the fields to Confirm; when the thanks are closed there, onDone
 * closes the form. The input lives in fields, and each way out decides whether to clear it.
 */
#include "game/help/inquiry/TitleHelpInquiryForm.h"

#include "engine/io/Settings.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/help/inquiry/HelpInquiryConfirmation.h"
#include "game/help/inquiry/InquiryFields.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/windows/TakeOverTexts.h"

namespace game {

REGISTER(TitleHelpInquiryForm)

namespace {

// Passed through fmt::format, so {0} takes the mail domain and any other brace in the text would
// have to be doubled.
constexpr char CAUTION_MESSAGE[] =
    "<size=22>・お問い合わせ内容に絵文字を使用している場合、当サイトにて内容を正確に受信できませんので、\n"
    "絵文字の使用はお控えください。\n"
    "・お問い合わせは日本語のみ受け付けております。\n"
    "・お電話でのお問い合わせは受付けておりません。\n"
    "・お問い合わせいただいた後、受付完了メールをお送りいたします。受付完了メールが届かない場合、"
    "ドメイン設定により受信できていない場合や迷惑メールフォルダに届いている可能性があります。\n"
    "ドメイン指定受信を設定されている場合は\n"
    "「@{0}」のドメインからメールを受信できるように設定のご確認、および迷惑メールフォルダのご確認をお願いいたします。\n"
    "・お問い合わせ内容によっては回答までにお時間をいただく場合や、回答を控えさせていただく場合がございますので、"
    "予めご了承ください。\n</size>";

std::string SupportMailDomain()
{
    const std::string address = Settings::Find("support.mailAddress").value_or("");
    // Keeps what follows the last at sign. Without one, rfind gives npos, adding 1 wraps to 0, and
    // the whole text is returned.
    return address.substr(address.rfind('@') + 1);
}

} // namespace

void TitleHelpInquiryForm::OpenNotice()
{
    const auto onClosed = [this](ButtonResultID pressed) {
        // Any way of closing the notice other than its first button drops the input, including
        // what a step back had kept.
        if (pressed == ButtonResultID::BUTTON_1)
            Open();
        else
            fields->Clear();
    };
    CommonDialog().PresetOpenInquiry(
        "注意事項", fmt::format(CAUTION_MESSAGE, SupportMailDomain()), {.onClosed = Guard(this, onClosed)});
}

void TitleHelpInquiryForm::Open()
{
    const int64_t userId = Share::Get().saveLogin.publicUserId;
    playerIdText->text = UserIdText(userId);
    SetActive(playerIdTextObj, userId != 0);
    // A date kept from before the notice stays; after a Clear the present time is filled in.
    fields->FillDateIfEmpty();
    UIWindowBase::Open();
}

void TitleHelpInquiryForm::OnClick_Confirmation()
{
    PlaySound("OK2");
    const auto onDone = Guard(this, [this] { Close({}, false); });
    // showsName is left false, so the fixed name is sent but not shown. If the check fails, the
    // form simply stays open.
    helpConfirmation->Confirm(*fields, {Share::Get().saveLogin.publicUserId, "タイトルからのお問い合わせ"}, onDone);
}

void TitleHelpInquiryForm::OnClick_Back()
{
    // Leaves the fields alone, unlike OnClickClose, so the notice can lead back to the same input.
    Close([this] { OpenNotice(); });
}

void TitleHelpInquiryForm::OnClickClose()
{
    Close([this] { fields->Clear(); });
}

} // namespace game
