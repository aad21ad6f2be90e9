/*
 * Checks how the request queue reacts when a request is refused, damaged, delayed or lost. Each
 * test plants a fault in the server, the phone line or the settings, sends a request and then
 * follows the dialog to a reply, a retry or the title. Reply callbacks write into trace, so an
 * empty trace proves that the game was never told of a success. The tests also separate requests
 * that may be repeated freely from those that cost something, where it matters whether the server
 * could have served them already.
 */
#include "engine/device/Device.h"
#include "engine/io/Settings.h"
#include "game/boot/StartUp.h"
#include "game/data/kinds/AppRevision.h"
#include "game/device/SocialSDKManager.h"
#include "game/net/api/Http.h"
#include "game/net/master/MasterDataManager.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "tests/game/net/api/ApiFixture.h"
#include "tests/support/PhoneLine.h"

namespace game {
namespace {

using server::Damage;
using server::List;
using server::Result;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
namespace Flag = server::Flag;

struct ApiFailures : ApiFixture {
    void Start() override
    {
        ApiFixture::Start();
        LogIn();
    }

    void Send(Network::Flags flags = Network::DefaultFlags)
    {
        Api().Connect(
            SendNoticeGet{}, [this] { trace += "reply "; }, flags);
    }

    void ExpectReply()
    {
        StepUntil([&] { return !trace.empty(); });
        // The exact comparison also catches a callback that ran twice, which would leave "reply
        // reply ".
        EXPECT_EQ(std::exchange(trace, ""), "reply ");
    }

    // The dialog comes, nothing behind the request goes out, and OK leads to the title with an empty queue.
    void ExpectEndInTitle(const std::string& words)
    {
        // The login's requests must be forgotten first, or the count of one below would include
        // them.
        server.ForgetRequests();
        Send();
        Send();
        AwaitDialog(words);
        EXPECT_TRUE(Api().ErrorFlag());
        Press(1);
        AwaitTitle();
        EXPECT_EQ(server.Paths().size(), 1u);
        EXPECT_EQ(trace, "");
    }

