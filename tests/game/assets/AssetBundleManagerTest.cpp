/*
 * Drives the bundle manager against a server object that can be told to fail, and checks what
 * callers are told, what is transferred and what stays in memory or in the cache. Requests are
 * built by Request or LightRequest, whose callbacks append to the shared trace; Answers lets the
 * manager fall idle and takes the trace away. The server's request log shows whether a bundle came
 * over the line, and the manager's reference counts show who still holds it. Initialisation has to
 * be finished before a bundle is asked for, so SetUp waits for it and then forgets the requests it
 * cost.
 */
#include "game/assets/AssetBundleManagerAsync.h"

#include "engine/assets/Bundle.h"
#include "engine/base/Random.h"
#include "engine/io/Files.h"
#include "engine/scene/Object.h"
#include "server/Server.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/PhoneLine.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using server::Damage;
using server::Fault;
using Manager = AssetBundleManagerAsync;

class AssetBundleManagerTest : public Stage {
public:
    void SetUp() override
    {
        // Each bundle holds its own name as text, so the trace shows which bundle really answered.
        for (const char* name : {"a", "b", "c", "d", "e", "f", "g", "sound/bgm/theme", "image/dummy/dummy"})
            files[BundleName(name)] = test::BundleFile({{"text.txt", name}});
        url = test::PublishBundleSet(server, files);
        manager.emplace(NewObject("Loader").Add<Component>(), url);
        AwaitReady();
    }

    void TearDown() override
    {
        // The manager was built on a component of a stage object, so it has to go before the stage
        // does.
        manager.reset();
        Stage::TearDown();
    }

    // Forgetting the requests here lets Transfers count from zero after every initialisation,
    // without the lists that were just fetched.
    void AwaitReady()
    {
        StepUntil([&] { return manager->IsInitialize(); });
        server.ForgetRequests();
    }

    // Writes the bundle's text to the trace, "-" for a download and "failed" for a failure.
    Manager::LoadInfo Request(const std::string& name)
    {
        return {.bundleName = BundleName(name),
            .assetName = "key",
            .callbackSuccess =
                [this](const LoadResult& result) {
                    trace += (result.at("key") ? result.at("key")->TextAt("text") : "-") + " ";
                },
            .callbackFailed = [this] { trace += "failed "; }};
    }

    // A light request gives up about eight seconds into a dead line, where the heavy one from
    // Request waits on; the tests of gaps below depend on that difference.
    Manager::LoadInfo LightRequest(const std::string& name)
    {
        Manager::LoadInfo request = Request(name);
        request.isHeavyCheck = false;
        return request;
    }

    // What the callbacks wrote until the manager fell idle.
    std::string Answers()
    {
        // The trace is emptied as it is read, so a second call in the same test sees only what
        // came after the first.
        Settle();
        return std::exchange(trace, "");
    }

    // The slash in front fixes where the name begins, so "a" cannot match a longer name that
    // merely ends in it.
    size_t Transfers(const std::string& name) { return server.Requests("/" + BundleName(name)).size(); }
    int References(const std::string& name) { return manager->Loaded().ReferenceCount(BundleName(name)); }

    server::Server server;
    std::map<std::string, std::string> files;
    std::string url;
    std::optional<Manager> manager;
};

TEST_F(AssetBundleManagerTest, RequestsShareATransferAndHoldAReferenceEach)
{
    manager->LoadAsset(Request("a"));
    manager->LoadAsset(Request("a"));
    // No callback runs inside LoadAsset itself; even a bundle that is already loaded answers in a
    // later step, as the third request shows.
    EXPECT_EQ(trace, "");
    EXPECT_EQ(Answers(), "a a ");

    manager->LoadAsset(Request("a"));
    Step();
    EXPECT_EQ(trace, "a ");
    EXPECT_EQ(Transfers("a"), 1u);

    // Three loads left three references, so the unloads count down 2, 1, 0. The fourth unload has
    // nothing to release and the count stays at 0 rather than going negative.
    for (const int left : {2, 1, 0, 0}) {
        manager->UnloadBundle(BundleName("a"), false);
        EXPECT_EQ(References("a"), left);
    }
}

