/*
 * Drives the title from its logo to the scene after it, with a test server answering the requests.
 * A typical test registers a player, prepares a fault, a saved value or a player's state, taps
 * start, answers the dialogs in the order they appear and then checks the next scene and the
 * requests sent. The server, the shared game state and the device services are common to the steps
 * of a test, so what one start leaves behind is there for the next. Several tests start twice for
 * that reason, to show that a failure or an earlier visit does not spoil a later start.
 */
#include "tests/game/boot/TitleFixture.h"

#include "engine/assets/BundleCache.h"
#include "engine/device/CrashReports.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/ScreenPoints.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Trouble.h"
#include "game/data/kinds/AppRevision.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/CommonConstant.h"
#include "game/help/TipsView.h"
#include "game/net/api/Network.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "game/ui/windows/AgreementViewWindow.h"
#include "server/player/Player.h"

namespace game {
namespace {

using server::List;
using testing::ElementsAre;

TEST_F(AtTheTitle, TheFirstTapOnlySkipsTheLogo)
{
    Register();
    StepSeconds(0.8);
    EXPECT_FALSE(Sees("タップしてスタート"));
    TapNamed("ScreenButton");
    Step(2);
    EXPECT_TRUE(Sees("タップしてスタート"));
    // The id is padded with zeros to twelve places, so 42 would be shown as 000000000042.
    EXPECT_TRUE(Sees(fmt::format("ID:{:0>12}", std::to_string(server.GetPlayer().id))));
    Settle();
    // Skipping the logo must not begin the start sequence, and the first sign of that would be a
    // request.
    EXPECT_THAT(server.Paths(), testing::IsEmpty());
}

TEST_F(AtTheTitle, TheCloudsReachBothEdgesOfAWideWindow)
{
    Service<Screen>().Follow({2436, 1125});
    AwaitTitle();
    for (const char* bank : {"Horizon", "FarClouds", "NearClouds", "Foreground"}) {
        const Object& puffs = Ref<Object>(World::Get().FindShown(bank))->At("Puffs");
        const Rect seen = LocalRectToScreen(puffs, puffs.LocalRect());
        // Each layer has to cover the whole width, from 0 or less to 2436 or more, or a gap would
        // show at the side.
        EXPECT_TRUE(seen.x <= 0 && seen.Max().x >= 2436) << bank;
    }
}

TEST_F(AtTheTitle, ANewPlayerStartsOnlyWithTheButtonAndIsNotShownTheNotice)
{
    AwaitTitle();
    TapNamed("ScreenButton");
    Settle();
    // For a player without an account a tap on the screen does nothing; only the start button
    // creates one.
    EXPECT_THAT(server.Paths(), testing::IsEmpty());

    TapStart();
    AwaitText("同意が必要です");
    // Paths are matched by a part of them, so the count for create also takes in createSession.
    // With one request of each the sum is 2 - 1 = 1.
    EXPECT_EQ(CountOf("/initial/create") - CountOf("/initial/createSession"), 1);
    EXPECT_EQ(CountOf("getTitleInfo"), 0);
}

TEST_F(AtTheTitle, ABattleSavedByAnotherBuildIsDropped)
{
    Share& share = Share::Get();
    share.save.appRevision = AppRevision::APP_REVISION - 1;
    share.saveQB.resumeReq = true;
    // The record is filed so that the restart finds a battle to drop.
    share.FileSaveQB();
    AwaitTitle();
    Restart();
    EXPECT_EQ(Share::Get().save.appRevision, AppRevision::APP_REVISION);
    EXPECT_FALSE(Share::Get().saveQB.resumeReq);
}

TEST_F(AtTheTitle, TapsAfterADialogStartNoSecondSequence)
{
    Register();
    server.PublishApp(AppRevision::APP_REVISION + 1, false);
    TapStart();
    Answer("アプリアップデート", "キャンセル");
    // The button is held by a reference that can become empty, since the scene may go away while
    // the taps are still coming.
    const Ref<Object> screen = Share::Get().Find("/Title/ScreenButton");
    StepUntil([&] { return !CommonDialog().IsNowOpen(); });
    // A hundred taps fall in the time between the closing of the dialog and the change of scene.
    // The single maintenance request below shows that none of them began a second sequence.
    for (int taps = 0; screen && taps < 100; ++taps)
        Tap(*screen);
    AwaitScene("Main");
    EXPECT_EQ(CountOf("/maintenance/get"), 1);
    EXPECT_EQ(CountOf("/bundle/set"), 1);

    Restart();
    TapStart();
    EXPECT_EQ(AwaitNextScene(), "Main") << "the update is announced once";
    EXPECT_EQ(CountOf("/bundle/set"), 1);
}

TEST_F(AtTheTitle, ANoticeWhoseAddressEndsInNoNumberOpensAndTheStartGoesOn)
{
    Register();
    // The address ends in a word, so no post number can be read from it, and the link has to open
    // all the same.
    server.Fail({.path = "getTitleInfo", .body = List(true, "星まつり開催中", "", "http://example.com/post/latest")});
    TapStart();
    Answer("星まつり開催中", "公式SNS");
    StepUntil([] { return !Service<Device>().openedUrls.empty(); });
    Dismiss("星まつり開催中");
    EXPECT_EQ(AwaitNextScene(), "Main");
}

TEST_F(AtTheTitle, ANoticeWhoseLinkFindsNoLineComesBackAndTheStartGoesOn)
{
    Register();
    server.Fail({.path = "getTitleInfo", .body = List(true, "星まつり開催中", "", "http://example.com/post/1")});
    // The fault covers three requests and then runs out, so the link can open once the player has
    // chosen to retry.
    server.Fail({.path = "notifyTwitterAchievement", .times = 3, .status = 500});
    TapStart();
    Answer("星まつり開催中", "公式SNS");
    Answer("サーバーとの通信が切れました", "リトライ");
    StepUntil([] { return !Service<Device>().openedUrls.empty(); });
    Dismiss("星まつり開催中");
    EXPECT_EQ(AwaitNextScene(), "Main");
}

TEST_F(AtTheTitle, EndsWhatTheWayThereHasLeftUndone)
{
    Register();
    TapStart();
    AwaitScene("Main");
    server.SetMaintenance("15時まで点検中です");
    // Any request would do here: its only purpose is to meet the maintenance and leave an error
    // and its dialog behind.
    Api().Connect(SendNoticeGet{}, [] {});
    AwaitText("15時まで点検中です");
    // This flag is set by hand as a third leftover, beside the error flag and the open dialog. The
    // title has to clear all three.
    Share::Get().param.isDataDownLoaded = true;
    TellDataError();
    Answer("データエラーが発生しました", "OK");
    AwaitScene("Title");
    AwaitTitle();
    EXPECT_FALSE(Api().ErrorFlag());
    EXPECT_FALSE(Share::Get().param.isDataDownLoaded);
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(AtTheTitle, TheTipsGoBeforeAnythingIsAsked)
{
    Register();
    TapStart();
    AwaitScene("Main");
    // An account link that was never finished makes the title open a dialog. By the time its text
    // appears the tips must be hidden.
    Share::Get().saveLink.linkUserId = 8;
    ChangeScene("Title", true);
    AwaitText("連携が中断されました");
    EXPECT_FALSE(GlobalUI::Get().tipsView->IsShow());
}

TEST_F(AtTheTitle, ALaterStartTakesTheBundlesThatTheNewTablesName)
{
    Register();
    TapStart();
    AwaitScene("Main");
    std::vector<std::string> rows;
    // The whole table is written out again with one value changed, so that the new bundle version,
    // 2, is the only difference between the old tables and the published ones.
    for (const CommonConstant& row : Tables().GetCommonConstantTable())
        rows.push_back(fmt::format(R"("{}","{}")", row.key, row.key == "LATEST_BUNDLE_VERSION" ? 2 : row.val));
    server.PublishData({{"CommonConstant.json",
        fmt::format(R"({{"sheetList":[{{"rawCount":{},"keyList":["key","value"],"valueList":[{}]}}]}})", rows.size(),
            fmt::join(rows, ","))}});
    ChangeScene("Title");
    AwaitScene("Title");
    // The first start fetched its bundles under the old version, and those requests would upset
    // the comparison below.
    server.ForgetRequests();
    TapStart();
    StepUntil([&] { return CountOf("/Android/Android") > 0; });
    // Equal counts mean that every bundle request of this start went to version 2 and none to an
    // older folder.
    EXPECT_EQ(CountOf("/ab/v2/"), CountOf("/ab/"));
    TakeErrors();
}

TEST_F(AtTheTitle, FailedMasterDataLeavesTheTitleReadyForAnotherStart)
{
    Register();
    // The damage lasts until Recover is called, so no repeated attempt can succeed before the
    // error is shown.
    server.Fail({.path = "/master_data", .times = server::Fault::Always, .damage = server::Damage::Corrupt});
    TapStart();
    Answer("エラー番号", "OK");
    server.Recover();
    TapStart();
    EXPECT_EQ(AwaitNextScene(), "Main");
}

TEST_F(AtTheTitle, TheNotificationThatLaunchedTheGameIsReportedOnce)
{
    Register();
    Service<Notifications>().openedBy = 12;
    for (int starts = 0; starts < 2; ++starts) {
        TapStart();
        EXPECT_EQ(AwaitNextScene(), "Main");
        ChangeScene("Title");
    }
    // This check must stop the test when it fails, because the next line reads the first request.
    ASSERT_EQ(CountOf("/notice/open"), 1);
    EXPECT_EQ(server.Requests("/notice/open")[0].request.body, List(12));
}

TEST_F(AtTheTitle, AnExceptionOnTheWayGivesTheTitleBack)
{
    Register();
    // A player who has not agreed is led to the agreement window, whose prefab is replaced below
    // by an object without the window. Opening it then throws in the middle of the start.
    server.EditPlayer([](server::Player& player) { player.preferences.hasAgreed = false; });
    Resources::AddFile("Prefab/Main/Common/Window/AgreementWindow.xml", "<Object name='NoWindow'/>");
    TapStart();
    // The start text is visible before the tap as well, so the version request is needed to show
    // that the sequence had begun.
    StepUntil([&] { return CountOf("/version/get") == 1 && Sees("タップしてスタート"); });
    Settle();
    EXPECT_THAT(TakeErrors(), testing::SizeIs(1));
    // The reports are taken out as they are counted, which leaves the list empty.
    EXPECT_THAT(std::exchange(Service<CrashReports>().reports, {}), testing::SizeIs(1));
    // The start blocks touches and shows the indicator while it runs; if either outlived the
    // exception, the player could not go on.
    EXPECT_FALSE(AreTouchesBlocked());
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());

    // The prefab is still the broken one. The second start succeeds because a player who has
    // agreed does not need the window.
    server.EditPlayer([](server::Player& player) { player.preferences.hasAgreed = true; });
    TapStart();
    EXPECT_EQ(AwaitNextScene(), "Main");
}

TEST_F(AtTheTitle, TheTutorialsStepChoosesWhatThePlayerOwns)
{
    struct Case {
        int step, weapons, summons;
    };
    Register();
    // The weapon appears exactly between steps 149 and 150. The third summon is there at 239 but
    // not yet at 150, while the two units are there throughout.
    for (const auto [step, weapons, summons] : {Case{149, 0, 2}, {150, 1, 2}, {239, 1, 3}}) {
        server.EditPlayer([=](server::Player& player) { player.tutorialStep = step; });
        TapStart();
        EXPECT_EQ(AwaitNextScene(), "Main");
        EXPECT_EQ(Model().tutorialId, step);
        EXPECT_EQ(Model().StockUnitListCount(), 2) << step;
        EXPECT_EQ(Model().StockWeaponListCount(), weapons) << step;
        EXPECT_EQ(Model().StockSummonListCount(), summons) << step;
        ChangeScene("Title");
    }
}

TEST_F(AtTheTitle, TheTutorialMovesOnWithLoginTermsAndDownload)
{
    Register();
    // Without this the bulk download would count as done and the last step of the tutorial would
    // not be reached.
    Share::Get().save.assetBundleBatchDownload = false;
    server.EditPlayer([](server::Player& player) {
        player.tutorialStep = 19;
        player.preferences.hasAgreed = false;
    });
    TapStart();
    Answer("同意が必要です", "利用規約を読む");
    Drag(AwaitText("第1条").Host(), {0, 3000}); // the link stands at the end
    Settle();
    TapText("公式サイト");
    EXPECT_THAT(Service<Device>().openedUrls, ElementsAre("https://example.com/"));
    TapText("閉じる");
    TapText("同意する");
    AcceptDownload();

    std::vector<int> steps;
    for (const server::Exchange& exchange : server.Requests("/tutorial/set"))
        steps.push_back(exchange.request.body[0].Int());
    // From step 19 the login, the agreement and the download each report one step, in this order.
    EXPECT_THAT(steps, ElementsAre(20, 30, 40));
    EXPECT_TRUE(Model().isAssetBundleDownloadTitle);
}

TEST_F(AtTheTitle, ADeviceThatReportsNoConnectionIsNotAskedToDownload)
{
    Register();
    Share::Get().save.assetBundleBatchDownload = false;
    // The bulk download is still due, so only the missing connection can explain that the start
    // reaches the main scene without a question.
    Service<Device>().reachability = Reachability::None;
    TapStart();
    EXPECT_EQ(AwaitNextScene(), "Main");
}

TEST_F(AtTheTitle, ClearingTheDataKeepsTheAccountAndAsksForTheDownloadAgain)
{
    Register();
    TapText("データクリア");
    Answer("修復しますか", "戻る");
    Settle();
    // Going back from the question must leave the mark of the finished download as it was.
    EXPECT_TRUE(Share::Get().save.assetBundleBatchDownload);

    const BundleHash hash{};
    // A bundle is planted in the cache so that its absence afterwards proves the cache was
    // emptied.
    BundleCache::Store("kept", hash, AsBytes("bundle"));
    TapText("データクリア");
    Answer("修復しますか", "OK");
    Answer("データの削除が完了しました", "タイトルへ", "cleared");
    Settle();
    EXPECT_FALSE(Sees("修復しますか"));
    EXPECT_FALSE(BundleCache::Read("kept", hash));
    // The values are checked after a restart, so they come from what was saved and not from
    // memory.
    Restart();
    EXPECT_FALSE(Share::Get().save.assetBundleBatchDownload);
    EXPECT_EQ(Share::Get().save.titleCallVoice.Get(), "Voice_Battle_ale_001_0001");
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, server.GetPlayer().id);
    TapStart();
    AwaitText("ゲームデータをダウンロードします");
}

TEST(AgreementMarkup, SplitsIntoTextsAndButtons)
{
    // Each text is written with a bar after it and each button in brackets. Empty pieces between
    // splits vanish, but an empty text after a button stays, hence the double bar in the fifth
    // case. A link becomes a button only if it follows the marker directly or after a line break,
    // has a label and has some text before the marker; otherwise it remains plain text.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"a\nb", "a\nb|"},
        {"a##split####split##b", "a|b|"},
        {"a##button##\r\n[url](開く)b", "a|[開く]|b|"},
        {"a##button##[url](開く)", "a|[開く]||"},
        {"a##button##b[url](c)##button##[url]()", "a|b[url](c)|[url]()|"},
        {"##button##[url](a)", "##button##[url](a)|"},
        {"##button##", ""},
    };
    for (const auto& [description, expected] : cases) {
        std::string found;
        for (const auto& [type, text] : AgreementViewWindow::Parse(description))
            found += type == AgreementViewWindow::StringData::Type::Url ? "[" + text + "]|" : text + "|";
        EXPECT_EQ(found, expected) << description;
    }
}

} // namespace
} // namespace game
