// The lobby, against the local server's rooms.
#include "engine/controls/InputField.h"
#include "engine/device/Vibration.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/support/MainScene.h"
#include "tests/support/UnionRooms.h"

namespace game {
namespace {

using server::List;
using server::Room;
using server::Value;
using testing::HasSubstr;
using testing::IsEmpty;

// Drives the lobby from both sides: taps for the player, EditRoom and Fail for the server. What
// changes on the server shows up only after the page's next poll, so the tests wait for words and
// don't look at once.
class Lobby : public GrownPlayer {
protected:
    // Seats the player before the page opens, because the page reads the room it finds on the
    // server. The ids in `others` are the members besides the player.
    void Enter(bool asHost, std::vector<int> others = {2})
    {
        SeatInRoom(server, asHost, others);
        Open(SubPage::UnionBattleRoom);
    }

    bool Reads(std::string_view words)
    {
        return StepUntil([&] { return Sees(words); }, 10);
    }
    // The page's id alone would also accept a page that is still moving, and the next tap would
    // come too early.
    bool Reaches(SubPage page)
    {
        return StepUntil([&] { return Pages().GetCurrentPageId() == page && !Pages().IsMoving(); });
    }
    // The battle has no hub, so its disappearance is the sign that the menu scene has been left.
    bool ReachesBattle()
    {
        return StepUntil([] { return !FindHub(); });
    }
    static int64_t Session() { return Main::EditCookie<MainUnion>().roomData.sessionId; }
    static bool ShowsStamp(int slot) { return Page().At(fmt::format("Slot{}/Balloon", slot)).IsShown(); }
    // Takes the last request, so at least one must have been sent to this path; back() on an empty
    // list is undefined.
    Value LastBody(const std::string& path) { return server.Requests(path).back().request.body; }

    // Waits until the page has settled. Tests that must act while an answer is still under way use
    // TapNamed or TapText and step by themselves.
    void Press(std::string_view name)
    {
        TapNamed(name);
        Settle();
    }

