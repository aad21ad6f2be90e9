/*
 * Serves two edits with one window: type decides the title, the input field, the length limit, the
 * request and the member of UserInfo that is written. On OK the text must pass ObjectionTo, then
 * goes out through CoSend. Only SUCCESS stores it, passes it to callSend and closes the window.
 */
#include "game/social/profile/MainSendProfileWindow.h"

#include "engine/base/Describe.h"
#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/framework/obx/ObxExtensions.h"
#include "game/model/UserInfo.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/social/common/PlayerText.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(MainSendProfileWindow)

namespace {

constexpr auto BAN = "不適切な文言、\n又は使用できない文字が入っています";

} // namespace

void MainSendProfileWindow::Open(ProfileType newType, const std::string& before, Callback<std::string> onAccepted)
{
    // Must come first: IsName, Field and MaxLength all read type, so the lines below would
    // otherwise set up the field of the previous edit.
    type = newType;
    callSend = std::move(onAccepted);
    textTitle->text = IsName() ? "名前の変更" : "コメントの変更";
    SetActive(objName, IsName());
    SetActive(objComment, !IsName());
    TakeOnlyWords(Field(), MaxLength());
    Rewrite(Field(), before);
    UIWindowBase::Open();
}

int MainSendProfileWindow::MaxLength() const
{
    return IsName() ? NAME_MAX_LENGTH : COMMENT_MAX_LENGTH;
}

void MainSendProfileWindow::OnEndEdit()
{
    Rewrite(Field(), StringExtension::HalfSpaceReplaceNoBreak(Field().GetText()));
}

// The checks run in order and the first that fails gives the message, so a blank text is reported
// as missing before its length matters.
std::string MainSendProfileWindow::ObjectionTo(const std::string& text) const
{
    const char* label = IsName() ? "名前" : "コメント";
    if (ObxExtensions::IsNullOrWhiteSpace(text))
        return fmt::format("{}を入力して下さい", label);
    if (StringExtension::IsHTMLTag(text))
        return fmt::format("その{}は使用できません", label);
    // A text passes only if Validate returns it unchanged. The message quotes the limit, 8 for a
    // name or 40 for a comment.
    if (StringExtension::Validate(text, MaxLength()) != text)
        return fmt::format("{}文字以内で入力を\nお願いします", MaxLength());
    return "";
}

Task MainSendProfileWindow::OnClickOKButton()
{
    PlaySound("OK2");
    // Copied before the wait, so the text that was checked and sent is also the one stored, even
    // if the field changes meanwhile.
    const std::string text = Field().GetText();
    if (const std::string objection = ObjectionTo(text); !objection.empty()) {
        Tell(objection, {.openSound = ""});
        co_return;
    }
    const SubResult result = co_await CoSend(text);
    if (result == SubResult::BANNED_WORD)
        Tell(BAN);
    // Any other result leaves the window open with the input in place, and nothing is stored.
    if (result != SubResult::SUCCESS)
        co_return;

    UserInfo& user = Share::Get().param.userInfo;
    (IsName() ? user.name : user.message) = text;
    callSend(text);
    Close({}, false);
}

// The text is taken by value so that the coroutine owns it while it waits for the reply.
TaskOf<SubResult> MainSendProfileWindow::CoSend(std::string text)
{
    if (IsName()) {
        SendProfileSetName request;
        request.name = text;
        co_return (co_await AskServer(request))->subResult;
    }
    SendProfileSetComment request;
    request.comment = text;
    co_return (co_await AskServer(request))->subResult;
}

} // namespace game
