/*
 * Downloads what the show of a draw needs, kind by kind for all the units, while a bar tells how
 * far it is. Each step waits for its file and passes the outcome to CoExpect, which lets a success
 * through and holds the coroutine for good after a failure. The Progress object lives as long as
 * the download and counts the files, and its own task animates the bar from that count.
 */
#include "game/gacha/page/GachaDownload.h"

#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"

#include <fmt/format.h>

namespace game {

namespace {

// Ten units make 4 * 10 + 2 = 42. The count starts at 2, and the four loops below add one for each
// unit, so it ends exactly at the total.
constexpr int FILES_OF_A_UNIT = 4, FILES_AT_THE_START = 2;
constexpr int END_FRAMES = 10;
constexpr int FULL = 100;

// The bar fills once for each file, and is put away however the download ends.
class Progress {
public:
    explicit Progress(size_t units) : downloadFileCountMax(FILES_OF_A_UNIT * units + FILES_AT_THE_START)
    {
        bar->SetScaleSize(0.6f, 0.6f);
        bar->SetPosition(177, -220);
        updates = bar->Run(CoUpdateProgressBar());
    }

    ~Progress()
    {
        // Stopped first, as another pass of the task would show the bar again.
        updates.Stop();
        // The bar may be gone before the download is.
        if (!bar)
            return;
        bar->Show(false);
        bar->ResetScaleSize();
        bar->ResetPosition();
    }

    void CountFile() { ++downloadFileCount; }

private:
    Task CoUpdateProgressBar()
    {
        for (int rate = 0, filled = 0;; co_await NextFrame()) {
            // Goes half of the way left, rounded up so that it arrives: with one file waiting, 0
            // becomes 50, 75, 88, 94, 97, 99 and 100. With none waiting it stays at 0, and with
            // two it fills in one step.
            rate = std::min(FULL, rate + ((downloadFileCount - filled) * FULL - rate + 1) / 2);
            bar->Set(true, "Downloading...", fmt::format("{} / {}", downloadFileCount, downloadFileCountMax),
                static_cast<float>(rate) / FULL);
            // Starts over for the next file, but stays full once the last one is counted.
            if (rate == FULL && downloadFileCount < downloadFileCountMax) {
                ++filled;
                rate = 0;
            }
        }
    }

    Ref<ProgressBar> bar = GlobalUI::Get().progressBar;
    int downloadFileCount = FILES_AT_THE_START, downloadFileCountMax;
    TaskHandle updates;
};

Task CoExpect(bool hasCome)
{
    if (hasCome)
        co_return;
    DataLoader& loader = *Share::Get().dataloader;
    loader.Run(loader.ErrorRoutine("通信エラー",
        "サーバ通信が途切れたため\n演出が正常に終了しませんでした。\n\nユニットが正常に取得されたかは\n"
        "メニュー＞ヘルプ＞ガチャ履歴\nからご確認いただけます。",
        true));
    // Nothing can fire this signal, so the caller never goes on. The error routine runs on the
    // loader and doesn't depend on this task.
    co_await Signal<>();
}

Task CoFetch(std::string bundle)
{
    // Both callbacks hold copies that fire the signal awaited below; one reports success, the
    // other failure.
    Signal<bool> hasCome;
    Share::Get().dataloader->DownloadRequest(
        std::move(bundle), [hasCome](const LoadResult&) { hasCome(true); }, [hasCome] { hasCome(false); }, false);
    co_await CoExpect(co_await hasCome);
}

const UnitListData& RowOf(const GachaUnitParam& unit)
{
    return Tables().GetUnitListDataTable().At(unit.id);
}

} // namespace

TaskOf<std::vector<GachaUnitParam>> CoDownLoadAssetBundles(std::vector<GachaUnitParam> units)
{
    Progress progress(units.size());
    for (const GachaUnitParam& unit : units) {
        co_await CoFetch(BundleName("sound/voice/" + RowOf(unit).identification_name));
        progress.CountFile();
    }
    // By reference, since the picture is stored in the unit that is handed back.
    for (GachaUnitParam& unit : units) {
        unit.Character = (co_await CoLoadPicture(PictureAddress::GetUnitWholeBodyURL(unit.id))).texture;
        co_await CoExpect(unit.Character != nullptr);
        progress.CountFile();
    }
    for (const GachaUnitParam& unit : units) {
        if (RowOf(unit).is_adv_download)
            co_await CoFetch("image/adv_face/" + RowOf(unit).identification_name);
        // Counted even when the unit has no faces to fetch, or the count would fall short of the
        // total.
        progress.CountFile();
    }
    for (const GachaUnitParam& unit : units) {
        // One for each unit, so that it tells of this load alone.
        const Signal<> failed;
        co_await CoUtils::CoLoad({RowOf(unit).chara_id}, CoUtils::UNIT_MODELS, {}, {}, failed, false);
        co_await CoExpect(!failed.HasCome());
        progress.CountFile();
    }
    // Time for the bar to fill: from 0 it takes seven steps, one a frame.
    co_await Frames(END_FRAMES);
    co_return units;
}

} // namespace game
