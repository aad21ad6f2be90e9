/*
 * Plays the scene that downloads the bundles in bulk, from the first request to the change to the
 * main scene. The loader gathers the names and the scene transfers them, while a global panel
 * shows the count and calls back at the end; a movie or a slide show fills the time. The tests
 * shorten the list to finish quickly, or raise the panel's maximum so that the end is not reached.
 * Each test starts logged in and with the version loaded.
 */
#include "engine/io/Files.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/assets/download/DownloadProcess.h"
#include "game/core/state/FileLoader.h"
#include "game/core/state/Save.h"
#include "game/core/tasks/Fade.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "tests/game/assets/LoaderFixture.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using server::Damage;
using server::Fault;

constexpr const char* SCENE = "DownloadAssetBundle";
constexpr std::string_view BUNDLE_FOLDER = "/ab/v1/Android/";
// Stands last in the short list, so a fault on it holds up the end of a download and a request for
// it shows that the download had begun.
constexpr const char* LAST_BUNDLE = "image/background/std_bg_11.bundle";

class DownloadTest : public LoaderFixture {
public:
    static DownloadProcess& Panel() { return *GlobalUI::Get().downloadProcess; }
    static Save& Saved() { return Share::Get().save; }

    void PublishAShortList()
    {
        const std::string list = fmt::format("image/dummy/dummy.bundle\ndata/image_info.bundle\n{}", LAST_BUNDLE);
        test::PublishBundle(server, "file_list_first.bundle", test::BundleFile({{"file_list_first.txt", list}}));
    }

    // After a set has been downloaded once: there is no movie.
    void BeginLaterDownload()
    {
        PublishAShortList();
        // A version in the save marks that a set was downloaded before; a fresh save leads to the
        // movie instead.
        Saved().assetBundleVersion = 9;
        Loader().LoadAllBundles("Main", true);
    }

    // The download stays open for as long as the test likes.
    void HoldAtTheSlideShow()
    {
        BeginLaterDownload();
        StepUntil([] { return Panel().IsOpen(); });
        // Two more than will ever arrive: the count cannot reach the maximum, so the panel stays
        // open after all transfers are done.
        Panel().downloadCountMax += 2;
        Settle();
    }

    void NextSlide()
    {
        // Settling lets the change of slides finish, because a tap during the change is ignored.
        TapAt({320, 600});
        Settle();
    }

protected:
    void Start() override
    {
        LoaderFixture::Start();
        LogIn();
        ASSERT_TRUE(Await(Share::Get().fileLoader.CoLoadVersion())); // the title does this; the movies need it
    }
};

TEST_F(DownloadTest, ThePanelCountsAndCallsBackHalfASecondAfterTheEnd)
{
    // Two of three is 66.67 percent and is shown cut off, not rounded. The second StartDownload
    // comes while the first is running, and its callback is dropped.
    Panel().SetDownloadCount(2, 3);
    Panel().StartDownload([this] { trace += "first "; });
    Panel().StartDownload([this] { trace += "second "; });
    StepUntil([&] { return Sees("66%"); });

    Panel().SetDownloadCount(3, 3);
    StepUntil([&] { return Sees("100%"); });
    // The fifteenth step after the full count brings the callback; at 30 steps a second that is
    // the half second.
    Step(14);
    EXPECT_EQ(trace, "");
    Step();
    EXPECT_EQ(trace, "first ");
    EXPECT_FALSE(Panel().IsOpen());
}

TEST_F(DownloadTest, AClosedPanelForgetsItsCaller)
{
    Panel().SetDownloadCount(0, 1);
    Panel().StartDownload([this] { trace += "first "; });
    // Closing must also drop the callback, or "first" would be called when the next download ends.
    Panel().Close();
    // None of none counts as finished, so the second callback comes without any progress. The
    // false passed with it leaves the panel open afterwards.
    Panel().SetDownloadCount(0, 0);
    Panel().StartDownload([this] { trace += "second "; }, false);
    StepSeconds(1);

    EXPECT_EQ(trace, "second ");
    EXPECT_TRUE(Panel().IsOpen());
}

