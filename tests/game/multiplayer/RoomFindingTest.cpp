// From the union's home to a room of one's own or of another player.
#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/data/records/events/EventListData.h"
#include "game/multiplayer/union/boss/BossLists.h"
#include "game/multiplayer/union/home/ScheduleWindow.h"
#include "game/multiplayer/union/lists/MainUnionRoomList.h"
#include "game/multiplayer/union/lists/UnionSearchWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/support/MainScene.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/UnionRooms.h"

namespace game {
namespace {

using server::List;
using server::Value;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Role = UnionBattle::MyselfInfo::State;

// Walks from the home to a room by taps and checks what each page shows, what it sends and what
// stays in the shared model for the next visit.
class RoomFinding : public GrownPlayer {
protected:
    static MainUnion& Session() { return MainUnion::Get(Pages()); }
    static SubPage PageId() { return Pages().GetCurrentPageId(); }
    Value LastBody(const std::string& path) { return server.Requests(path).back().request.body; }

    // Settles after each name, because a press often opens the very window that holds the next
    // button.
    void Press(std::initializer_list<std::string_view> names)
    {
        for (const std::string_view name : names) {
            TapNamed(name);
            Settle();
        }
    }

    void Choose(std::string_view words)
    {
        TapText(words);
        Settle();
    }

