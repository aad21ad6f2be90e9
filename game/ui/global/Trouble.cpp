/*
 * Puts errors, questions and loading progress on screen through the common dialog and the global
 * progress bar.
 */
#include "game/core/state/Trouble.h"

#include "engine/io/Files.h"
#include "engine/text/Markup.h"
#include "game/data/master/Common.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

void TellDataError()
{
    // The callback ignores which button was pressed, so closing leads to the title in either case.
    CommonDialog().PresetOpenOk("エラー", "データエラーが発生しました\nタイトルに戻ります",
        {.useTopClose = false, .onClose = [](ButtonResultID) { ChangeScene("Title"); }});
}

std::string StorageErrorText()
{
    // The message carries markup, so the folder passes through Literal lest characters in its path
    // be read as tags.
    return fmt::format("データを保存できませんでした\n空き容量と書き込みの許可を\nご確認ください\n<size=18>{}</size>",
        Literal(Files::SavedFolder()));
}

void AskPlayer(std::string question, Callback<bool> onAnswer)
{
    // BUTTON_2 is the yes; another result answers false.
    const auto onClose = [onAnswer](ButtonResultID pressed) { onAnswer(pressed == ButtonResultID::BUTTON_2); };
    CommonDialog().PresetOpenCancelOk(Common::COMMON_TITLE, std::move(question), {.onClose = onClose});
}

void ShowLoadingProgress(std::optional<float> share)
{
    if (share)
        GlobalUI::Get().progressBar->Set(true, "Loading...", *share);
    else
        GlobalUI::Get().progressBar->Show(false);
}

} // namespace game
