/*
 * Drives the guild pages in a test game against a test server, and checks both what the pages show
 * and what the server answers afterwards. A typical test shapes guild 1 on the server with
 * EditGuild, opens its page with OpenGuild, answers dialogs with Dismiss, and then looks for texts
 * or sends a request of its own with Ask. Edits go straight into the server's state and not into
 * an open page, so the order of edit and open decides what a test covers. The balloon that
 * ActionsOn opens in these tests belongs to user 3.
 */
#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/data/kinds/SubPage.h"
#include "game/guild/info/MainGroupInfo.h"
#include "game/guild/notice/MainGroupNotice.h"
#include "game/net/messages/social/GroupConst.h"
#include "game/net/messages/social/GuildBoardMessages.h"
#include "game/net/messages/social/GuildMemberMessages.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/net/messages/social/GuildRequestMessages.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/Requests.h"
#include "game/ui/framework/Main.h"
#include "game/ui/widgets/ButtonEx.h"
#include "server/player/Player.h"
#include "server/rules/Guilds.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using server::List;
using server::Role;
using testing::SizeIs;

class GuildPages : public MainScene {
protected:
    // The edit runs inside a server call and gets the player's own id, so that a test can put the
    // player into the member map. Find(1) is dereferenced at once, so guild 1 has to exist by
    // then.
    void EditGuild(const std::function<void(server::Guild&, int64_t me)>& edit)
    {
        server.Act([&](server::Call& call) { edit(*server::Guilds::Current(call).Find(1), call.player.id); });
    }

    void OpenGuild(int groupId = 1)
    {
        // Leaving for a blank page first makes a second OpenGuild in the same test enter GroupInfo
        // anew, which tests that edit the guild between two openings depend on. The cookie carries
        // the guild id and so has to be set before the page opens.
        Open(OTHER_BLANK_PAGE);
        Main::SetCookie(MainGroupInfo::Cookie{groupId});
        Open(SubPage::GroupInfo);
    }

    void Dismiss(std::string_view words, std::string_view button = "OK")
    {
        // The dialog may need a server reply first, so this steps the game until the words are
        // there; tapping right away could miss the button.
        StepUntil([&] { return Sees(words); });
        TapText(button);
        Settle();
    }

    // The buttons of that member's balloon that can be pressed.
    std::string ActionsOn(std::string_view member)
    {
        // The tap opens the balloon. From the member's name the search climbs to its RecordRow and
        // goes down into that row's Balloon, so buttons of other rows do not count. Each pressable
        // button adds its label and a space, which is why expected strings end in a space; a
        // button that is shown but cannot be pressed adds nothing.
        TapText(member);
        Settle();
        std::string actions;
        for (ButtonEx* button :
            FindText(member)->Host().FindAbove<RecordRow>()->At("Balloon").AllBelow<ButtonEx>(Hidden::Skipped))
            actions += button->Interavtable() ? button->At<Text>("Label").text + " " : "";
        return actions;
    }
};

TEST_F(GuildPages, AGuildWithoutAnIconDoesNotKeepTheOneSeenBefore)
{
    // The first opening has to show an icon, or the second would have nothing to keep by mistake.
    OpenGuild();
    EXPECT_FALSE(Page().At("GroupIconButton/Icon/Blank").IsActive());
    EditGuild([](server::Guild& guild, int64_t) { guild.iconKind = server::Kind::None; });
    OpenGuild();
    EXPECT_TRUE(Page().At("GroupIconButton/Icon/Blank").IsActive());
}

