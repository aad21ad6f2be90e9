/*
 * Opens the windows that the title offers before any player is registered: agreement, terms,
 * transfer, link, inquiry, data clear and the official site. Most are left by their way back, so
 * that the title is free for the next one; only the inquiry is carried through to the server.
 */
#include "engine/device/Device.h"
#include "tests/support/Road.h"

namespace game {
namespace {

class CuriousWalk : public Road {
protected:
    void LookAtTransferAndLink()
    {
        TapText("引き継ぎ");
        Answer("データ引き継ぎ＆データ連携", "データ引き継ぎ", "take-over");
        Answer("コードを入力、または発行します", "引き継ぎコード入力", "transfer");
        Answer("引き継ぎコードを入力", "戻る", "transfer-entry");
        TapText("引き継ぎコード発行");
        Answer("メールで送る", "コピー", "transfer-issue");
        Answer("をコピーしました", "OK", "copied");
        // Issuing a code opened a window over the transfer window, so it takes two answers to get
        // back to the choice between transfer and link.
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
        Answer("草原の羊が", "確認する", "inquiry-filled");
        Answer("この内容で送信しますか", "送信する", "inquiry-confirmation");
        Answer("送信完了", "閉じる", "inquiry-sent");
        EXPECT_THAT(server.Requests("/Apis/mail"), testing::SizeIs(1));
    }

    void LookAtDataClear()
    {
        TapText("データクリア");
        Answer("修復しますか", "戻る", "data-clear");
    }
};

TEST_F(CuriousWalk, TitleWindows)
{
    AwaitTitle();
    TapStart();
    Answer("同意が必要です", "利用規約を読む", "agreement");
    Answer("第1条", "閉じる", "terms");
    TapText("同意する");
    Answer("ゲームデータをダウンロードします", "戻る", "download");

    // The download was declined after the agreement; a new start gives the other windows a fresh
    // title.
    Restart();
    AwaitTitle();
    LookAtTransferAndLink();
    SendAnInquiry();
    LookAtDataClear();
    TapText("公式サイト");
    // The device keeps a list of the addresses opened, and no earlier window may have added one.
    EXPECT_THAT(Service<Device>().openedUrls, testing::SizeIs(1));
}

} // namespace
} // namespace game
