/*
 * Puts a message and one or two buttons on a BaseWindow. Open1 and Open2 store the callback and
 * choose the buttons; a tap hands the answer over and closes the window.
 */
#include "game/ui/framework/Dialog.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(Dialog)

void Dialog::Open(std::string msg, float delay)
{
    Open(delay);
    if (msgText)
        msgText->text = std::move(msg);
}

void Dialog::Open1(std::string msg, Callback<> onOk, float delay)
{
    Open(std::move(msg), delay);
    callback1 = std::move(onOk);
    ShowButtons(false);
}

void Dialog::Open2(std::string msg, Callback<int> onAnswer, float delay)
{
    Open(std::move(msg), delay);
    callback2 = std::move(onAnswer);
    ShowButtons(true);
}

void Dialog::ShowButtons(bool asks)
{
    SetActive(yes, asks);
    SetActive(no, asks);
    SetActive(ok, !asks);
}

// Nothing blocks touches while it closes, so the callbacks are taken out: a second tap finds none.
void Dialog::OnOkButton()
{
    PlaySound("OK");
    // Runs before Close, so the window still counts as open inside the callback.
    std::exchange(callback1, {})();
    Close();
}

void Dialog::OnYesNoButton(int v)
{
    // Other values make no sound, but still reach the callback and close the window.
    if (v == 0 || v == 1)
        PlaySound(v == 1 ? "OK" : "WindowClose");
    std::exchange(callback2, {})(v);
    Close();
}

} // namespace game