TEST_F(GuildPages, TheRoleDecidesWhatIsOffered)
{
    // The two roles are the player's and user 3's. The flags tell whether the page offers 設定, 退会
    // and 申請一覧. A leader, for example, may remove a member but gets nothing beyond the profile on
    // another leader, and a master sees 設定 but not 退会.
    const struct {
        Role own, other;
        std::string actions;
        bool maySet, mayLeave, seesApplications;
    } cases[] = {
        {Role::Master, Role::Member, "プロフィール リーダー任命 マスター委譲 除名 ", true, false, true},
        {Role::Master, Role::Leader, "プロフィール リーダー解除 マスター委譲 除名 ", true, false, true},
        {Role::Leader, Role::Member, "プロフィール 除名 ", false, true, true},
        {Role::Leader, Role::Leader, "プロフィール ", false, true, true},
        {Role::Member, Role::Member, "プロフィール ", false, true, false},
    };
    for (const auto& each : cases) {
        // The cases share the same EXPECT lines, so the trace tells which row failed.
        SCOPED_TRACE(each.actions);
        EditGuild([&](server::Guild& guild, int64_t me) {
            guild.members = {{me, each.own}, {3, each.other}};
            // When the player is not the master, user 102 takes that role, so the guild still has
            // one: for the third row the map holds the player as Leader, 3 as Member and 102 as
            // Master.
            if (each.own != Role::Master)
                guild.members[102] = Role::Master;
        });
        OpenGuild();
        EXPECT_EQ(Sees("設定"), each.maySet);
        EXPECT_EQ(Sees("退会"), each.mayLeave);
        EXPECT_EQ(Sees("申請一覧"), each.seesApplications);
        EXPECT_EQ(ActionsOn("ユウヒ　Rank 54"), each.actions);
    }
}

TEST_F(GuildPages, AMemberAtTheListsEdgeMovesIntoViewToOfferItsButtons)
{
    EditGuild([](server::Guild& guild, int64_t me) {
        guild.members = {{me, Role::Master}, {102, Role::Leader}, {3, Role::Member}};
    });
    OpenGuild();
    // The call is made for its tap, which opens the balloon, so its result is dropped. CanTap then
    // asks whether 除名 can be reached where it lies on the screen, which a button outside the view
    // would fail even though it can be pressed.
    ActionsOn("ユウヒ　Rank 54");
    EXPECT_TRUE(CanTap(FindText("除名")->Host()));
}

TEST_F(GuildPages, ALostRightIsToldAndTheViewFollows)
{
    OpenGuild();
    // The role is lowered after the page has opened, so the page still offers 除名 and the refusal
    // has to come from the server. Edited before OpenGuild, the button would be missing and the
    // test could not go on.
    EditGuild([](server::Guild& guild, int64_t me) { guild.members[me] = Role::Member; });
    ActionsOn("ユウヒ　Rank 54");
    TapText("除名");
    Dismiss("除名しますか？");
    Dismiss("権限がありません");
    // The refused removal leaves the member in the list, and the page drops 申請一覧 without being
    // opened again.
    EXPECT_TRUE(Sees("ユウヒ"));
    EXPECT_FALSE(Sees("申請一覧"));
}

TEST_F(GuildPages, TheMasterHandsOverOrDisbands)
{
    // Runs before both halves, because the first half gives the mastership away and the second
    // needs it back.
    const auto openAsMaster = [this] {
        EditGuild([](server::Guild& guild, int64_t me) { guild.members = {{me, Role::Master}, {3, Role::Member}}; });
        OpenGuild();
    };
    openAsMaster();
    ActionsOn("ユウヒ　Rank 54");
    TapText("マスター委譲");
    Dismiss("委譲しますか？");
    Dismiss("委譲しました");
    // The open page follows the new role by itself: as in the role table above, someone who is no
    // longer master may leave but not change settings.
    EXPECT_TRUE(Sees("退会"));
    EXPECT_FALSE(Sees("設定"));

    openAsMaster();
    TapText("設定");
    Settle();
    TapText("解散");
    Dismiss("解散しますか？");
    Dismiss("解散しました");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::GroupHome);
    // The page has already gone to GroupHome; asking the server directly shows that the guild was
    // really disbanded and not just left.
    EXPECT_EQ(Ask(ForGroup<SendGuildGet>(1))->responseResult, GroupConst::DISBANDED);
}

