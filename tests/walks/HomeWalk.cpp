/*
 * Takes a new player from the title through the terms, the first download and the name to the home
 * page, then restarts the game and clears its data to see that the player is still there.
 * PlayerWalk adds the game proper to the title steps of TitleWindows, and one test chains both.
 * Each step begins on the screen where the one before left it, so their order matters. AwaitHome
 * is the checkpoint after each of the three starts.
 */
#include "tests/support/Road.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/ui/framework/TutorialSteps.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

constexpr const char* HOME_BUTTONS[] = {"Notice", "Present", "Achievement", "Chat", "Exchange", "Ranking",
    "PartnerSelect", "Union", "Invitation", "Expedition", "Event", "Quest", "RunningEvent", "SubEvent0", "SubEvent1",
    "Pager", "TutorialMissionPopUp(Clone)", "DiaPackButton", "ApPackButton", "SkipPackButton", "TechGemPackButton",
    "Rank", "Ap", "Diamonds", "UnitButton", "ItemButton", "GachaButton", "ShopButton", "MenuButton"};

class TitleWindows : public Road {
protected:
    // Begins and ends at the title, so that TapStart can follow. SizeIs(1) counts the device's
    // whole list of opened URLs, so a step that opens another before this would break the check.
    void OpenEveryTitleWindow()
    {
        LookAtTransferAndLink();
        SendAnInquiry();
        ClearTheData();
        TapText("公式サイト");
        EXPECT_THAT(Service<Device>().openedUrls, testing::SizeIs(1));
    }

private:
    void LookAtTransferAndLink()
    {
        TapText("引き継ぎ");
        Answer("データ引き継ぎ＆データ連携", "データ引き継ぎ", "take-over");
        Answer("コードを入力、または発行します", "引き継ぎコード入力", "transfer");
        Answer("引き継ぎコードを入力", "戻る", "transfer-entry");
        TapText("引き継ぎコード発行");
        Answer("メールで送る", "コピー", "transfer-issue");
        Answer("をコピーしました", "OK", "copied");
        Answer("メールで送る", "戻る");
        Answer("コードを入力、または発行します", "戻る");

        Answer("データ引き継ぎ＆データ連携", "データ連携");
        Answer("コードを入力、または発行します", "連携コード入力", "link");
        Answer("連携コードを入力", "戻る", "link-entry");
        TapText("連携コード発行");
        AwaitText("メールで送る");
        Shot("link-issue");
        TapNamed("Close");
    }

    void SendAnInquiry()
    {
        TapText("お問い合わせ");
        Answer("注意事項", "お問い合わせ", "inquiry-notice");
        Answer("発生日時", "選択してください", "inquiry");
        Answer("不具合の報告", "不具合の報告", "inquiry-categories");
        TapNamed("MaillAddress");
        Type("hotaru@example.com");
        TapText("できるだけ詳しくお書きください");
        Type("草原の羊が柵を越えて、雲の上を歩いています。迎えに行ったほうがよいでしょうか？");
        // These are the first words of the message typed above, so the wait also shows that the
        // form has taken it in.
        Answer("草原の羊が", "確認する", "inquiry-filled");
        Answer("この内容で送信しますか", "送信する", "inquiry-confirmation");
        Answer("送信完了", "閉じる", "inquiry-sent");
        EXPECT_THAT(server.Requests("/Apis/mail"), testing::SizeIs(1));
    }

    // What was downloaded goes, but not the player: afterwards the test accepts a second download,
    // yet AwaitHome expects the same name.
    void ClearTheData()
    {
        TapText("データクリア");
        Answer("修復しますか", "OK", "data-clear");
        Answer("データの削除が完了しました", "タイトルへ", "data-cleared");
    }
};

class PlayerWalk : public TitleWindows {
protected:
    void AgreeToTheTerms()
    {
        Answer("同意が必要です", "利用規約を読む", "agreement");
        Answer("第1条", "閉じる", "terms");
        TapText("同意する");
    }

    void Download()
    {
        AcceptDownload("download-question");
        // The local server is so fast that only a stalled bundle leaves time for the slides.
        server.Fail({.path = "image/dummy/", .damage = server::Damage::NoAnswer});
        Watch("Loading...", 0.4, "download-welcome");
        Watch("ダウンロード中", 2.5, "download-movie");
        Watch("アレックス", 1.2, "download-slide");
        TapAt({320, 600});
        Watch("リザ", 1.2, "download-next-slide");
        // The stalled request has to be given up before the game asks again. That second request
        // takes the count above 1, and the faster clock shortens the wait for it; the steps that
        // follow run at 1 again.
        Clock::SetScale(10);
        StepUntil([&] { return server.Requests("image/dummy/").size() > 1; });
        Clock::SetScale(1);
        AwaitScene("Main", 600);
    }

    // The seconds run only once the words are on show, so 0.4 means 0.4 seconds into that screen,
    // however long it took to appear.
    void Watch(std::string_view words, double seconds, const std::string& shot)
    {
        StepUntil([&] { return Sees(words); });
        StepSeconds(seconds);
        Shot(shot);
    }