TEST_F(DownloadTest, AFirstStartGetsEverythingThroughBadLinesAndARestartAndNothingTwice)
{
    Loader().LoadAllBundles("Main", true);
    // Leaves the download in the middle, with some bundles cached, so that the restart has
    // something to resume.
    ASSERT_TRUE(StepUntil([] { return Panel().downloadCount > 40; }));
    const std::vector<std::string> names = Loader().LoadRequestAggregationBundleNames();
    Shot("movie");
    const size_t cached = Files::List(Files::SavedFolder() + "/bundles", Files::Depth::All).size();
    Restart();
    EXPECT_FALSE(Saved().assetBundleBatchDownload);

    server.Fail({.path = names.back(), .times = 2, .damage = Damage::CutShort});
    server.Fail({.path = names.back(), .damage = Damage::Corrupt});
    Loader().LoadAllBundles("Main", true);
    ASSERT_TRUE(AwaitScene("Main"));

    const size_t added = Files::List(Files::SavedFolder() + "/bundles", Files::Depth::All).size() - cached;
    const size_t transfers = std::ranges::count_if(server.Paths(), [](const std::string& path) {
        return path.starts_with(BUNDLE_FOLDER)
            && !AssetBundleManagerAsync::IsMustDownload(path.substr(BUNDLE_FOLDER.size()));
    });
    // After the restart each file added to the cache cost one transfer, and the last bundle cost
    // three more: two cut short and one corrupt. Index bundles are left out of the count because
    // they are never cached.
    EXPECT_EQ(transfers, added + 3);
    EXPECT_GE(cached + added, names.size());
    EXPECT_EQ(server.Requests("/bundle/set").size(), 1u);
    // Another restart shows that the flag and the version were written to the save and not merely
    // held in memory.
    Restart();
    EXPECT_TRUE(Saved().assetBundleBatchDownload);
    EXPECT_EQ(Saved().assetBundleVersion, 1);
}

TEST_F(DownloadTest, TheSlideShowFollowsTheMovieAndThePanelReturns)
{
    Loader().LoadAllBundles("Main", true);
    ASSERT_TRUE(StepUntil([] { return Panel().IsOpen(); }));
    // One more than will arrive keeps the download open until the movie has ended. During the
    // movie the panel is shrunk to 0.7; with the slides it must be back at full size and in its
    // place.
    Panel().downloadCountMax += 1;
    EXPECT_EQ(Panel().At("Panel").scale, Vec3(0.7f, 0.7f, 1));
    EXPECT_FALSE(Sees("アレックス"));

    ASSERT_TRUE(StepUntil([&] { return Sees("アレックス"); }));
    EXPECT_EQ(Panel().At("Panel").LocalPosition(), Vec3(0, -70, 0));
    EXPECT_EQ(Panel().At("Panel").scale, Vec3(1));
}

TEST_F(DownloadTest, MusicFollowsAMovieThatIsLongerThanTheDownload)
{
    // Three bundles are done before the movie is, so the scene has to wait for the movie and then
    // start the music of the main scene.
    PublishAShortList();
    Loader().LoadAllBundles("Main", true);
    ASSERT_TRUE(AwaitScene("Main"));
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "MainTheme");
}

TEST_F(DownloadTest, ALaterDownloadLeavesTheMusicAlone)
{
    // The sound table is needed before a piece can be played by name.
    Share::Get().soundMgr->LoadSoundMasterData();
    PlaySound("Mypage");
    BeginLaterDownload();
    ASSERT_TRUE(AwaitScene("Main"));
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Mypage");
}

TEST_F(DownloadTest, TheScreenIsNotLeftDarkWhileSlidesAndMoviesAreFetched)
{
    // The movie's request hangs, which holds the scene at the point where it is still fetching.
    // Half a second later the fade must be gone and the loading text visible.
    server.Fail({.path = "tutorial.mp4", .damage = Damage::NoAnswer});
    Loader().LoadAllBundles("Main", true);
    StepUntil([&] { return !server.Requests("tutorial.mp4").empty(); });
    StepSeconds(0.5);

    EXPECT_TRUE(Sees("旅のしたく") && Sees("Loading..."));
    EXPECT_FALSE(GlobalUI::Get().fade->image->Host().IsActive());
    Shot("loading");
}

