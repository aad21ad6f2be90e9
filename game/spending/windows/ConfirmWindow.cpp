/*
 * Holds the callback from Ask until a button is pressed, then closes the window and reports the
 * answer.
 */
#include "game/spending/windows/ConfirmWindow.h"

#include "game/sound/SoundManager.h"

namespace game {

REGISTER(ConfirmWindow)

void ConfirmWindow::Ask(Callback<bool> onResult, bool canAccept, bool sound)
{
    this->onResult = std::move(onResult);
    okButton->SetInteractable(canAccept);
    Open({}, sound);
}

void ConfirmWindow::OnAnswer(bool accepted)
{
    // A second press during closing is dropped, so one question gets one answer.
    if (GetState() != State::SHOW)
        return;
    PlaySound(accepted ? "OK2" : "WindowClose");
    // The member is emptied first, so the callback may call Ask again without its new callback
    // being lost.
    const Callback<> answer = [report = std::exchange(onResult, {}), accepted] { report(accepted); };
    Close(answersWhenClosed ? answer : Callback<>(), false);
    if (!answersWhenClosed)
        answer();
}

} // namespace game
