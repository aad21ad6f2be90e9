/*
 * Takes a text, cleans it as it is typed and lets it be sent once something other than blanks is
 * left. Sending first posts a form to the support desk and, only if that worked, tells the game's
 * server and opens the dialog. The task handle `sending` keeps a second press out and lets Exit
 * stop a send that is still running.
 */
#include "game/account/opinion/MainOpinionHome.h"

#include "engine/controls/InputField.h"
#include "engine/device/Device.h"
#include "engine/format/Strings.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/help/inquiry/InquirySender.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/OptionMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

REGISTER(MainOpinionHome)

void MainOpinionHome::Init(PageParam param)
{
    InitStaging("std_bg_01", false);
    RaiseUpper();
    inputField->SetText("");
    // Called by hand so that the button starts disabled, whether or not setting the text gives
    // notice.
    OnValueChangedInputField("");
    BasePageStagind::Init(param);
}

void MainOpinionHome::Exit(PageParam param)
{
    // Stops a send under way, so that its dialog does not open on a page already left.
    sending.Stop();
    LowerUpper();
    BasePageStagind::Exit(param);
}

void MainOpinionHome::OnValueChangedInputField(std::string text)
{
    // Characters are restricted first and the length is cut afterwards, so what is removed does
    // not use up the limit.
    const std::string cleaned = StringExtension::Validate(StringExtension::CharRestriction(text), maxLength);
    const bool qualifies = !Trim(cleaned).empty();
    sendButton->SetInteravtable(qualifies);
    // Written back without notice, or this handler would call itself again. A text with nothing
    // but blanks left is not written back; only the button is disabled.
    if (qualifies)
        inputField->SetText(cleaned, Notify::No);
}

void MainOpinionHome::OnClickSendButton()
{
    if (sending.IsRunning())
        return;
    PlaySound("OK2");
    sending = Run(CoSendData(inputField->GetText()));
}

Task MainOpinionHome::CoSendData(std::string text)
{
    const UserInfo& user = Share::Get().param.userInfo;
    // Category 1 is for a player who came from the quest chapter page, 0 for everyone else.
    const bool isAboutTheStory = mainManager->main->GetBeforeHistory() == SubPage::QuestChapter;
    const FormFields form = {{"cs_id", InquirySender::CS_INQUIRY}, {"player_id", std::to_string(user.public_userId)},
        {"player_name", user.name}, {"device", Service<Device>().model}, {"category_no", isAboutTheStory ? "1" : "0"},
        {"msg", std::move(text)}};
    Api().Indicator(true);
    const bool isSent = co_await InquirySender::CoPost(InquirySender::OpinionAddress(), form);
    Api().Indicator(false);
    // The text stays in the field after a failure, and the game's server is not told of it.
    if (!isSent)
        co_return InquirySender::TellFailure();
    co_await AskServer(SendOpinion{});
    sendDialog->Open();
}

void MainOpinionHome::OnClickBack()
{
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
    // The dialog may still be up when the player goes back, and is closed along with the page.
    if (sendDialog->GetState() == UIWindowBase::State::SHOW)
        sendDialog->Close({}, false);
}

} // namespace game
