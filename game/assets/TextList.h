// Fixed texts that several screens share.
#pragma once

#include "game/Prelude.h"

namespace game::TextList {

constexpr const char* ERROR_AB_TITLE = "エラー";
// Apart from the number, 2000 or 2001, this text and the next are the same.
constexpr const char* ERROR_AB_INITIALIZE = "通信処理に失敗しました\n(エラー番号:2000)\n\nタイトルへ戻ります";
constexpr const char* ERROR_AB_TIME_OUT = "通信処理に失敗しました\n(エラー番号:2001)\n\nタイトルへ戻ります";
constexpr const char* ERROR_AB_RETRY_OVER_LIMIT =
    "通信処理に失敗しました\nタイトルへ戻ります\n(エラー番号:2002)\n\n"
    "<size=24>本エラーはアプリを再起動することで\n改善される場合がございます。\n"
    "大変お手数ではございますが、\nお試し下さいますようお願い申し上げます。</size>\n";
constexpr const char* ERROR_AB_DL_STORAGE_TITLE = "確認";

// The size goes into the text unchanged, so it must come in megabytes: 350 reads "350 MB以上". A
// count of bytes has to be converted first.
inline std::string GetErrorABDLStorageBody(int64_t needStorageSize)
{
    return fmt::format(
        "ストレージの容量が\n不足しています。\n\nストレージに {} MB以上の\n空きが必要です。", needStorageSize);
}

} // namespace game::TextList
