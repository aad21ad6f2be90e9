// Reachability, and the spellings that bytes and texts have on the line.
#pragma once

#include "game/Prelude.h"

namespace game::Kro::NetUtils {

bool IsNetwork();

std::string Base64Encode(ByteView bytes);
std::optional<Bytes> Base64Decode(std::string_view text);

// With "+" for a blank.
std::string UrlEncode(std::string_view text);
std::string UrlDecode(std::string_view text);

// An odd length is logged and gives nothing; what is no hexadecimal digit raises.
std::optional<Bytes> Hex2Bin(std::string_view text);
std::string Bin2Hex(ByteView bytes); // in capitals
std::string Bin2Hex(std::string_view text); // of its UTF-16 units

// What follows `key` up to the next "&"; "" without the key. The key is plain text and includes its "=".
std::string FindKeyStr(std::string_view query, std::string_view key);
int FindKeyInt(std::string_view query, std::string_view key);
float FindKeyFloat(std::string_view query, std::string_view key);

} // namespace game::Kro::NetUtils