TEST_F(DownloadTest, AFullDiskEndsAtTheTitleAndTheNextAttemptSucceeds)
{
    Files::SimulateFullDisk(true);
    BeginLaterDownload();
    ASSERT_TRUE(StepUntil([&] { return Sees("エラー番号:2002"); }));
    TapText("OK");
    AwaitScene("Title");
    EXPECT_FALSE(Panel().IsOpen());
    // The failed attempt must not be marked as done, or the next one would have nothing to do.
    EXPECT_FALSE(Saved().assetBundleBatchDownload);

    Files::SimulateFullDisk(false);
    BeginLaterDownload();
    AwaitScene("Main");
    StepSeconds(2);
    // Only the successful attempt reports to the server, so there is one such request after both.
    EXPECT_EQ(server.Requests("/bundle/set").size(), 1u);
    EXPECT_FALSE(Loader().IsBatchDownloadMain());
}

TEST_F(DownloadTest, SomebodyElsesLightFailureDoesNotStrandThePlayer)
{
    // The unanswered last bundle keeps the download open while an unrelated light request fails.
    // The clock is sped up in that request's failure callback, so the time-out of the last bundle
    // passes quickly only after the failure has been told.
    server.Fail({.path = LAST_BUNDLE, .damage = Damage::NoAnswer});
    BeginLaterDownload();
    StepUntil([] { return Panel().IsOpen(); });
    Loader().LoadRequest(BundleName("missing"), {}, [] { Clock::SetScale(20); }, false);

    AwaitScene("Main");
}

TEST_F(DownloadTest, AMissingSlideStopsTheSceneBeforeItsDownload)
{
    // The slides are fetched before the bundles. If one is missing for good, the error comes first
    // and the last bundle is not even asked for.
    server.Fail({.path = "download_serif/0017", .times = Fault::Always, .status = 404});
    BeginLaterDownload();
    StepUntil([&] { return Sees("エラー番号:2002"); });

    EXPECT_THAT(server.Requests(LAST_BUNDLE), testing::IsEmpty());
}

TEST_F(DownloadTest, WithoutAListTheSceneMakesItsOwn)
{
    Saved().assetBundleVersion = 9;
    // The scene is entered directly, without LoadAllBundles having gathered any names before.
    Scenes::Load(SCENE);
    StepUntil([] { return Panel().IsOpen(); });

    EXPECT_GT(Panel().downloadCountMax, 0);
}

TEST_F(DownloadTest, SlidesMoveOnAtATapOrByThemselves)
{
    HoldAtTheSlideShow();
    EXPECT_TRUE(Sees("火の戦士") && Sees("(cv: 見本ボイス)"));
    Shot("first-slide");

    TapAt({320, 600});
    // The first tap starts the change to the second slide. 0.8 seconds later the change is still
    // running, so the next tap must not skip on to the third.
    StepSeconds(0.8);
    NextSlide(); // during the change
    EXPECT_TRUE(Sees("リザ"));

    // Nothing happens for 13 seconds; within the next two the slide moves on by itself.
    StepSeconds(13);
    EXPECT_TRUE(Sees("リザ"));
    StepSeconds(2);
    EXPECT_TRUE(Sees("ケイト"));
}

TEST_F(DownloadTest, TheLastSlideIsSilentAndTheFirstFollows)
{
    HoldAtTheSlideShow();
    // Counts the taps: 17 of them lead from the first slide to the eighteenth and last, which
    // names no voice. One more tap returns to the first.
    for (int slide = 1; slide < 18; ++slide) {
        NextSlide();
        if (slide == 6 || slide == 17)
            Shot(fmt::format("slide-{}", slide));
    }
    EXPECT_TRUE(Sees("ロコとモコ"));
    EXPECT_FALSE(Sees("cv:"));

    NextSlide();
    EXPECT_TRUE(Sees("火の戦士"));
}

} // namespace
} // namespace game
