/*
 * Shows name, line and small face, and turns taps into steps of the story. A tap ends auto and
 * skip, then either completes the line or calls the player's Do. A watching task brings up the
 * arrow and the backlog's button once the line is complete, and on auto another task calls Do by
 * itself. Both are stopped before they are started anew, so there is one of each at most.
 */
#include "game/story/player/window/AdvUI.h"

#include "engine/ui/Image.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/script/CommandPlayer.h"
#include "game/story/player/window/AdvGetItem.h"
#include "game/story/player/window/LogWindowRich.h"
#include "game/story/player/window/MangaController.h"
#include "game/story/player/window/TextController.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game::adv {

REGISTER(AdvUI)

namespace {

constexpr float AUTO_PAUSE = 1; // seconds before and after each step

} // namespace

void AdvUI::Init(CommandPlayer& player)
{
    cmdPlayer = player;
    ChangeNameText("");
    mainText->ChangeCurrentText("");
    Hide(arrow);
}

void AdvUI::ChangeNameText(const std::string& str)
{
    nameText->text = str;
    SetActive(namePlate, !str.empty());
}

void AdvUI::ChangeMainText(const std::string& str, float speedRate)
{
    // The log takes the name from the window, so ChangeNameText must be called before this for a
    // new speaker.
    logWindow->SetLog({nameText->text, str});
    mainText->ChangeCurrentText(str);
    mainText->ChangeInterval(speedRate, true);
}

// Places are not shown.
void AdvUI::ChangePlaceText(const std::string&)
{
    placeText->text.clear();
}

bool AdvUI::IsCompleteDisplayText() const
{
    return mainText->IsCompleteDisplayText();
}

void AdvUI::OnTextChange()
{
    // A watch left over from the line before could otherwise show the arrow too early or hide it
    // again.
    textCheck.Stop();
    textCheck = Run(CoTextCheck());
}

Task AdvUI::CoTextCheck()
{
    ShowReady(false);
    co_await Until([&] { return IsCompleteDisplayText(); });
    ShowReady(true);
}

void AdvUI::ShowReady(bool ready)
{
    SetActive(arrow, ready);
    logButton->SetInteravtable(ready);
}

void AdvUI::ChangeFace(std::shared_ptr<Sprite> sprite)
{
    SetActive(faceFrame, sprite != nullptr);
    miniFace->sprite = std::move(sprite);
    // Undoes a DimFace, so that a new face starts bright.
    miniFace->color = Color::White();
}

void AdvUI::DimFace()
{
    miniFace->color = dimmedFace;
}

void AdvUI::ClearFace()
{
    ChangeFace(nullptr);
}

void AdvUI::OnMessTap()
{
    EndAuto();
    EndSkip();
    // The first tap on an unfinished line only completes it; the next one moves the story on.
    if (!IsCompleteDisplayText())
        return mainText->OnTap();
    ShowReady(false);
    cmdPlayer->Do();
}

void AdvUI::OnTapSkip()
{
    PlaySound("OK2");
    EndAuto();
    cmdPlayer->ChangeSkip();
}

void AdvUI::OnTapAuto()
{
    PlaySound("OK2");
    EndSkip();
    ChangeAuto();
}

void AdvUI::OnTapLog()
{
    EndAuto();
    logWindow->Open(bgTexture);
}

void AdvUI::EndAuto()
{
    // ChangeAuto switches either way, so without this check ending auto would turn it on.
    if (cmdPlayer->IsAuto())
        ChangeAuto();
}

void AdvUI::ChangeAuto()
{
    cmdPlayer->ChangeAuto();
    SetActive(autoLamp, cmdPlayer->IsAuto());
    // This is the only way out of CoAuto, which loops without end.
    AutoTask.Stop();
    if (cmdPlayer->IsAuto())
        AutoTask = Run(CoAuto());
}

void AdvUI::EndSkip()
{
    if (cmdPlayer->IsSkip())
        cmdPlayer->ChangeSkip();
}

Task AdvUI::CoAuto()
{
    for (;;) {
        co_await Until([&] { return IsCompleteDisplayText(); });
        co_await Seconds(AUTO_PAUSE);
        getItem->Close();
        cmdPlayer->Do();
        // Gives the next line time to begin, as the old one would still count as complete. Two
        // steps are thus at least two seconds apart.
        co_await Seconds(AUTO_PAUSE);
    }
}

} // namespace game::adv
