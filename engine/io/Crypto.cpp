/*
 * Puts OpenSSL's AES-CBC, SHA-256, HMAC and random source behind calls on whole buffers. Encrypt
 * and Decrypt differ only in the direction they hand to RunCipher, which answers nothing for unfit
 * input, while a digest or random source that fails raises. UniqueId builds on RandomBytes and
 * ToHex.
 */
#include "engine/io/Crypto.h"

#include "engine/base/Error.h"
#include "engine/io/Encoding.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

namespace engine::Crypto {
namespace {

// The values are the ones EVP_CipherInit_ex2 expects for its direction.
enum Direction { Decrypting = 0, Encrypting = 1 };

const EVP_CIPHER* CipherFor(ByteView key)
{
    switch (key.size()) {
    case 16: return EVP_aes_128_cbc();
    case 24: return EVP_aes_192_cbc();
    case 32: return EVP_aes_256_cbc();
    default: return nullptr;
    }
}

std::optional<Bytes> RunCipher(Direction direction, ByteView input, ByteView key, ByteView iv, Padding padding)
{
    const EVP_CIPHER* cipher = CipherFor(key);
    // OpenSSL counts in int, and the output may be a block longer than the input, so that sum has
    // to fit too.
    if (!cipher || iv.size() != AES_BLOCK_SIZE || input.size() > INT_MAX - AES_BLOCK_SIZE)
        return {};
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(
        EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes: 20 bytes encrypt to 32, and 16 also to 32.
    Bytes output(input.size() + AES_BLOCK_SIZE);
    int written = 0;
    int last = 0;
    // Each step needs the one before it, and the first failure stops the chain. The final call
    // writes behind what the update wrote; it is also the one that finds bad padding or, without
    // padding, an unfilled block.
    const bool done = context && EVP_CipherInit_ex2(context.get(), cipher, key.data(), iv.data(), direction, nullptr)
        && EVP_CIPHER_CTX_set_padding(context.get(), padding == Padding::Pkcs7)
        && EVP_CipherUpdate(context.get(), output.data(), &written, input.data(), static_cast<int>(input.size()))
        && EVP_CipherFinal_ex(context.get(), output.data() + written, &last);
    if (!done)
        return {};
    output.resize(written + last);
    return output;
}

} // namespace

std::optional<Bytes> Encrypt(ByteView plain, ByteView key, ByteView iv, Padding padding)
{
    return RunCipher(Encrypting, plain, key, iv, padding);
}

std::optional<Bytes> Decrypt(ByteView cipher, ByteView key, ByteView iv, Padding padding)
{
    return RunCipher(Decrypting, cipher, key, iv, padding);
}

Bytes Sha256(ByteView data)
{
    Bytes digest(DIGEST_SIZE);
    if (!EVP_Digest(data.data(), data.size(), digest.data(), nullptr, EVP_sha256(), nullptr))
        Raise("SHA-256 failed");
    return digest;
}

Bytes HmacSha256(ByteView data, ByteView key)
{
    // A null key would mean "the one used before" to OpenSSL.
    const void* keyData = key.empty() ? static_cast<const void*>("") : key.data();
    Bytes digest(DIGEST_SIZE);
    if (!HMAC(EVP_sha256(), keyData, static_cast<int>(key.size()), data.data(), data.size(), digest.data(), nullptr))
        Raise("HMAC-SHA256 failed");
    return digest;
}

bool SameDigest(ByteView first, ByteView second)
{
    // CRYPTO_memcmp needs equal lengths, so they are compared first; only the content is kept from
    // showing in the timing.
    return first.size() == second.size() && CRYPTO_memcmp(first.data(), second.data(), first.size()) == 0;
}

Bytes RandomBytes(size_t count)
{
    Bytes bytes(count);
    if (RAND_bytes(bytes.data(), static_cast<int>(count)) != 1)
        Raise("The system gives no random bytes");
    return bytes;
}

std::string UniqueId()
{
    Bytes bytes = RandomBytes(16);
    // Only the upper bits are replaced: 0xA7 becomes 0x47 here, and 0xE5 becomes 0xA5 below.
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // version 4: random
    bytes[8] = (bytes[8] & 0x3F) | 0x80; // the standard variant
    std::string text = ToHex(bytes);
    // Positions count in the finished text, so they must go in ascending order: 32 digits become
    // 36 letters, grouped 8-4-4-4-12.
    for (size_t position : {8, 13, 18, 23})
        text.insert(position, "-");
    return text;
}

} // namespace engine::Crypto
