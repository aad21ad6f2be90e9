// Bytes as text and back. Decoding answers nothing for text that isn't in the encoding.
#pragma once

#include "engine/base/Bytes.h"

#include <optional>
#include <string>

namespace engine {

std::string ToBase64(ByteView bytes);
std::optional<Bytes> FromBase64(std::string_view text); // blanks and line ends are passed over

std::string ToHex(ByteView bytes); // small letters
std::optional<Bytes> FromHex(std::string_view text); // either case

} // namespace engine
