/*
 * Checks the estimate of download times and the question that shows it. The window is opened twice
 * in one test, and CoAsk writes each answer to the trace once the player has given it.
 */
#include "game/account/DataDownLoadWindow.h"

#include "game/account/DownloadEstimate.h"
#include "game/core/state/Save.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

TEST(DownloadEstimate, MinutesAreRoundedUp)
{
    // Megabytes, then minutes on the fast and on the slow line. Nothing takes 0 minutes, 1 MB
    // already a whole one, and 23 MB just pass into a second one on the slow line.
    const std::tuple<int, int, int> cases[] = {{0, 0, 0}, {1, 1, 1}, {23, 1, 2}, {1200, 7, 54}};
    for (const auto& [megabytes, fast, slow] : cases) {
        EXPECT_EQ(DownloadEstimateText(megabytes),
            fmt::format("Wi-Fi、4G回線で約{}分、\n3G回線で約{}分以上かかります。", fast, slow));
    }
}

class DownloadQuestion : public BeforeMainScene {
protected:
    Task CoAsk(Ref<DataDownLoadWindow> window) { trace += co_await window->Open() ? "yes " : "no "; }
};

TEST_F(DownloadQuestion, EveryOpeningAsksAnewAndOnlyTheFirstDownloadTellsItsSize)
{
    auto& window = Spawn<DataDownLoadWindow>("Prefab/Title/DataDownLoadWindow", &Ui());
    Share::Get().save.assetBundleVersion = 0;
    RunDetached(CoAsk(window));
    Settle();
    EXPECT_TRUE(Sees("3G回線で"));
    TapText("ダウンロード");
    Settle();

    // With a version stored the download is an update, which is asked about in other words and
    // without the estimate.
    Share::Get().save.assetBundleVersion = 1;
    RunDetached(CoAsk(window));
    Settle();
    EXPECT_EQ(trace, "yes ");
    EXPECT_TRUE(Sees("更新データをダウンロードします。"));
    EXPECT_FALSE(Sees("3G回線で"));
    TapText("戻る");
    Settle();
    EXPECT_EQ(trace, "yes no ");
}

} // namespace
} // namespace game
