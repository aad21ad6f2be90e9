/*
 * Seals a request into a signed, encrypted frame and opens a reply the opposite way. Seal packs
 * the body, draws an IV, encrypts and signs last; Open therefore checks the signature first and
 * decrypts only what has passed. Each step runs under FailAs, which gives its failure a number of
 * its own. The two ways meet in phaseId: ParseRecv takes it from a reply and Encrypt puts it into
 * the next request, so a request has to be sealed after the previous reply was opened.
 */
#include "game/net/api/Framing.h"

#include "engine/base/Random.h"
#include "engine/io/Settings.h"
#include "game/framework/kro/Aes.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/NetUtils.h"
#include "game/net/messages/base/SendServerClass.h"

namespace game {
namespace {

using Crypto::AES_BLOCK_SIZE;
using Crypto::DIGEST_SIZE;
using enum Protocol::ErrorCode;

constexpr size_t WORD_SIZE = 4;
constexpr int FILLER_LIMIT = 255;

// Whatever goes wrong in one step of the way is reported by that step's number.
template <class Step>
auto FailAs(Protocol::ErrorCode code, Step step)
{
    // The cause goes to the log and only the number goes on. Catching std::exception turns
    // failures of the standard library, such as lack of memory, into a NetworkError too.
    try {
        return step();
    } catch (const std::exception& error) {
        Debug::LogException(error);
        throw NetworkError(code);
    }
}

// An empty `kept` means not read yet. Text that is no hex also leaves it empty, so the call raises
// and the next one reads the setting again.
const Bytes& Key(Bytes& kept, const char* setting)
{
    if (kept.empty())
        kept = Kro::NetUtils::Hex2Bin(Settings::Text(setting)).value_or(Bytes());
    if (kept.empty())
        Raise("The setting {} is no key", setting);
    return kept;
}

// The type of the argument decides how many bytes are written, so changing it changes the frame. A
// uint32_t of 258 becomes 0, 0, 1, 2.
template <std::integral T>
void AppendNumber(Bytes& bytes, T number)
{
    for (int shift = 8 * (sizeof number - 1); shift >= 0; shift -= 8)
        bytes.push_back(static_cast<uint8_t>(number >> shift));
}

void Append(Bytes& bytes, ByteView more)
{
    bytes.insert(bytes.end(), more.data(), more.data() + more.size());
}

// The caller must have checked that four bytes are there. The first is widened to unsigned before
// the shift, as from 128 on it would reach the sign bit of an int.
uint32_t GetUInt32(ByteView bytes)
{
    return uint32_t{bytes[0]} << 24 | bytes[1] << 16 | bytes[2] << 8 | bytes[3];
}

} // namespace

NetworkError::NetworkError(Protocol::ErrorCode code) : Error(fmt::format("Network error {}", ToInt(code))), code(code)
{
}

Bytes Framing::Seal(const SendServerClass& request, int64_t appRevision, int64_t dataVersion)
{
    const Bytes body = FailAs(MSG_PACK_ERROR, [&] { return request.Pack(); });
    const Bytes iv = FailAs(SEND_ERROR, Kro::Aes::GenerateIv);
    const Bytes encrypted = FailAs(ENCRYPT_ERROR, [&] { return Encrypt(body, iv); });
    return FailAs(SEND_HASH_ERROR, [&] { return GetSendBytes(encrypted, iv, appRevision, dataVersion); });
}

ReplyFrame Framing::Open(ByteView frame)
{
    if (frame.empty())
        throw NetworkError(EMPTY_RESPONSE);
    const ByteView signedPart = FailAs(HASH_ERROR, [&] { return GetRecvBytes(frame); });
    Bytes payload = FailAs(DECRYPT_ERROR, [&] { return Decrypt(signedPart); });
    return FailAs(PROTOCOL_ERROR, [&] { return ParseRecv(std::move(payload)); });
}

std::optional<PackDocument> Framing::UnpackMsg(Bytes msg)
{
    try {
        PackDocument document(std::move(msg));
        if (document.Root().IsArray())
            return document;
    } catch (const Error& error) {
        Debug::LogException(error);
    }
    return {};
}

Bytes Framing::Encrypt(ByteView body, ByteView iv)
{
    Bytes payload;
    payload.reserve(WORD_SIZE + body.size() + AES_BLOCK_SIZE);
    AppendNumber(payload, phaseId);
    Append(payload, body);
    // Between 1 and 16, so there is room for the count byte even when the payload already fills
    // its blocks. A body of 20 bytes makes 24 with the phase: 24 % 16 is 8, so 7 filler bytes and
    // the count 8 bring it to 32. A body of 12 makes 16 and gets a whole block more.
    const size_t padding = AES_BLOCK_SIZE - payload.size() % AES_BLOCK_SIZE;
    for (size_t count = 1; count < padding; ++count)
        payload.push_back(Random::Range(0, FILLER_LIMIT));
    payload.push_back(padding);
    return Kro::Aes::Encrypt(payload, Key(aesKeyClient, "api.aesKeyClient"), iv, Crypto::Padding::None).value();
}

Bytes Framing::GetSendBytes(ByteView encrypted, ByteView iv, int64_t appRevision, int64_t dataVersion)
{
    // Leaves room for the signature, which covers everything behind it and so can be filled in
    // only at the end.
    Bytes frame(DIGEST_SIZE);
    AppendNumber(frame, appRevision);
    AppendNumber(frame, dataVersion);
    Append(frame, iv);
    Append(frame, encrypted);
    const Bytes signature = Crypto::HmacSha256(ByteView(frame).subspan(DIGEST_SIZE), Key(hmacKey, "api.hmacKey"));
    std::ranges::copy(signature, frame.begin());
    return frame;
}

ByteView Framing::GetRecvBytes(ByteView frame)
{
    if (frame.size() < DIGEST_SIZE)
        Raise("A reply is shorter than its signature");
    const ByteView signedPart = frame.subspan(DIGEST_SIZE);
    if (!Crypto::SameDigest(frame.first(DIGEST_SIZE), Crypto::HmacSha256(signedPart, Key(hmacKey, "api.hmacKey"))))
        Raise("A reply has a wrong signature");
    return signedPart;
}

Bytes Framing::Decrypt(ByteView signedPart)
{
    if (signedPart.size() < AES_BLOCK_SIZE)
        Raise("A reply has no start value");
    const Bytes& key = Key(aesKeyServer, "api.aesKeyServer");
    const ByteView iv = signedPart.first(AES_BLOCK_SIZE);
    return Kro::Aes::Decrypt(signedPart.subspan(AES_BLOCK_SIZE), key, iv, Crypto::Padding::None).value();
}

ReplyFrame Framing::ParseRecv(Bytes payload)
{
    // A payload that fails the length check leaves the phase at 0 instead of the previous number.
    phaseId = 0;
    if (payload.empty() || payload.size() < 2 * WORD_SIZE + payload.back())
        Raise("A reply is shorter than its head and padding");
    const uint32_t word = GetUInt32(payload);
    phaseId = GetUInt32(ByteView(payload).subspan(WORD_SIZE));
    // With 32 bytes of which the last is 5, 27 remain here, and 19 are left as the message once
    // both head words are gone.
    payload.resize(payload.size() - payload.back());
    payload.erase(payload.begin(), payload.begin() + 2 * WORD_SIZE);
    return {static_cast<Protocol::Result>(word & ~Protocol::FLAG_MASK), word & Protocol::FLAG_MASK, std::move(payload)};
}

} // namespace game