    static std::vector<std::string>& OpenedUrls() { return Service<Device>().openedUrls; }
};

TEST_F(ApiFailures, EachRefusalAndEachDamageIsToldAndEndsInTheTitle)
{
    // The dialogs show numbers in decimal: 0x100109 becomes 1048841. A number in the body goes
    // before the error itself, so error 1 with List(77) is told as 77. The closing bracket in some
    // words keeps 77 or 6 from matching the start of a longer number. With two flags set, the
    // bundle update is told and not the new day.
    const std::pair<server::Fault, std::string> cases[] = {
        {{.damage = Damage::Empty}, "エラー番号:2097152"},
        {{.damage = Damage::Corrupt}, "エラー番号:2097155"},
        {{.damage = Damage::BadCipher}, "エラー番号:2097156"},
        {{.damage = Damage::BadPadding}, "エラー番号:2097157"},
        {{.body = 5}, "エラー番号:2097158"},
        {{.body = List("no list")}, "エラー番号:2097159"},
        {{.error = 0x100109}, "エラー番号:1048841"},
        {{.error = 1, .body = List(77)}, "エラー番号:77)"},
        {{.error = 1, .body = List("x")}, "エラー番号:2097160"},
        {{.result = Result::InMaintenance, .body = 5}, "エラー番号:2097167"},
        {{.result = Result::IllegalTransition}, "エラー番号:6)"},
        {{.result = static_cast<Result>(999)}, "エラー番号:999"},
        {{.result = Result::MustUpdateBundle}, "更新データがあります"},
        {{.flags = Flag::BundleUpdate | Flag::NewDay}, "更新データがあります"},
        {{.result = Result::ApiMaintenance}, "このコンテンツは遊べません"},
    };
    for (const auto& [fault, words] : cases) {
        SCOPED_TRACE(words);
        // The previous case ended in the title, so a new session is needed before the next.
        LogIn();
        server.Fail(fault);
        ExpectEndInTitle(words);
        TakeErrors();
    }
    EXPECT_THAT(OpenedUrls(), IsEmpty());
}

TEST_F(ApiFailures, ANewDayStopsOnlyThoseWhoHeedIt)
{
    server.StartNewDay();
    // This request ignores the new day and must not use it up: the next one, with default flags,
    // still has to be stopped by it.
    Send(Network::MasterDataOnlyFlag);
    ExpectReply();
    ExpectEndInTitle("日付が変わりました");
}

TEST_F(ApiFailures, NewDataIsLoadedBeforeTheReplyOrElseTheTitleFollows)
{
    const MasterDataManager& data = *Share::Get().masterDataManager;
    ASSERT_TRUE(Await(Utils::CoLoadMasterData(false)));
    server.PublishData();
    // Without checks the reply comes although the data is out of date; the default request after
    // it has to load the new version before its callback runs.
    Send(Network::CheckNoneFlags);
    ExpectReply();
    EXPECT_LT(data.Version(), server.DataVersion());
    Send();
    ExpectReply();
    EXPECT_EQ(data.Version(), server.DataVersion());

    server.PublishData();
    // When the new data cannot be read, the waiting request gets no reply at all, even though the
    // server answered it.
    server.Fail({.path = "master_data", .damage = Damage::Corrupt});
    Send();
    AwaitDialog("エラー番号:1001");
    Press(1);
    AwaitTitle();
    EXPECT_EQ(trace, "");
}

TEST_F(ApiFailures, AnotherDeviceEndsTheSession)
{
    server.DisableSessions();
    ExpectEndInTitle("すでに別の端末でログインしています");
}

TEST_F(ApiFailures, ARequiredUpdateOpensTheStore)
{
    server.PublishApp(AppRevision::APP_REVISION + 1, true);
    ExpectEndInTitle("新しいバージョンのアプリがあります");
    EXPECT_EQ(OpenedUrls().size(), 1u);
}

TEST_F(ApiFailures, TheRestartFlagQuitsWhateverTheResult)
{
    // The error would normally end in a dialog, and the request asks for no checks; the restart
    // flag goes before both, so no error is raised.
    server.Fail({.error = 0x100099, .flags = Flag::Restart});
    Send(Network::CheckNoneFlags);
    StepUntil([] { return Service<Device>().wantsToQuit; });
    EXPECT_FALSE(Api().ErrorFlag());
}

TEST_F(ApiFailures, ARequestWithoutAnEndpointIsNotSent)
{
    // The Call is put together by hand to give an ordinary request an id for which there is no
    // endpoint.
    Api().Connect(Network::Call{.id = ConnectID::RAID_RELIEF, .request = std::make_shared<SendNoticeGet>()});
    AwaitDialog("エラー番号:2097161");
    EXPECT_THAT(server.Paths(), IsEmpty());
}

TEST_F(ApiFailures, ABusyServerGetsTheRequestPackedAnew)
{
    server.Fail({.result = Result::Retry});
    Send();
    AwaitDialog("サーバーが混雑しております");
    Press(2);
    ExpectReply();
    EXPECT_THAT(server.Paths(), ElementsAre("/notice/get", "/notice/get"));
}

TEST_F(ApiFailures, ALostLineAsksAfterEveryThirdAttempt)
{
    // Six failures make two rounds of three attempts. The first dialog comes after 3 requests, the
    // second after 6, and the seventh attempt finds the fault used up and is answered.
    server.Fail({.times = 6, .status = 500});
    Send();
    AwaitDialog("サーバーとの通信が切れました");
    EXPECT_EQ(server.Paths().size(), 3u);
    // Set before the retry, because the words are chosen when the second round fails.
    Service<Device>().reachability = Reachability::None;
    Press(2);
    AwaitDialog("通信環境や接続状況を確認して");
    EXPECT_EQ(server.Paths().size(), 6u);
    Press(2);
    ExpectReply();
}

TEST_F(ApiFailures, AShortGapInTheLineGoesUnnoticed)
{
    PhoneLine& line = SetService<Carrier, PhoneLine>();
    for (const Gap::Kind kind : {Gap::Lost, Gap::AnswerLost, Gap::Held}) {
        // The repeated attempts outlast a gap of one second, whichever way the line fails; a gap
        // of two seconds outlasts them and has to be told.
        line.Break({.kind = kind, .seconds = 1});
        Send();
        ExpectReply();
    }
    line.Break({.seconds = 2});
    Send();
    AwaitDialog("サーバーとの通信が切れました");
}

// A picture that fails with the same line, or a page's clock, may speak up at any time.
TEST_F(ApiFailures, WhatIsToldOrAskedComesBackWhenAnotherDialogHasTakenItsPlace)
{
    ASSERT_TRUE(Await(Utils::CoLoadMasterData(false)));
    // Exactly one round of attempts fails, so the retry after the dialog gets its reply.
    const auto loseLine = [&] { server.Fail({.times = 3, .status = 500}); };
    const auto spoilData = [&] {
        server.PublishData();
        server.Fail({.path = "master_data", .damage = Damage::Corrupt});
    };
    const std::tuple<std::string, std::function<void()>, int> cases[] = {
        {"サーバーとの通信が切れました", loseLine, 2},
        {"エラー番号:1001", spoilData, 1},
        {"15時まで点検中です", [&] { server.SetMaintenance("15時まで点検中です"); }, 0},
    };
    for (const auto& [words, fail, button] : cases) {
        SCOPED_TRACE(words);
        fail();
        Send();
        AwaitDialog(words);
        // Takes over the one shared dialog while the first question is still open. Once it is
        // answered, the first has to return with working buttons, or the request would wait
        // forever.
        CommonDialog().PresetOpenOk("確認", "時間切れです");
        AwaitDialog("時間切れです");
        Press(1);
        AwaitDialog(words);
        Press(button);
        if (button == 2)
            ExpectReply();
        else
            AwaitTitle();
    }
}

TEST_F(ApiFailures, ARetryLeavesNoBusySignBehindARequestThatShowsNone)
{
    for (const server::Fault& fault : {server::Fault{.result = Result::Retry}, {.times = 3, .status = 500}}) {
        server.Fail(fault);
        Api().Connect(
            SendNoticeGet{}, [this] { trace += "reply "; }, {}, Network::IndicatorId::NONE);
        AwaitDialog("リトライしますか");
        Press(2);
        ExpectReply();
        // The sign is looked for a while after the reply, so that one which appears late is
        // noticed too.
        Step(Clock::FRAME_RATE);
        EXPECT_FALSE(Sees("通信中…"));
    }
}

TEST_F(ApiFailures, ATimeOutAsksAtOnceAndMayBeGivenUp)
{
    Kro::Http::SetTimeout(1);
    server.Fail({.damage = Damage::NoAnswer});
    Send();
    AwaitDialog("エラー番号:3000");
    // A lost line is tried three times before it asks; a time-out asks after the first, as the
    // player has waited long enough.
    EXPECT_EQ(server.Paths().size(), 1u);
    Press(1);
    AwaitTitle();
    EXPECT_EQ(trace, "");
}

TEST_F(ApiFailures, WhatMayHaveBeenServedIsAskedAgainInANewSessionOnlyIfItCostsNothing)
{
    // The server may have served this request before its reply was lost. Reading notices twice
    // does no harm, so it is repeated silently; the stamina purchase could be charged twice, so it
    // ends in the title without a callback.
    LoseReplyAndSession("/notice/get", [this] { Send(); });
    ExpectReply();

    const auto pay = [this] { Api().Connect(SendStaminaDiamond{}, [this] { trace += "paid "; }); };
    LoseReplyAndSession("/stamina/diamond", pay);
    AwaitDialog("通信処理に失敗しました");
    Press(1);
    AwaitTitle();
    EXPECT_EQ(trace, "");
}

// As in a long tunnel.
TEST_F(ApiFailures, WhatHasWaitedForALineInVainMayCostSomethingInANewSession)
{
    Kro::Http::SetTimeout(1);
    // The line holds the request back beyond the time-out of 1, so the server has not seen it and
    // the purchase may be sent in a new session.
    SetService<Carrier, PhoneLine>().Break({.kind = Gap::Held, .seconds = 2});
    Api().Connect(SendStaminaDiamond{}, [this] { trace += "paid "; });
    AwaitDialog("エラー番号:3000");
    server.EndSessions();
    // Lets the rest of the two-second gap pass, so that the retry meets an open line.
    StepSeconds(1);
    Press(2);
    StepUntil([&] { return !trace.empty(); });
}

TEST_F(ApiFailures, AMaintenanceOpensItsLinksAndEndsInTheTitle)
{
    server.SetMaintenance("15時まで点検中です");
    Send();
    AwaitDialog("15時まで点検中です");
    // Buttons 1 and 2 open a page each and leave the dialog standing; closing it is what leads to
    // the title.
    Press(1);
    Press(2);
    Settle();
    EXPECT_THAT(OpenedUrls(), ElementsAre(HasSubstr("official.html"), testing::_));
    Press(0);
    AwaitTitle();
}

TEST_F(ApiFailures, OutsideAMaintenanceAPostIsReportedBeforeItOpens)
{
    const TaskHandle shown =
        Api().Run(Api().CoOpenOfficialTwitter("お知らせ", "本文", "", "https://sns.example/status/123"));
    AwaitDialog("本文");
    Press(1);
    StepUntil([] { return !OpenedUrls().empty(); });
    EXPECT_THAT(OpenedUrls(), ElementsAre(HasSubstr("123")));
    // The wait above ends as soon as the address is opened, so a report found here must have gone
    // out earlier.
    EXPECT_THAT(server.Paths(), ElementsAre("/information/notifyTwitterAchievement"));
    EXPECT_TRUE(shown.IsRunning());
}

TEST_F(ApiFailures, AnAddressThatNamesNoPostOpensTheAccountInstead)
{
    // The client is asked for its own account address first, so the test need not repeat it.
    Share::Get().social->twitter.OpenOfficialAccount();
    const std::string account = OpenedUrls().at(0);
    // Nothing, a word, digits with a letter, a negative number and one too large for 64 bits: none
    // may pass as a post id.
    for (const std::string tail : {"", "lantern", "12x", "-5", "99999999999999999999999"}) {
        OpenedUrls().clear();
        Api().Run(Api().CoOpenOfficialTwitter("お知らせ", "本文", "", "https://sns.example/" + tail));
        AwaitDialog("本文");
        Press(1);
        StepUntil([] { return !OpenedUrls().empty(); });
        EXPECT_THAT(OpenedUrls(), ElementsAre(account)) << tail;
        StepSeconds(1);
        // Opening leaves the dialog up; unless it is closed, the next round would find the old
        // one.
        Press(0);
    }
}

struct ApiOverTls : ApiFixture {
    ApiOverTls() : ApiFixture({.tls = true}) {}
};

TEST_F(ApiOverTls, NothingIsSentUntilTheCertificateIsTrusted)
{
    const auto created = Begin(Api().CoCreateAccount());
    AwaitDialog("サーバーとの通信が切れました");
    EXPECT_THAT(server.Paths(), IsEmpty());
    // The setting takes effect at the retry, without a restart: the same pending creation then
    // succeeds.
    Settings::Override("api.caFile", server.CertificateFile());
    Press(2);
    EXPECT_TRUE(ResultOf(created));
}

TEST_F(ApiOverTls, WhatHasNeverLeftMayCostSomethingInANewSession)
{
    Settings::Override("api.caFile", server.CertificateFile());
    LogIn();
    // Trust is withdrawn after the login, so the purchase fails before the server can read it. It
    // cannot have been charged, and the retry may carry it into a new session.
    Settings::Override("api.caFile", "");
    Api().Connect(SendStaminaDiamond{}, [this] { trace += "paid "; });
    AwaitDialog("サーバーとの通信が切れました");
    Settings::Override("api.caFile", server.CertificateFile());
    server.EndSessions();
    Press(2);
    StepUntil([&] { return !trace.empty(); });
}

} // namespace
} // namespace game
