/*
 * Turns signed, encrypted frames into requests and replies into such frames. OpenRequest checks
 * the signature over all that follows it before it decrypts or parses anything. SealReply works
 * the other way round: it pads, encrypts and signs last. Both directions share the HMAC key but
 * have an AES key each.
 */
#include "server/api/Frames.h"

#include "server/base/BigEndian.h"
#include "server/base/Crypto.h"
#include "server/base/MessagePack.h"

namespace server {
namespace {

constexpr size_t RequestHeadSize = DigestSize + 8 + 8 + BlockSize;

std::string KeyFrom(const Value& section, const std::string& name, size_t size)
{
    // Keys are written in hexadecimal, two digits a byte: a 16-byte key takes 32 characters.
    const std::string& text = section.At(name).Text();
    if (text.size() != 2 * size)
        throw std::runtime_error("the setting api." + name + " has the wrong length");
    return FromHex(text);
}

std::string_view Unpadded(std::string_view payload)
{
    // The payload must not be empty. OpenRequest sees to that by demanding more than the head,
    // which leaves at least one block.
    const auto count = static_cast<uint8_t>(payload.back());
    Require(count >= 1 && count <= BlockSize, "the padding count is not 1 to 16", ErrorCode::Undecryptable);
    return payload.substr(0, payload.size() - count);
}

void Pad(std::string& payload)
{
    // Gives 1 to 16, never 0: 20 bytes get 11 random ones and then the count 12, while 32 bytes
    // get a whole block more, so that there is always a count to read.
    const size_t count = BlockSize - payload.size() % BlockSize;
    payload += RandomBytes(count - 1) + static_cast<char>(count);
}

} // namespace

Keys Keys::From(const Value& settings)
{
    const Value& api = settings.At("api");
    return {KeyFrom(api, "hmacKey", DigestSize), KeyFrom(api, "aesKeyClient", BlockSize),
        KeyFrom(api, "aesKeyServer", BlockSize)};
}

RequestFrame OpenRequest(std::string_view frame, const Keys& keys)
{
    Require(frame.size() > RequestHeadSize && frame.size() % BlockSize == 0, "the frame is not 64 + 16n bytes long",
        ErrorCode::Undecryptable);
    ByteReader outer{frame};
    const std::string_view signature = outer.Take(DigestSize);
    // Must come before the next reads, which shorten outer.rest and with it the bytes that were
    // signed.
    Require(SameSecret(signature, Sign(outer.rest, keys.hmac)), "the signature is wrong", ErrorCode::WrongSignature);

    RequestFrame request;
    request.appRevision = static_cast<int64_t>(outer.BigEndian(8));
    request.dataVersion = static_cast<int64_t>(outer.BigEndian(8));
    const std::string_view iv = outer.Take(BlockSize);
    const std::string payload = Decrypt(outer.rest, keys.client, iv);

    ByteReader inner{Unpadded(payload)};
    request.phaseId = static_cast<uint32_t>(inner.BigEndian(4));
    request.body = Unpack(inner.rest);
    Require(request.body.Is<Value::Array>(), "the body is no array", ErrorCode::ValidateFailed);
    return request;
}

std::string SealReply(const ReplyFrame& reply, const Keys& keys, Damage damage)
{
    std::string payload;
    // The result fills the lower 16 bits and the flags start at bit 24, so they do not overlap:
    // NewDay with Retry gives 0x10000001.
    AppendBigEndian(payload, reply.flags | static_cast<uint32_t>(reply.result), 4);
    AppendBigEndian(payload, reply.phaseId, 4);
    payload += Pack(reply.body);
    Pad(payload);
    // The last byte now reads as a padding count of 255, beyond the 16 allowed, in a block that
    // still decrypts.
    if (damage == Damage::BadPadding)
        payload.assign(BlockSize, '\xff');

    const std::string iv = RandomBytes(BlockSize);
    std::string sealed = iv + Encrypt(payload, keys.server, iv);
    // One byte short of whole blocks; cut before signing, so the signature still matches.
    if (damage == Damage::BadCipher)
        sealed.pop_back();
    return Sign(sealed, keys.hmac) + sealed;
}

} // namespace server
