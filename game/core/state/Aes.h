// Encryption from text to text: AES-CBC over the UTF-8 bytes, written in Base64. Bad input raises.
#pragma once

#include <string>
#include <string_view>

namespace game::Aes {

std::string EncryptString(std::string_view source, std::string_view key, std::string_view iv);
std::string DecryptString(std::string_view base64, std::string_view key, std::string_view iv);

} // namespace game::Aes
