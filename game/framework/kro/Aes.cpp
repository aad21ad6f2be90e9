/*
 * A thin layer over the engine's Crypto that makes random keys and start values, supplies the
 * default start value and checks the lengths of textual keys.
 */
#include "game/framework/kro/Aes.h"

#include "engine/format/Utf16.h"

namespace game::Kro::Aes {
namespace {

constexpr size_t LONGEST_KEY = 32;
constexpr std::array<uint8_t, Crypto::AES_BLOCK_SIZE> ZERO_IV{};

} // namespace

Bytes GenerateKey()
{
    return Crypto::RandomBytes(LONGEST_KEY);
}

Bytes GenerateIv()
{
    return Crypto::RandomBytes(Crypto::AES_BLOCK_SIZE);
}

std::optional<Bytes> Encrypt(ByteView source, ByteView key, std::optional<ByteView> iv, Padding padding)
{
    return Crypto::Encrypt(source, key, iv.value_or(ZERO_IV), padding);
}

std::optional<Bytes> Decrypt(ByteView source, ByteView key, std::optional<ByteView> iv, Padding padding)
{
    return Crypto::Decrypt(source, key, iv.value_or(ZERO_IV), padding);
}

// An empty `iv` passes, as it is optional; a key has to be 16, 24 or 32 UTF-16 units long.
bool IsKeyCheck(std::string_view key, std::string_view iv)
{
    const int keyLength = Utf16Length(key);
    const bool keyFits = keyLength == 16 || keyLength == 24 || keyLength == 32;
    return keyFits && (iv.empty() || Utf16Length(iv) == Crypto::AES_BLOCK_SIZE);
}

} // namespace game::Kro::Aes
