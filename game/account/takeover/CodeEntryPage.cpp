/*
 * Takes a user id and a code and uses them either to transfer an account or to link one, depending
 * on the page's kind. The button works only while both fields are full. A link first asks for
 * confirmation; then both ways meet in ConnectServer, which prepares the session, sends the
 * request and shows what came of it. The answer is a number, and ShowResult turns it into a
 * dialog. Only success leads on to the title.
 */
#include "game/account/takeover/CodeEntryPage.h"

#include "engine/format/Numbers.h"
#include "engine/format/Utf16.h"
#include "engine/scene/Object.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(CodeEntryPage)

namespace {

// What Network::Transfer and Link answer. Any other number is a failure that the player can do nothing about.
enum Result { Done, WrongCode, SameIdOrDeclined, BothMobile };

constexpr char LINK_WARNING[] =
    "<size=22>※連携を行うと現在遊んでいるユーザーの情報は失われ、連携先のユーザーに切り替わります。\n"
    "※異なるOSに引き継ぐ場合、所持している有償ダイヤは全て失われますのでご注意下さい。\n"
    "※データが破損する恐れがありますので、データ引き継ぎは必ず電波の良好な場所で行って下さい。\n"
    "※一度使用した連携コードは再度利用することはできません。\n</size>";

// Full means exactly at the limit, so the limits must be set before CheckInput runs.
bool IsFull(const InputField& field)
{
    return Utf16Length(field.GetText()) == field.limit;
}

} // namespace

void CodeEntryPage::Init(TakeOverKind newKind)
{
    // Comes first, since the labels and the limit of the code below are chosen through Texts and
    // IsTransfer.
    SetKind(newKind);
    dataTakeOverButton->At<Text>("Label").text = Texts().executeLabel;

    // An id is often written in groups, and a blank is easily copied along. Neither may use up the limit.
    userInputField->validate = [](const std::string&, int, char32_t typed) {
        // Returning the null character drops what was typed: "12-34 5" ends up as "12345".
        return typed == U'-' || typed == U' ' ? U'\0' : typed;
    };
    codeInputField->validate = [](const std::string&, int, char32_t typed) { return typed == U' ' ? U'\0' : typed; };
    userInputField->limit = USERID_RANGE;
    codeInputField->placeholder->At<Text>().text = Texts().codeLabel + "を入力";
    codeInputField->limit = IsTransfer() ? PASSCODE_TAKEOVER_RANGE : PASSCODE_COLLABORATION_RANGE;
    // A text kept from before may be longer than the new limit. It would then never count as full,
    // and the button would stay disabled.
    codeInputField->SetText(Utf16Substring(codeInputField->GetText(), 0, codeInputField->limit));
    CheckInput();
}

void CodeEntryPage::CheckInput()
{
    dataTakeOverButton->SetInteractable(IsFull(*userInputField) && IsFull(*codeInputField));
}

void CodeEntryPage::OnClick_DataTakeOverButton()
{
    if (IsTransfer())
        PlaySound("OK2");
    Run(IsTransfer() ? ConnectServer() : CoConfirmLink());
}

Task CodeEntryPage::CoConfirmLink()
{
    // Any answer but the second button ends here, with nothing sent.
    if (co_await CommonDialog().PresetOpenCancelOk("確認", LINK_WARNING) == ButtonResultID::BUTTON_2)
        co_await ConnectServer();
}

Task CodeEntryPage::ConnectServer()
{
    BlockTouches(true);
    // Stays empty if the session could not be prepared; the page is then freed without a dialog of
    // its own. An empty result is not the same as 0, which means Done.
    std::optional<int> result;
    if (co_await CoPrepareSession())
        result = co_await CoExecute();
    // The indicator and the block go before the result is shown, because its dialog has to be
    // pressed.
    Api().Indicator(false);
    BlockTouches(false);
    if (result)
        ShowResult(*result);
}

TaskOf<bool> CodeEntryPage::CoPrepareSession()
{
    co_return true;
}

TaskOf<int> CodeEntryPage::CoExecute()
{
    // An id that cannot be read as a number is answered like a wrong code, without asking the
    // server.
    const std::optional<int64_t> userId = ParseLong(userInputField->GetText());
    if (!userId)
        co_return WrongCode;
    // Handed to the request as its callback; awaiting it turns the answer into this task's result.
    Signal<int> result;
    if (IsTransfer())
        Api().Transfer(*userId, codeInputField->GetText(), result);
    else
        Api().Link(*userId, codeInputField->GetText(), result);
    co_return co_await result;
}

// The number 2 has two meanings: for a transfer, that the id is the player's own, and for a link,
// that it was declined. The kind must therefore still be the one the request was made with.
void CodeEntryPage::ShowResult(int result)
{
    const TakeOverTexts texts = Texts();
    const auto tell = [](std::string title, std::string message, Callback<> onClosed = {}) {
        CommonDialog().PresetOpenOk(title, message, {.useTopClose = false, .onClosed = onClosed});
    };
    // The title is entered only once the player has closed the dialog. Guard ties that step to
    // this page.
    if (result == Done)
        tell(texts.successTitle, texts.success, Guard(this, [this] { GoToTitle(); }));
    else if (result == WrongCode)
        tell(texts.failureTitle, texts.wrongCode);
    else if (result == SameIdOrDeclined && IsTransfer())
        tell(texts.failureTitle, "同一のIDに引き継ぐことはできません\n");
    else if (result == SameIdOrDeclined)
        tell("確認", "データ連携をキャンセルしました");
    else if (result == BothMobile)
        tell("連携失敗", "モバイル端末同士でのデータ連携は行えません");
    else
        tell(texts.failureTitle, "エラーが発生しました\n時間をおいて、もう一度お試しください");
}

void CodeEntryPage::GoToTitle()
{
    ChangeScene("Title");
}

} // namespace game
