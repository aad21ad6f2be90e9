/*
 * Drives the social pages and windows through taps and visible texts, with a server in the same
 * process that the tests can edit, make fail and question about its requests. Windows shared by
 * the game are created through the hub and opened directly, while profiles, rankings and request
 * lists are reached as pages. Many tests prepare records, accounts or a fault first, then act,
 * then compare what is on show with the server's own state or its list of requests. Input takes
 * effect over later frames, so a tap has to settle before its result can be read.
 */
#include "engine/controls/ScrollView.h"
#include "engine/scene/Template.h"
#include "engine/text/Markup.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/SubPage.h"
#include "game/data/records/app/LinkCollectionData.h"
#include "game/data/records/player/DegreeData.h"
#include "game/model/BasePageParam.h"
#include "game/model/social/FriendNetParam.h"
#include "game/model/social/UserParams.h"
#include "game/net/messages/social/FriendMessages.h"
#include "game/social/LinkCollectionWindow.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/social/common/UserLists.h"
#include "game/social/invite/InviteWindow.h"
#include "game/social/invite/InviteWindow2.h"
#include "game/social/invite/InviteWindowBase.h"
#include "game/social/stamps/StampWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "server/player/Player.h"
#include "server/rules/Friends.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using server::List;
using testing::ElementsAre;
using testing::SizeIs;

class Social : public GrownPlayer {
protected:
    // Await finishes the creating coroutine before the reference is handed out, so a caller can
    // call Init and Open on the window at once.
    template <class Window>
    Window& Shared()
    {
        return *Await(Hub().mainShare->CoCreate<Window>());
    }

