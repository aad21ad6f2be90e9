/*
 * Takes one player through the social pages: requests, friend list, profile, rankings and links.
 * Each part is a method that begins where the one before it ended, and they work on the same
 * server and client state. Their order therefore matters: the counts and names a part expects
 * depend on what earlier parts sent, accepted or removed.
 */
#include "engine/device/Clipboard.h"
#include "engine/device/Device.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/SubPage.h"
#include "game/social/LinkCollectionWindow.h"
#include "game/social/common/RecordList.h"
#include "game/ui/framework/MainShareManager.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/SocialRoad.h"

namespace game {
namespace {

using testing::SizeIs;

class FriendlyWalk : public SocialRoad {
protected:
    // Expects to start on the friends' home page and returns there. The first id finds nobody and
    // ends in a dialog, which has to be closed before the second search.
    void SearchAndAsk()
    {
        Visit("プレイヤーを探す", SubPage::FriendSearch, "search");
        Write("InputfieldId", "999");
        TapText("検索");
        Answer("見つけることが", "OK");
        Write("InputfieldId", "7");
        TapText("検索");
        AwaitText("テッペイ　Rank 62");
        Shot("found");
        Visit("テッペイ　Rank 62", SubPage::UserProfile, "stranger");
        TapText("フレンド申請");
        Confirm("テッペイに\nフレンド申請を送りますか？", "送りました");
        EXPECT_TRUE(Sees("申請中"));
        GoBack(SubPage::FriendSearch);
        TapText("討伐の履歴");
        AwaitText("ハナビ");
        GoBack(SubPage::FriendHome);
    }

    void AnswerRequests()
    {
        Visit("申請確認", SubPage::RequestCheck, "sent");
        // Counted before the cancelling below, with the request just made in SearchAndAsk already
        // sent.
        EXPECT_TRUE(Sees("2 / 30"));
        TapText("ハナビ　Rank 41");
        Confirm("取り消しますか？", "取り消しました");
        TapNamed("Received");
        Settle();
        Shot("received");
        TapText("ミチル　Rank 19");
        Confirm("承認しますか？", "フレンドリストに追加しました", "承認");
        EXPECT_TRUE(Sees("承認できる申請はありません"));
        // Accepting the one request must clear the client's own counter too, not just empty the
        // list on show.
        EXPECT_EQ(Share::Get().param.numFrendRequest, 0);
        GoBack(SubPage::FriendHome);
    }

    void RemoveAFriend()
    {
        // The others answer before the list is opened, so the 6 is read after their answers.
        // Removing one friend must then leave 5.
        LetTheOthersAnswer();
        Visit("フレンドリスト", SubPage::FriendList, "friends");
        EXPECT_TRUE(Sees("6 / "));
        Visit("ソラノ　Rank 87", SubPage::UserProfile, "friend");
        TapText("フレンド解除");
        Confirm("解除しますか？", "解除しました");
        GoBack(SubPage::FriendList);
        EXPECT_TRUE(Sees("5 / "));
        EXPECT_FALSE(Sees("ソラノ"));
    }

    void EditTheProfile()
    {
        VisitFromMenu("プロフィール", SubPage::UserProfile);
        TapNamed("NameButton");
        // Ten kana and an emoji are typed. The emoji is dropped and the rest is cut to eight
        // characters, so the last two kana are lost as well.
        Write("InputFieldName", "ヒカリ😀あいうえおかき");
        Answer("名前の変更", "OK", "name");
        AwaitText("ヒカリあいうえお");
        TapNamed("CommentButton");
        Write("InputFieldComment", "星を ひろいに行きます。");
        Answer("コメントの変更", "OK");
        TapNamed("IdButton");
        Answer("IDをコピーしました", "OK");
        // The copied id is padded with zeros to twelve digits: 7 would read 000000000007.
        EXPECT_EQ(Service<Clipboard>().Read(), fmt::format("{:012}", server.GetPlayer().id));

        TapNamed("DegreeButton");
        AwaitPage(SubPage::DegreeSetting);
        Shot("titles");
        TapText("変更");
        Answer("この称号に", "OK", "title");
        AwaitPage(SubPage::UserProfile);
        Shot("profile");
        // Read from the server, so this shows that the edits were stored and not merely displayed.
        EXPECT_EQ(server.GetPlayer().name, "ヒカリあいうえお");
        // The space typed in the comment comes back as a no-break space.
        EXPECT_EQ(server.GetPlayer().comment, "星を\u00A0ひろいに行きます。");
        EXPECT_NE(server.GetPlayer().title, 0);
    }

    void ReadTheRankings()
    {
        VisitFromMenu("ランキング", SubPage::BattlePowerRanking);
        TapText("順位検索");
        Answer("あなたの順位", "1位", "jump");
        AwaitText("Rank 87");
        Shot("ranking");
        Visit("ソラノ", SubPage::UserProfile);
        // The friendship with this player ended in RemoveAFriend, yet the profile opened from the
        // ranking must not offer a new request.
        EXPECT_FALSE(Sees("フレンド申請"));
        GoBack(SubPage::BattlePowerRanking);
        EXPECT_TRUE(CanTap(AwaitText("Rank 87").Host())) << "the same places as before";
        Visit("報酬一覧", SubPage::BattlePowerRankingReward, "rewards");
        EXPECT_TRUE(Sees("ヒカリ")) << "the player's own place";
        // The previous ranking uses the same page kind, so the missing rewards button is what
        // tells the two apart.
        Visit("前回のランキング", SubPage::BattlePowerRanking);
        EXPECT_FALSE(Sees("報酬一覧"));
    }

    void FollowALink()
    {
        TapNamed("MenuButton");
        TapNamed("Link");
        Settle();
        Shot("links");
        // The row is found by its type, not by its words. Hidden rows are skipped, so that the tap
        // lands on one that is on show.
        Tap(MainScene::Hub()
                .mainShare->Get<LinkCollectionWindow>()
                ->Host()
                .FindBelow<RecordRow>(Hidden::Skipped)
                ->Host());
        EXPECT_THAT(Service<Device>().openedUrls, SizeIs(1));
        TapNamed("Close");
        Settle();
        // Once closed, the window must no longer be found by the share manager.
        EXPECT_FALSE(MainScene::Hub().mainShare->Get<LinkCollectionWindow>());
    }
};

TEST_F(FriendlyWalk, Friends)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    VisitFromMenu("フレンド", SubPage::FriendHome, "home");
    SearchAndAsk();
    AnswerRequests();
    RemoveAFriend();
    EditTheProfile();
    ReadTheRankings();
    FollowALink();
}

} // namespace
} // namespace game
