// Texts are UTF-8, but every length, limit and index in one counts UTF-16 units, as the server does.
// Bytes that are no UTF-8 read as the replacement character.
#pragma once

#include <climits>
#include <string>
#include <string_view>

namespace engine {

int Utf16Length(std::string_view text);
// The whole characters within `length` units from `start`. The range is cut to the text; a pair is never split.
std::string Utf16Substring(std::string_view text, int start, int length = INT_MAX);

std::u16string ToUtf16(std::string_view text);
std::u32string ToUtf32(std::string_view text);
std::string ToUtf8(std::u16string_view text);
std::string ToUtf8(std::u32string_view text);
std::string ValidUtf8(std::string_view bytes);

// The character at the byte `offset`, which must lie inside the text and is moved past it.
char32_t NextCharacter(std::string_view text, size_t& offset);
void AppendCharacter(std::string& text, char32_t character);

} // namespace engine