    // Reads the rows the page has kept after filtering, in their order, and not the server's
    // answer. The room list must be the current page.
    static std::vector<std::string> Hosts()
    {
        std::vector<std::string> names;
        for (const MainUnionRoomFindParam& room : Page<MainCoopRoomList_Simple>().shown)
            names.push_back(room.userName);
        return names;
    }
};

TEST_F(RoomFinding, TheHomeOpensOnlyTheGroupsOnSchedule)
{
    // The second group is one the game doesn't know and must do no harm. The span from 0 to 60 is
    // one minute, shown as 09:00 ~ 09:01.
    server.Fail({.path = "/room/schedulesTime", .body = List(List(1, 0, 60), List(987654, 0, 60))});
    Open(SubPage::UnionBattleHome);
    EXPECT_TRUE(Sees("招待あり"));
    Press({"FireGroup"});
    EXPECT_TRUE(Sees("現在開催されておりません"));
    Choose("OK");
    Model().SetStockItem(103, 1000);
    Press({"WindGroup"});
    EXPECT_EQ(Page<MainCoopBossList>().list.size(), 1u);
    EXPECT_TRUE(Sees("開催期間 01月01日 09:00 ~ 01月01日 09:01") && Sees("所持 999+"));
}

// One player meets three outcomes: Hard is open, Expert lacks the item and Master lacks the rank,
// 10 where 20 is needed. Closing the window leads back to the page with FindButton, not to the
// home.
TEST_F(RoomFinding, RankAndItemsLockADifficultyAndClosingStepsBack)
{
    Model().SetStockItem(103, 0);
    Open(SubPage::UnionBattleHome);
    Model().userInfo.SetRank(10);
    Press({"WindGroup", "Banner", "CreateButton"});
    Object& window = *Hub().mainShare->GetRoot(SharedObject::RootType::Upper).Find("Nodes");
    EXPECT_TRUE(window.At<ButtonEx>("Hard").Interavtable());
    EXPECT_EQ(window.At<Text>("Expert/WarningText").text, "消費アイテム不足");
    EXPECT_EQ(window.At<Text>("Master/WarningText").text, "ランクが足りません\n開放条件: RANK20以上");
    Press({"Close", "FindButton"});
    EXPECT_EQ(PageId(), SubPage::CoopRoomList_Simple);
    EXPECT_TRUE(Sees("開放条件\n RANK20以上"));
    EXPECT_EQ(ToInt(Model().unionRoom.bit), 2 | 4 | 8);
}

TEST_F(RoomFinding, AHostSendsTheFormAndFindsItFilledTheNextTime)
{
    Open(SubPage::UnionBattleHome);
    Press({"WindGroup", "Banner", "CreateButton", "Hard"});
    BorrowAnySummon(*this);
    Settle();
    Press({"PrivateToggle", "BoostButton", "Boost2", "Ok", "Choice"});
    Choose("戦闘力ランクE以上");
    // The first attempt is refused for lack of diamonds. The form has to stay as it was, so that
    // pressing again sends it unchanged.
    server.Fail({.path = "/room/create", .subResult = 7});
    Press({"CreateRoom"});
    EXPECT_TRUE(Sees("ダイヤが不足しているため"));
    Choose("閉じる");
    Press({"CreateRoom"});

    const Value sent = LastBody("/room/create");
    EXPECT_EQ(List(sent[0], sent[1], sent[2], sent[3], sent[4], sent[5], sent[9]),
        List(40011, 1, 6, true, false, "よろしくお願いします。", 2));
    EXPECT_EQ(sent[7][1][1][0], Model().party.support.masterId);
    ASSERT_EQ(PageId(), SubPage::UnionBattleRoom);
    Session().Clear();
    // Clearing the session ends the room but keeps the form: the power limit of 6 that was sent is
    // still there for the next time, while useAp reads 0.
    EXPECT_EQ(std::tuple(Session().roomData.detail.limitPower, Session().roomData.detail.useAp), std::tuple(6, 0));
}

// A boost of 2 was left over from before, but ten diamonds no longer cover it, so opening the list
// sets it to 0. In the window Boost1 can be paid for and the press on Boost2 has no effect, which
// leaves 1.
TEST_F(RoomFinding, ABoostThatTheDiamondsNoLongerCoverIsGivenUp)
{
    Model().unionRoom.boostSelect = 2;
    Model().userInfo.payDiamond = 0;
    Model().userInfo.freeDiamond = 10;
    Open(SubPage::CoopRoomList);
    EXPECT_EQ(Model().unionRoom.boostSelect, 0);
    Press({"BoostButton"});
    EXPECT_TRUE(Sees("※所持ダイヤを超える場合は"));
    Press({"Boost1", "Boost2", "Ok"});
    EXPECT_EQ(Model().unionRoom.boostSelect, 1);
}

TEST_F(RoomFinding, TabsFilterWithoutAskingAndInvitationsAreShownWhateverTheyAre)
{
    Open(SubPage::CoopRoomList);
    EXPECT_THAT(Hosts(), ElementsAre("ソラノ", "テッペイ", "ミチル", "ユウヒ", "ハナビ", "コトリ"));
    server.ForgetRequests();
    // The tabs start switched on, so this press takes the normal rooms away. Filtering works on
    // the rows already fetched; with all four tabs off nothing is left to join, and still no
    // request goes out.
    Press({"NormalTab"});
    EXPECT_THAT(Hosts(), ElementsAre("テッペイ", "ユウヒ"));
    Press({"HardTab", "ExpertTab", "MasterTab"});
    EXPECT_FALSE(Page().At<ButtonEx>("AutoJoinButton").Interavtable());
    EXPECT_THAT(server.Paths(), IsEmpty());

    LoseReplyAndSession("/room/invited", [this] { TapNamed("ListChangeButton"); });
    Settle();
    // This room went away with the first tab, yet as an invitation it is listed with every tab
    // off.
    EXPECT_THAT(Hosts(), ElementsAre("ソラノ"));
    Press({"RoomCreateButton"});
    EXPECT_EQ(Page<MainCoopBossList>().list.size(), 3u) << "also without a visit to the home";
}

// Close drops the changed selection and Ok keeps it. Selecting nothing empties the list, while
// selecting everything is stored as an empty selection, that is, as no filter.
TEST_F(RoomFinding, TheBossSelectionHoldsOnlyAfterOk)
{
    Open(SubPage::CoopRoomList);
    Press({"SearchButton", "BulkCancel", "Close"});
    EXPECT_TRUE(Sees("絞り込み OFF"));
    Press({"SearchButton", "BulkCancel", "Ok"});
    EXPECT_TRUE(Sees("絞り込み ON"));
    EXPECT_THAT(Hosts(), IsEmpty());

    server.Fail({.path = "/room/joinCoopList", .body = List(List(1, 7140), List(987654, 0))});
    Press({"SearchButton", "BulkSelect"});
    EXPECT_TRUE(Sees("開催まで2時間"));
    Press({"Ok"});
    EXPECT_THAT(Model().unionRoom.selectUnionIdList, IsEmpty());
    // The text counts whole minutes plus one: 3540 seconds are 59 minutes and read as one hour,
    // 3660 are 61 and read as 1 hour 2 minutes. From a day on only the days are told, so 47 hours
    // read as one day.
    for (const auto& [seconds, text] : {std::pair{59, "1分"}, {3540, "1時間"}, {3660, "1時間2分"}, {169200, "1日"}})
        EXPECT_EQ(UnionSearchWindow::ParseWaitTimeString(seconds), std::string("開催まで") + text);
}

TEST_F(RoomFinding, BossesThatOpenLaterAreListedUnlessThePlayerHasAFilter)
{
    // Goes by way of the home so that the list is opened afresh, and sets the schedule in between,
    // just before the list asks for it.
    const auto visitWith = [this](const Value& schedule) {
        Open(SubPage::UnionBattleHome);
        server.Fail({.path = "/room/schedulesTime", .body = schedule});
        Open(SubPage::CoopRoomList);
        return Hosts();
    };
    const Value early = List(List(1, 0, 60)), late = List(List(1, 0, 60), List(2, 0, 60), List(3, 0, 60));
    EXPECT_THAT(visitWith(early), SizeIs(4));
    server.Fail({.path = "/room/joinCoopList", .body = List(List(1, 0), List(2, 7140), List(3, 7140))});
    // Everything is selected while groups 2 and 3 are still closed. If this were kept as a list of
    // ids, their two rooms would be missing once they open; as no filter it lets all six through.
    Press({"SearchButton", "BulkSelect", "Ok"});
    EXPECT_TRUE(Sees("絞り込み OFF"));
    EXPECT_THAT(visitWith(late), SizeIs(6));
    EXPECT_TRUE(Sees("絞り込み OFF"));

    server.Fail({.path = "/room/joinCoopList", .body = List(List(1, 0), List(2, 0), List(3, 0))});
    // One boss alone is ticked here, which is a real filter: it survives the next visit and holds
    // the list at four rooms out of six.
    Press({"SearchButton", "BulkCancel", "Box", "Ok"});
    EXPECT_THAT(visitWith(late), SizeIs(4));
    EXPECT_TRUE(Sees("絞り込み ON"));

    Press({"SearchButton", "BulkCancel", "Ok"});
    EXPECT_THAT(visitWith(early), SizeIs(4));
    EXPECT_THAT(visitWith(late), SizeIs(6)) << "none selected is no filter";
}

TEST_F(RoomFinding, ARefusalIsExplainedAndThenTheListIsFetchedAgain)
{
    // The first row gets tags and unknown values and stays listed; the second gets an unknown boss
    // and is dropped, which leaves five of six. Choosing the first is refused on the spot, without
    // a request to join.
    const auto spoil = [](Value& rooms) {
        rooms.Items()[0] = List(9, "<b>名</b>", 987654, 5001, 40010, 0, 99, -4, 77, "<size=99>あ");
        rooms.Items()[1].Items()[4] = 987654;
    };
    server.Fail({.path = "/room/find", .edit = spoil});
    Open(SubPage::CoopRoomList);
    EXPECT_THAT(Hosts(), ElementsAre("<b>名</b>", "ミチル", "ユウヒ", "ハナビ", "コトリ"));
    EXPECT_FALSE(FindText("<b>名</b>")->markup || FindText("<size=99>")->markup);
    Choose("<b>名</b>");
    EXPECT_TRUE(Sees("条件に合わなかったため"));
    EXPECT_THAT(server.Requests("/room/join"), IsEmpty());
    Choose("OK");

    server.Fail({.path = "/room/join", .subResult = 3});
    Choose("ソラノ");
    EXPECT_TRUE(Sees("満員のため"));
    Choose("OK");
    // One fetch on opening and one after each of the two refusals, the page's own and the
    // server's.
    EXPECT_EQ(server.Requests("/room/find").size(), 3u);
    EXPECT_EQ(Session().roomData.sessionId, 0);
}

TEST_F(RoomFinding, TheRoomIsWatchedWhileTheGuestChoosesASupport)
{
    Open(SubPage::CoopRoomList);
    Choose("テッペイ");
    ASSERT_EQ(PageId(), SubPage::SupportSummonSelect);
    EXPECT_EQ(LastBody("/room/join")[2][1][1], List()) << "no support yet";
    EXPECT_EQ(std::tuple(Session().roomData.roomId, Session().roomData.title), std::tuple(24680, "雷雲亀ドドン Hard"));
    // The room ends while the guest is still on the support page. The polling has to run there
    // already, and stop afterwards, so that the choice leads to the message and not into a dead
    // room.
    EditRoom(server, [](server::Room& room) { room.Remove(7); });
    StepSeconds(3);
    BorrowAnySummon(*this);
    Settle();
    EXPECT_TRUE(Sees("ルームが解散されました"));
    EXPECT_FALSE(Session().IsCalledStatusAPI());
}

// With a support already chosen, the page for choosing one is skipped. Three presses leave Master
// alone, for which joining automatically is locked; switching Hard on again unlocks it.
TEST_F(RoomFinding, TheStageSelectLeadsAGuestWithASupportStraightToTheLobby)
{
    Model().party.support = {.masterId = 31, .userId = 1};
    Open(SubPage::UnionBattleStageSelect);
    Press({"Banner", "NormalTab", "HardTab", "ExpertTab"});
    EXPECT_FALSE(Page().At<ButtonEx>("AutoJoinButton").Interavtable()) << "not for MASTER alone";
    Press({"HardTab", "AutoJoinButton"});
    EXPECT_EQ(PageId(), SubPage::UnionBattleRoom);
    EXPECT_TRUE(Sees("ルームID：24680"));
}

TEST_F(RoomFinding, TheScheduleListsADayByItsHours)
{
    using enum EventDataType;
    // Of the three periods of event 4 only the first counts: the second has no length and the
    // third is no number. Its end lies past midnight and is written as 25:00. Event 3 goes by
    // weekday, and its sixth flag, counted from Sunday, is Friday.
    SetTable(&EventListData::event_id,
        {{.event_id = 4, .event_type = EXP, .periods = {{{"3600", "90000"}, {"60", "60"}, {"x", "5"}}}},
            {.event_id = 5, .event_type = GOLD, .periods = {{{"0", "1800"}}}},
            {.event_id = 3, .weeks = {0, 0, 0, 0, 0, 1, 0}, .event_type = WEEK}}); // today is a Friday
    // The schedule has to open on the game's day, Friday, and not on that of the device's zone, or
    // event 3 would be missing from the list below.
    Clock::PinZoneOffset(-10 * 3600); // still Thursday there
    const Ref<ScheduleWindow> window = Await(Hub().mainShare->CoCreate<ScheduleWindow>());
    window->Open(ScheduleWindow::ScheduleType::Event);
    Settle();
    using Node = ScheduleWindow::Node;
    const auto event = [](int id) { return testing::Field(&Node::eventId, id); };
    EXPECT_THAT(window->nodeList, ElementsAre(event(3), event(5), event(4)));
    EXPECT_TRUE(Sees("00:00 〜 24:00") && Sees("01:00 〜 25:00"));
    Press({"Sunday"});
    EXPECT_THAT(window->nodeList, ElementsAre(event(5), event(4)));
    Press({"CloseButton"});

    // Day 5 comes twice, and the empty second entry must not wipe out the first. Monday is absent
    // and gives an empty list, without asking the server again.
    server.Fail({.path = "/room/weeklySchedule", .body = List(List(5, List(List(1, 0, 60))), List(5, List()))});
    window->Open(ScheduleWindow::ScheduleType::Coop);
    Settle();
    EXPECT_TRUE(Sees("00:00 〜 00:01"));
    Press({"Monday"});
    EXPECT_THAT(window->nodeList, IsEmpty());
    EXPECT_EQ(server.Requests("/room/weeklySchedule").size(), 1u);
}

} // namespace
} // namespace game
