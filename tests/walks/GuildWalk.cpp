/*
 * Leads a player through life in guilds: applying, leaving, accepting an invitation, founding one,
 * running it, and then its board and chat. Other members have no screen of their own; they act
 * through the server, by LetTheOthersAnswer and Hear. The parts build on each other: the guild
 * made in Found is the one used from there on, and Michiru, let in by ApproveAndInvite, is later
 * promoted, heard, reported, blocked and unblocked.
 */
#include "engine/input/Input.h"
#include "game/data/kinds/SubPage.h"
#include "game/guild/chat/ChatLog.h"
#include "server/rules/Guilds.h"
#include "server/rules/Users.h"
#include "tests/support/Grids.h"
#include "tests/support/MainScene.h"
#include "tests/support/SocialRoad.h"

namespace game {
namespace {

using testing::HasSubstr;

// Number of the guild that Found creates. Hear looks it up by this number, so another guild
// founded earlier in the walk could shift it.
constexpr int OWN_GUILD = 8;
// The user who speaks in the chat; the dialog opened from the message shows the same id.
constexpr int64_t MICHIRU = 6;

class GregariousWalk : public SocialRoad {
protected:
    void GoHome() { VisitFromMenu("グループ", SubPage::GroupHome); }

    // Goes by way of the home page, so it can be called from any page with the menu in reach.
    void OpenOwnGuild()
    {
        GoHome();
        Visit("所属グループ", SubPage::GroupList);
        Visit("星見の丘", SubPage::GroupInfo);
    }

    // Puts the message straight into the server's guild, with the server's time and no stamp. The
    // game has to receive it as it would from another player's device. Guild and user must both
    // exist, as neither is tested.
    void Hear(int64_t user, const std::string& text)
    {
        server.Act([&](server::Call& call) {
            server::Guilds::Current(call).Find(OWN_GUILD)->Say(
                *server::Users(call).Find(user), text, server::NoStamp, call.now);
        });
    }

    // The player's own words take the way through the input field, unlike those of Hear.
    void Say(const std::string& text)
    {
        TapText("メッセージを入力");
        Type(text);
        TapText("送信");
    }

    void SearchApplyAndLeave()
    {
        Visit("グループ検索", SubPage::GroupSearch);
        TapText("いつでも");
        TapText("検索する");
        // With only one kind of choice made, the search is refused and names what is missing; the
        // dialog stays usable for the choices that follow.
        Answer("雰囲気、経験を選択してください", "OK");
        for (const char* choice : {"のんびり", "なれてきた", "古株", "手動承認"})
            TapText(choice);
        Answer("1つ以上選んでください", "検索する", "search");
        AwaitText("湯けむり同好会");
        Shot("results");
        Visit("湯けむり同好会", SubPage::GroupInfo, "outsider");
        TapText("加入を申請する");
        Answer("申請しました", "OK");
        AwaitText("申請中");

        // The application is still pending here. It has to be answered before the guild can appear
        // among the player's own and be left again.
        LetTheOthersAnswer();
        GoHome();
        Visit("所属グループ", SubPage::GroupList, "own-guilds");
        Visit("湯けむり同好会", SubPage::GroupInfo);
        TapText("退会");
        Confirm("退会しますか？", "退会しました");
        AwaitPage(SubPage::GroupHome);
    }

    void AcceptAnInvitation()
    {
        Visit("招待一覧", SubPage::GroupInvite, "invitations");
        TapText("雲海お祭り隊");
        Confirm("からの招待を承認しますか？", "に加入しました", "承認", "approval");
        // The guild just joined leaves the list of invitations, so its count is 0.
        EXPECT_TRUE(Sees("0 / 30"));
        GoBack(SubPage::GroupHome);
    }

    void Found()
    {
        Visit("新規作成", SubPage::GroupCreate);
        Write("NameInput", "星見の丘");
        Answer("どんな名前", "次へ", "name");
        TapText("宵の鐘");
        TapText("手動承認");
        Answer("プレイスタイル", "作成する", "style");
        AwaitPage(SubPage::GroupInfo);
        EXPECT_TRUE(Sees("宵の鐘"));

        TapNamed("GroupIconButton");
        AwaitPage(SubPage::GroupIconList);
        TapText("神獣");
        Settle();
        Shot("icons");
        // Choosing an icon leads straight back to the guild's page, with no question in between.
        TapCell(*this, 0);
        AwaitPage(SubPage::GroupInfo);
        Visit("設定", SubPage::GroupSetting, "settings");
        TapText("わいわい");
        Visit("変更する", SubPage::GroupInfo);
        EXPECT_TRUE(Sees("わいわい"));
    }

