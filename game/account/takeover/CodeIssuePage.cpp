/*
 * Fills a page with a user id and a fresh code from the server, then passes the shown texts on to
 * the clipboard or to a mail draft. Init has to come first, because it sets the kind that decides
 * which request CoIssue sends. The copy and mail handlers keep no data of their own and read back
 * what the two text fields hold.
 */
#include "game/account/takeover/CodeIssuePage.h"

#include "engine/device/Device.h"
#include "engine/format/Url.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/Share.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/account/TransferMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(CodeIssuePage)

namespace {

void CopyAndTell(const std::string& value, std::string message)
{
    Obx::ClipBoard::SetClipBoard(value);
    CommonDialog().PresetOpenOk("", std::move(message), {.openSound = ""});
    PlaySound("OK2");
}

} // namespace

void CodeIssuePage::Init(TakeOverKind newKind)
{
    SetKind(newKind);
    userIdText->text.clear();
    codeText->text.clear();
}

Task CodeIssuePage::CoIssue()
{
    // The reply for a transfer brings the user id along. For a link only the code is taken from
    // the reply, and the id comes from the saved login.
    if (IsTransfer()) {
        const Network::Flags flags = heedsServerFlags ? Network::DefaultFlags : Network::CheckNoneFlags;
        const auto reply = co_await AskServer(SendTransferCreate{}, flags);
        userIdText->text = UserIdText(reply->userId);
        codeText->text = reply->code;
    } else {
        const auto reply = co_await AskServer(SendLinkCreate{}, Network::CheckNoneFlags);
        userIdText->text = UserIdText(Share::Get().saveLogin.publicUserId);
        codeText->text = reply->code;
    }
}

void CodeIssuePage::OnClick_UserIdCopyButton()
{
    CopyAndTell(userIdText->text, Texts().idCopied);
}

void CodeIssuePage::OnClick_CodeCopyButton()
{
    CopyAndTell(codeText->text, Texts().codeLabel + "をコピーしました");
}

void CodeIssuePage::OnClick_MailButton()
{
    PlaySound("OK2");
    const TakeOverTexts texts = Texts();
    const std::string body = fmt::format(
        "【ユーザID】\n{}\n\n【{}】\n{}\n\n{}", userIdText->text, texts.codeLabel, codeText->text, texts.bodyCaution);
    // Both parts are percent-encoded, as a raw line break or "&" would cut the body short; a line
    // break becomes %0A.
    Service<Device>().OpenUrl("mailto:?subject=" + PercentEncode(texts.mailTitle) + "&body=" + PercentEncode(body));
}

} // namespace game
