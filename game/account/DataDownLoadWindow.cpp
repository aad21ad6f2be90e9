/*
 * Measures the first download, fills in the texts, opens the window and then waits on a signal
 * that either button fires. Both buttons answer from the callback they give to Close, so the
 * waiting caller goes on only after the closing has come that far.
 */
#include "game/account/DataDownLoadWindow.h"

#include "engine/ui/Text.h"
#include "game/account/DownloadEstimate.h"
#include "game/boot/StartUp.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(DataDownLoadWindow)

namespace {

constexpr char FIRST_TEXT[] =
    "ゲームデータをダウンロードします。\n<size=16>(既にデータがある場合は差分のみダウンロードします。)</size>";
constexpr char UPDATE_TEXT[] = "更新データをダウンロードします。";

} // namespace

TaskOf<bool> DataDownLoadWindow::Open()
{
    co_await Utils::CoUpdateAssetBundleDownloadSizeFirstMB();
    const int megabytes = Utils::AssetBundleDownloadSizeFirstMB();
    // A saved version of 0 counts as having no data yet; it picks the first text and shows the
    // size block.
    const bool isFirst = Share::Get().save.assetBundleVersion == 0;
    descText->text = isFirst ? FIRST_TEXT : UPDATE_TEXT;
    downloadSizeText->text = std::to_string(megabytes);
    downloadSpeedText->text = DownloadEstimateText(megabytes) + "\n通信環境により前後します。";
    SetActive(dataSizeObj, isFirst);

    // Must be in place before the window opens, since the buttons answer through it.
    Signal<bool> result;
    onResult = result;
    UIWindowBase::Open();
    co_return co_await result;
}

void DataDownLoadWindow::OnClick_DownLoadButton()
{
    PlaySound("OK2");
    Close([this] { onResult(true); }, false);
}

void DataDownLoadWindow::OnClickClose()
{
    Close([this] { onResult(false); });
}

} // namespace game
