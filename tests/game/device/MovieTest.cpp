/*
 * Drives a MovieManager against a test server, from queued names through download to playback, and
 * checks when isMovieEnd and IsPlayFile turn true. SetUp runs the load of the version list to its
 * end before it spawns the manager. AddFile names what to fetch, Play names what to show, and the
 * server's request log tells how often a file was fetched.
 */
#include "game/device/MovieManager.h"

#include "engine/io/Files.h"
#include "engine/scene/Template.h"
#include "engine/video/VideoPlayer.h"
#include "game/core/state/FileLoader.h"
#include "game/device/MovieController.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tests/support/Online.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

struct Movies : ServedGame {
    void SetUp() override
    {
        ServedGame::SetUp();
        LoadVersions();
        movies = Spawn<MovieManager>("Prefab/Movie/MovieManager", &Ui());
    }

    void LoadVersions()
    {
        TaskHandle load = RunDetached(Share::Get().fileLoader.CoLoadVersion());
        StepUntil([&] { return load.HasEnded(); });
    }

    void PlayOpening()
    {
        movies->AddFile(std::vector<std::string>{"opening.mp4", "tutorial.mp4"});
        movies->Play("opening.mp4", nullptr, true, 0.7f);
    }

    void AwaitStart()
    {
        StepUntil([&] { return movies->IsPlayFile(); });
    }

    size_t Downloads(const std::string& name) { return server.Requests("/movie/" + name + ".mp4").size(); }

    Ref<MovieManager> movies;
};

TEST_F(Movies, AreAllFetchedOnceBeforeTheFirstPlays)
{
    PlayOpening();
    EXPECT_FALSE(Sees("スキップ"));
    AwaitStart();
    EXPECT_EQ(Downloads("tutorial"), 1u);
    StepSeconds(3);
    Shot("opening");
    EXPECT_FALSE(movies->isMovieEnd);
    StepSeconds(3.2);
    EXPECT_TRUE(movies->isMovieEnd);

    PlayOpening();
    AwaitStart();
    TapText("スキップ");
    EXPECT_TRUE(movies->isMovieEnd);
    EXPECT_FALSE(Sees("スキップ"));
    // Still 1 after the second PlayOpening, so a file that has been fetched is played from its
    // local copy.
    EXPECT_EQ(Downloads("opening"), 1u);
}

TEST_F(Movies, ARetryGoesOnWithTheFileThatFailed)
{
    server.Fail({.path = "/movie/tutorial.mp4", .status = 500});
    PlayOpening();
    StepUntil([&] { return Sees("2097168"); });
    // One of the two queued files has arrived, hence 1 / 2 = 0.5.
    EXPECT_EQ(movies->At<MovieController>().progress, 0.5f);
    Settle();
    Tap(CommonDialog().At("Button2"));
    AwaitStart();
    EXPECT_EQ(Downloads("opening"), 1u);
    // The refused request and the retry make 2, while the finished opening stays at 1.
    EXPECT_EQ(Downloads("tutorial"), 2u);
}

TEST_F(Movies, OneThatCannotBePlayedEndsAfterItsDialog)
{
    server.PublishFile("/ab/v1/movie/bad.mp4", "noise");
    // The listed hash matches the published bytes, so the file passes as a good download and the
    // failure comes from playing it. The list has to be loaded again, as SetUp read it before this
    // entry existed.
    server.PublishFile("/ab/v1/movie/version.txt", "bad.mp4," + FileLoader::HashOf(AsBytes("noise")) + ",1");
    LoadVersions();
    movies->AddFile("bad.mp4");
    movies->Play("bad.mp4", nullptr, false, 1);
    StepUntil([&] { return Sees("再生できません"); });
    EXPECT_FALSE(movies->isMovieEnd);
    TapText("OK");
    StepUntil([&] { return movies->isMovieEnd && movies->IsPlayFile(); });
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(Movies, OneWithoutALocalCopyEndsAtOnce)
{
    movies->Play("opening.mp4", nullptr, false, 1);
    EXPECT_TRUE(movies->isMovieEnd);
    EXPECT_TRUE(movies->IsPlayFile());
}

TEST_F(Movies, GoOnAMomentAfterTheGameHasComeBack)
{
    PlayOpening();
    AwaitStart();
    Step(30);
    VideoPlayer& player = movies->At<VideoPlayer>();
    float position = player.Position();
    // The second round shows that another pause starts the wait anew: the movie stands still for
    // 1.4 seconds after both resumes.
    for (int pause = 0; pause < 2; ++pause) {
        World::Get().Pause();
        World::Get().Resume(10);
        StepSeconds(1.4);
        EXPECT_EQ(player.Position(), position);
    }
    StepSeconds(0.5);
    // 1.4 + 0.5 = 1.9 seconds have passed since the last resume and the movie moved on by about
    // 0.35, so it waits roughly 1.5 seconds.
    EXPECT_THAT(player.Position() - position, testing::FloatNear(0.35f, 0.1f));
}

} // namespace
} // namespace game
