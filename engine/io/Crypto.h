// Ciphers, digests and secure random bytes. Ciphers and digests work on any thread.
#pragma once

#include "engine/base/Bytes.h"

#include <optional>
#include <string>

namespace engine::Crypto {

constexpr size_t AES_BLOCK_SIZE = 16;
constexpr size_t DIGEST_SIZE = 32;

enum class Padding { Pkcs7, None };

// AES-CBC; the key's 16, 24 or 32 bytes choose the strength. Nothing for a key or start value of another length, for
// input that doesn't fill its blocks, and for bad padding.
std::optional<Bytes> Encrypt(ByteView plain, ByteView key, ByteView iv, Padding padding = Padding::Pkcs7);
std::optional<Bytes> Decrypt(ByteView cipher, ByteView key, ByteView iv, Padding padding = Padding::Pkcs7);

Bytes Sha256(ByteView data);
Bytes HmacSha256(ByteView data, ByteView key);
// Compares in a time that doesn't tell where the two differ.
bool SameDigest(ByteView first, ByteView second);

// From the system's source, for what must not be guessed.
Bytes RandomBytes(size_t count);
std::string UniqueId(); // like "3f2504e0-4f89-41d3-9a0c-0305e82c3301"

} // namespace engine::Crypto
