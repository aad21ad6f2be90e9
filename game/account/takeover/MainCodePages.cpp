/*
 * Adapts the shared texts of a kind to the options page, and supplies them to both pages through
 * the virtual Texts(). The entry page also reaches the title in its own way, through the main
 * manager of the page above it.
 */
#include "game/account/takeover/MainCodePages.h"

#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainInsertDataTakeOverWindow)
REGISTER(MainIssueDataTakeOverWindow)

namespace {

// Starts from a full set, so what is not assigned here keeps its shared wording: a link its
// cautions and mail texts, a transfer its description and result titles.
TakeOverTexts OptionTexts(TakeOverKind kind)
{
    TakeOverTexts texts = TakeOverTexts::Of(kind);
    texts.idCopied = "IDをコピーしました";
    if (kind == TakeOverKind::Transfer) {
        texts.caution1 = "※複数の端末でデータを共有することはできません。\n"
                         "※一度使用した引き継ぎコードは再度利用することはできません。";
        texts.mailTitle = "【ソルヴェイン タンデム】 データ引き継ぎ情報";
        texts.bodyCaution = "上記コードの有効期限は無期限です。\n"
                            "※引き継ぎ完了後もしくは、再度コードを発行した場合に上記コードは無効となります。";
    } else {
        texts.description = "データ連携先の端末でユーザIDと連携コード\nを入力すると、PCとスマートフォンで\n"
                            "当ゲームをプレイすることができます。";
        texts.successTitle = "連携成功";
        texts.failureTitle = "連携失敗";
    }
    return texts;
}

} // namespace

TakeOverTexts MainInsertDataTakeOverWindow::Texts() const
{
    return OptionTexts(kind);
}

void MainInsertDataTakeOverWindow::GoToTitle()
{
    Ref<BasePage>(Host().FindAbove<BasePage>())->mainManager->main->ChangeScene("Title", false);
}

TakeOverTexts MainIssueDataTakeOverWindow::Texts() const
{
    return OptionTexts(kind);
}

} // namespace game
