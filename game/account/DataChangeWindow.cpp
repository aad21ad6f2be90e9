/*
 * Lets OK be pressed only while the field holds exactly eight UTF-16 units, and answers false
 * through the callback given at opening when the player closes it.
 */
#include "game/account/DataChangeWindow.h"

#include "engine/controls/InputField.h"
#include "engine/format/Utf16.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(DataChangeWindow)

void DataChangeWindow::Open(Callback<bool> onResult)
{
    this->onResult = std::move(onResult);
    inputfield->limit = MAX_CODE_LENGTH;
    inputfield->SetText("");
    // The field has just been emptied, so OK starts disabled.
    CheckInput();
    UIWindowBase::Open();
}

void DataChangeWindow::CheckInput()
{
    okButton->SetInteractable(Utf16Length(inputfield->GetText()) == MAX_CODE_LENGTH);
}

void DataChangeWindow::OnClickOkButton()
{
    PlaySound("OK2");
}

void DataChangeWindow::OnClickClose()
{
    // The answer goes out before the window begins to close.
    onResult(false);
    Close();
}

} // namespace game
