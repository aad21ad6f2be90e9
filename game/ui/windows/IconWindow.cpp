/*
 * Sets the message, the border and the buttons, then has Ask fill the single slot made by Init and
 * deliver the answer.
 */
#include "game/ui/windows/IconWindow.h"

#include "engine/ui/Text.h"

namespace game {

REGISTER(IconWindow)

void IconWindow::Init(const MainManager& manager)
{
    MakeSlots(manager, 1);
    Hide(obj);
}

void IconWindow::OpenCheck(const Param& param, Callback<bool> call)
{
    // The window is shared, so each way of opening must set the cancel button again; otherwise the
    // last one's choice would stay.
    Hide(buttonExCancel);
    Open(param, std::move(call));
}

void IconWindow::OpenSelect(const Param& param, Callback<bool> call)
{
    Show(buttonExCancel);
    Open(param, std::move(call));
}

void IconWindow::Open(const Param& param, Callback<bool> call)
{
    SetActive(objBorder, param.border);
    SetActive(buttonTopClose, param.close);
    SetActive(textMessageSub, !param.messageSub.empty());
    textMessage->text = param.message;
    textMessageSub->text = param.messageSub;
    Ask(param.title, {param.icon}, {.number = param.isUpUIObj}, std::move(call));
}

} // namespace game