    void ApproveAndInvite()
    {
        Visit("申請一覧", SubPage::GroupApplication, "applications");
        TapText("ミチル　Rank 19");
        Confirm("加入申請を承認しますか？", "ミチルを\n星見の丘に追加しました", "承認");

        // An invitation starts from the other player's profile, so the way leads through the
        // friend list and not through the guild.
        VisitFromMenu("フレンド", SubPage::FriendHome);
        Visit("フレンドリスト", SubPage::FriendList);
        Visit("ソラノ　Rank 87", SubPage::UserProfile);
        TapText("グループに招待");
        Answer("招待先を", "星見の丘", "invite");
        Confirm("ソラノを星見の丘に招待しますか？", "招待しました。");
        TapNamed("Close");
        // Sorano has to accept before PromoteAndExpel, which looks for the name among the members.
        LetTheOthersAnswer();
    }

    void PromoteAndExpel()
    {
        OpenOwnGuild();
        TapText("ソラノ　Rank 87");
        Answer("マスター委譲", "除名", "member");
        // One member is expelled and the other promoted, so both must have joined by now. Michiru
        // stays, as the chat needs a second voice.
        Confirm("除名しますか？", "除名しました");
        EXPECT_FALSE(Sees("ソラノ"));
        TapText("ミチル　Rank 19");
        Answer("マスター委譲", "リーダー任命");
        Confirm("任命しますか？", "任命しました");
        Shot("guild");
    }

    void Post()
    {
        Visit("掲示板", SubPage::GroupNotice);
        TapText("新しく書き込む");
        TapText("タイトルを入力");
        AwaitText("18文字まで");
        Type("はじめの集まり");
        TapText("OK");
        TapText("本文を入力");
        AwaitText("20行まで");
        Type("宵の鐘が鳴ったら、丘の上に集まりましょう。");
        // The title and the text each have an input dialog of their own; its OK returns to the
        // draft, which is then posted as a whole.
        Answer("20行まで", "OK", "writing");
        Answer("はじめの集まり", "書き込む", "post");
        AwaitText("新しく書き込む");
        Shot("board");
        EXPECT_TRUE(Sees("はじめの集まり"));
        GoBack(SubPage::GroupInfo);
    }

    void Chat()
    {
        Visit("チャット", SubPage::GroupChat);
        Say("こんばんは！");
        AwaitText("こんばんは！");
        // Carries size markup and is long enough to wrap, so the picture shows how the chat treats
        // both.
        Hear(MICHIRU, "<size=90>うるさい</size>、と言ってみました。長い言葉は次の行に続きます。");
        AwaitText("うるさい");
        TapText("スタンプ");
        AwaitText("最近使ったスタンプ");
        Input::PressKey(Key::Back); // closes only the stamps
        Settle();
        TapText("スタンプ");
        Settle();
        Shot("stamps");
        TapNamed("Cell5");
        // Waits for exactly six entries, the stamp among them. A message added to or taken from
        // this part changes the number, and the wait would not end.
        StepUntil([] { return MainScene::Page().Host().FindBelow<ChatLog>()->Count() == 6; });
        Settle();
        Shot("chat");
    }

    void ReportAndBlock()
    {
        // Tapping a message opens the dialog about its sender.
        Tap(AwaitText("うるさい").Host());
        Answer("ID : 6", "通報する", "block");
        TapText("タップして入力");
        Type("声が大きいです");
        Answer("通報の理由", "送信する", "report");
        Answer("通報内容を承りました", "OK");
        EXPECT_THAT(server.Requests("/Apis/mail").at(0).http.body, HasSubstr("cs_id=5"));

        Tap(AwaitText("うるさい").Host());
        TapText("ブラックリストに追加");
        Confirm("表示されなくなります", "追加しました");
        // The blocked member speaks first and the player second. Once the player's later message
        // is on show, the earlier one has had its chance to appear, so its absence means
        // something.
        Hear(MICHIRU, "聞こえますか");
        Say("静かになりました");
        AwaitText("静かになりました");
        EXPECT_FALSE(Sees("聞こえますか"));
    }

    // Ends the sessions on the server's side and expects the game to tell the player. After the OK
    // the chat must work again without leaving the page, which the next message proves.
    void LoseTheLine()
    {
        server.EndSessions();
        Answer("サーバーとの接続が切れました", "OK", "lost");
        Settle();
        Say("ただいま");
        AwaitText("ただいま");
        GoBack(SubPage::GroupInfo);
    }

    // Takes back the block made in ReportAndBlock; the list must then count 0 entries.
    void Unblock()
    {
        GoHome();
        Visit("ブラックリスト", SubPage::GroupBlackList, "blocked");
        TapText("ミチル　Rank 19");
        Answer("ふたたび表示", "登録を解除する", "unblock");
        Answer("登録を解除しました", "閉じる");
        AwaitText("0 / 200");
    }
};

TEST_F(GregariousWalk, Guild)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    GoHome();
    TapNamed("Close"); // the guideline of the first visit
    Settle();
    Shot("home");
    SearchApplyAndLeave();
    AcceptAnInvitation();
    Found();
    ApproveAndInvite();
    PromoteAndExpel();
    Post();
    Chat();
    ReportAndBlock();
    LoseTheLine();
    Unblock();
}

} // namespace
} // namespace game