TEST_F(GuildPages, AllOpenRequestsCanBeRejectedAtOnce)
{
    // The two applicants give the number that the dialog must name in 2件.
    EditGuild([](server::Guild& guild, int64_t) { guild.applicants = {{5, 0}, {6, 0}}; });
    OpenGuild();
    TapText("申請一覧");
    Settle();
    TapText("一括削除");
    Dismiss("2件の加入申請");
    EXPECT_TRUE(Sees("0 / 100"));
    // The counter on the page and the server's own list are both checked, so a view that was
    // emptied while applications stayed on the server would fail.
    EXPECT_THAT(Ask(ForGroup<SendGuildRequestApplyList>(1))->userParamList, SizeIs(0));

    // Nothing here adds the invitation that is rejected next: it comes with the server's starting
    // data.
    Open(SubPage::GroupInvite);
    TapText("一括削除");
    Dismiss("1件のグループ招待");
    EXPECT_TRUE(Sees("0 / 30"));
    EXPECT_FALSE(Ask(SendGuildRequestHasNew{})->hasNew);
}

TEST_F(GuildPages, AnInvitationThatTheFilterHidesIsNotDenied)
{
    server.Act([](server::Call& call) {
        // With each guild approving at once, the filter 手動承認 chosen below matches no guild and
        // hides the one invitation.
        for (auto& [id, guild] : server::Guilds::Current(call).all)
            guild.approvesAtOnce = true;
    });
    Open(SubPage::GroupInvite);
    TapNamed("Sort");
    TapText("手動承認");
    TapNamed("Ok");
    Settle();
    // The count goes on telling of 1 invitation while the list is empty, so the page must name the
    // filter as the reason and not claim that none has arrived.
    EXPECT_TRUE(Sees("1 / 30") && Sees("絞り込み")) << TextsOnShow();
    EXPECT_FALSE(Sees("届いていない"));
}

TEST_F(GuildPages, AGuildThatCannotBeShownLeadsAway)
{
    OpenGuild(0);
    // Id 0 is turned away before the server is asked, so no request for a guild goes out.
    EXPECT_THAT(server.Requests("/guild/get"), SizeIs(0));
    Dismiss("不正な遷移です");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::MypageHome);

    // Id 77 looks valid, so here it is the server that knows of no such guild; the player ends on
    // GroupHome and not on MypageHome as above.
    OpenGuild(77);
    Dismiss("既に解散しています");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::GroupHome);
    EXPECT_THAT(server.Requests("/guild_request/hasNew"), SizeIs(1));
}

TEST_F(GuildPages, TheCommentIsCutAndComesBackAfterARefusal)
{
    OpenGuild();
    InputField& field = Page().At<InputField>("CommentInputField");
    // Leaving the field is what saves the comment, so focus and unfocus frame the text, and Settle
    // gives the reply time to arrive.
    const auto write = [&](const char* text) {
        field.Focus();
        field.SetText(text);
        field.Unfocus();
        Settle();
    };
    write("一\n二\n三");
    EXPECT_EQ(field.GetText(), "一\n二");
    // Of these 15 characters 12 are kept. This write has to succeed, since its result is what the
    // field returns to after the refusal.
    write("あいうえおかきくけこさしすせそ");
    // Set after the good write, as the fault would otherwise hit that one.
    server.Fail({.path = "/guild/setComment", .subResult = 16});
    write("だめ");
    Dismiss("使用できない言葉");
    EXPECT_EQ(field.GetText(), "あいうえおかきくけこさし");
}

TEST_F(GuildPages, SearchResultsArePagedByPulling)
{
    server.Act([](server::Call& call) {
        server::Guilds& guilds = server::Guilds::Current(call);
        for (int number = 1; number <= 22; ++number) {
            // Counting lastId up gives ids that no existing guild has and keeps the server's own
            // numbering right for later guilds.
            const int id = ++guilds.lastId;
            guilds.all[id] = {.id = id, .name = fmt::format("分隊{:02}", number), .members = {{2, Role::Master}}};
        }
    });
    Open(SubPage::GroupSearch);
    TapText("名前で探す");
    TapNamed("SearchGroupNameInput");
    Type("分隊");
    TapText("検索する");
    Settle();
    RecordList& list = Page().At<RecordList>("List");
    const auto pull = [&](float pixels) {
        Drag(list.Host(), {0, pixels});
        Settle();
    };

    // A pull turns the page when the list is at its end, so it is scrolled there first. With 22
    // hits the first pull brings 分隊22, the second finds nothing more and says so, and one in the
    // other direction makes 分隊20 reachable again.
    list.ScrollToEnd();
    pull(300);
    EXPECT_TRUE(Sees("分隊22"));
    pull(300);
    Dismiss("見つかりませんでした");
    pull(-300);
    EXPECT_TRUE(CanTap(FindText("分隊20")->Host()));
}