TEST_F(AssetBundleManagerTest, ACallbackThatReleasesLeavesTheBundleToTheNext)
{
    Manager::LoadInfo releasing = Request("a");
    // The first caller gives its reference back from within its own callback, while the second is
    // still waiting for the same bundle. Two loads less one unload leave the count of 1, and the
    // second caller must still get its text.
    releasing.callbackSuccess = [&] { manager->UnloadBundle(BundleName("a"), true); };
    manager->LoadAsset(releasing);
    manager->LoadAsset(Request("a"));

    EXPECT_EQ(Answers(), "a ");
    EXPECT_EQ(References("a"), 1);
}

TEST_F(AssetBundleManagerTest, UnloadingAllFreesTheMemoryAndMaySpareTheMusic)
{
    for (const char* name : {"a", "a", "sound/bgm/theme"})
        manager->LoadAsset(Request(name));
    Settle();
    // Nobody keeps the asset that LoadFirst returns, so only the bundle can hold it alive. Once
    // the weak pointer has expired, the bundle's memory is gone, although two references to "a"
    // were never given back.
    const std::weak_ptr<Asset> untaken = manager->Loaded().Find(BundleName("a"))->LoadFirst();

    manager->UnloadBundleAll_ExclusionBGM();
    EXPECT_TRUE(untaken.expired());
    EXPECT_EQ(References("sound/bgm/theme"), 1);
    manager->UnloadBundleAll();
    EXPECT_EQ(References("sound/bgm/theme"), 0);
}

TEST_F(AssetBundleManagerTest, FiveTransfersRunAtOnce)
{
    // Five unanswered requests occupy the transfers that may run together. The extra steps after
    // the fifth request give a sixth the chance to appear if the limit were not kept.
    server.Fail({.path = ".bundle", .times = 5, .damage = Damage::NoAnswer});
    for (const char* name : {"a", "b", "c", "d", "e", "f", "g"})
        manager->DownloadBundle(Request(name));
    StepUntil([&] { return server.Requests().size() >= 5; });
    Step(5);
    EXPECT_EQ(server.Requests().size(), 5u);

    // Faster time brings the time-outs of the five held requests sooner; they are then retried,
    // and all seven downloads succeed. A download leaves no reference behind.
    Clock::SetScale(10);
    EXPECT_EQ(Answers(), "- - - - - - - ");
    EXPECT_EQ(References("a"), 0);
}

TEST_F(AssetBundleManagerTest, ALoadBehindADownloadGetsItsBundleFromTheCache)
{
    // The load is asked for while the download of the same bundle is still pending. It has to wait
    // for that and use its result, hence one transfer, and only the load counts as a reference.
    manager->DownloadBundle(Request("a"));
    manager->LoadAsset(Request("a"));

    EXPECT_EQ(Answers(), "- a ");
    EXPECT_EQ(Transfers("a"), 1u);
    EXPECT_EQ(References("a"), 1);
}

TEST_F(AssetBundleManagerTest, ANewSetTransfersOnlyWhatChanged)
{
    manager->DownloadBundle(Request("a"));
    manager->DownloadBundle(Request("b"));
    // Called only to finish both downloads and to throw their trace away.
    Answers();
    files[BundleName("b")] = test::BundleFile({{"text.txt", "newer"}});
    test::PublishBundleSet(server, files);
    manager->Initialize(url);
    manager->Initialize(url); // while the first is still under way
    EXPECT_FALSE(manager->IsInitialize());
    AwaitReady();

    manager->LoadAsset(Request("a"));
    EXPECT_EQ(Answers(), "a ");
    manager->LoadAsset(Request("b"));
    EXPECT_EQ(Answers(), "newer ");
    // "a" kept its contents in the new set, so its cached file still serves and nothing is
    // transferred after initialisation.
    EXPECT_EQ(Transfers("a"), 0u);

    // Cleaning the cache alone would prove nothing, because a bundle still in memory answers
    // without a transfer. With both gone, "a" has to be fetched once more.
    manager->UnloadBundleAll();
    Manager::CleanCache();
    manager->LoadAsset(Request("a"));
    Settle();
    EXPECT_EQ(Transfers("a"), 1u);
}

