/*
 * Checks the loader that the game uses on top of the bundle manager, above all how a failure
 * reaches the player. A light failure goes only to the caller, while a heavy one opens a dialog
 * with an error number whose OK leads to the title. The helpers AskFor and ExpectTheWayToTheTitle
 * cover those two ends, and a few tests replace the published lists to see what is delivered or
 * gathered from them.
 */
#include "engine/base/Clock.h"
#include "engine/scene/Asset.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tests/game/assets/LoaderFixture.h"
#include "tests/support/BundleFiles.h"

namespace game {
namespace {

using server::Damage;
using server::Fault;

class DataLoaderTest : public LoaderFixture {
public:
    void AskFor(const std::string& bundle, bool isHeavy)
    {
        Loader().LoadRequest(BundleName(bundle), [this] { trace += "came "; }, [this] { trace += "failed "; }, isHeavy);
    }

    // Follows the whole way out: the number appears, OK is tapped and the title comes. Afterwards
    // no second dialog may be open and the error must be cleared, or the next request would start
    // with it.
    void ExpectTheWayToTheTitle(std::string_view number)
    {
        ASSERT_TRUE(StepUntil([&] { return Sees(number); }));
        TapText("OK");
        AwaitScene("Title");
        Settle();
        EXPECT_FALSE(CommonDialog().IsNowOpen());
        EXPECT_FALSE(Loader().IsError());
    }
};

TEST_F(DataLoaderTest, TheFirstOfTheAssetAndThePlaceholderIsDelivered)
{
    test::PublishBundleSet(server,
        {{"wanted", test::BundleFile({{"other.txt", ""}, {"7.txt", ""}, {"dummy.txt", ""}})},
            {"placeholder", test::BundleFile({{"dummy.txt", ""}, {"7.txt", ""}})},
            {"neither", test::BundleFile({{"other.txt", ""}})}});
    // The loader has to read the new set before it can find these three bundles.
    Loader().Initialize();
    Settle();

    for (const char* bundle : {"wanted", "placeholder", "neither"}) {
        Loader().LoadRequestOrDummy("7", bundle, [this](std::shared_ptr<Asset> asset) { trace += asset->name + " "; });
        Settle();
    }
    // The order within the bundle decides. "wanted" holds 7 before dummy and "placeholder" the
    // reverse, so each gives its first match; "neither" has no match and its callback is not
    // called.
    EXPECT_EQ(trace, "7 dummy ");
}

TEST_F(DataLoaderTest, ALightFailureIsOnlyToldToWhoAsked)
{
    AskFor("missing", false);
    Settle();

    EXPECT_EQ(trace, "failed ");
    EXPECT_FALSE(Loader().IsError());
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(DataLoaderTest, HeavyFailuresShowOneDialogAndLeadToTheTitle)
{
    // Two failures at once must share one dialog, since the helper taps OK once and then expects
    // none to be open.
    AskFor("missing", true);
    AskFor("missing/too", true);
    Settle();

    EXPECT_TRUE(Loader().IsShowErrorPop());
    ExpectTheWayToTheTitle("エラー番号:2002");
}

TEST_F(DataLoaderTest, AHeavyFailureIsNotForgottenOverAnotherDialog)
{
    AskFor("missing", true);
    Settle();
    // Another dialog is opened after the failure. Tapping its OK must not count as the answer to
    // the error, which still has to be shown.
    CommonDialog().PresetOpenOk("エラー", "リトライしますか？");
    TapText("OK");
    ExpectTheWayToTheTitle("エラー番号:2002");
}

TEST_F(DataLoaderTest, ASilentHostIsError2001)
{
    server.Fail({.path = "dummy", .times = Fault::Always, .damage = Damage::NoAnswer});
    AskFor(DataLoader::IMAGE_DUMMY_BUNDLE_NAME, true);
    // Fast time shortens the wait for the time-outs; normal speed is restored before the dialog
    // and the change of scene.
    Clock::SetScale(37);
    StepUntil([] { return Loader().IsError(); });
    Clock::SetScale(1);

    ExpectTheWayToTheTitle("エラー番号:2001");
}

TEST_F(DataLoaderTest, WithoutItsListsABulkDownloadEndsInError2000AndStaysEnded)
{
    for (const char* list : {"Android/Android", "crc.bundle"}) {
        server.Fail({.path = list, .times = Fault::Always, .status = 404});
        Loader().Initialize();
        Loader().LoadAllBundles("Main", true);
        ExpectTheWayToTheTitle("エラー番号:2000");
        server.Recover();
    }

    // The lists can be had again, yet initialising alone must not revive the bulk download that
    // ended in the error.
    Loader().Initialize();
    StepSeconds(4);
    EXPECT_FALSE(Loader().IsBatchDownloadMain());
}

TEST_F(DataLoaderTest, ABulkDownloadListsTheFirstBundlesOrAll)
{
    // Mixed line ends and no line end after the last name. The names keep the order of the list
    // and are not sorted.
    test::PublishBundle(server, "file_list_first.bundle", test::BundleFile({{"file_list_first.txt", "c\r\na\r\nb"}}));

    Await(Loader().LoadAllBundlesMain("Main", true));
    EXPECT_THAT(Loader().LoadRequestAggregationBundleNames(), testing::ElementsAre("c", "a", "b"));
    // Without the flag the short list is ignored and the names come from the whole published set.
    Await(Loader().LoadAllBundlesMain("Main", false));
    EXPECT_THAT(Loader().LoadRequestAggregationBundleNames(), testing::Contains("image/adv_face/liz_001"));
}

} // namespace
} // namespace game
