/*
 * Checks the byte layout of sealed requests and opened replies. Requests are taken apart with the
 * client key, while replies are built here with the server key, so both directions are compared
 * with an independent construction. Signed puts the HMAC in front of the content, and Reply
 * encrypts a payload and passes the result to Signed.
 */
#include "game/net/api/Framing.h"

#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Settings.h"
#include "game/net/messages/base/SendServerClass.h"
#include "tests/support/Stage.h"

namespace game {
namespace {

using enum Protocol::ErrorCode;

struct RawRequest : SendServerClass {
    explicit RawRequest(size_t size) : size(size) {}
    Bytes Pack() const override { return Bytes(size, 0xAB); }
    size_t size;
};

struct ApiFrames : Stage {
    static Bytes Key(const char* setting) { return FromHex(Settings::Text(setting)).value(); }

    static Bytes Signed(const Bytes& content)
    {
        Bytes frame = Crypto::HmacSha256(content, Key("api.hmacKey"));
        frame.insert(frame.end(), content.begin(), content.end());
        return frame;
    }

    static Bytes Reply(const Bytes& payload)
    {
        // These 16 bytes serve as the IV and also travel in front of the cipher. Padding is None,
        // so the payload must fill whole blocks.
        Bytes content(16, 7);
        const Bytes cipher = Crypto::Encrypt(payload, Key("api.aesKeyServer"), content, Crypto::Padding::None).value();
        content.insert(content.end(), cipher.begin(), cipher.end());
        return Signed(content);
    }

    std::optional<Protocol::ErrorCode> FailureOf(const Bytes& frame)
    {
        try {
            framing.Open(frame);
            return {};
        } catch (const NetworkError& error) {
            TakeErrors();
            return error.code;
        }
    }

    // The parts make one block: 4 + 4 + 2 + 6 = 16 bytes, the last byte counting the padding.
    const Bytes payload = *FromHex("10000004"
                                   "00000009"
                                   "9101"
                                   "000000000006");
    Framing framing;
};

TEST_F(ApiFrames, ARequestCarriesVersionsPhaseAndCountedPadding)
{
    framing.phaseId = 0x01020304;
    // Phase, body and padding fill whole blocks: 4 + 1 + 11 = 16. A body of 28 already fills 32,
    // so a whole block of 16 is added and the count can always be read.
    for (const auto& [bodySize, padding] : {std::pair<size_t, size_t>{1, 11}, {11, 1}, {24, 4}, {28, 16}}) {
        const Bytes frame = framing.Seal(RawRequest(bodySize), 1518102000, -2);
        const ByteView view = frame;
        EXPECT_EQ(frame, Signed({frame.begin() + 32, frame.end()}));
        // Four zero bytes, then the time 1518102000 as 5a7c65f0, then -2 in eight bytes, all
        // big-endian and unencrypted.
        EXPECT_EQ(ToHex(view.subspan(32, 16)), "000000005a7c65f0fffffffffffffffe");
        const Bytes plain =
            Crypto::Decrypt(view.subspan(64), Key("api.aesKeyClient"), view.subspan(48, 16), Crypto::Padding::None)
                .value();
        EXPECT_EQ(ToHex(ByteView(plain).first(5)), "01020304ab");
        EXPECT_EQ(plain.size(), 4 + bodySize + padding);
        EXPECT_EQ(plain.back(), padding);
    }
    // Equal input must not give equal frames.
    EXPECT_NE(framing.Seal(RawRequest(11), 1, 1), framing.Seal(RawRequest(11), 1, 1));
}

TEST_F(ApiFrames, AReplyIsSplitAndHandsOnThePhase)
{
    const ReplyFrame reply = framing.Open(Reply(payload));
    EXPECT_EQ(reply.result, Protocol::Result::ERROR);
    EXPECT_EQ(reply.flags, Protocol::FLAG_NEW_DAY);
    EXPECT_EQ(ToHex(reply.msg), "9101");
    EXPECT_EQ(framing.phaseId, 9u);
}

TEST_F(ApiFrames, EachKindOfDamageHasItsNumber)
{
    // 64 bytes are 32 of HMAC, 16 of IV and one cipher block. A flipped bit in any of them must
    // fail the hash, before decryption is tried.
    for (size_t position = 0; position < 64; ++position) {
        Bytes frame = Reply(payload);
        frame[position] ^= 1;
        EXPECT_EQ(FailureOf(frame), HASH_ERROR) << position;
    }
    EXPECT_EQ(FailureOf({}), EMPTY_RESPONSE);
    EXPECT_EQ(FailureOf(Bytes(31)), HASH_ERROR);
    // 15 bytes are too few for the IV, 17 leave a broken block, and 16 leave an empty payload.
    EXPECT_EQ(FailureOf(Signed(Bytes(15))), DECRYPT_ERROR);
    EXPECT_EQ(FailureOf(Signed(Bytes(17))), DECRYPT_ERROR);
    EXPECT_EQ(FailureOf(Signed(Bytes(16))), PROTOCOL_ERROR);
    // Of 16 bytes, 8 of padding leave just the 8 of result and phase; 9 would reach into them.
    EXPECT_EQ(FailureOf(Reply(Bytes(16, 8))), std::nullopt);
    EXPECT_EQ(FailureOf(Reply(Bytes(16, 9))), PROTOCOL_ERROR);
    EXPECT_EQ(framing.phaseId, 0u);
}

} // namespace
} // namespace game