TEST_F(AssetBundleManagerTest, FiveBadAnswersAreForgiven)
{
    // Four kinds of damage and one status 503 make five failures in a row, the most that a request
    // survives. The sixth attempt is answered properly, and no error is kept.
    for (const Damage damage : {Damage::HangUp, Damage::CutShort, Damage::Empty, Damage::Corrupt})
        server.Fail({.path = "/a.bundle", .damage = damage});
    server.Fail({.path = "/a.bundle", .status = 503});
    manager->LoadAsset(Request("a"));

    EXPECT_EQ(Answers(), "a ");
    EXPECT_FALSE(manager->IsError());
}

TEST_F(AssetBundleManagerTest, AGapInTheLineIsWaitedOutAndARefusalIsNot)
{
    // Measures the real seconds from asking to the first answer. Real time ignores the clock's
    // scale, so the eight seconds expected below also hold when the game runs at 1.5.
    const auto secondsFor = [&](const std::string& name, const std::string& answer) {
        const double asked = Clock::RealTime();
        manager->LoadAsset(LightRequest(name));
        StepUntil([&] { return !trace.empty(); });
        EXPECT_EQ(std::exchange(trace, ""), answer);
        return Clock::RealTime() - asked;
    };
    // A 404 is an answer from the host, so the line is not lost: five of them are retried without
    // a pause and the sixth attempt succeeds, all within a second.
    server.Fail({.path = "/a.bundle", .times = 5, .status = 404});
    EXPECT_LT(secondsFor("a", "a "), 1);

    // The second round needs a bundle that is not loaded yet, hence another name. It also shows
    // that a success ends the gap: "d" gets its full eight seconds again instead of failing at
    // once like "c".
    for (const char* name : {"b", "d"}) {
        server.Fail({.path = ".bundle", .times = Fault::Always, .damage = Damage::HangUp});
        EXPECT_NEAR(secondsFor(name, "failed "), 8, 0.5);
        EXPECT_LT(secondsFor("c", "failed "), 1); // the line is known to be lost
        server.Recover();
        EXPECT_LT(secondsFor(name, fmt::format("{} ", name)), 1);
    }

    server.Fail({.path = ".bundle", .times = Fault::Always, .damage = Damage::HangUp});
    Clock::SetScale(1.5f); // as a battle may run
    for (const char* name : {"e", "f"}) {
        EXPECT_NEAR(secondsFor(name, "failed "), 8, 0.5);
        // With no success in between, only the passing of time can end the gap. After five quiet
        // seconds "f" is given eight seconds of its own.
        StepSeconds(5); // later it is another gap
    }
}

TEST_F(AssetBundleManagerTest, WhatWouldLeadToTheTitleOutlastsATunnel)
{
    // The line is dead from second 0 to 12. At about 8 the light request for "a" fails, but "b" is
    // shared with a heavy request from the start and "e" with one that joins at 7, so their light
    // callers are carried along. "d" is asked for at 9, still within the gap, and by 18 everything
    // but "a" has arrived.
    SetService<Carrier, PhoneLine>().Break({.seconds = 12});
    for (const auto& request : {LightRequest("a"), LightRequest("b"), Request("b"), Request("c"), LightRequest("e")})
        manager->LoadAsset(request);
    StepSeconds(7);
    manager->LoadAsset(Request("e"));
    StepSeconds(2);
    EXPECT_EQ(std::exchange(trace, ""), "failed ");
    manager->LoadAsset(Request("d"));
    StepSeconds(9);
    // The trace is a string, so this compares its characters in any order; the order in which the
    // bundles arrive after the gap is left open.
    EXPECT_THAT(trace, testing::UnorderedElementsAreArray(std::string("b b c d e e ")));
}