    // The server's player is changed while the name is still being asked for, so that the game
    // finds the tutorial finished and its pop-ups seen when it goes on. AwaitHome checks the
    // outcome in the model.
    void GiveAName()
    {
        AwaitText("あなたの名前を");
        server.EditPlayer([](server::Player& player) { // the walk `tutorial` shows what comes in between
            player.tutorialStep = server::TutorialFinished;
            player.preferences.seenPopups.fill(true);
        });
        TapNamed("InputField");
        Type("ホタル");
        Answer("ホタル", "OK", "name");
        Answer("これからよろしくね", "OK", "greeting");
        Watch("旅のしるべ", 0.2, "tips");
    }

    void AwaitHome()
    {
        StepUntil([] { return MainScene::FindHub() && MainScene::Pages().GetCurrentPage(); });
        Settle();
        PassPopUps();
        EXPECT_EQ(MainScene::Pages().GetCurrentPageId(), SubPage::MypageHome);
        EXPECT_EQ(Model().tutorialId, TutorialStep::FINISHED);
        EXPECT_EQ(Model().userInfo.name, "ホタル");
        EXPECT_EQ(Model().StockUnitListCount(), std::ssize(server.GetPlayer().units)) << "the tutorial's are left";
    }

    // Each must show something new, and leave a way back.
    void TryEveryHomeButton()
    {
        for (const std::string button : HOME_BUTTONS) {
            SCOPED_TRACE(button);
            TapNamed(button);
            Settle();
            Shot(button);
            // Without this a button that does nothing would pass, as ReturnHome is content to find
            // itself at home already.
            EXPECT_FALSE(IsAtHome());
            ReturnHome();
        }
    }

    // These act on the page itself.
    void PlayWithThePartner()
    {
        TapNamed("Touch");
        StepSeconds(0.5);
        Shot("partner-speaks");
        const int slot = Share::Get().save.mypageStandCharaIndex;
        TapNamed("Change");
        Settle();
        Shot("next-partner");
        EXPECT_NE(Share::Get().save.mypageStandCharaIndex, slot);
    }

    void ReadANotice()
    {
        TapNamed("Notice");
        TapText("「星拾いの夕べ」開催中です");
        Answer("一覧へ戻る", "一覧へ戻る", "a-notice");
        Settle();
        ReturnHome();
    }

    void LookAtTheSettings()
    {
        TapNamed("MenuButton");
        TapText("オプション");
        Answer("音量や画質", "システム設定", "options");
        AwaitText("プッシュ通知");
        Shot("settings");
        TapText("マイページ");
        Settle();
    }

    // The page id alone isn't enough, because a window opened over the home page leaves it at
    // MypageHome. Whether Quest can be tapped tells the two apart.
    bool IsAtHome() const
    {
        return MainScene::Pages().GetCurrentPageId() == SubPage::MypageHome && CanTap(MainScene::Page().At("Quest"));
    }

    // The back key closes a window; a page has a button.
    void ReturnHome()
    {
        Input::PressKey(Key::Back);
        Settle();
        // Read after the key has done its work, since that may already have led home, where no
        // button is needed.
        const SubPage page = MainScene::Pages().GetCurrentPageId();
        // The chat's way back leads into its guild, and a point event's top has none.
        if (page == SubPage::GroupInfo || page == SubPage::EventHome)
            TapText("マイページ");
        else if (page != SubPage::MypageHome)
            TapNamed("Back");
        Settle();
        // A failed assertion leaves this function only, so the loop in TryEveryHomeButton goes on
        // to the next button.
        ASSERT_TRUE(IsAtHome()) << TextsOnShow();
    }
};

TEST_F(PlayerWalk, Home)
{
    AwaitTitle();
    Shot("title");
    TapStart();
    AgreeToTheTerms();
    Download();
    GiveAName();
    AwaitHome();
    Shot("home");

    // The second start meets neither the terms nor the download, and AwaitHome then shows that
    // name, units and finished tutorial are kept.
    Restart();
    AwaitScene("Title");
    StepSeconds(1);
    TapNamed("ScreenButton");
    AwaitText("タップしてスタート", 0.2);
    Shot("title-again");
    TapNamed("ScreenButton");
    AwaitHome();
    Shot("home-again");
    PlayWithThePartner();
    TryEveryHomeButton();
    ReadANotice();
    LookAtTheSettings();
    TapNamed("SlideMenuButton");
    Settle();
    Shot("packs-away");
    // Comes after TryEveryHomeButton, which needs this button within reach.
    EXPECT_FALSE(CanTap(MainScene::Page().At("DiaPackButton")));

    // In the same run, so that the clearing meets a loader and tables that are in use.
    MainScene::Pages().ChangeScene("Title", false);
    AwaitTitle();
    OpenEveryTitleWindow();
    TapStart();
    AcceptDownload("download-again");
    AwaitScene("Main", 600);
    AwaitHome();
}

} // namespace
} // namespace game