    // Needs the detail window open as the upper page. The text is entered the way a player does
    // it, with focus first and leaving the field last, and one step lets the page react.
    void WriteComment(std::string text)
    {
        InputField& field = *Pages().pageUpper->FindBelow<InputField>(Hidden::Skipped);
        Tap(field.Host());
        field.SetText(text);
        field.Unfocus();
        Step();
    }
};

// Polls go to /room/status, and the costlier /room/get follows only a change: one read in seven
// quiet seconds, a second after the edit. The number in the text is one more than those seated, so
// two members read 3 and one reads 2.
TEST_F(Lobby, ReadsTheRoomOnlyWhenItHasChanged)
{
    Enter(true);
    EXPECT_TRUE(Sees("ソラノ  Rank 87") && Sees("討伐メンバー3"));
    StepSeconds(7);
    EXPECT_EQ(server.Requests("/room/get").size(), 1u);
    EXPECT_GE(server.Requests("/room/status").size(), 3u);

    EditRoom(server, [](Room& room) { room.Remove(2); });
    EXPECT_TRUE(Reads("討伐メンバー2"));
    EXPECT_EQ(server.Requests("/room/get").size(), 2u);
}

TEST_F(Lobby, TellsWhyTheRoomEndedAndLeadsBack)
{
    const std::tuple<bool, int, std::string, SubPage> cases[] = {
        {false, 2, "ルームが解散されました\n討伐トップ画面に戻ります", SubPage::UnionBattleHome},
        {true, 3, "ルームを解散しました\nボス選択画面に戻ります", SubPage::CoopBossList},
        {false, 4, "討伐期間が過ぎたため", SubPage::UnionBattleHome}};
    for (const auto& [isHost, status, words, page] : cases) {
        Enter(isHost);
        Press("ButtonLeave"); // its question doesn't outlast the room
        server.Fail({.path = "/room/status", .subResult = status});
        ASSERT_TRUE(Reads(words));
        // Counting starts anew once the message is up, so that five seconds without a request
        // prove that the polling has ended.
        server.ForgetRequests();
        StepSeconds(5);
        EXPECT_THAT(server.Paths(), IsEmpty());
        TapText("OK");
        EXPECT_TRUE(Reaches(page));
        EXPECT_EQ(Session(), 0);
        Settle();
        // The question opened by ButtonLeave must not come back after the message is closed. The
        // next case also enters a new room and needs a clean start.
        EXPECT_FALSE(CommonDialog().IsNowOpen()) << TextsOnShow();
    }
}

// With the stamps open, the back key closes them and asks nothing. A tap on ButtonLeave reaches
// its question directly, without closing the stamps first.
TEST_F(Lobby, TheBackKeyClosesTheStampsFirstButAFingerCanLeaveAtOnce)
{
    Enter(true);
    Press("ButtonStamp");
    Input::PressKey(Key::Back);
    Settle();
    EXPECT_FALSE(Sees("最近使ったスタンプ") || Sees("ルームが解散されます"));

    Press("ButtonStamp");
    Press("ButtonLeave");
    EXPECT_TRUE(Sees("ルームが解散されます"));
}

TEST_F(Lobby, AGuestWhoseSupportIsRefusedIsNotLeftInIt)
{
    // Enter isn't used here, since the room has to end between the seating and the opening of the
    // page.
    SeatInRoom(server, false, {2});
    EditRoom(server, [](Room& room) { room.Remove(2); });
    Pages().SetPage(SubPage::UnionBattleRoom, {}, FadeType::Page);
    ASSERT_TRUE(Reads("すでに解散しているため"));
    TapText("OK");
    EXPECT_TRUE(Reaches(SubPage::UnionBattleHome));
}

TEST_F(Lobby, TheHostStartsAfterEveryRefusalThatLeavesTheRoom)
{
    Enter(true, {2, 3, 4});
    const int64_t session = Session();
    for (const auto& [result, words] :
        {std::pair{2, "準備完了になっておりません"}, {4, "ユーザー人数が更新"}, {99, ""}}) {
        server.Fail({.path = "/room/close", .subResult = result});
        Press("ButtonQuestStart");
        // Results 2 and 4 are explained in a dialog that has to be closed. 99 has no words, so
        // there is nothing to wait for, but the button must work again all the same.
        if (*words && Reads(words))
            TapText("OK");
        Settle();
    }
    server.Fail({.path = "/room/get", .subResult = 0}); // a read that lags behind the start
    TapNamed("ButtonQuestStart");
    ASSERT_TRUE(ReachesBattle());
    // Three refusals and the start that went through.
    EXPECT_EQ(server.Requests("/room/close").size(), 4u);
    EXPECT_EQ(LastBody("/room/close"), List(session, 4));
    const MainToGame& toGame = Model().mainToGame;
    EXPECT_EQ(
        std::tuple(toGame.unionSessionId, toGame.unionHost, toGame.unionIntervalTime), std::tuple(session, true, 2));
}

TEST_F(Lobby, ALeaveAndAStartOutlastTheirSession)
{
    Enter(false);
    Press("ButtonLeave");
    LoseReplyAndSession("/room/leave", [this] { TapText("OK"); });
    EXPECT_TRUE(Reaches(SubPage::UnionBattleHome));

    Enter(true, {2, 3, 4});
    LoseReplyAndSession("/room/close", [this] { TapNamed("ButtonQuestStart"); });
    // This request follows the start without a tap, hence the empty action.
    LoseReplyAndSession("/coop/ready", [] {});
    StepUntil([&] { return !server.Requests("/coop/start").empty(); });
}

// The refused leave puts the question within reach again. It is open a second time when the room
// starts, and the battle has to begin over it without another leave being sent: the one request
// counted is the refused one.
TEST_F(Lobby, TheStartClosesAGuestsQuestionAndRefusesALateLeave)
{
    Enter(false);
    Press("ButtonLeave");
    server.Fail({.path = "/room/leave", .subResult = 1});
    TapText("OK");
    ASSERT_TRUE(Reads("退室に失敗しました"));
    TapText("OK");
    Press("ButtonLeave");
    EditRoom(server, [](Room& room) { room.Start(); });
    ASSERT_TRUE(ReachesBattle());
    EXPECT_EQ(server.Requests("/room/leave").size(), 1u);
    EXPECT_FALSE(Model().mainToGame.unionHost);
}

TEST_F(Lobby, ALeaveThatSucceedsGivesTheMoveToTheBattleUp)
{
    Enter(false);
    Press("ButtonLeave");
    // Without this the wait below would be met by an older poll, and the tap would not fall
    // between a poll and its delayed answer.
    server.ForgetRequests();
    server.Fail({.path = "/room/status", .delay = std::chrono::milliseconds(2000), .subResult = 1});
    StepUntil([&] { return !server.Requests("/room/status").empty(); });
    TapText("OK");
    EXPECT_TRUE(Reaches(SubPage::UnionBattleHome));
    // Gives the delayed answer time to arrive. The hub must still be there afterwards, as the
    // player has already left.
    StepSeconds(2);
    EXPECT_TRUE(FindHub());
}

// Two answers cross: the poll that ends the room is held back for two seconds while the start is
// refused at once. The reason for the end has to win, and the second's wait before OK shows that
// it stays.
TEST_F(Lobby, ALateRefusalDoesNotHideWhyTheRoomEnded)
{
    Enter(true, {2, 3, 4});
    server.ForgetRequests();
    server.Fail({.path = "/room/status", .delay = std::chrono::milliseconds(2000), .subResult = 4});
    server.Fail({.path = "/room/close", .subResult = 2});
    StepUntil([&] { return !server.Requests("/room/status").empty(); });
    TapNamed("ButtonQuestStart");
    ASSERT_TRUE(Reads("討伐期間が過ぎたため"));
    StepSeconds(1);
    TapText("OK");
    EXPECT_TRUE(Reaches(SubPage::CoopBossList));
}

TEST_F(Lobby, WhyTheRoomEndedIsToldAgainAfterARefusedComment)
{
    Enter(true);
    Press("ButtonDetail");
    WriteComment("わるい言葉");
    server.ForgetRequests();
    server.Fail({.path = "/room/status", .delay = std::chrono::milliseconds(2000), .subResult = 4});
    server.Fail({.path = "/room/update", .subResult = 12});
    StepUntil([&] { return !server.Requests("/room/status").empty(); });
    TapNamed("ButtonChange");
    // The refusal arrives first and covers the screen. The end of the room has to be told once
    // that dialog is closed, or the player would stay in a room that is gone.
    ASSERT_TRUE(StepUntil([&] { return Sees("使用できない言葉"); }));
    TapText("閉じる");
    ASSERT_TRUE(Reads("討伐期間が過ぎたため"));
    TapText("OK");
    EXPECT_TRUE(Reaches(SubPage::CoopBossList));
}

// On a slow line a poll is still under way when the player acts.
TEST_F(Lobby, TheBusySignStaysForWhomItWasPutUp)
{
    Enter(true, {2, 3, 4});
    server.ForgetRequests();
    server.Fail({.path = "/room/status", .delay = std::chrono::milliseconds(2000)});
    // The start never gets its answer, so it is still waiting a second later and ButtonLeave must
    // not take a tap, whatever the poll beside it does.
    server.Fail({.path = "/room/close", .damage = server::Damage::NoAnswer});
    StepUntil([&] { return !server.Requests("/room/status").empty(); });
    TapNamed("ButtonQuestStart");
    StepUntil([&] { return !server.Requests("/room/close").empty(); });
    StepSeconds(1);
    EXPECT_FALSE(CanTap(Page().At("ButtonLeave")));
}

TEST_F(Lobby, TheInvitationsEndWithTheirRoom)
{
    Enter(true);
    Press("ButtonInvite");
    Tap(FindText("ユウヒ")->Host());
    Press("InviteButton");
    TapText("OK");
    Settle();
    ASSERT_TRUE(Sees("招待済"));
    // members[0] is the host, so removing that entry dissolves the room. The list of friends has
    // to close with it, and the mark of the invitation must not show up in the next room.
    EditRoom(server, [](Room& room) { room.Remove(room.members[0].id); });
    ASSERT_TRUE(Reads("ルームを解散しました"));
    TapText("OK");
    ASSERT_TRUE(Reaches(SubPage::CoopBossList));
    EXPECT_FALSE(Sees("ユウヒ"));

    Enter(true);
    Press("ButtonInvite");
    EXPECT_TRUE(Sees("ユウヒ"));
    EXPECT_FALSE(Sees("招待済"));
}

// The member's departure makes the page read the room again while the window is open. That must
// not overwrite the typed text, which is then sent together with the toggled setting.
TEST_F(Lobby, WhatTheHostHasTypedStaysWhenSomebodyLeaves)
{
    Enter(true);
    Press("ButtonDetail");
    WriteComment("いそがず、のんびり");
    EditRoom(server, [](Room& room) { room.Remove(2); });
    ASSERT_TRUE(Reads("討伐メンバー2"));
    Press("PrivateToggle");
    Press("ButtonChange");
    EXPECT_EQ(LastBody("/room/update"), List(Session(), 8, false, "いそがず、のんびり"));
}

TEST_F(Lobby, SettingsAreSentAsShownAndARefusedCommentIsTakenBack)
{
    Enter(true);
    Press("ButtonDetail");
    const ButtonEx& change = Pages().pageUpper->At<ButtonEx>("ButtonChange");
    // A full-width and an ordinary space: a comment of blanks alone keeps the button locked.
    WriteComment("　 ");
    EXPECT_FALSE(change.Interavtable());
    WriteComment("わるい言葉");
    server.Fail({.path = "/room/update", .subResult = 12});
    Press("ButtonChange");
    ASSERT_TRUE(Reads("使用できない言葉"));
    TapText("閉じる");
    EditRoom(server, [](Room&) {});
    StepSeconds(3);

    Press("ButtonDetail");
    Press("PrivateToggle");
    Press("ButtonChange");
    // The refused words are gone and the room's former comment is sent, though only the toggle was
    // touched.
    EXPECT_EQ(LastBody("/room/update"), List(Session(), 8, false, "どなたでもどうぞ"));
}

TEST_F(Lobby, OnlyTheHostKicksAndOnlyWhoIsStillThere)
{
    Enter(true, {2, 3});
    Press("Slot0");
    EXPECT_FALSE(Sees("キック"));
    Press("ButtonClose");
    Press("Slot1");
    Press("ButtonKick");
    // Another player takes the same seat while the question is open. The kick has to go by the
    // player's id and not by the seat, or it would hit the newcomer, so no request is sent.
    EditRoom(server, [](Room& room) { room.members[1].id = 5; });
    StepSeconds(3);
    TapText("OK");
    ASSERT_TRUE(Reads("ソラノさんは\nすでに退室"));
    TapText("OK");
    Settle();
    EXPECT_THAT(server.Requests("/room/kick"), IsEmpty());

    Press("Slot2");
    Press("ButtonKick");
    TapText("OK");
    EXPECT_TRUE(Reads("討伐メンバー3"));
}

// The second stamp comes while the first is showing and must neither prolong it nor appear after
// it: the balloon is still there at 3.9 seconds and gone by 4.4. The third, sent after that, is
// shown.
TEST_F(Lobby, AStampShowsForFourSecondsAndLocksForSix)
{
    Enter(true);
    const auto stamp = [&](int id) { EditRoom(server, [id](Room& room) { room.members[1].stamp = id; }); };
    stamp(1);
    ASSERT_TRUE(StepUntil([] { return ShowsStamp(1); }));
    stamp(2);
    StepSeconds(3.9);
    EXPECT_TRUE(ShowsStamp(1));
    StepSeconds(0.5);
    EXPECT_FALSE(ShowsStamp(1));
    stamp(3);
    EXPECT_TRUE(StepUntil([] { return ShowsStamp(1); }, 3));
}

TEST_F(Lobby, CallsOnceWhenTheLastMemberGetsReady)
{
    Enter(true, {2, 3, 4});
    Press("Vibrate");
    EXPECT_EQ(Share::Get().save.GetReserveInt(Save::ReserveIntIndex::CoopVibrateNotification), 1);
    EditRoom(server, [](Room& room) {
        room.members[3].isSample = room.members[3].isReady = false;
        room.members[3].seen = room.members[0].seen;
    });
    ASSERT_TRUE(Reads("サポート選択中"));
    EXPECT_FALSE(Page().At<ButtonEx>("ButtonQuestStart").Interavtable());

    EditRoom(server, [](Room& room) { room.members[3].isReady = true; });
    EXPECT_TRUE(Reads("メンバーがそろいました"));
    // The room is touched again with everybody still ready. The call belongs to the moment the
    // last member gets ready, so the pulse count stays at 1.
    EditRoom(server, [](Room&) {});
    StepSeconds(5);
    EXPECT_EQ(Service<Vibration>().pulses, 1);
}

TEST_F(Lobby, NothingThatMembersBringHurts)
{
    // Ids that no table knows, numbers at the edge of their type and negative ones, in the places
    // where a unit's values belong.
    const auto unit = [](int id, int weapon, int accessory, int place) {
        return List(id, -1, INT64_MAX, INT32_MAX, -7, weapon, 99, 9999, accessory, List(-3, List()), place);
    };
    const auto member = [](Value units) {
        return List(List(9, "<color=red>大</color>", 987654, -1, 77),
            List(units, List(List(987654, -1), List(31, 999))), 987654, 42);
    };
    // Replaces the members by six entries, two of them empty. It is applied to every read, so a
    // later refresh can't repair the room.
    const auto spoil = [=](Value& body) {
        body.Items()[3] = 17;
        body.Items()[4].Items()[0] = 99;
        body.Items()[5] = List(member(List()),
            member(List(unit(987654, 0, 0, 1), unit(2, 987654, 987654, 99), unit(6, 1030, 11, -5))), List(), List(),
            member(List()), member(List()));
    };
    server.Fail({.path = "/room/get", .times = server::Fault::Always, .edit = spoil});
    Enter(true);
    // The name must be drawn as typed, tags included, for otherwise a player could style the text
    // of others.
    EXPECT_FALSE(FindText("<color=red>大</color>  Rank -1")->markup);
    EXPECT_FALSE(ShowsStamp(0));
    for (const char* slot : {"Slot0", "Slot1"}) {
        Press(slot);
        Press("ButtonKick");
        TapText("OK");
        ASSERT_TRUE(Reads("キックしました"));
        EXPECT_THAT(FindText("キックしました")->text, testing::Not(HasSubstr("<color")));
        TapText("OK");
        Settle();
    }
    Press("ButtonDetail");
    EXPECT_TRUE(Sees("制限なし"));
}

} // namespace
} // namespace game
