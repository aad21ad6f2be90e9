/*
 * Turns bytes into Base64 or hex text and back, with OpenSSL doing the Base64 and strict checks
 * around each decoder.
 */
#include "engine/io/Encoding.h"

#include <openssl/evp.h>

namespace engine {

std::string ToBase64(ByteView bytes)
{
    // Every started group of 3 bytes takes 4 letters: 4 bytes give 8. OpenSSL also writes a
    // closing zero, which lands on the string's own.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()), bytes.data(), static_cast<int>(bytes.size()));
    return text;
}

std::optional<Bytes> FromBase64(std::string_view text)
{
    std::string packed(text);
    std::erase_if(packed, [](char letter) { return std::string_view(" \t\r\n").find(letter) != std::string::npos; });
    const size_t digits = std::min(packed.find('='), packed.size());
    const size_t padding = packed.size() - digits;
    if (packed.size() % 4 != 0 || padding > 2 || packed.find_first_not_of('=', digits) != packed.npos)
        return {};
    Bytes bytes(packed.size() / 4 * 3);
    const int written = EVP_DecodeBlock(bytes.data(), AsBytes(packed).data(), static_cast<int>(packed.size()));
    // OpenSSL counts padding as zero bytes: "QQ==" decodes to 3 bytes, and dropping the 2 padded
    // ones leaves "A".
    if (written != std::ssize(bytes))
        return {};
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::string ToHex(ByteView bytes)
{
    constexpr std::string_view DIGITS = "0123456789abcdef";
    std::string text;
    text.reserve(bytes.size() * 2);
    for (uint8_t byte : bytes) {
        text += DIGITS[byte >> 4];
        text += DIGITS[byte & 0x0F];
    }
    return text;
}

std::optional<Bytes> FromHex(std::string_view text)
{
    if (text.size() % 2 != 0)
        return {};
    Bytes bytes(text.size() / 2);
    for (const char* pair = text.data(); uint8_t& byte : bytes) {
        // Both letters must be used up: "4g" stops after the 4 and is refused.
        if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2)
            return {};
        pair += 2;
    }
    return bytes;
}

} // namespace engine
