/*
 * Sends the same structs through NRBF, the binary format of .NET's BinaryFormatter, and through
 * JSON. DESCRIBE lists the members that both formats write and read. The structs have no
 * comparison of their own, so results are compared as JSON text. Layouts that another writer could
 * choose, and false ones, are put together by hand with Stream and TeamStream.
 */
#include "engine/io/Encoding.h"
#include "engine/io/JsonRecords.h"
#include "engine/io/Nrbf.h"
#include "tests/support/Fuzz.h"

namespace engine {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

ENUM(Mood, Calm, Angry = 5)

struct Status {
    int turns = 3;
    Mood mood = Mood::Calm;
    DESCRIBE(Status, (), turns, mood)
};

// Has a member of each kind the formats must carry, down to a pointer to its own type. A member
// left out of DESCRIBE would be missing from both sides of a comparison and go unnoticed.
struct Fighter {
    std::string name;
    bool alive = false;
    float speed = 0;
    int64_t hp = 0;
    Bytes key;
    std::array<int, 2> gauges{};
    std::vector<Status> statuses;
    std::vector<std::vector<std::string>> lines;
    std::shared_ptr<Fighter> partner;
    std::optional<int> target;
    DESCRIBE(Fighter, (), name, alive, speed, hp, key, gauges, statuses, lines, partner, target)
};

struct Team {
    std::vector<std::shared_ptr<Status>> slots;
    DESCRIBE(Team, (), slots)
};

Fighter SampleFighter()
{
    // The values are awkward on purpose: a line break and a quote, a number beyond 32 bits, and a
    // name of 200 letters, whose length no longer fits the single byte that holds lengths up to
    // 127.
    return {"リオ\n\"", true, 0.1f, int64_t{1} << 40, {1, 2, 3}, {-4, 5}, {{1, Mood::Angry}, {}}, {{"a"}, {}},
        std::make_shared<Fighter>(Fighter{.name = std::string(200, 'n')}), 7};
}

// Assembles a stream by hand: hexadecimal digits, and between bars texts that get their length in front.
Bytes Stream(std::string_view source)
{
    // The stream header: record 0, root object 1, header -1, version 1.0. The first object of each
    // source therefore has the number 1, and the 0b added at the end closes the stream.
    std::string hex = "00 01000000 ffffffff 01000000 00000000";
    // Each bar switches between digits and text: "|turns|" becomes 05 and five letters. Between
    // two bars in a row lies an empty run of digits. Texts must stay below 128 bytes, as their
    // length is written as one byte.
    for (bool isText = false; !source.empty(); isText = !isText) {
        const std::string_view piece = source.substr(0, source.find('|'));
        hex += isText ? fmt::format("{:02x}{}", piece.size(), ToHex(AsBytes(piece))) : std::string(piece);
        // The last piece has no bar behind it, so the step is held to what is left.
        source.remove_prefix(std::min(piece.size() + 1, source.size()));
    }
    std::erase(hex, ' ');
    return FromHex(hex + "0b").value();
}

// A team whose array follows, as another writer would lay it out.
constexpr std::string_view TEAM_WITH_ARRAY =
    "0c 02000000 |Other| 05 01000000 |Game+Team| 01000000 |slots| 04 |Status[]| "
    "02000000 02000000 09 03000000 07 03000000 00 01000000 ";
constexpr std::string_view STATUS_ELEMENTS = " 04 |Status| 02000000 ";
// This is object 4, which the elements point to with "09 04000000". It follows the array, so these
// references are met before their object.
constexpr std::string_view ONE_STATUS = "05 04000000 |Status| 02000000 |turns||mood| 00 04 08 |Mood| 02000000 02000000 "
                                        "09000000 05 fbffffff |Mood| 01000000 |value__| 00 08 02000000 05000000";

// The count and the elements are given apart, so that a test can make them disagree.
Bytes TeamStream(std::string_view count, std::string_view elements)
{
    return Stream(fmt::format("{}{}{}{} {}", TEAM_WITH_ARRAY, count, STATUS_ELEMENTS, elements, ONE_STATUS));
}

TEST(Nrbf, WritesThePublishedLayout)
{
    // The enum is written as an object of its own with the one member value__, which is why the
    // bytes end in 5 for Angry.
    EXPECT_EQ(ToHex(ToNrbf(Status{9, Mood::Angry})),
        ToHex(
            Stream("0c 02000000 |Tandem| 05 01000000 |Status| 02000000 |turns||mood| 00 04 08 |Mood| 02000000 02000000 "
                   "09000000 05 fdffffff |Mood| 01000000 |value__| 00 08 02000000 05000000")));
}

TEST(Nrbf, ReadsBackEveryKindOfMember)
{
    EXPECT_EQ(ToJson(FromNrbf<Fighter>(ToNrbf(SampleFighter()))), ToJson(SampleFighter()));
}

TEST(Nrbf, ReadsRunsOfNullsAndSharedReferences)
{
    // Five slots: a reference, a run of two nulls, a single null and the same reference again.
    const Team team = FromNrbf<Team>(TeamStream("05000000", "09 04000000 0d 02 0a 09 04000000"));
    EXPECT_EQ(ToJson(team), R"({"slots":[{"turns":9,"mood":5},null,null,null,{"turns":9,"mood":5}]})");
}

TEST(Nrbf, RefusesOtherRecordsAndFalseCounts)
{
    EXPECT_THROW(FromNrbf<Team>(ToNrbf(Status{})), Error);
    // Count and run of nulls agree here on 2^31 - 1, so the size itself has to be refused.
    EXPECT_THROW(FromNrbf<Team>(TeamStream("ffffff7f", "0e ffffff7f")), Error);
    EXPECT_THROW(FromNrbf<Team>(TeamStream("01000000", "0d 02")), Error);
    // There is no object 99 (0x63), and object 1 in the next line is the team itself, not a
    // Status.
    EXPECT_THROW(FromNrbf<Team>(TeamStream("01000000", "09 63000000")), Error);
    EXPECT_THROW(FromNrbf<Team>(TeamStream("01000000", "09 01000000")), Error);
    // A surplus element is an error here, whereas the JSON reader drops it.
    EXPECT_THROW((FromNrbf<std::array<int, 2>>(ToNrbf(std::vector{1, 2, 3}))), Error);
    EXPECT_THROW(FromNrbf<std::vector<int>>(ToNrbf(std::vector{1.0f})), Error);
}

TEST(FuzzNrbf, NoStreamBreaksTheReader)
{
    test::Fuzz({ToNrbf(SampleFighter()), TeamStream("04000000", "09 04000000 0e 02000000 0a")}, [](const Bytes& input) {
        try {
            FromNrbf<Fighter>(input);
        } catch (const Error&) {
            // What is no Fighter is tried as a Team, so that changed forms of both seeds get past
            // the check of the class.
            FromNrbf<Team>(input);
        }
    });
}

TEST(Json, RecordsKeepDefaultsAndTakePlainValuesLoosely)
{
    // The unknown "new" is skipped, the text "12" becomes a number and 1.5 a text, null leaves the
    // default, the third gauge is dropped and the missing turns stay 3. Enums are read by name,
    // too, but written as numbers.
    const auto fighter = FromJson<Fighter>(R"({"new": 1, "hp": "12", "name": 1.5, "speed": 2, "alive": null,
        "gauges": [1, 2, 3], "statuses": [{"mood": "Angry"}]})");
    EXPECT_EQ(ToJson(fighter),
        R"({"name":"1.5","alive":false,"speed":2,"hp":12,"key":"","gauges":[1,2],"statuses":[{"turns":3,"mood":5}],)"
        R"("lines":[],"partner":null,"target":null})");
    const std::string indented = ToJson(SampleFighter(), JsonLayout::Indented);
    EXPECT_EQ(ToJson(FromJson<Fighter>(indented)), ToJson(SampleFighter()));
    EXPECT_EQ((FromJson<OrderedMap<int, float>>(R"({"3": 0.5})").At(3)), 0.5f);
}

