// AES in CBC mode for the game's files and frames. Any failure, a wrong key among them, gives nothing.
#pragma once

#include "engine/io/Crypto.h"
#include "game/Prelude.h"

namespace game::Kro::Aes {

using Crypto::Padding;

Bytes GenerateKey(); // 32 random bytes
Bytes GenerateIv(); // 16

// Without an `iv` the start value is 16 zero bytes.
std::optional<Bytes> Encrypt(
    ByteView source, ByteView key, std::optional<ByteView> iv, Padding padding = Padding::Pkcs7);
std::optional<Bytes> Decrypt(
    ByteView source, ByteView key, std::optional<ByteView> iv, Padding padding = Padding::Pkcs7);

// Whether the texts have usable lengths, counted in characters.
bool IsKeyCheck(std::string_view key, std::string_view iv);

} // namespace game::Kro::Aes
