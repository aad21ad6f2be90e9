/*
 * Turns the bytes of a message into a tree of PackValues, then answers typed questions about it.
 * PackDecoder walks the input once: Next sorts by the first byte, and Container calls it again for
 * its children. Texts and byte strings stay views into the message, and child lists lie in a
 * monotonic buffer; both belong to the document's Storage. The accessors check the kind before
 * they touch the union, since only the member that fits it is set.
 */
#include "engine/io/MessagePack.h"

#include "engine/base/Error.h"
#include "engine/io/Encoding.h"
#include "engine/io/Json.h"
#include "engine/io/PackTags.h"

#include <bit>
#include <memory_resource>

namespace engine {

class PackDecoder {
    using Kind = PackValue::Kind;

public:
    PackDecoder(ByteView input, std::pmr::memory_resource& memory)
        : rest(input), valuesLeft(input.size()), allocator(&memory)
    {
    }

    PackValue Next(int depth)
    {
        // A byte below 0x80 or from 0xE0 up is the whole integer: 0x05 is 5, and 0xFF read as
        // int8_t is -1.
        const uint8_t tag = Take(1)[0];
        if (tag < PackTag::ShortMap || tag >= PackTag::SmallNegative)
            return Scalar(Kind::Integer, static_cast<int8_t>(tag));
        if (tag < PackTag::ShortArray)
            return Container(Kind::Map, 2 * (tag - PackTag::ShortMap), depth);
        if (tag < PackTag::ShortText)
            return Container(Kind::Array, tag - PackTag::ShortArray, depth);
        if (tag < PackTag::Nil)
            return Raw(Kind::Text, tag - PackTag::ShortText);
        return LongForm(tag, depth);
    }

private:
    // Tests run from the highest tag down, so a range needs only its lower bound, and the distance
    // from the narrowest tag gives the width. 0xDD is Array16 + 1, so 2 << 1 makes a length of 4
    // bytes.
    PackValue LongForm(uint8_t tag, int depth)
    {
        if (tag >= PackTag::Map16)
            return Container(Kind::Map, 2 * Number(2 << (tag - PackTag::Map16)), depth);
        if (tag >= PackTag::Array16)
            return Container(Kind::Array, Number(2 << (tag - PackTag::Array16)), depth);
        if (tag >= PackTag::Text8)
            return Raw(Kind::Text, Number(1 << (tag - PackTag::Text8)));
        // The extra byte is the extension's type, which stays in front of its data: 0xD6 is
        // FixedExtension1 + 2, so 1 + 4 bytes are taken.
        if (tag >= PackTag::FixedExtension1)
            return Raw(Kind::Extension, 1 + (1 << (tag - PackTag::FixedExtension1)));
        if (tag >= PackTag::Signed8)
            return Signed(1 << (tag - PackTag::Signed8));
        if (tag >= PackTag::Unsigned8)
            return Unsigned(1 << (tag - PackTag::Unsigned8));
        if (tag == PackTag::Double)
            return Real(std::bit_cast<double>(Number(8)));
        if (tag == PackTag::Float)
            return Real(std::bit_cast<float>(static_cast<uint32_t>(Number(4))));
        if (tag >= PackTag::Extension8)
            return Raw(Kind::Extension, 1 + Number(1 << (tag - PackTag::Extension8)));
        if (tag >= PackTag::Binary8)
            return Raw(Kind::Binary, Number(1 << (tag - PackTag::Binary8)));
        if (tag >= PackTag::False)
            return Scalar(Kind::Bool, tag == PackTag::True);
        if (tag != PackTag::Nil)
            Raise("MessagePack: an unknown kind of value");
        return {};
    }

    ByteView Take(uint64_t count)
    {
        if (count > rest.size())
            Raise("MessagePack: the message is cut short");
        return std::exchange(rest, rest.subspan(count)).first(count);
    }

    uint64_t Number(int width)
    {
        // The most significant byte comes first: 0x01 0x2C gives 1 * 256 + 44 = 300.
        uint64_t number = 0;
        for (uint8_t byte : Take(width))
            number = number << 8 | byte;
        return number;
    }

    static PackValue Scalar(Kind kind, int64_t integer)
    {
        PackValue value;
        value.kind = kind;
        value.integer = integer;
        return value;
    }

    static PackValue Real(double real)
    {
        PackValue value;
        value.kind = Kind::Real;
        value.real = real;
        return value;
    }

    PackValue Signed(int width)
    {
        // Moves the sign bit to the top and back down, which copies it into the upper bits. For
        // the single byte 0xFE, 56 spare bits turn 254 into -2.
        const int spareBits = 64 - 8 * width;
        return Scalar(Kind::Integer, static_cast<int64_t>(Number(width) << spareBits) >> spareBits);
    }

    PackValue Unsigned(int width)
    {
        // Only eight bytes with the top bit set come out negative. They keep their bits under
        // Kind::Unsigned, and ULong casts them back.
        const auto number = static_cast<int64_t>(Number(width));
        return Scalar(number < 0 ? Kind::Unsigned : Kind::Integer, number);
    }

    PackValue Raw(Kind kind, uint64_t length)
    {
        PackValue value;
        value.kind = kind;
        value.data = Take(length).data();
        value.count = length;
        return value;
    }

