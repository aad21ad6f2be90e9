/*
 * Supplies the wording the player reads when moving an account to another device or sharing it
 * between two. TakeOverTexts::Of picks one complete set by kind; the two builders fill the same
 * fields, so a screen can show either set in the same way. UserIdText formats the id.
 */
#include "game/ui/windows/TakeOverTexts.h"

namespace game {
namespace {

constexpr char ID_COPIED[] = "ユーザIDをコピーしました";

// Designated initialisers must follow the order of the fields in the struct, and a field left out
// would be an empty text. bodyCaution speaks of the code above, so it belongs below the code in
// the mail.
TakeOverTexts TransferTexts()
{
    return {
        .title = "データ引き継ぎ",
        .description = "引き継ぎ元のユーザIDと引き継ぎコードを\n入力すると、元の端末で最後にプレイした\n"
                       "時点のデータがこの端末に引き継がれます。",
        .caution1 = "※複数の端末でデータを共有することはできません。\n"
                    "※一度使用した引き継ぎコードは再度利用することは\nできません。",
        .caution2 = "※異なるOSに引き継ぐ場合、所持している有償ダイヤ\nは全て失われますのでご注意下さい。\n"
                    "※データが破損する恐れがありますので、\nデータ引き継ぎは必ず電波の良好な場所で行って下さい。",
        .codeLabel = "引き継ぎコード",
        .executeLabel = "引き継ぐ",
        .successTitle = "引き継ぎ成功",
        .success = "引き継ぎが正常に行われました",
        .failureTitle = "引き継ぎ失敗",
        .wrongCode = "ユーザID、又は引き継ぎコードに\n誤りがあります\n\n"
                     "ユーザID、引き継ぎコードを\nご確認の上、再度入力してください",
        .idCopied = ID_COPIED,
        .mailTitle = "【ソルヴェイン タンデム】 引き継ぎ情報",
        .bodyCaution =
            "・引き継ぎ先の端末でアプリを起動後、「データ引き継ぎ」から、ユーザIDと引き継ぎコードを入力してください。\n"
            "・上記コードの有効期限は無期限です。\n"
            "※引き継ぎ完了後、もしくは再度コードを発行した場合、上記コードは無効となります。",
    };
}

TakeOverTexts LinkTexts()
{
    return {
        .title = "データ連携",
        .description = "データ連携先の端末でユーザIDと連携コード\nを入力すると、PCとスマートフォンで当ゲームを\n"
                       "プレイすることができます。",
        .caution1 = "※連携した端末同士で同時にプレイすることはできません。",
        .caution2 = "※異なるOSに連携をする場合、所持している有償ダイヤ\nは共有することができませんのでご注意下さい。\n"
                    "※データが破損する恐れがありますので、\nデータ連携は必ず電波の良好な場所で行って下さい。",
        .codeLabel = "連携コード",
        .executeLabel = "連携する",
        .successTitle = "データ連携成功",
        .success = "連携が正常に行われました",
        .failureTitle = "データ連携失敗",
        .wrongCode = "ユーザID、又は連携コードに\n誤りがあります\n\n"
                     "ユーザID、連携コードを\nご確認の上、再度入力してください",
        .idCopied = ID_COPIED,
        .mailTitle = "【ソルヴェイン タンデム】 データ連携情報",
        .bodyCaution = "・連携先の端末でアプリを起動後、「データ連携」から、ユーザIDと連携コードを入力してください。\n"
                       "・上記コードの有効期限は無期限です。\n"
                       "※データ連携完了後、もしくは再度コードを発行した場合、上記コードは無効となります。",
    };
}

} // namespace

TakeOverTexts TakeOverTexts::Of(TakeOverKind kind)
{
    // Every kind other than Transfer gets the link texts, so a further kind would need its own
    // case here.
    return kind == TakeOverKind::Transfer ? TransferTexts() : LinkTexts();
}

std::string UserIdText(int64_t userId)
{
    // Zeros fill from the left: 12345 becomes 000000012345. A longer number is not cut.
    return fmt::format("{:012}", userId);
}

} // namespace game
