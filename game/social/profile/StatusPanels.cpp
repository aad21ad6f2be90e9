/*
 * Fills the status panels with fixed texts and random numbers instead of a player's data, and
 * handles the input fields for the own name and comment. ChangeUserStatus writes the part common
 * to both kinds of panel; each ChageUserStatus calls it first and then adds its own login line.
 * The friend and guild handlers only write to the log.
 */
#include "game/social/profile/StatusPanels.h"

#include "engine/base/Random.h"
#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/state/StringExtension.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/social/common/PlayerText.h"
#include "game/ui/framework/Dialog.h"

namespace game {

REGISTER(MainUserWrongStatusObj)
REGISTER(MainOtherPeopleObj)
REGISTER(MainMySelfStatusObj)

namespace {

std::string AnyNumber(int from, int below)
{
    return std::to_string(Random::Range(from, below));
}

} // namespace

void MainUserWrongStatusObj::ChangeUserStatus()
{
    textUserProfileName->text = "プレイヤー";
    textUserRank->text = AnyNumber(1, 999);
    textUserAchievement->text = AnyNumber(1, 99'999);
    textUserGuildName->text = "てすとぎるどねーむ";
}

void MainOtherPeopleObj::ChageUserStatus()
{
    ChangeUserStatus();
    textUserLoginTitle->text = "最終ログイン";
    textUserLogin->text = AnyNumber(0, 48) + " 時間前";
}

void MainOtherPeopleObj::onCkickFrinedRequest()
{
    Debug::Log("ここにはフレンド追加用の通信が入ります");
}

void MainOtherPeopleObj::onClickGuldRequest()
{
    Debug::Log("ここにはギルド申請用の通信が入ります");
}

// The login line counts days here, where the other panel gives the hours since the last login.
// Each coin text gets its own random number.
void MainMySelfStatusObj::ChageUserStatus()
{
    ChangeUserStatus();
    for (const Ref<Text>& coins : textMySelfCoins)
        coins->text = AnyNumber(0, 999'999);
    textUserLoginTitle->text = "ログイン日数";
    textUserLogin->text = AnyNumber(0, 9999) + " 日";
    textId->text = AnyNumber(0, 99'999);
    Rewrite(*inputfieldPlayerName, "おなまえ");
}

void MainMySelfStatusObj::onClickCommentEdit()
{
    // Set before the focus, so that the field is already limited to one line when typing starts.
    inputfieldComment->multiline = false;
    inputfieldComment->Focus();
}

void MainMySelfStatusObj::onChangeValueCheckComment()
{
    // Writes the whole text back without line breaks, which covers those that did not come from
    // typing, such as pasted ones.
    Rewrite(*inputfieldComment, StringExtension::RemoveNewLine(inputfieldComment->GetText()));
}

void MainMySelfStatusObj::EndEditComment()
{
    // Only a completely empty comment gets the default greeting; one made of spaces is kept.
    if (inputfieldComment->GetText().empty())
        Rewrite(*inputfieldComment, "よろしくお願いします");
}

void MainMySelfStatusObj::onClickPlayerNameEdit()
{
    inputfieldPlayerName->asciiOnly = true;
    inputfieldPlayerName->Focus();
}

void MainMySelfStatusObj::onChangeValueCheckPlayerName()
{
    Rewrite(*inputfieldPlayerName, StringExtension::RemoveNewLine(inputfieldPlayerName->GetText()));
}

void MainMySelfStatusObj::onClickUSerID()
{
    // Copies the text on screen, so the clipboard holds the same random id that the panel shows.
    Obx::ClipBoard::SetClipBoard(textId->text);
    dialogFinishCopy->Open("IDをコピーしました");
}

} // namespace game