    PackValue Container(Kind kind, uint64_t count, int depth)
    {
        // The root has depth 0, so 32 lists may nest and the next one raises, even if empty. This
        // bounds the recursion here and in ToString.
        if (depth >= PackDocument::MAX_DEPTH)
            Raise("MessagePack: nested too deeply");
        // Every value takes a byte at least, so all lists together cannot announce more values than there are bytes.
        if (count > valuesLeft)
            Raise("MessagePack: a list is longer than the message");
        // Paid before the children are decoded and not given back, so nested and neighbouring
        // lists share one budget. The five bytes 0xDD 0xFF 0xFF 0xFF 0xFF announce over four
        // billion values and raise before memory is asked for.
        valuesLeft -= count;
        PackValue* items = count > 0 ? allocator.allocate(count) : nullptr;
        for (uint64_t index = 0; index < count; ++index)
            std::construct_at(items + index, Next(depth + 1));
        PackValue value;
        value.kind = kind;
        value.items = items;
        value.count = count;
        return value;
    }

    ByteView rest;
    size_t valuesLeft;
    std::pmr::polymorphic_allocator<PackValue> allocator;
};

// Copies of a document share one Storage, so their values stay good until the last copy goes.
struct PackDocument::Storage {
    Bytes message;
    std::pmr::monotonic_buffer_resource values;
};

PackDocument::PackDocument(Bytes message) : storage(std::make_shared<Storage>())
{
    // The message has to be in its final place before decoding, because values point into it. If
    // decoding raises, Storage goes and takes the half-built lists along.
    storage->message = std::move(message);
    root = PackDecoder(storage->message, storage->values).Next(0);
}

namespace {

template <class T>
T Narrow(int64_t number)
{
    // Compares the numbers themselves, whatever their signs: -1 is refused for uint64_t instead of
    // becoming a huge value.
    if (!std::in_range<T>(number))
        Raise("MessagePack: an integer is out of range");
    return static_cast<T>(number);
}

const char* KindName(PackValue::Kind kind)
{
    // Indexed by Kind, so the order has to follow the enum.
    constexpr const char* NAMES[] = {"nil", "a bool", "an integer", "a huge integer", "a float", "a text", "bytes",
        "an extension", "an array", "a map"};
    return NAMES[static_cast<int>(kind)];
}

std::string ListToString(std::span<const PackValue> values, bool pairs)
{
    std::string text;
    for (size_t index = 0; index < values.size(); ++index) {
        if (index > 0)
            text += pairs && index % 2 == 1 ? ':' : ',';
        text += values[index].ToString();
    }
    return text;
}

} // namespace

void PackValue::Expect(Kind wanted) const
{
    if (kind != wanted)
        Raise("MessagePack: expected {}, found {}", KindName(wanted), KindName(kind));
}

bool PackValue::Bool() const
{
    Expect(Kind::Bool);
    return integer != 0;
}

int PackValue::Int() const
{
    return Narrow<int>(Long());
}

int64_t PackValue::Long() const
{
    Expect(Kind::Integer);
    return integer;
}

uint64_t PackValue::ULong() const
{
    return kind == Kind::Unsigned ? static_cast<uint64_t>(integer) : Narrow<uint64_t>(Long());
}

float PackValue::Float() const
{
    return static_cast<float>(Double());
}

double PackValue::Double() const
{
    // A huge integer goes through ULong, because its stored bits read as negative.
    if (IsInteger())
        return kind == Kind::Unsigned ? static_cast<double>(ULong()) : static_cast<double>(integer);
    Expect(Kind::Real);
    return real;
}

std::string PackValue::Text() const
{
    if (kind != Kind::Binary)
        Expect(Kind::Text);
    return std::string(AsText({data, count}));
}

ByteView PackValue::Binary() const
{
    if (kind != Kind::Text)
        Expect(Kind::Binary);
    return {data, count};
}

std::span<const PackValue> PackValue::Items() const
{
    Expect(Kind::Array);
    return {items, count};
}

const PackValue& PackValue::operator[](size_t index) const
{
    if (index >= Size())
        Raise("MessagePack: no element {} in an array of {}", index, count);
    return items[index];
}

std::span<const PackValue> PackValue::Entries() const
{
    Expect(Kind::Map);
    return {items, count};
}

const PackValue* PackValue::Find(std::string_view key) const
{
    // The count is twice the number of pairs, so index + 1 exists. Keys that are not texts are
    // skipped, byte strings too, and of equal keys the first wins.
    const auto entries = Entries();
    for (size_t index = 0; index < entries.size(); index += 2) {
        if (entries[index].IsText() && AsText(entries[index].Binary()) == key)
            return &entries[index + 1];
    }
    return nullptr;
}

std::string PackValue::ToString() const
{
    switch (kind) {
    case Kind::Bool: return Bool() ? "true" : "false";
    case Kind::Integer: return fmt::to_string(integer);
    case Kind::Unsigned: return fmt::to_string(ULong());
    case Kind::Real: return fmt::to_string(real);
    case Kind::Text: return JsonQuote(Text());
    case Kind::Binary:
    case Kind::Extension: return "<" + ToHex({data, count}) + ">";
    case Kind::Array: return "[" + ListToString(Items(), false) + "]";
    case Kind::Map: return "{" + ListToString(Entries(), true) + "}";
    default: return "null";
    }
}

} // namespace engine