TEST_F(AssetBundleManagerTest, TheSixthFailureIsFinalForAllWhoSharedIt)
{
    // The published checksum is still that of the real "a", so every attempt is rejected. Both
    // callers share the same six attempts, one first try and five retries, which gives 6 transfers
    // and not 12.
    test::PublishBundle(server, BundleName("a"), files[BundleName("b")]); // sound in itself, but the wrong file
    manager->LoadAsset(LightRequest("a"));
    manager->LoadAsset(Request("a"));

    EXPECT_EQ(Answers(), "failed failed ");
    EXPECT_EQ(Transfers("a"), 6u);
    ASSERT_TRUE(manager->IsError());
    EXPECT_EQ(manager->GetError()->errorCode, Manager::ERROR_CODE::RETRY_OVER_LIMIT);
    // One heavy caller is enough to make the shared error heavy, although the light one asked
    // first.
    EXPECT_TRUE(manager->GetError()->isHeavyError);

    // The used-up attempts do not count against a later request, which succeeds once the right
    // file is published.
    test::PublishBundleSet(server, files);
    manager->LoadAsset(Request("a"));
    EXPECT_EQ(Answers(), "a ");
}

TEST_F(AssetBundleManagerTest, ARequestMadeWhileItsBundleIsRetriedSharesTheRetry)
{
    server.Fail({.path = "/a.bundle", .status = 500});
    manager->LoadAsset(Request("a"));
    Step();
    // Stops at the moment when the first transfer has failed and the retry has not begun. The
    // second request must join that retry: one failed and one good transfer make 2, where a
    // separate transfer would make 3.
    StepUntil([&] { return !manager->IsProcessing(); });
    manager->LoadAsset(Request("a"));

    EXPECT_EQ(Answers(), "a a ");
    EXPECT_EQ(Transfers("a"), 2u);
}

TEST_F(AssetBundleManagerTest, ASilentHostIsGivenMoreThanTwentySecondsEachTime)
{
    server.Fail({.path = "/a.bundle", .times = Fault::Always, .damage = Damage::NoAnswer});
    manager->LoadAsset(Request("a"));
    // Time-outs follow the scaled clock, so the test need not wait in real time. Six attempts of
    // more than 20 seconds each come to over 120 seconds of game time, and the error is then a
    // time-out rather than an exceeded retry limit.
    Clock::SetScale(37);
    const double begin = Clock::Time();
    EXPECT_EQ(Answers(), "failed ");
    EXPECT_GT(Clock::Time() - begin, 6 * 20);
    ASSERT_TRUE(manager->IsError());
    EXPECT_EQ(manager->GetError()->errorCode, Manager::ERROR_CODE::TIME_OUT);
}

TEST_F(AssetBundleManagerTest, ABundleThatStallsHalfwayIsFetchedAgain)
{
    server.Fail({.path = "/a.bundle", .damage = Damage::Stall});
    manager->LoadAsset(Request("a"));
    Clock::SetScale(37);
    EXPECT_EQ(Answers(), "a ");
}

// No bundle called "missing" is published. The text that arrives is the placeholder's own, and the
// failure behind it must not be kept as an error.
TEST_F(AssetBundleManagerTest, ThePlaceholderStandsInWhenAskedFor)
{
    Manager::LoadInfo request = Request("missing");
    request.isLoadDummy = true;
    request.subAssetName = "key";
    manager->LoadAsset(request);

    EXPECT_EQ(Answers(), "image/dummy/dummy ");
    EXPECT_FALSE(manager->IsError());
}

TEST_F(AssetBundleManagerTest, ADamagedFileInTheCacheIsFetchedAnew)
{
    manager->DownloadBundle(Request("a"));
    Answers();
    // Loaded or indexed bundles have written nothing else here, so the first file found is the
    // cached "a". The load must notice the damage and transfer it again: one transfer for the
    // download and one for the repair make 2.
    Files::WriteText(Files::List(Files::SavedFolder(), Files::Depth::All).at(0), "rubble");

    manager->LoadAsset(Request("a"));
    EXPECT_EQ(Answers(), "a ");
    EXPECT_EQ(Transfers("a"), 2u);
}

// A download exists only to fill the cache, so it fails when nothing can be written. A load can
// hand over what it received without storing it, and no partial file may remain.
TEST_F(AssetBundleManagerTest, AFullDiskFailsADownloadButNotALoad)
{
    Files::SimulateFullDisk(true);
    manager->DownloadBundle(Request("a"));
    EXPECT_EQ(Answers(), "failed ");
    manager->LoadAsset(Request("a"));
    EXPECT_EQ(Answers(), "a ");
    EXPECT_THAT(Files::List(Files::SavedFolder(), Files::Depth::All), testing::IsEmpty());
}

