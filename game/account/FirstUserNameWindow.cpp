/*
 * Shows one of two faces, the entry or the greeting, and the flag `success` tells which one is up
 * and what OK means. In the entry, OK checks the name here and then sends it to the server. Only
 * when the server has accepted it does the window store the name, move the tutorial on and turn to
 * the greeting. OK then calls the completion callback and closes.
 */
#include "game/account/FirstUserNameWindow.h"

#include "engine/base/Random.h"
#include "engine/controls/InputField.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/text/Markup.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/StringExtension.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/player/AutoNameData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/ProfileMessages.h"
#include "game/social/common/PlayerText.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(FirstUserNameWindow)

namespace {

constexpr int MAX_STRING = 8;
constexpr char FORMAT_SUCCESS[] = "<size=26px><color=#00911FFF>{0}</color></size> "
                                  "<size=22px><color=#FFFFFFFF>っていうんだね！\nこれからよろしくね！</color></size>";
constexpr char BAN[] = "不適切な文言、\n又は使用できない文字が入っています";

// Null if there is nothing against the name.
const char* ObjectionTo(const std::string& name)
{
    // Comes first, so ten blanks are answered as a missing name and not as one that is too long.
    if (Trim(name).empty())
        return "名前を入力して下さい";
    if (StringExtension::IsHTMLTag(name))
        return "その名前は使用できません";
    // Counts UTF-16 units, so a character outside the basic plane counts as two: five such make 10
    // and are refused.
    if (Utf16Length(name) > MAX_STRING)
        return "８文字以内で入力を\nお願いします";
    return nullptr;
}

} // namespace

void FirstUserNameWindow::Open(Callback<> onComplete)
{
    this->onComplete = std::move(onComplete);
    TakeOnlyWords(*inputField, MAX_STRING);
    SetName("");
    ChangeActiveSelf(true);
    UIWindowBase::Open();
}

// Keeps the field and `userName` the same. OK checks and sends `userName`, so changing the field
// alone would not be enough.
void FirstUserNameWindow::SetName(std::string name)
{
    userName = std::move(name);
    inputField->SetText(userName);
}

void FirstUserNameWindow::ChangeActiveSelf(bool isEntry)
{
    success = !isEntry;
    SetActive(inputObj, isEntry);
    SetActive(checkUserNameObj, !isEntry);
}

void FirstUserNameWindow::OnEndEditName(std::string text)
{
    userName = std::move(text);
}

void FirstUserNameWindow::OnClickRandomButton()
{
    PlaySound("OK2");
    const auto& candidates = Tables().GetAutoNameDataTable();
    // With an empty table the button only sounds, and the name stays as it was.
    if (!candidates.empty())
        SetName(candidates.begin()[Random::Range(0, static_cast<int>(candidates.size()))].name);
}

void FirstUserNameWindow::OnClickOKButton()
{
    // Drops a press while a name is under way, so that two requests never run side by side.
    if (sending.IsRunning())
        return;
    PlaySound("OK2");
    if (success) {
        // The callback is moved out of the member before it runs, and it runs before the closing
        // begins.
        std::exchange(onComplete, {})();
        Close({}, false);
    } else if (const char* objection = ObjectionTo(userName)) {
        CommonDialog().PresetOpenOk(Common::COMMON_TITLE, objection, {.openSound = ""});
    } else {
        sending = Run(CoSendUserName(userName));
    }
}

// Takes the name by value: `userName` may change while the request is out, and the name stored and
// greeted must be the one the server accepted.
Task FirstUserNameWindow::CoSendUserName(std::string name)
{
    SendProfileSetName request;
    request.name = name;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    // After a refusal the entry stays up with its text, and OK can send again.
    if (!co_await CoJudge(reply->subResult, {{.subResult = SubResult::BANNED_WORD, .message = BAN}}))
        co_return;
    Share::Get().param.userInfo.name = name;
    co_await Api().CoSendTutorialID(TutorialStep::OPENING, true);
    Success(name);
}

void FirstUserNameWindow::Success(const std::string& name)
{
    ChangeActiveSelf(false);
    // The format is markup, so the name goes through Literal before it is put between the tags.
    successCommentText->text = fmt::format(FORMAT_SUCCESS, Literal(name));
}

} // namespace game
