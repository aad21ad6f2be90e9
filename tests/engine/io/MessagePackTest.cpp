/*
 * Checks the MessagePack writer by its exact bytes and the reader by round trips, wrong questions
 * and broken input. PackDocument parses everything when it is constructed, so malformed bytes
 * throw there. Asking a sound value for a type it does not have throws later, at the call.
 */
#include "engine/io/MessagePack.h"

#include "engine/base/Error.h"
#include "engine/io/Encoding.h"
#include "tests/support/Fuzz.h"

namespace engine {
namespace {

PackDocument Decode(std::string_view hex)
{
    return PackDocument(FromHex(hex).value());
}

TEST(MessagePack, IntegersTakeTheirShortestForm)
{
    // The numbers sit where the width changes: 127 is its own byte, but 128 needs a marker and one
    // more; -32 still fits one byte, -33 does not.
    const std::pair<int64_t, const char*> cases[] = {{127, "7f"}, {128, "cc80"}, {256, "cd0100"}, {65536, "ce00010000"},
        {int64_t{1} << 32, "cf0000000100000000"}, {-32, "e0"}, {-33, "d0df"}, {-129, "d1ff7f"}, {-32769, "d2ffff7fff"},
        {INT64_MIN, "d38000000000000000"}};
    for (const auto& [number, hex] : cases) {
        PackWriter writer;
        writer.Integer(number);
        EXPECT_EQ(ToHex(writer.Take()), hex);
        const PackDocument document = Decode(hex);
        EXPECT_EQ(document.Root().Long(), number);
    }
}

TEST(MessagePack, LengthsSurviveEveryWidth)
{
    // Lists outgrow their one-byte header at 16, texts at 32, and lengths need two bytes from 256
    // and four from 65536.
    for (size_t length : {0, 15, 16, 31, 32, 255, 256, 65535, 65536}) {
        PackWriter writer;
        writer.List(std::string(length, 'a'), Bytes(length, 1), std::vector<bool>(length, true), 0.1f, 0.1);
        const PackDocument document(writer.Take());
        const PackValue& list = document.Root();
        EXPECT_EQ(list[0].Text().size(), length);
        EXPECT_EQ(list[1].Binary().size(), length);
        EXPECT_EQ(list[2].Size(), length);
        EXPECT_EQ(list[3].Float(), 0.1f);
        EXPECT_EQ(list[4].Double(), 0.1);
    }
}

TEST(MessagePack, AValueAnswersOnlyAsWhatItIs)
{
    // [nil, 1, 2^31, 2^64 - 1, "secret", {"k": -1}]
    const PackDocument document = Decode("96c001ce80000000cfffffffffffffffffa673656372657481a16bff");
    const PackValue& list = document.Root();
    EXPECT_THROW(list[0].Text(), Error);
    EXPECT_THROW(list[0].Size(), Error);
    EXPECT_THROW(list[1].Bool(), Error);
    EXPECT_EQ(list[1].Float(), 1);
    // 2^31 is one more than an int holds, and 2^64 - 1 is too much for a signed 64-bit number.
    EXPECT_THROW(list[2].Int(), Error);
    EXPECT_THROW(list[3].Long(), Error);
    EXPECT_EQ(list[3].ULong(), UINT64_MAX);
    // The error must not repeat the text of the value, since messages travel further than data.
    EXPECT_THAT([&] { list[4].Int(); }, testing::ThrowsMessage<Error>(testing::Not(testing::HasSubstr("secret"))));
    EXPECT_EQ(list[5].Find("k")->Int(), -1);
    EXPECT_THROW(list[6], Error);
}

TEST(MessagePack, RefusesWhatItsBytesCannotHold)
{
    // The last four announce up to 2^32 - 1 elements or bytes with nothing behind them, so a
    // length has to be held against the bytes that are left.
    for (const char* hex : {"", "c1", "92c0", "a261", "dd7fffffff", "dfffffffff", "dbffffffff", "c9ffffffff"})
        EXPECT_THROW(Decode(hex), Error) << hex;
    // A hundred lists of one element around a zero are well formed and refused for their depth
    // alone.
    Bytes deep(100, 0x91);
    deep.push_back(0);
    EXPECT_THROW(PackDocument{deep}, Error);
}

TEST(FuzzMessagePack, NoMessageBreaksTheReader)
{
    PackWriter writer;
    writer.List(
        1, -200, 70000, 1.5f, 2.5, true, "テキスト", Bytes(40, 9), std::vector<std::vector<int>>{{1, 2}, {}, {300}});
    test::Fuzz({writer.Take(), *FromHex("dc000382a161c0a162d40102de0001c2c3c7020501ff")}, [](const Bytes& input) {
        const PackDocument document(input);
        // The printed text may grow only in proportion to the input, at most 32 letters for each
        // byte.
        EXPECT_LE(document.Root().ToString().size(), 32 * input.size());
    });
}

} // namespace
} // namespace engine
