/*
 * Steps through a fixed table of lines, using lineIndex as the only record of where the guide is.
 * Enable finds the first line of a part and starts CoOpen, and taps reach CheckNext, which
 * completes the text, moves to the next line or ends the part. Say and Loop are built on Enable
 * and differ only in the callback they give it.
 */
#include "game/tutorial/TutorialSerif.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/assets/Pictures.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/window/TextController.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(TutorialSerif)

namespace {

using enum TutorialSerif::Part;

constexpr auto CHARACTER_NAME = "リザ", CHARACTER_FACE_NAME = "liz_001";

struct Line {
    TutorialSerif::Part part;
    const char* facePattern;
    const char* text;
};

// The lines of a part must stand together, because CheckNext goes on only while the next line has
// the same part. Each part needs at least one line, or Enable would find the end of the table.
constexpr Line BASE[] = {
    {Present_1, "001", "まずは【プレゼントボックス】から\n武器を受け取ってね。"},
    {Present_2, "002", "装備は持っているだけじゃ意味がないわ。\n【ユニット画面】から装備してみましょ！"},
    {EquipChange_1, "001", "この武器は私じゃ装備できないわ。\nアレクがこの武器を装備してね。"},
    {EquipChange_2, "008",
        "装備品はなかなか手に入らないけど\n装備すれば大幅にパワーアップできるよ！\nさぁ、クエストへ向かいましょ！"},
    {SupportSelect_1, "008", "クエストの前に神獣を借りましょう。\n相性のいい神獣ならパーティーが\n強化されるわ。"},
    {EvolTree_1, "002", "おめでとう！\nレベルが上がったね！\n【ユニット画面】にいってみましょう！"},
    {EvolTree_2, "001",
        "【エヴォルツリー】ではクエストで得た\nアイテムを消費してユニットを\n大幅に強化できるわ。\nアイコンをタップして"
        "強化してみて。"},
    {EvolTree_3, "008", "これでエヴォルツリーが開放されたわ。\n次はいっぺんに強化してみましょ！"},
    {EvolTree_3, "008",
        "強化するためのアイテムが足りていれば\n全ての能力を一括で習得できるよ！\n素材は今回私が用意しておいたからね！"},
    {EvolTree_4, "002",
        "能力を全て習得すると新たなツリーが\n開放されてさらに強くなれるよ！\n能力を習得してどんどん強くなっていきましょ"
        "！"},
    {EvolTree_5, "001", "さぁ、これで準備完了ね。\nマイページに戻りましょう！"},
    {Finish, "004", "グラウンドサークル周辺で\n何かが起こっているのは確かだわ。\n準備ができたらクエストへ出発よ！"},
};

// Wraps round at the end: after the last line, index 11, comes 12 % 12 = 0 and so Present_1.
TutorialSerif::Part PartAfter(size_t lineIndex)
{
    return BASE[(lineIndex + 1) % std::size(BASE)].part;
}

} // namespace

void TutorialSerif::Init()
{
    // Hides the box on the first call only, so that a later Enable does not hide one that is
    // speaking.
    if (!std::exchange(isOnce, true))
        Hide(obj);
}

void TutorialSerif::Enable(Part part, Callback<> onEnd)
{
    Init();
    onComplete = std::move(onEnd);
    lineIndex = std::ranges::find(BASE, part, &Line::part) - BASE;
    Host().MoveToFront();
    opening = Run(CoOpen());
}

// With her face, unless that is slow to come.
Task TutorialSerif::CoOpen()
{
    const TouchHold hold;
    // Asked for before the box is shown, so the wait below has a picture to wait for.
    ShowFace();
    co_await CoAwaitPictures(obj, 0.5);
    Show(obj);
    UpdateUI();
}

Signal<> TutorialSerif::Say(Part part)
{
    Signal said;
    Enable(part, said);
    return said;
}

void TutorialSerif::Loop(Part part)
{
    // lineIndex is read when the part ends. It then stands on that part's last line, so PartAfter
    // gives the following part.
    Enable(part, [this] { Loop(PartAfter(lineIndex)); });
}

void TutorialSerif::UpdateUI()
{
    const Line& line = BASE[lineIndex];
    nameText->text = CHARACTER_NAME;
    controller->ChangeCurrentText(line.text);
    ShowFace();
}

void TutorialSerif::ShowFace()
{
    const std::string pattern = BASE[lineIndex].facePattern;
    ShowPicture(*charaFace, PictureAddress::GetAdvFaceURL(CHARACTER_FACE_NAME, pattern), {.nativeSize = true});
}

void TutorialSerif::OnUpdate()
{
    nextMark->SetActive(controller->IsCompleteDisplayText());
}

void TutorialSerif::OnPointerDown(const PointerEvent&)
{
    PlaySound("OK2");
    CheckNext();
}

void TutorialSerif::CheckNext()
{
    if (!controller->IsCompleteDisplayText())
        return controller->OnTap();
    if (PartAfter(lineIndex) == BASE[lineIndex].part) {
        ++lineIndex;
        return UpdateUI();
    }
    // Emptied before the call, because Loop's callback stores a new one through Enable, and
    // clearing afterwards would lose it.
    std::exchange(onComplete, {})();
    // Release would stop the opening of a part that the callback has just started, which is why
    // Loop needs isLoop.
    if (!isLoop)
        Release();
}

void TutorialSerif::SetBG(bool flag)
{
    darkBG->SetActive(flag);
}

void TutorialSerif::Release()
{
    // Stopped first, or a pending CoOpen would show the box again after it is hidden.
    opening.Stop();
    nameText->text = "";
    ClearPicture(*charaFace);
    controller->ChangeCurrentText("");
    Hide(obj);
}

bool TutorialSerif::IsSpeaking() const
{
    // The opening counts too, since the box stays hidden while the face is loading.
    return obj->IsActive() || opening.IsRunning();
}

} // namespace game
