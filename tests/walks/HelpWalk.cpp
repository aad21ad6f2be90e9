/*
 * Reads through the help pages and sends the two forms found there, an inquiry and an opinion.
 * Most parts start from the help home page and return to it, but ReadQuestionsAndGuides stays on
 * the inquiry page, where the two sending parts go on. What was sent is checked by the requests
 * the server received.
 */
#include "game/core/state/SaveLogin.h"
#include "tests/support/Road.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::SizeIs;

class CuriousWalk : public Road {
protected:
    void Visit(std::string_view button, SubPage page, const std::string& shot)
    {
        TapText(button);
        AwaitPage(page);
        Shot(shot);
    }

    // Waits for the page it should land on; most ways back lead to the help home page, hence the
    // default.
    void GoBack(SubPage page = SubPage::HelpHome)
    {
        TapNamed("Back");
        AwaitPage(page);
    }

    void ReadTopics()
    {
        TapNamed("Button0");
        AwaitPage(SubPage::HelpDetail);
        TapText("はじめに");
        TapText("バトル");
        AwaitText("バトルの流れ");
        EXPECT_FALSE(Sees("灯守の仕事")) << "one category is open at a time";
        Shot("topics");
        TapText("タンデム");
        AwaitText("となりあう仲間");
        Shot("topic");
        // Moves on to the following topic in the open dialog, without going back to the list.
        TapNamed("NextButton");
        Answer("火は風に", "閉じる");
        GoBack();
    }

    void ReadTheTerms()
    {
        Visit("規約・権利表記", SubPage::HelpAgreement, "terms");
        TapText("利用規約");
        Answer("第1条", "閉じる", "terms-text");
        GoBack();
    }

    void ReadQuestionsAndGuides()
    {
        Visit("お問い合わせ", SubPage::HelpInquiry, "questions");
        TapText("はじめての灯守さんへ");
        Settle();
        Shot("guide");
        TapNamed("Close");
        TapText("機種を変えるときは？");
        Answer("データ引き継ぎ", "OK", "answer");
    }

    void SendAnInquiry()
    {
        TapNamed("InquiryButton");
        AwaitPage(SubPage::HelpInquiryForm);
        // Sent empty at first: the form must refuse and stay open to be filled in.
        TapText("確認する");
        Answer("正しくご入力ください", "閉じる");
        TapText("選択してください");
        TapText("不具合の報告");
        TapNamed("MaillAddress");
        Type("akari@example.com");
        TapText("できるだけ詳しくお書きください");
        Type("羊が柵を越えました。");
        Answer("羊が柵を", "確認する", "inquiry");
        // The confirmation adds the player's name, which was not typed into the form.
        Answer("プレイヤーネーム : アカリ", "送信する", "confirmation");
        Answer("送信完了", "閉じる");
        AwaitPage(SubPage::HelpInquiry);
        // The mail must carry the player's public id, which the form does not ask for either.
        EXPECT_THAT(server.Requests("/Apis/mail").at(0).http.body,
            HasSubstr("player_id=" + std::to_string(Share::Get().saveLogin.publicUserId)));
    }

    void SendAnOpinionAtTheSecondTry()
    {
        TapText("ご意見箱");
        AwaitPage(SubPage::OpinionHome);
        TapText("ご意見・ご要望（1024文字まで）");
        Type("モコを😀もっと見たいです");
        // Makes the first sending fail with status 500. The second one below gets through, so this
        // failure is spent after one request.
        server.Fail({.path = "/Apis/feedback", .status = 500});
        // The emoji typed above is gone from the text that is shown for sending.
        Answer("モコをもっと見たいです", "送信する", "opinion");
        Answer("送信に失敗しました", "閉じる");
        // The failed attempt must not have reached this path, and the retry must reach it exactly
        // once. Together the two counts rule out a lost or doubled opinion.
        EXPECT_THAT(server.Requests("/opinion/send"), SizeIs(0));
        // The text is still in the form after the failure and can be sent again without typing.
        Answer("モコをもっと見たいです", "送信する");
        Answer("ありがとうございました", "戻る", "thanks");
        AwaitPage(SubPage::HelpInquiry);
        EXPECT_THAT(server.Requests("/opinion/send"), SizeIs(1));
        TapText("ご意見箱");
        AwaitPage(SubPage::OpinionHome);
        EXPECT_FALSE(Sees("ありがとうございました") || Sees("モコを")) << "from the cache it is as new";
        // Two steps back, first to the inquiry page and then to the help home page.
        GoBack(SubPage::HelpInquiry);
        GoBack();
    }
};

TEST_F(CuriousWalk, Help)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    TapNamed("MenuButton");
    Visit("ヘルプ", SubPage::HelpHome, "menu");
    ReadTopics();
    ReadTheTerms();
    Visit("ガチャ履歴", SubPage::HelpHistory, "gacha-history");
    GoBack();
    ReadQuestionsAndGuides();
    SendAnInquiry();
    SendAnOpinionAtTheSecondTry();
}

} // namespace
} // namespace game
