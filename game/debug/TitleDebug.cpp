/*
 * Runs the debug panel over the title, which switches the server or the bundle environment and
 * resets the saves. SetUI is the one place that draws the panel, so handlers change their data and
 * then call it again with the current state. Changes to the saves ask through CoAsk first. A new
 * server and a reset both go through ResetSaves and end in the title scene, while a new bundle
 * environment is stored alone and leaves the other saves as they are.
 */
#include "game/debug/TitleDebug.h"

#include "engine/scene/Object.h"
#include "game/boot/StartUp.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/ui/global/Tell.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(TitleDebug)

namespace {

// The texts are taken by value, so the coroutine owns them while the dialog is open. Any answer
// other than BUTTON_2 counts as no.
TaskOf<bool> CoAsk(std::string title, std::string question, bool useTopClose = false)
{
    co_return co_await CommonDialog().PresetOpenCancelOk(title, question, {.useTopClose = useTopClose})
        == ButtonResultID::BUTTON_2;
}

void TellAndRestart(std::string title, std::string message)
{
    CommonDialog().PresetOpenOk(std::move(title), std::move(message), {.onClosed = [] { ChangeScene("Title"); }});
}

// Clears each save and writes it out at once; param is cleared in memory. The bundle environment
// is set to the same id as the server.
void ResetSaves(ServerID id)
{
    Share& share = Share::Get();
    share.saveQB.Clear();
    share.FileSaveQB();
    share.saveLink.Clear();
    share.FileSaveLink();
    share.save.Clear();
    // These two values belong after Clear, which would wipe them, and before FileSave, which
    // stores them.
    share.save.debugServer = ToInt(id);
    share.save.SetReserveInt(Save::ReserveIntIndex::DebugBundlePath, ToInt(id));
    share.FileSave();
    share.saveLogin.Clear();
    share.FileSaveLogin();
    share.param.Clear();
}

} // namespace

void TitleDebug::SetUI(int index)
{
    // OnClickState passes state + 1, so the taps run 0, 1, 2 and the 3 after Invisible wraps to
    // Collapsed.
    state = index > Invisible ? Collapsed : index;
    SetActive(badge, state != Invisible);
    debugWindow->SetActive(state == Open);
    // No list equals null, so this closes all three.
    if (state != Open)
        ToggleList(nullptr);

    const std::string bundle = GetServerName(GetSaveBundleServerId());
    stateText->text =
        fmt::format("{}\n<size=20>バンドルは<color=red>{}</color></size>", GetServerName(GetSaveServerId()), bundle);
    // The fallback is read even when the server has a colour of its own, so Devel must have one.
    badge->color = GetServerColor(GetSaveServerId()).value_or(*GetServerColor(ServerID::Devel));
    bundleStateText->text = fmt::format("バンドルの環境選択\n(現在: <color=red>{}</color>)", bundle);
    testTutorialText->text = tutorial ? "チュートリアル\nON" : "チュートリアル\nOFF";
}

// Opens the given list and closes the others. A list that is already open closes too, so its
// button works as a switch.
void TitleDebug::ToggleList(const Object* list)
{
    for (const Ref<Object>& each : {serverWindow, bundleWindow, notificationTest})
        each->SetActive(each == list && !each->IsActive());
}

Task TitleDebug::SetServer(ServerID id)
{
    // For the current server the condition ends before the question, and no dialog opens.
    if (id == GetSaveServerId()
        || !co_await CoAsk("警告",
            fmt::format(
                "サーバーを\n「<color=#FF1E1EFF>{}</color>」\nに変更しますか？\nセーブデータがリセットされます\n",
                GetServerName(id))))
        co_return;
    // The saves are reset only after this succeeds; on failure they keep the old server.
    if (!Utils::DataClear())
        co_return TellAndRestart("エラー", "サーバーの変更に失敗しました\nアプリを再起動し、再度お試し下さい");
    ResetSaves(id);
    TellAndRestart("確認", "サーバーを変更しました\nアプリの再起動をお願いします");
}

Task TitleDebug::SetBundle(ServerID id)
{
    if (id == GetSaveBundleServerId()
        || !co_await CoAsk("警告",
            fmt::format("バンドルの環境を\n「<color=#FF1E1EFF>{}</color>」\nに変更しますか？\n", GetServerName(id))))
        co_return;
    Share::Get().save.SetReserveInt(Save::ReserveIntIndex::DebugBundlePath, ToInt(id));
    Share::Get().FileSave();
    co_await Tell("バンドルの環境を変えました。");
    // SetUI closes the lists only when the panel is not open, so this one is hidden by hand before
    // the texts are redrawn.
    Hide(bundleWindow);
    SetUI(state);
}

Task TitleDebug::OnClickSaveClearButton()
{
    if (!co_await CoAsk("確認", "セーブデータをリセットしますか？\n※デバッグ用の機能です", true))
        co_return;
    // Whatever server was chosen before, a reset leads back to Devel for both the server and the
    // bundles.
    ResetSaves(ServerID::Devel);
    TellAndRestart("確認", "セーブデータをリセットしました\nアプリの再起動をお願いします。");
}

void TitleDebug::OnClickTutorialButton()
{
    tutorial = !tutorial;
    SetUI(state);
}

void TitleDebug::OnClickStoreButton()
{
    Common::OpenStore();
}

} // namespace game
