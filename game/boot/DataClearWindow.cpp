/*
 * Clears the downloaded data once the player confirms, and tells how it went before the window
 * closes. Confirming runs CoClear, which puts up the busy indicator, clears, shows the outcome and
 * then calls back with true. Returning calls back with false and touches no data.
 */
#include "game/boot/DataClearWindow.h"

#include "game/boot/StartUp.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(DataClearWindow)

namespace {

constexpr char RESULT_TEXT[] = "データの削除が完了しました。";
constexpr char RESULT_SUBTEXT[] =
    "つづいて、データの再ダウンロードを行います。\n一度タイトルへ戻り、画面をタップしてください。";
constexpr char FAILURE_TEXT[] = "データ修復に失敗しました\nアプリを再起動し、再度お試し下さい";

Task CoTell(bool hasSucceeded)
{
    if (hasSucceeded) {
        co_await CommonDialog().Open({.titleText = "データ修復",
            .messageText = RESULT_TEXT,
            .subMessageText = RESULT_SUBTEXT,
            .button1 = {.enable = true, .label = SimpleStretchWindow::ButtonLabelId::GO_TO_TITLE},
            .useTopClose = false});
    } else {
        co_await CommonDialog().PresetOpenOk("エラー", FAILURE_TEXT, {.useTopClose = false});
    }
}

} // namespace

void DataClearWindow::Open(Callback<bool> onResult)
{
    this->onResult = std::move(onResult);
    UIWindowBase::Open();
}

void DataClearWindow::OnClickOK()
{
    // Blocked before the task starts, so that a second press cannot start a second clearing.
    BlockTouches(true);
    PlaySound("OK2");
    Run(CoClear());
}

void DataClearWindow::OnClickReturn()
{
    Close([this] { onResult(false); });
}

Task DataClearWindow::CoClear()
{
    Signal<> isBusyShown;
    Api().Indicator(true, isBusyShown);
    // DataClear runs in one go without yielding, so no frame is drawn meanwhile. The indicator has
    // to be on show before that, or the game would seem frozen.
    co_await isBusyShown;
    const bool hasSucceeded = Utils::DataClear();
    Api().Indicator(false);
    co_await CoTell(hasSucceeded);
    // True even after a failure, since part of the data may be gone by then.
    Close([this] { onResult(true); }, false);
}

} // namespace game
