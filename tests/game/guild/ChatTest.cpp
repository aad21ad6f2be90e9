/*
 * Tests the guild chat from the page down to the socket. The Chat tests enter a room by cookie,
 * act as a player through taps and typing, and let Hear speak for another member on the server.
 * What is said comes back over a socket some frames later, so they wait with StepUntil for the log
 * to hold it before they check. The OnlineGame tests work without the page, on a bare connection
 * or socket. At the end, two processes hold a conversation through one server.
 */
#include "engine/controls/InputField.h"
#include "engine/io/MessagePack.h"
#include "engine/io/Settings.h"
#include "engine/net/WebSocket.h"
#include "engine/scene/Scenes.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/SubPage.h"
#include "game/guild/chat/ChatConnection.h"
#include "game/guild/chat/ChatLog.h"
#include "game/guild/chat/MainGroupChat.h"
#include "game/model/social/ChatParam.h"
#include "game/net/api/Network.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/Tell.h"
#include "server/base/MessagePack.h"
#include "server/http/HttpListener.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"
#include "tests/support/MainScene.h"
#include "tests/support/Online.h"
#include "tests/support/SecondClient.h"

#include <chrono>

namespace game {
namespace {

using server::List;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;

constexpr int GUILD = 1;
// The account that Hear writes as, and a foreign id for the test of the socket's cookie.
constexpr int64_t SORANO = 2;

// Found anew on each call, since every visit to the page may build another log. Needs the chat
// page to be open.
ChatLog& Log()
{
    return *MainScene::Page().Host().FindBelow<ChatLog>();
}

// Compares whole messages in the log, on screen or not. Sees asks what is on show, and the tests
// use the difference to tell whether the list has moved.
bool Holds(std::string_view text)
{
    for (size_t index = 0; index < Log().Count(); ++index) {
        if (Log().Message(index).message == text)
            return true;
    }
    return false;
}

// Finds the field by its placeholder, so the field must be empty when this is called.
void Say(Stage& stage, const std::string& text)
{
    stage.TapText("メッセージを入力");
    stage.Type(text);
    stage.TapText("送信");
}

class Chat : public MainScene {
protected:
    // The page reads its guild from the cookie, which therefore has to be set before Open.
    void Enter(int groupId = GUILD)
    {
        Main::SetCookie(MainGroupChat::Cookie{groupId});
        Open(SubPage::GroupChat);
    }

