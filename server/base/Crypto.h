// The few primitives of OpenSSL that the server needs, over byte strings. A failure raises.
#pragma once

#include <string>
#include <string_view>

namespace server {

constexpr size_t BlockSize = 16;
constexpr size_t DigestSize = 32;

// AES-128-CBC over whole blocks, without padding.
std::string Encrypt(std::string_view plain, std::string_view key, std::string_view iv);
std::string Decrypt(std::string_view cipher, std::string_view key, std::string_view iv);

// HMAC-SHA256.
std::string Sign(std::string_view bytes, std::string_view key);

// What is stored in place of a login key or a code: its SHA-256, in hexadecimal.
std::string Fingerprint(std::string_view secret);

bool SameSecret(std::string_view one, std::string_view other);
std::string RandomBytes(size_t count);

std::string ToHex(std::string_view bytes);
std::string FromHex(const std::string& text);

} // namespace server