TEST(Json, AnErrorNamesTheMember)
{
    EXPECT_THAT([] { FromJson<Fighter>(R"({"statuses": [{"turns": 3000000000}]})"); },
        ThrowsMessage<Error>(HasSubstr("statuses: turns")));
    // The last text is well formed and fails for its 99 levels; "\xFF" is not valid UTF-8.
    for (const std::string& text :
        std::vector<std::string>{"", "{", "[1,]", "{} x", "\"\xFF\"", std::string(99, '[') + std::string(99, ']')})
        EXPECT_THROW(JsonDocument{text}, Error) << text;
}

TEST(Json, ValuesAreFoundByNameAndGivenAsText)
{
    // The three bytes in front are a UTF-8 byte order mark, which has to be skipped.
    const JsonDocument document("\xEF\xBB\xBF{\"a\": [1, 0.1, true, null, {\"b\": \"\\u0001あ\"}], \"c\": \"x\"}");
    EXPECT_EQ(document.Root().At("a").AsText(), R"([1,0.1,true,null,{"b":"\u0001あ"}])");
    EXPECT_EQ(document.Root().At("c").AsText(), "x");
    EXPECT_FALSE(document.Root().At("c").Find("d"));
    EXPECT_THROW(document.Root().At("c").Integer(), Error);
}

} // namespace
} // namespace engine
