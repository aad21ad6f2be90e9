/*
 * Encrypts, signs, hashes and draws random bytes through OpenSSL, on strings that may hold any
 * byte. Encrypt and Decrypt share Cipher and differ only in its flag; Check turns a failed call
 * into an exception. Callers pad for themselves and bring whole blocks.
 */
#include "server/base/Crypto.h"

#include <memory>
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>
#include <openssl/sha.h>
#include <stdexcept>

namespace server {
namespace {

const unsigned char* In(std::string_view bytes)
{
    return reinterpret_cast<const unsigned char*>(bytes.data());
}

unsigned char* Out(std::string& bytes)
{
    return reinterpret_cast<unsigned char*>(bytes.data());
}

void Check(bool succeeded, const char* failure)
{
    if (!succeeded)
        throw std::runtime_error(failure);
}

std::string Cipher(std::string_view input, std::string_view key, std::string_view iv, bool encrypt)
{
    // OpenSSL gets bare pointers to the key and the IV and reads 16 bytes from each, however short
    // the view is.
    Check(key.size() == BlockSize && iv.size() == BlockSize && input.size() % BlockSize == 0, "bad cipher lengths");
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(
        EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Check(EVP_CipherInit_ex2(context.get(), EVP_aes_128_cbc(), In(key), In(iv), encrypt, nullptr), "no cipher");
    // With padding on, OpenSSL would add bytes when encrypting and hold back the last block when
    // decrypting, and the output would no longer be as long as the input.
    EVP_CIPHER_CTX_set_padding(context.get(), 0);

    std::string output(input.size(), '\0');
    int written = 0;
    // Without padding, whole blocks are all written here, so no final call is needed.
    Check(EVP_CipherUpdate(context.get(), Out(output), &written, In(input), std::ssize(input)), "the cipher failed");
    return output;
}

} // namespace

std::string Encrypt(std::string_view plain, std::string_view key, std::string_view iv)
{
    return Cipher(plain, key, iv, true);
}

std::string Decrypt(std::string_view cipher, std::string_view key, std::string_view iv)
{
    return Cipher(cipher, key, iv, false);
}

std::string Sign(std::string_view bytes, std::string_view key)
{
    std::string digest(DigestSize, '\0');
    Check(HMAC(EVP_sha256(), key.data(), std::ssize(key), In(bytes), bytes.size(), Out(digest), nullptr), "no HMAC");
    return digest;
}

std::string Fingerprint(std::string_view secret)
{
    std::string digest(DigestSize, '\0');
    SHA256(In(secret), secret.size(), Out(digest));
    return ToHex(digest);
}

bool SameSecret(std::string_view one, std::string_view other)
{
    // The lengths must agree first, as one.size() bytes are read from both. CRYPTO_memcmp takes
    // the same time wherever the bytes differ.
    return one.size() == other.size() && CRYPTO_memcmp(one.data(), other.data(), one.size()) == 0;
}

std::string RandomBytes(size_t count)
{
    std::string bytes(count, '\0');
    Check(RAND_bytes(Out(bytes), std::ssize(bytes)) == 1, "no random bytes");
    return bytes;
}

std::string ToHex(std::string_view bytes)
{
    constexpr std::string_view Digits = "0123456789abcdef";
    std::string text;
    // Unsigned on purpose: a signed char from 0x80 up would give a negative index. 0xAF is 175,
    // which gives digits 10 and 15, "af".
    for (const uint8_t byte : bytes)
        text += {Digits[byte / 16], Digits[byte % 16]};
    return text;
}

std::string FromHex(const std::string& text)
{
    // An odd digit at the end is rounded away here, but OpenSSL then refuses the text.
    std::string bytes(text.size() / 2, '\0');
    Check(OPENSSL_hexstr2buf_ex(Out(bytes), bytes.size(), nullptr, text.c_str(), '\0'), "not hexadecimal");
    return bytes;
}

} // namespace server