TEST_F(AssetBundleManagerTest, ListsThatCannotBeHadOrReadEndTheInitialisation)
{
    // Each case spoils one of the two lists, either as an archive or in its contents. The last
    // value is 2 to the power of 32, one more than a 32-bit checksum can hold.
    const test::BundleEntries cases = {
        {"Android", "no archive"},
        {"Android", test::BundleFile({{"assetbundlemanifest.txt", "no manifest"}})},
        {"crc.bundle", "no archive"},
        {"crc.bundle", test::BundleFile({{"other.txt", "1"}})},
        {"crc.bundle", test::BundleFile({{"crc.txt", "1\nx\n"}})},
        {"crc.bundle", test::BundleFile({{"crc.txt", "4294967296"}})},
    };
    for (const auto& [name, file] : cases) {
        // Restores the good set first, so that only the list of the current case is bad.
        test::PublishBundleSet(server, files);
        test::PublishBundle(server, name, file);
        manager->Initialize(url);
        Settle();
        EXPECT_FALSE(manager->IsInitialize()) << file;
        // The error is reported once: the first call takes it away and the second finds nothing.
        EXPECT_TRUE(manager->PopErrorInitialize()) << file;
        EXPECT_FALSE(manager->PopErrorInitialize());
    }
}

TEST_F(AssetBundleManagerTest, AShortChecksumListLeavesTheRestUnchecked)
{
    // One line for many bundles. The value is the largest that fits 32 bits, and the Windows line
    // end must not spoil it. "a" gets this checksum, while "b", beyond the end of the list, reads
    // 0.
    test::PublishBundle(server, "crc.bundle", test::BundleFile({{"crc.txt", "4294967295\r\n"}}));
    manager->Initialize(url);
    AwaitReady();

    EXPECT_EQ(manager->GetCRC(BundleName("a")), 4294967295u);
    EXPECT_EQ(manager->GetCRC(BundleName("b")), 0u);
}

TEST_F(AssetBundleManagerTest, IndexBundlesAreNeverCachedOrMerged)
{
    test::PublishBundle(server, "version.bundle", test::BundleFile({{"text.txt", "3"}}));
    // Two loads of an ordinary bundle would share one transfer, as the first test shows; here each
    // load makes its own.
    manager->LoadAsset(Request("version"));
    manager->LoadAsset(Request("version"));

    EXPECT_EQ(Answers(), "3 3 ");
    EXPECT_EQ(Transfers("version"), 2u);
    EXPECT_THAT(Files::List(Files::SavedFolder(), Files::Depth::All), testing::IsEmpty());
}

TEST_F(AssetBundleManagerTest, ClearingTheStateDropsWhatIsUnderWayAndTellsWhoAsked)
{
    server.Fail({.path = "/a.bundle", .damage = Damage::NoAnswer});
    // Catches requests at different stages: the first "a" is being transferred, the second has
    // joined it, and "b" has not had a step yet. All three must hear of the failure. The
    // unanswered transfer used up the fault, so the later request succeeds.
    for (const char* name : {"a", "a"}) {
        manager->LoadAsset(Request(name));
        Step();
    }
    manager->LoadAsset(Request("b"));
    manager->ClearState();
    EXPECT_EQ(Answers(), "failed failed failed ");

    manager->LoadAsset(Request("a"));
    EXPECT_EQ(Answers(), "a ");
}

TEST_F(AssetBundleManagerTest, AddressesGetATimeStamp)
{
    Clock::PinZoneOffset(0);
    // One day and 3723 seconds after the epoch is 1970-01-02 01:02:03. The scripted random number
    // follows without padding, as 7 and as 9999, and an address that already has a query gets "&"
    // instead of "?".
    Clock::PinUnixTime(86400 + 3723);
    Random::Script({7, 9999});

    EXPECT_EQ(Manager::AddTimeStampUrl("a"), "a?t=197001020102037");
    EXPECT_EQ(Manager::AddTimeStampUrl("a?b=1"), "a?b=1&t=197001020102039999");
}

} // namespace
} // namespace game
