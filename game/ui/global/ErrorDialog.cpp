/*
 * Shows errors in the common dialog under one fixed title, with OK alone or with a choice. The
 * overloads for a code turn it into text and pass that to those for a message, where an empty text
 * becomes the general one. The result comes through a callback or, with CoOpenOK, by awaiting the
 * press.
 */
#include "game/ui/global/ErrorDialog.h"

#include "game/core/state/Share.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

constexpr auto ERROR_TITLE = "エラー";
constexpr auto ERROR_MESSAGRE = "エラーが発生しました";

std::string OrDefault(std::string message)
{
    return message.empty() ? ERROR_MESSAGRE : message;
}

SimpleStretchWindow::Answer Open(std::string message, SimpleStretchWindow::OnClose onPressed = {})
{
    return CommonDialog().PresetOpenOk(
        ERROR_TITLE, OrDefault(std::move(message)), {.useTopClose = false, .onClose = std::move(onPressed)});
}

} // namespace

std::string ErrorDialog::GetErrorMessage(ErrorCodeType id)
{
    // These are only words: the question about a retry needs a dialog with a choice, and the
    // return to the title is up to the caller.
    switch (id) {
    case ErrorCodeType::NETWORK_CONNECT_ERROR: return "通信接続エラー\nリトライしますか？";
    case ErrorCodeType::TO_TITLE_ERROR: return "エラーが発生しました\nタイトルに戻ります";
    case ErrorCodeType::MONEY_ERROR: return "所持金が不足しています";
    default: return ERROR_MESSAGRE;
    }
}

void ErrorDialog::OpenOK(std::string message, Callback<> onComplete)
{
    Open(std::move(message), onComplete);
}

void ErrorDialog::OpenOK(ErrorCodeType id, Callback<> onComplete)
{
    OpenOK(GetErrorMessage(id), std::move(onComplete));
}

Task ErrorDialog::CoOpenOK(std::string message)
{
    co_await Open(std::move(message)).AtPress();
}

Task ErrorDialog::CoOpenOK(ErrorCodeType id)
{
    co_await CoOpenOK(GetErrorMessage(id));
}

void ErrorDialog::OpenCancelOk(std::string message, Callback<bool> onResult)
{
    // Only BUTTON_2 counts as consent; any other result is passed on as false.
    CommonDialog().PresetOpenCancelOk(ERROR_TITLE, OrDefault(std::move(message)),
        {.onClose = [onResult](ButtonResultID pressed) { onResult(pressed == ButtonResultID::BUTTON_2); }});
}

void ErrorDialog::OpenCancelOk(ErrorCodeType id, Callback<bool> onResult)
{
    OpenCancelOk(GetErrorMessage(id), std::move(onResult));
}

void ReturnToTitleAfterError()
{
    // The scene changes in the callback, so the message stays until the player has answered it.
    Share::Get().errorDialog->OpenOK(ErrorCodeType::TO_TITLE_ERROR, [] { ChangeScene("Title"); });
}

} // namespace game