TEST_F(GuildPages, ARefusedEditOfAPostReopensTheInput)
{
    Main::SetCookie(MainGroupNotice::Cookie{1, "ランタン通り商店会", true});
    Open(SubPage::GroupNotice);
    TapText("落とし物");
    TapNamed("EditTitleButton");
    Settle();
    // Typing goes on behind the present title, giving 落とし物です; after the refusal the input must be
    // back at 落とし物.
    Type("です");
    server.Fail({.path = "/guild_board/edit", .subResult = 16});
    TapText("OK");
    Dismiss("使用できない言葉");
    InputField& title = Hub().At<InputField>("TitleInputField");
    EXPECT_EQ(title.GetText(), "落とし物");

    // The ★ is dropped and takes no room: 4 characters of the old title and 14 of the new text
    // make 18, so the remaining ンチまで is cut off.
    Type("その2★をひろった人は灯台のベンチまで");
    const std::string seen = title.GetText();
    EXPECT_EQ(seen, "落とし物その2をひろった人は灯台のベ");
    Dismiss("18文字まで");
    TapNamed("Back");
    Settle();
    // The post is looked up by the cut title, which proves that the second edit was saved.
    TapText(seen);
    TapText("削除");
    Dismiss("削除しますか？");
    Dismiss("削除しました");
    EXPECT_FALSE(Sees("落とし物"));
}

TEST_F(GuildPages, WhoHadAppliedGetsInWhenEverybodyDoes)
{
    // The same request goes out four times, and the server's state alone changes the answer: a
    // first application, a repeated one, an entry although the application is still open, and then
    // a member who applies again.
    const auto apply = [&] { return Ask(ForGroup<SendGuildRequestApply>(2))->responseResult; };
    EXPECT_EQ(apply(), GroupConst::SUCCESS);
    EXPECT_EQ(apply(), GroupConst::SELF_REQUESTED);
    server.Act([](server::Call& call) { server::Guilds::Current(call).Find(2)->approvesAtOnce = true; });
    EXPECT_EQ(apply(), GroupConst::SUCCESS);
    EXPECT_EQ(apply(), GroupConst::ALREADY_JOINED);
}

TEST_F(GuildPages, TheServerChecksWhoMayDoWhat)
{
    using enum GroupConst;
    // The player is a leader of guild 1, whose master is user 2, and an outsider to guild 2.
    EXPECT_EQ(Ask(ForMember<SendGuildMemberKick>(1, 2))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForMember<SendGuildMemberGrant>(1, 3))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForGroup<SendGuildDisband>(1))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForMember<SendGuildRequestInvite>(2, 1))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForGroup<SendGuildRequestAllow>(2))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForGroup<SendGuildMemberJoin>(2))->responseResult, NOT_ALLOWED);
    EXPECT_EQ(Ask(ForGroup<SendGuildRequestApply>(1))->responseResult, ALREADY_JOINED);
    EXPECT_EQ(Ask(ForGroup<SendGuildRequestApply>(3))->responseResult, TARGET_REQUESTED);
    EXPECT_EQ(Ask(ForMember<SendGuildRequestAccept>(1, 5))->responseResult, ALREADY_REJECTED);

    // Leaving comes last, because the checks above need the player to be a leader of guild 1. An
    // outsider gets empty lists of posts and applications here.
    Ask(ForGroup<SendGuildMemberLeave>(1));
    EXPECT_THAT(Ask(ForGroup<SendGuildBoardList>(1))->boardList, SizeIs(0));
    EXPECT_THAT(Ask(ForGroup<SendGuildRequestApplyList>(1))->userParamList, SizeIs(0));
}

} // namespace
} // namespace game
