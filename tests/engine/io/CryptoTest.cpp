/*
 * Compares ciphers, hashes, text encodings and compression with known answers and with their own
 * reverse. Each of them is also given input that is damaged, too long or of the wrong size. Such
 * input has to come back as an empty optional, which the tests read as false, and not as an
 * exception or as partial data.
 */
#include "engine/io/Crypto.h"

#include "engine/io/Compression.h"
#include "engine/io/Encoding.h"

namespace engine {
namespace {

// A folder "d/" and a file "d/a" of a hundred x, and an archive with the one file "../a".
const Bytes ARCHIVE =
    *FromBase64("UEsDBBQAAAAIAAAAIQAAAAAAAgAAAAAAAAACAAAAZC8DAFBLAwQUAAAACAAAACEAj10OXgYAAABkAAAAAwAAAGQvYauooD0AAFBLAQ"
                "IUAxQAAAAIAAAAIQAAAAAAAgAAAAAAAAACAAAAAAAAAAAAAACAAQAAAABkL1BLAQIUAxQAAAAIAAAAIQCPXQ5eBgAAAGQAAAADAAAA"
                "AAAAAAAAAACAASIAAABkL2FQSwUGAAAAAAIAAgBhAAAASQAAAAAA");
const Bytes ESCAPING_ARCHIVE =
    *FromBase64("UEsDBBQAAAAIAAAAIQCDFtyMAwAAAAEAAAAEAAAALi4vYasAAFBLAQIUAxQAAAAIAAAAIQCDFtyM"
                "AwAAAAEAAAAEAAAAAAAAAAAAAACAAQAAAAAuLi9hUEsFBgAAAAABAAEAMgAAACUAAAAAAA==");

TEST(Crypto, MatchesThePublishedVectors)
{
    const Bytes key = *FromHex("2b7e151628aed2a6abf7158809cf4f3c");
    const Bytes iv = *FromHex("000102030405060708090a0b0c0d0e0f");
    const Bytes plain = *FromHex("6bc1bee22e409f96e93d7e117393172a");
    EXPECT_EQ(Crypto::Encrypt(plain, key, iv, Crypto::Padding::None), FromHex("7649abac8119b246cee98e9b12e9197d"));
    EXPECT_EQ(
        ToHex(Crypto::Sha256(AsBytes("abc"))), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(Crypto::HmacSha256(AsBytes("what do ya want for nothing?"), AsBytes("Jefe"))),
        "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
    EXPECT_EQ(Crc32(AsBytes("123456789")), 0xCBF43926);
}

TEST(Crypto, PadsAndRefusesWhatDoesNotFit)
{
    // The plain text fills one block of 16 exactly, so the padding has to add a whole second
    // block, which makes the cipher 32 bytes.
    const Bytes iv(16, 1), plain(16, 2);
    for (size_t size : {16, 24, 32}) {
        const Bytes key(size, 3);
        const Bytes cipher = Crypto::Encrypt(plain, key, iv).value();
        EXPECT_EQ(cipher.size(), 32u);
        EXPECT_EQ(Crypto::Decrypt(cipher, key, iv), plain);
        // Two blocks leave no room for a checksum, so a wrong key shows only in broken padding.
        // Some keys would pass by chance; the fixed bytes give the same outcome on each run.
        EXPECT_FALSE(Crypto::Decrypt(cipher, Bytes(size, 4), iv));
    }
    EXPECT_FALSE(Crypto::Encrypt(plain, Bytes(20), iv));
    EXPECT_FALSE(Crypto::Encrypt(plain, Bytes(16), {}));
    EXPECT_FALSE(Crypto::Decrypt(Bytes(17), Bytes(16), iv, Crypto::Padding::None));
    // Nothing to decrypt is a success with empty bytes, not a failure.
    EXPECT_EQ(Crypto::Decrypt({}, Bytes(16), iv, Crypto::Padding::None), Bytes());
}

TEST(Encoding, ReadsBackWhatItWroteAndNothingElse)
{
    for (const auto& [plain, text] : {std::pair{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}}) {
        EXPECT_EQ(ToBase64(AsBytes(plain)), text);
        // A line break after the text is accepted, while missing or surplus padding, letters
        // behind it and foreign letters are refused below.
        EXPECT_EQ(FromBase64(text + std::string("\r\n")), ToBytes(plain));
    }
    for (const char* text : {"Zg", "Z===", "Zg=a", "Zm9!"})
        EXPECT_FALSE(FromBase64(text)) << text;
    for (const char* text : {"a", "0g", "-1"})
        EXPECT_FALSE(FromHex(text)) << text;
}

TEST(Compression, InflatesWithinItsLimit)
{
    const Bytes data(100'000, 7);
    const Bytes packed = Deflate(data);
    EXPECT_EQ(Inflate(packed, data.size()), data);
    // The limit is exact: 100'000 bytes pass at 100'000 and fail at 99'999.
    EXPECT_FALSE(Inflate(packed, data.size() - 1));
    EXPECT_FALSE(Inflate(ByteView(packed).first(packed.size() - 1)));
}

TEST(Compression, UnzipsOnlySoundArchives)
{
    const auto entries = Unzip(ARCHIVE).value();
    // The folder "d/" gets no entry of its own, so only the file is left.
    ASSERT_EQ(entries.size(), 1u);
    EXPECT_EQ(entries[0].name, "d/a");
    EXPECT_EQ(entries[0].content, Bytes(100, 'x'));
    EXPECT_FALSE(Unzip(ARCHIVE, 99));
    EXPECT_FALSE(Unzip(ESCAPING_ARCHIVE));
    EXPECT_FALSE(Unzip({}));
    for (size_t position = 0; position < ARCHIVE.size(); ++position) {
        Bytes damaged = ARCHIVE;
        damaged[position] ^= 0x10;
        // A refused archive falls back on the good entries and passes. If the altered one is still
        // accepted, because the bit hit a name or an unused field, its content must be whole or
        // empty, never garbled.
        for (const ZipEntry& entry : Unzip(damaged).value_or(entries))
            EXPECT_TRUE(entry.content.empty() || entry.content == entries[0].content) << position;
    }
}

} // namespace
} // namespace engine
