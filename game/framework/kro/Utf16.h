// The framework's fixed messages.
#pragma once

#include <string_view>

namespace game::Kro::Utf16 {

// Texts for logs and notices that share the prefix [KRO]; as constexpr views of literals they need
// no set-up and stay valid for the whole run.
constexpr std::string_view KRO = "[KRO]";
constexpr std::string_view KRO_FILE_SAVE = "[KRO]Save() === === === ===";
constexpr std::string_view KRO_FILE_LOAD = "[KRO]Load() === === === ===";
constexpr std::string_view UNSUPPORT = "[KRO]Unsupport";
constexpr std::string_view MOBILE_ONLY = "[KRO]ログの一括オフはエディタ以外でのみ有効です";
constexpr std::string_view HTTP_WARNING = "[KRO]Paramの応答テキストの直接参照は廃止予定です。WWWTextを使ってください";

} // namespace game::Kro::Utf16
