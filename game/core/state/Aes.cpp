/*
 * Chains the byte cipher with Base64 so that callers deal in strings alone, and turns each empty
 * result on the way into an exception.
 */
#include "game/core/state/Aes.h"

#include "engine/format/Utf16.h"
#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "game/Prelude.h"

namespace game::Aes {

std::string EncryptString(std::string_view source, std::string_view key, std::string_view iv)
{
    std::optional<Bytes> cipher = Crypto::Encrypt(AsBytes(source), AsBytes(key), AsBytes(iv));
    // The message gives only the sizes, so the key itself doesn't reach a log.
    if (!cipher)
        Raise("Cannot encrypt with a key of {} bytes and a start value of {}", key.size(), iv.size());
    return ToBase64(*cipher);
}

std::string DecryptString(std::string_view base64, std::string_view key, std::string_view iv)
{
    std::optional<Bytes> cipher = FromBase64(base64);
    // Text that isn't Base64 skips the cipher and ends in the same error as a failed decryption.
    std::optional<Bytes> plain = cipher ? Crypto::Decrypt(*cipher, AsBytes(key), AsBytes(iv)) : std::nullopt;
    if (!plain)
        Raise("Cannot decrypt a text of {} characters", base64.size());
    return ValidUtf8(AsText(*plain));
}

} // namespace game::Aes