    // Writes straight into the guild on the server, past the client, so it works before the page
    // is entered as well. All repeats are written in one call with the same time.
    void Hear(const std::string& text, int stamp = server::NoStamp, int times = 1)
    {
        server.Act([&](server::Call& call) {
            const server::User author = *server::Users(call).Find(SORANO);
            for (int i = 0; i < times; ++i)
                server::Guilds::Current(call).Find(GUILD)->Say(author, text, stamp, call.now);
        });
    }
};

TEST_F(Chat, KeepsTheLastHundredMessagesAndMarksEachNewDay)
{
    Enter();
    ASSERT_EQ(Log().Count(), 4u);
    // The oldest message has no mark, although nothing precedes it. The second and third each
    // begin a day, and the fourth shares the day of the third.
    EXPECT_THAT((std::array{Log().Message(0).dateFlag, Log().Message(1).dateFlag, Log().Message(2).dateFlag,
                    Log().Message(3).dateFlag}),
        ElementsAre(false, true, true, false));

    // With the four from before, 98 and one more make 103. Three fall out at the top, so the
    // former fourth message, by ユウヒ, becomes the first.
    Hear("羊", server::NoStamp, 98);
    Hear("おしまい");
    StepUntil([] { return Holds("おしまい"); });
    EXPECT_EQ(Log().Count(), 100u);
    EXPECT_EQ(Log().Message(0).name, "ユウヒ");
    EXPECT_FALSE(Sees("おしまい")) << "another player's message does not move the list";

    Say(*this, "わたしも");
    // One's own message does move the list to its end, which brings the other player's last line
    // into view.
    StepUntil([this] { return Holds("わたしも") && Sees("おしまい"); });
}

TEST_F(Chat, WhatOthersWriteIsShownPlainAndBounded)
{
    // An overlong line, thousands of line breaks, bytes that are not valid UTF-8, and markup that
    // would enlarge the text.
    for (const std::string& text : {std::string(10'000, 'x'), std::string(5000, '\n'),
             std::string("\xFF\xC3\x28\xED\xA0\x80"), std::string("<size=900>大</size>")})
        Hear(text);
    Hear("", 99'999);
    Enter();

    // Four messages of the history and the five from above: odd content is no reason to drop one.
    EXPECT_EQ(Log().Count(), 9u);
    EXPECT_FALSE(FindText("<size=900>大")->markup);
    // Holds in spite of the 5000 line breaks, so the height of a single message is limited.
    EXPECT_LT(Log().Host().Height(), 2500);
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(Chat, AMessageOfTheHistoryThatCannotBeReadIsDropped)
{
    // Puts a word in place of the date, the seventh field, in the second message of the join's
    // reply.
    const auto spoil = [](server::Value& body) { body.Items()[1].Items()[1].Items()[6] = "いつか"; };
    server.Fail({.path = "/guild_chat/join", .edit = spoil});
    Enter();
    ASSERT_EQ(Log().Count(), 3u);
    // The last message's index agrees with its place in the shortened log, so the dropped one
    // leaves no gap.
    EXPECT_EQ(Log().Message(2).chatIndex, 2);
    EXPECT_FALSE(CommonDialog().IsNowOpen());
}

TEST_F(Chat, ATextWrittenWithoutALineIsSentAfterTheRejoin)
{
    // The join is refused, so the page stands open without a connection when the text is written.
    server.Fail({.path = "/guild_chat/join", .body = List(GroupConst::NOT_ALLOWED)});
    Enter();
    TapText("OK");
    Say(*this, "聞こえますか");
    StepUntil([this] { return Sees("接続が切れました"); });
    // Pushes the question about the lost connection aside. It has to come back once this dialog is
    // closed, or there would be no OK to tap below.
    CommonDialog().PresetOpenClose("送信失敗", "a dialog that takes the question's place");
    TapText("閉じる");
    // The rejoin itself loses its reply and its session too, and the text must survive that as
    // well.
    LoseReplyAndSession("/guild_chat/join", [this] { TapText("OK"); });
    StepUntil([] { return Holds("聞こえますか"); });
}

TEST_F(Chat, ARefusedSocketAsksOnceAndCancelLeaves)
{
    // The join is made to look successful, with no messages, so that the refusal comes from the
    // socket and not from the request before it.
    server.Fail({.path = "/guild_chat/join", .body = List(0, List(), "湯けむり同好会")});
    Enter(2); // of which the player is no member
    StepUntil([this] { return Sees("接続に失敗しました"); });
    TapText("キャンセル");
    StepUntil([] { return Pages().GetCurrentPageId() == SubPage::GroupHome; });
    // Gives a second question time to appear before its absence is checked.
    Settle();
    EXPECT_FALSE(CommonDialog().IsNowOpen());
    // A single join shows that cancelling did not try again.
    EXPECT_THAT(server.Requests("/guild_chat/join"), SizeIs(1));
}

TEST_F(Chat, AnExpelledPlayerIsLedToThatGuildsPage)
{
    // No reply is prepared here: the server itself turns the player away from this guild.
    Enter(2);
    EXPECT_TRUE(Sees("このグループからは除名されています"));
    TapText("OK");
    StepUntil([this] { return Sees("加入を申請する") && Sees("湯けむり同好会"); });
}

TEST_F(Chat, ADraftStaysInItsRoom)
{
    const auto draft = [] { return MainScene::Page().Host().FindBelow<InputField>()->GetText(); };
    Enter();
    TapText("メッセージを入力");
    // Typed but not sent, so the text exists only as a draft when the page is left.
    Type("ここだけの話");
    Open(BLANK_PAGE);
    Enter();
    EXPECT_EQ(draft(), "ここだけの話");
    Open(BLANK_PAGE);
    // The other room must start with an empty field rather than the draft of the first.
    Enter(2);
    EXPECT_EQ(draft(), "");
}

TEST_F(Chat, ATextThatTheServerTurnsDownIsAnsweredToItsSender)
{
    Enter();
    std::string banned;
    // Taken from the server's own list, so the test keeps working when the list changes.
    server.Act([&](server::Call& call) { banned = call.File("/shared/bannedWords")[0].Text(); });
    Say(*this, banned);
    // The answer arrives as a line in the log, while the refused text itself must not appear
    // there.
    StepUntil([] { return Holds("使用できない言葉が含まれています。"); });
    EXPECT_FALSE(Holds(banned));
}

TEST_F(Chat, AReportOutlivesThePageAndItsOutcomeWaitsForOtherDialogs)
{
    Enter();
    TapText("六つ鐘から討伐に行きませんか？");
    TapText("通報する");
    // The failure comes 300 milliseconds after sending, by which time the page has been left and
    // another dialog is open.
    server.Fail({.path = "/Apis/mail", .delay = std::chrono::milliseconds(300), .status = 500});
    TapText("送信する");
    Pages().SetPage(OTHER_BLANK_PAGE);
    Tell("a question that somebody waits on");
    // Twice the reply's delay, measured by the wall clock because the delay is real time and does
    // not follow the frames.
    const auto answered = std::chrono::steady_clock::now() + std::chrono::milliseconds(600);
    while (std::chrono::steady_clock::now() < answered)
        Step();
    // The failure has arrived by now but must not replace the open question. It is told once that
    // has been answered.
    EXPECT_TRUE(Sees("somebody waits on"));
    TapText("OK");
    StepUntil([this] { return Sees("通報に失敗しました"); });
}

TEST_F(Chat, WhatWasBegunAboutOnePlayerStaysOutOfTheReportOnAnother)
{
    Enter();
    const auto openReportOn = [this](std::string_view message) {
        TapText(message);
        TapText("通報する");
        Settle();
    };
    const auto close = [this] {
        TapNamed("Close");
        Settle();
    };
    openReportOn("六つ鐘から討伐に行きませんか？");
    TapNamed("Area");
    Type("ひどい言葉");
    close();
    // The same message again: what was begun about its author has been kept.
    openReportOn("六つ鐘から討伐に行きませんか？");
    EXPECT_TRUE(Sees("ひどい言葉"));
    close();
    // This entry belongs to another player, for whom the form must start empty.
    openReportOn("ソラノ");
    EXPECT_FALSE(Sees("ひどい言葉"));
}

TEST_F(Chat, WhatABlockedPlayerHasSaidGoesAndTheDayKeepsItsLine)
{
    Enter();
    TapText("ソラノ");
    TapText("ブラックリストに追加");
    TapText("OK");
    StepUntil([this] { return Sees("ブラックリストに追加しました。"); });
    EXPECT_FALSE(Sees("ソラノ"));
    ASSERT_EQ(Log().Count(), 3u);
    // The removed message was the third, which began its day. The former fourth takes its place
    // and must take over the mark, which it did not have before.
    EXPECT_TRUE(Log().Message(2).dateFlag);
}

TEST_F(Chat, SamplePlayersBreakALongSilence)
{
    Enter();
    Say(*this, "だれかいますか");
    StepUntil([] { return Holds("だれかいますか"); });
    // Moves the server's clock on instead of waiting a minute. The sixth message is then one that
    // neither the player nor Hear has written.
    server.AdvanceClock(60);
    StepUntil([] { return Log().Count() == 6; });
}

TEST_F(OnlineGame, TheChatDropsFramesThatAreNoMessages)
{
    // A complete message apart from its date, so that the date alone decides whether the frame is
    // accepted.
    const auto frame = [](server::Value date) {
        return server::Pack(List(2, 2, "ソラノ", 421, -1, "こんばんは", date));
    };
    // A byte that MessagePack leaves unused, a number instead of a list, a list that is too short,
    // 5000 nested lists, and two dates of the wrong kind. The good frame comes last, so its
    // arrival shows that the connection has outlived the others.
    std::vector<std::string> frames{"\xC1", server::Pack(7), server::Pack(List(1, 2)), std::string(5000, '\x91'),
        frame("いつか"), frame(3), frame("2024-06-01 09:05:00")};
    server::HttpRequest handshake;
    // Listens on any free port. The handshake is kept for the checks at the end, and the frames
    // are handed over once, as the exchange leaves an empty list behind.
    std::optional<server::HttpListener> peer(std::in_place, 0, std::nullopt, nullptr,
        server::SocketHandler{
            .open = [&](int, const server::HttpRequest& request) { return handshake = request, true; },
            .poll = [&](int) { return std::optional(std::exchange(frames, {})); }});
    Settings::Override("api.url", fmt::format("http://127.0.0.1:{}", peer->Port()));
    // The second equals sign belongs to the value and must reach the handshake unchanged.
    Network::SetCookie("session=a=b");

    ChatConnection connection;
    connection.onMessage = [this](const ChatParam& message) {
        // Appends instead of replacing, so a bad frame let through would lengthen the trace. The
        // minute 5 comes from the time 09:05.
        trace += fmt::format("{} {}", message.message, message.date.minute);
    };
    connection.Connect(5);
    StepUntil([this] { return !trace.empty(); });
    // Ends the listener before the handshake that it wrote is read.
    peer.reset();

    EXPECT_EQ(trace, "こんばんは 5");
    EXPECT_EQ(handshake.headers["cookie"], "session=a=b");
    EXPECT_EQ(handshake.query["room_id"], "5");
}

TEST_F(OnlineGame, TheChatsSocketWantsThePlayersOwnCookie)
{
    // Tells whether the server accepts a socket with this cookie and player id.
    const auto opens = [this](const std::string& cookie, int64_t id) {
        WebSocket socket(ChatConnection::AddressOf(server.Url(), GUILD, id));
        socket.cookie = cookie;
        bool isOver = false;
        // Either outcome ends the wait; IsOpen then tells which one it was.
        socket.onOpen = socket.onClose = [&] { isOver = true; };
        socket.Connect();
        StepUntil([&] { return isOver; });
        return socket.IsOpen();
    };
    const int64_t id = server.GetPlayer().id;
    EXPECT_TRUE(opens(Api().headerCookie, id));
    EXPECT_FALSE(opens("session=guessed", id));
    // A valid cookie does not help with another player's id: the two have to belong together.
    EXPECT_FALSE(opens(Api().headerCookie, SORANO));
}

// Two processes in the guild that every newcomer is in. The second is told which certificate to trust.
class TwoClients : public ServedGame, public testing::WithParamInterface<bool> {
protected:
    // The default reads the test's parameter, so a fixture without parameters has to pass a value
    // of its own.
    explicit TwoClients(bool tls = GetParam()) : ServedGame({.tls = tls}) {}

    // An empty certificate stands for a plain connection. Otherwise it must be set before LogIn,
    // which already talks to the server.
    void EnterChat(const std::string& certificate)
    {
        if (!certificate.empty())
            Settings::Override("api.caFile", certificate);
        LogIn();
        Share::Get().soundMgr->LoadSoundMasterData();
        Share::Get().dataloader->Initialize();
        // The scene is loaded once the data is ready, and the subpage set below makes it open on
        // the chat.
        StepUntil([] { return Share::Get().dataloader->IsInitialize(); });
        Main::SetCookie(MainGroupChat::Cookie{GUILD});
        Share::Get().param.gameToMain.subpage = SubPage::GroupChat;
        Scenes::Load("Main");
        StepUntil([this] { return Sees("ランタン通り商店会"); });
        Settle();
    }

    // By the wall clock, as the other process knows nothing of this one's frames.
    bool Hears(std::string_view text)
    {
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::seconds(120);
        while (!Holds(text) && std::chrono::steady_clock::now() < deadline)
            Step();
        // Asked once more after the loop, since that also ends when the time is up.
        return Holds(text);
    }
};

class SecondChatter : public TwoClients {
protected:
    // Passes false because GetParam may not be called in a test that has no parameter.
    SecondChatter() : TwoClients(false) {}
};

// The second process's half of the conversation. The DISABLED_ prefix keeps it out of ordinary
// runs; ChatWithEachOther starts it by name.
TEST_F(SecondChatter, DISABLED_Answers)
{
    EnterChat(SecondClient::Brief());
    Say(*this, "はじめまして");
    ASSERT_TRUE(Hears("ようこそ"));
    Say(*this, "ありがとう");
    // Waits for its own words to come back, so they have reached the server before this process
    // ends.
    ASSERT_TRUE(Hears("ありがとう"));
    SecondClient::Tell("heard");
}

TEST_P(TwoClients, ChatWithEachOther)
{
    const std::string certificate = GetParam() ? server.CertificateFile().string() : "";
    EnterChat(certificate);
    const server::Account account = server.CreateAccount();
    // Started after this side has entered the chat, so the greeting arrives while the room is
    // open.
    SecondClient second(account, "SecondChatter.DISABLED_Answers", certificate);

    ASSERT_TRUE(Hears("はじめまして"));
    // The newest message must carry the id of the account made for the second process.
    EXPECT_EQ(Log().Message(Log().Count() - 1).publicUserId, account.id);
    Say(*this, "ようこそ");
    EXPECT_TRUE(Hears("ありがとう"));
    // The word that the other process reports after its last check, so a failure over there is
    // noticed here.
    EXPECT_EQ(second.Finish(), "heard");
}

// Runs the conversation twice, without and with TLS, and gives each run a readable name.
INSTANTIATE_TEST_SUITE_P(
    Chat, TwoClients, testing::Bool(), [](const auto& info) { return info.param ? "OverTls" : "Plain"; });

} // namespace
} // namespace game