    // Settling belongs to the tap here; after a bare TapNamed the test has to do it itself
    // wherever the next check depends on the outcome.
    void Press(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    void OpenProfileOf(int64_t userId)
    {
        OpenProfile(Hub(), userId);
        Settle();
    }
};

TEST_F(Social, TheStampWindowPagesRoundAndRemembersThePick)
{
    // Added before the window is created and opened, so that its list can meet an id without a
    // record. The cell for it must then stay inactive.
    Share::Get().param.stamp.haveStamp.push_back(99'999);
    StampWindow& window = Shared<StampWindow>();
    window.Host().SetParent(Pages().pageUpper);
    bool holds = true;
    window.Init([this](int id) { trace += std::to_string(id); });
    // While this callback returns true, a tap on a stamp is ignored: the trace stays empty after
    // the first tap on Cell0. Once holds is false, the same tap reports stamp 9 and hides the
    // window.
    window.RegisterCloseFlagEvent([&] { return holds; });
    window.Open();

    // One step back from the opening page lands on page 1, so paging wraps round to the other end.
    TapNamed("ButtonPrev");
    Settle();
    EXPECT_EQ(window.CurrentPage(), 1);
    EXPECT_FALSE(window.At("Cell4").IsActive()) << "a stamp that the tables lack";
    TapNamed("Cell0");
    EXPECT_EQ(trace, "");
    holds = false;
    TapNamed("Cell0");
    Settle();
    EXPECT_EQ(trace, "9");
    // The picked stamp has moved to the front of the list.
    EXPECT_EQ(window.ListStamp().at(0), 9);
    EXPECT_EQ(window.GetState(), UIWindowBase::State::HIDE);
}

TEST_F(Social, TheInvitationWindowMarksWhomTheRoomReports)
{
    using Tab = InviteWindow2::Tab;
    std::vector<int64_t> chosen;
    InviteWindow2& window = Shared<InviteWindow2>();
    window.Init(Hub());
    // The callback stands in for the room. Whatever was chosen, it reports just the first id as
    // invited, and on the group tab it also passes that id as the group number, otherwise 0. The
    // window must mark what is reported, not what was selected.
    window.Open(
        Tab::Friend,
        [&](std::vector<int64_t> ids, Tab tab, InviteWindow2::OnInvited done) {
            chosen = ids;
            done({ids.front()}, tab == Tab::Group ? static_cast<int>(ids.front()) : 0);
        },
        false, false);
    const auto invite = [&] {
        Press("招待する");
        EXPECT_TRUE(Sees("1人招待しました"));
        Press("OK");
        return chosen;
    };

    Press("表示順");
    Press("ランク");
    Press("降順");
    Press("変更");
    Press("フレンドを全選択");
    // Four friends are chosen but the room confirms only user 2, so the later invitation from the
    // same tab still holds 3, 4 and 1.
    EXPECT_THAT(invite(), ElementsAre(2, 3, 4, 1));
    Press("グループ");
    Press("ランタン通り商店会");
    EXPECT_THAT(invite(), ElementsAre(1));
    // The one group on offer has been reported as invited, which leaves nothing to send and
    // disables the button.
    EXPECT_FALSE(window.At<ButtonEx>("InviteButton").Interavtable());
    Press("フレンド");
    EXPECT_THAT(invite(), ElementsAre(3, 4, 1));
    // Returning to the friend tab reuses the list from the first visit.
    EXPECT_THAT(server.Requests("/friend/list"), SizeIs(1));
}

TEST_F(Social, ThePlainInvitationWindowBeginsWithTheLatestLogin)
{
    auto& window = Spawn<InviteWindow>("Prefab/Main/Common/Window/InviteWindow", Pages().pageUpper);
    window.Init(Hub());
    window.Open(
        {{UserBannerParam{.userId = 1, .lastLogin = 10}}, {UserBannerParam{.userId = 1LL << 40, .lastLogin = 20}}}, {},
        [this](int button, const std::vector<InviteParam>& rows) {
            // The later login, 20, belongs to the id 1 shifted left by 40, so shifting back gives
            // 1 if that row comes first and 0 if user 1 does. An id cut to 32 bits would also give
            // 0. The leading 1 is the button number.
            trace = fmt::format("{} {}", button, rows.front().Id() >> 40);
        });
    Press("戻る");
    EXPECT_EQ(trace, "1 1");
}

TEST_F(Social, BackFromAHopToTheOwnProfileReturnsToTheOtherOne)
{
    // Path: first page, profile 2 on its tab 2, own profile. The first Back must restore both the
    // other user and the tab, and the second must leave the profiles for the first page.
    OpenProfileOf(2);
    TapNamed("Tab2");
    ShowOwnProfile(Pages(), FadeType::None);
    Settle();
    EXPECT_TRUE(Sees("貸し出し設定"));

    TapNamed("Back");
    Settle();
    EXPECT_TRUE(Sees("ソラノ"));
    EXPECT_EQ(Page().At<ButtonEXToggleGroupSingle>("Tabs").GetTrueNum(), 2);
    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
}

TEST_F(Social, TheWayBackLeadsThroughTwoProfilesWithAPageBetweenThem)
{
    // Both profiles use the same page, so the history has to keep a user for each visit. Back from
    // user 4 reaches the blank page, and one more step must show user 2 again, not user 4.
    OpenProfileOf(2);
    EXPECT_TRUE(Sees("前")) << "the last login";
    Open(OTHER_BLANK_PAGE);
    OpenProfileOf(4);
    TapNamed("Back");
    Settle();
    Pages().SetPageBefore();
    Settle();
    EXPECT_TRUE(Sees("ソラノ"));
}

TEST_F(Social, AProfileShowsALendingSlotForEveryTwentyRanks)
{
    // The expected slots are the rank divided by 20, rounded down, plus one: 19 gives 1, 33 gives
    // 2 and 87 gives 5. An open slot is recognised by a tab that can be pressed.
    const struct {
        int64_t userId;
        int rank, slots;
    } cases[] = {{6, 19, 1}, {4, 33, 2}, {2, 87, 5}};
    for (const auto& [userId, rank, slots] : cases) {
        OpenProfileOf(userId);
        const auto& tabs = Page().At<ButtonEXToggleGroupSingle>("Tabs").buttonEXGroup;
        EXPECT_EQ(std::ranges::count_if(tabs, [](const auto& tab) { return tab->Interavtable(); }), slots) << rank;
        Open(OTHER_BLANK_PAGE);
    }
}

TEST_F(Social, AnEventsTitleNamesItsEndOnlyIfItHasOne)
{
    constexpr int FIRST = 9, LAST = 12;
    for (int id = FIRST; id <= LAST; ++id) {
        DegreeData title = Tables().GetDegreeDataTable().At(id);
        // Title 9 ends an hour after the start time; 10 to 12 have end time 0. Formatted as a
        // date, 0 would fall in 1970, which is why that year must not appear.
        title.end_time = id == FIRST ? startTime + 3600 : 0;
        PutRecord(&DegreeData::id, title);
    }
    Open(SubPage::DegreeSetting);
    Press("イベント");
    EXPECT_TRUE(Sees("2018年2月9日 16:00まで"));
    EXPECT_FALSE(Sees("1970年"));
}

TEST_F(Social, ALentSummonShowsItsDetailsAtItsArousal)
{
    OpenProfileOf(2);
    Hold(Page().At("IconLend"), 0.7);
    Settle();
    EXPECT_TRUE(Sees("ニド<size=20>+40"));
}

TEST_F(Social, FiveLinksAreInViewAndMoreAreScrolled)
{
    for (const LinkCollectionData& link : LinkCollectionData::TestDataList())
        PutRecord(&LinkCollectionData::id, link);
    LinkCollectionWindow& window = Shared<LinkCollectionWindow>();
    // The same window is opened twice, so Open has to read the records anew: the sixth link is
    // added in between and must turn scrolling on.
    const auto scrolls = [&] {
        window.Open({});
        Settle();
        const ScrollView& view = window.At<ScrollView>("Scroll");
        EXPECT_EQ(view.vertical, view.Range().y > 1);
        return view.vertical;
    };
    EXPECT_FALSE(scrolls());
    PutRecord(&LinkCollectionData::id, {.id = 6, .banner_name = "0001"});
    EXPECT_TRUE(scrolls());
}

TEST_F(Social, AGuestWhoLeftTheChoiceOfASupportReturnsToTheUnionsHome)
{
    // The cookie has to be set before the page opens, as it tells the page which room the choice
    // was for. Back then leads to the union's home rather than to the choice or the room.
    SupportSummonSelectCookie::Set({.id = SubPage::UnionBattleRoom, .type = SupportType::UNION});
    Open(SubPage::SupportSummonSelect);
    ShowOwnProfile(Pages(), FadeType::None);
    Settle();
    TapNamed("Back");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UnionBattleHome);
}

TEST_F(Social, ARefusedRequestIsToldWithTheNameAsPlainText)
{
    const int64_t other = server.CreateAccount().id;
    server.EditPlayer([](server::Player& player) { player.name = "<b>太</b>"; }, other);
    OpenProfileOf(other);
    // The fault is set after the profile has loaded and is limited to the application's path. The
    // markup in the name must come out of the parser as literal characters, so the window has to
    // escape it.
    server.Fail({.path = "/friend/apply", .subResult = 4});
    Press("フレンド申請");
    Press("OK");
    EXPECT_EQ(ParseMarkup(FindText("フレンド枠がいっぱいです")->text).text, u"<b>太</b>の\nフレンド枠がいっぱいです");
    Press("OK");
    EXPECT_FALSE(Sees("申請中"));
}

TEST_F(Social, TwoRealPlayersBecomeFriendsOnlyByAnAnswer)
{
    const int64_t me = server.GetPlayer().id, other = server.CreateAccount().id;
    server.Act([&](server::Call& call) { server::Friends::Current(call).ties[other].asked[me] = 0; }, other);
    EXPECT_EQ(Ask(ForUser<SendFriendApply>(other))->response, FriendNetParam::Response::OPPONENT_APPLIED);
    EXPECT_EQ(Ask(ForUser<SendFriendAllow>(7))->response, FriendNetParam::Response::NOT_APPLY);
    EXPECT_EQ(Ask(ForUser<SendFriendAllow>(other))->response, FriendNetParam::Response::SUCCESS);
    server.Act([&](server::Call& call) { EXPECT_EQ(server::RelevanceOf(call, me), server::Relevance::Friend); }, other);
}

TEST_F(Social, DeletingAllReceivedRequestsClearsTheBadge)
{
    Open(SubPage::RequestCheck);
    TapNamed("Received");
    // Without a count above zero at the start, the zero at the end would prove nothing.
    EXPECT_GT(Share::Get().param.numFrendRequest, 0);
    Press("一括削除");
    Press("OK");
    EXPECT_TRUE(Sees("承認できる申請はありません"));
    EXPECT_EQ(Share::Get().param.numFrendRequest, 0);
    server.Act([](server::Call& call) { EXPECT_EQ(server::FriendRequests(call), 0); });
}

TEST_F(Social, AWithdrawnRequestLosesItsRowWhenApproved)
{
    Open(SubPage::RequestCheck);
    TapNamed("Received");
    // The short path covers both the refusal and the approval, hence two times. Refusing comes
    // first because it keeps the row, which the approval then needs and removes.
    server.Fail({.path = "/friend/", .times = 2, .subResult = 9});
    for (const auto& [button, stays] : {std::pair{"拒否", true}, {"承認", false}}) {
        Press("ミチル　Rank 19");
        Press(button);
        EXPECT_TRUE(Sees("申請が取り消されていたため"));
        Press("OK");
        EXPECT_EQ(Sees("ミチル　Rank 19"), stays);
    }
}

TEST_F(Social, TheRankingLoadsBlocksAndKeepsItsRowsForAPlaceThatIsMissing)
{
    Open(SubPage::BattlePowerRanking);
    Press("順位検索");
    Press("1位");
    RecordList& list = Page().At<RecordList>("List");
    list.ScrollToEnd();
    Drag(list.Host(), {0, 300});
    Settle();
    // The third value in the request body is the rank to start from: after the block from rank 1,
    // pulling past the end asks for 21 onwards.
    EXPECT_EQ(server.Requests("/power/ranking").back().request.body[2], 21);
    EXPECT_TRUE(Sees("21位"));

    // A search for a rank that is not found must leave the loaded rows in place.
    Press("順位検索");
    Press("500位");
    EXPECT_TRUE(Sees("見つかりませんでした"));
    EXPECT_TRUE(Sees("21位"));
}

TEST_F(Social, ARankingThatIsNotPublicLeadsHome)
{
    server.Fail({.path = "/power/ranking", .subResult = 3});
    Open(SubPage::BattlePowerRanking);
    EXPECT_TRUE(Sees("ランキングの更新中です"));
    Press("OK");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::MypageHome);
}

} // namespace
} // namespace game
