#include "game/help/pages/HelpInquiryForm.h"

#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/help/inquiry/HelpInquiryConfirmation.h"
#include "game/help/inquiry/InquiryFields.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/windows/TakeOverTexts.h"

namespace game {

REGISTER(HelpInquiryForm)

void HelpInquiryForm::Init(PageParam param)
{
    InitStaging();
    RaiseUpper();
    const UserInfo& user = Share::Get().param.userInfo;
    playerIdText->text = UserIdText(user.public_userId);
    playerNameText->text = user.name;
    fields->FillDateIfEmpty();
    BasePageStagind::Init(param);
}

void HelpInquiryForm::Exit(PageParam param)
{
    fields->Clear();
    LowerUpper();
    BasePageStagind::Exit(param);
}

void HelpInquiryForm::OnClickBack()
{
    PlaySound("WindowClose");
    mainManager->main->SetPageBefore(FadeType::Page);
}

void HelpInquiryForm::OnClick_Confirmation()
{
    PlaySound("OK2");
    const UserInfo& user = Share::Get().param.userInfo;
    const auto onDone = Guard(this, [this] { mainManager->main->SetPageBefore(FadeType::Page); });
    helpConfirmation->Confirm(*fields, {user.public_userId, user.name, true}, onDone);
}

} // namespace game
