/*
 * Picks the dialog text for a response by its numeric value, leaving {0} in place for the caller
 * to fill in.
 */
#include "game/model/social/FriendNetParam.h"

namespace game {

std::string FriendNetParamExt::DialogDesc(FriendNetParam::Response response)
{
    // The order must follow Response. MAX, at 12, is past the end and gets the general text.
    static constexpr std::array TEXTS{
        "処理成功",
        "フレンド申請枠がいっぱいです",
        "{0}の\nフレンド承認枠がいっぱいです",
        "フレンド枠がいっぱいです",
        "{0}の\nフレンド枠がいっぱいです",
        "申請済みです",
        "すでに{0}から\n申請を受けています",
        "フレンド申請の取り消しが\nできませんでした",
        "フレンド申請を取り消しました",
        "申請が取り消されていたため\n承認できませんでした",
        "フレンドではありません",
        "対象のユーザが存在しません",
    };
    const auto index = static_cast<size_t>(response);
    return index < TEXTS.size() ? TEXTS[index] : "予期せぬエラーが発生しました";
}

} // namespace game
