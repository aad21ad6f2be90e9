/*
 * Drives the real client against the test server through the troubles that can meet a player
 * between the title and the home page. One long walk strings the mishaps together on a single
 * fixture: each helper arranges its fault or refusal, starts the game, answers the dialog and
 * leaves the player ready to start again. Their order matters, because the later helpers count on
 * what the earlier ones left unaccepted or unsaved. The shorter cases each have a fixture of their
 * own and check what was sent, stored or reported after one failure.
 */
#include "tests/support/Road.h"

#include "engine/device/CrashReports.h"
#include "engine/device/Device.h"
#include "engine/io/Files.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveLogin.h"
#include "game/data/kinds/AppRevision.h"
#include "game/net/api/Protocol.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using server::Fault;

// After each mishap the player stands on the title, and the next start gets further.
class UnluckyWalk : public Road {
protected:
    void MeetMaintenance()
    {
        server.SetMaintenance("ただいま星灯の手入れをしています。\n15:00ごろに終わる予定です。");
        TapStart();
        Dismiss("星灯の手入れ", "maintenance");
        server.SetMaintenance("");
    }

    void LoseTheLineAndGiveUp()
    {
        // With Fault::Always the line stays dead until Recover, which is called only after the
        // retry has been turned down, so no request can slip through while the dialog is up.
        server.Fail({.times = Fault::Always, .damage = server::Damage::HangUp});
        TapStart();
        Answer("リトライしますか", "タイトルへ", "lost-line");
        server.Recover();
        AwaitScene("MemoryRelease");
    }

    void DeclineTheUpdateAndTheTerms()
    {
        // One revision above the client's own is enough to bring up the offer of an update. OK
        // opens the store, and the offer can still be cancelled after that; the start then goes on
        // to the terms.
        server.PublishApp(AppRevision::APP_REVISION + 1, false);
        TapStart();
        Answer("アプリアップデート", "OK", "app-update");
        EXPECT_THAT(Service<Device>().openedUrls, testing::ElementsAre(testing::HasSubstr("store")));
        TapText("キャンセル");
        Answer("同意が必要です", "同意しない", "agreement");
        // Nothing may be recorded for a refusal. RunOutOfRoom relies on it, for it waits for the
        // same question at a later start.
        EXPECT_FALSE(server.GetPlayer().preferences.hasAgreed);
    }

    void BeRefused()
    {
        server.Fail({.path = "/main/login", .subResult = 99});
        TapStart();
        Answer("ログインに失敗しました", "OK", "refused-login");
    }

    void RunOutOfRoom()
    {
        TapStart();
        AwaitText("同意が必要です");
        // The disk fills up only once the terms are on show, so the failing write is one that
        // follows from agreeing to them.
        Files::SimulateFullDisk(true);
        TapText("同意する");
        Answer("ストレージの容量が", "OK", "full-disk");
        Files::SimulateFullDisk(false);
        // The download must not count as accepted, or DeclineTheDownload would wait in vain for
        // the question.
        EXPECT_FALSE(Share::Get().save.assetBundleBatchDownload);
    }

    void DeclineTheDownload()
    {
        TapStart();
        Answer("データダウンロード", "戻る");
    }

    void LoseTheLineInTheDownload()
    {
        TapStart();
        AcceptDownload();
        // The fault is set only when the download is on show, so the line breaks in the middle of
        // it and not before its first file.
        StepUntil([&] { return Sees("ダウンロード中"); });
        server.Fail({.path = "/ab/", .times = Fault::Always, .damage = server::Damage::HangUp});
        StepUntil([&] { return Sees("通信処理に失敗しました"); }, 600);
        StepSeconds(0.5);
        Shot("lost-download");
        server.Recover();
        TapText("OK");
        AwaitScene("Title");
        EXPECT_FALSE(Share::Get().save.assetBundleBatchDownload);
    }

    void LoseTheLineAndTryAgain()
    {
        server.Fail({.path = "/profile/setName", .times = Fault::Always, .damage = server::Damage::HangUp});
        Answer("あなたの名前を", "おまかせ");
        TapText("OK");
        AwaitText("リトライしますか");
        Shot("lost-name");
        server.Recover();
        // Changed while the dialog waits: when the retry gets through, the server already holds
        // the tutorial as finished, and Trouble can wait for the home page.
        server.EditPlayer([](server::Player& player) { player.tutorialStep = server::TutorialFinished; });
        TapText("リトライ");
        Answer("これからよろしくね", "OK");
    }
};

TEST_F(UnluckyWalk, Trouble)
{
    MeetMaintenance();
    LoseTheLineAndGiveUp();
    DeclineTheUpdateAndTheTerms();
    BeRefused();
    RunOutOfRoom();
    DeclineTheDownload();
    LoseTheLineInTheDownload();

    TapStart();
    AcceptDownload();
    AwaitScene("Main", 600);
    LoseTheLineAndTryAgain();
    StepUntil([] { return MainScene::FindHub() && MainScene::Pages().GetCurrentPage(); });
    Settle();
    Shot("home");
}

class Mishaps : public Road {};

TEST_F(Mishaps, AnAccountIsNotActivatedUntilItsKeyIsOnTheDisk)
{
    AwaitTitle();
    Files::SimulateFailingSyncs(true);
    TapStart();
    Answer("保存できませんでした", "OK");
    TakeErrors();
    // The key has to be stored first. If the account were activated before that, a client that
    // lost the key could not get into it again.
    EXPECT_THAT(server.Requests("/initial/activate"), testing::IsEmpty());
    EXPECT_EQ(Share::Get().saveLogin.publicUserId, 0);
}

TEST_F(Mishaps, AFullDiskIsNotBlamedOnTheLine)
{
    AwaitTitle();
    Files::SimulateFullDisk(true);
    TapStart();
    AwaitText("保存できませんでした");
    TakeErrors();
    // The exchange empties the list of reports while reading it. A full disk leaves exactly one.
    EXPECT_THAT(std::exchange(Service<CrashReports>().reports, {}), testing::SizeIs(1));
}

TEST_F(Mishaps, ASessionThatIsNeverValidEndsAtTheTitle)
{
    Register();
    server.Fail(
        {.path = "/main/mypage", .times = Fault::Always, .error = ToInt(Protocol::ErrorCode::INVALID_DATA_IN_SESSION)});
    TapStart();
    StepUntil([&] { return Sees("エラー番号"); });
    TapText("OK");
    AwaitScene("Title");
    // The fault never ends, so the count shows where the client gives up: after three requests in
    // all.
    EXPECT_THAT(server.Requests("/main/mypage"), testing::SizeIs(3));
}

TEST_F(Mishaps, ATutorialStepBeyondTheLastCountsAsFinishedAndOneThatGoesBackIsAnError)
{
    Register();
    // 300 lies beyond the last step, 240, and the client's model has to come down to 240 instead
    // of keeping the number.
    server.EditPlayer([](server::Player& player) { player.tutorialStep = 300; });
    StartAndGoHome();
    EXPECT_EQ(Model().tutorialId, 240);

    // The client sends step 60 and is told 50. An answer behind the step just sent ends in the
    // error dialog and at the title.
    server.Fail({.path = "/tutorial/set", .body = server::List(50)});
    MainScene::Pages().Run(Api().CoSendTutorialID(60, true));
    Answer("エラー番号", "OK");
    AwaitScene("Title");
}

} // namespace
} // namespace game
