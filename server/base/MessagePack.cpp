/*
 * Packs a Value into MessagePack bytes and reads it back. Writer appends to one string and picks
 * the form from the kind and size of each value; Reader takes a tag from the front of its input
 * and lets that decide how many bytes to take next. Both recurse for arrays and compute tags from
 * the same enum, so a changed tag affects both directions.
 */
#include "server/base/MessagePack.h"

#include "server/base/BigEndian.h"

#include <bit>
#include <limits>
#include <utility>

namespace server {
namespace {

// The outermost value is read at depth 0, so 16 arrays may stand inside one another and the 17th
// raises, even if it is empty. Only reading checks this.
constexpr int MaxDepth = 16;

// Families with several widths stand at their narrowest tag; each following tag doubles the width.
enum Tag : uint8_t {
    ShortArray = 0x90,
    ShortText = 0xa0,
    Nil = 0xc0,
    False = 0xc2,
    True = 0xc3,
    Bytes8 = 0xc4,
    Float32 = 0xca,
    Float64 = 0xcb,
    Unsigned8 = 0xcc,
    Signed8 = 0xd0,
    Text8 = 0xd9,
    Array16 = 0xdc,
    // As a signed byte this is -32. From here up to 0xff the tag is itself the number, as it is
    // from 0 to 0x7f.
    SmallNegative = 0xe0,
};
constexpr size_t ShortArrayLimit = 16;
constexpr size_t ShortTextLimit = 32;

class Writer {
public:
    std::string bytes;

    void Write(const Value& value)
    {
        if (value.IsNil())
            Put(Nil);
        else if (value.Is<bool>())
            Put(value.Bool() ? True : False);
        else if (value.Is<int64_t>())
            WriteInteger(value.Long());
        else if (value.Is<double>())
            WriteReal(value.Real());
        else if (value.Is<std::string>())
            WriteText(value.Text());
        else if (value.Is<Binary>())
            WriteBytes(value.Bytes());
        else
            WriteArray(value.Items());
    }

private:
    void Put(uint64_t tag, uint64_t number = 0, size_t width = 0)
    {
        bytes += static_cast<char>(tag);
        AppendBigEndian(bytes, number, width);
    }

    // Moves to the next tag for each doubling of the width until the number fits. 300 does not fit
    // one byte, so 0xcc becomes 0xcd with two bytes. The check of the width comes first, since a
    // shift by 64 bits would be undefined.
    void PutNarrowest(int tag, size_t width, uint64_t number)
    {
        for (; width < sizeof number && number >> (8 * width) != 0; width *= 2)
            ++tag;
        Put(tag, number, width);
    }

    // Numbers from -32 to 127 are their own tag. Larger ones take the narrowest unsigned form,
    // while lower ones take four or eight bytes and never one or two: -33 becomes 0xd2 ff ff ff
    // df.
    void WriteInteger(int64_t number)
    {
        if (number >= static_cast<int8_t>(SmallNegative) && std::in_range<int8_t>(number))
            Put(number);
        else if (number > 0)
            PutNarrowest(Unsigned8, 1, number);
        else if (std::in_range<int32_t>(number))
            Put(Signed8 + 2, number, 4);
        else
            Put(Signed8 + 3, number, 8);
    }

    // Four bytes are used only where they lose nothing: 0.5 fits a float, 0.1 needs the double.
    // NaN equals nothing, so it takes eight.
    void WriteReal(double number)
    {
        if (static_cast<float>(number) == number)
            Put(Float32, std::bit_cast<uint32_t>(static_cast<float>(number)), 4);
        else
            Put(Float64, std::bit_cast<uint64_t>(number), 8);
    }

    void WriteText(const std::string& text)
    {
        if (text.size() < ShortTextLimit)
            Put(ShortText + text.size());
        else
            PutNarrowest(Text8, 1, text.size());
        bytes += text;
    }

    void WriteBytes(const std::string& content)
    {
        PutNarrowest(Bytes8, 1, content.size());
        bytes += content;
    }

    // Objects end up here too, as the last case of Write, and Items raises BadValue for them
    // before a byte is added.
    void WriteArray(const Value::Array& items)
    {
        if (items.size() < ShortArrayLimit)
            Put(ShortArray + items.size());
        else
            PutNarrowest(Array16, 2, items.size());
        for (const Value& item : items)
            Write(item);
    }
};

class Reader {
public:
    ByteReader input;

    Value Read(int depth)
    {
        const auto tag = static_cast<uint8_t>(input.BigEndian(1));
        const auto in = [tag](Tag first, size_t count) { return tag >= first && tag < first + count; };

        // Seen as signed bytes, the tags 0x80 to 0xdf lie below -32, so this one comparison finds
        // both the small positive and the small negative numbers.
        if (static_cast<int8_t>(tag) >= static_cast<int8_t>(SmallNegative))
            return static_cast<int8_t>(tag);
        if (in(ShortArray, ShortArrayLimit))
            return ReadArray(tag - ShortArray, depth);
        // The distance from the family's first tag gives the width of the count: 2 bytes for 0xdc,
        // 4 for 0xdd.
        if (in(Array16, 2))
            return ReadArray(input.BigEndian(2 << (tag - Array16)), depth);
        if (in(ShortText, ShortTextLimit))
            return std::string(input.Take(tag - ShortText));
        if (in(Text8, 3))
            return ReadCounted(1 << (tag - Text8));
        if (in(Bytes8, 3))
            return Binary{ReadCounted(1 << (tag - Bytes8))};
        if (in(Unsigned8, 4))
            return ReadUnsigned(1 << (tag - Unsigned8));
        if (in(Signed8, 4))
            return ReadSigned(1 << (tag - Signed8));
        return ReadOther(tag);
    }

private:
    Value ReadOther(uint8_t tag)
    {
        switch (tag) {
        case Nil: return {};
        case False: return false;
        case True: return true;
        case Float32: return double{std::bit_cast<float>(static_cast<uint32_t>(input.BigEndian(4)))};
        case Float64: return std::bit_cast<double>(input.BigEndian(8));
        default: throw BadValue("a kind of value that no message uses");
        }
    }

    std::string ReadCounted(size_t width) { return std::string(input.Take(input.BigEndian(width))); }

    Value ReadUnsigned(size_t width)
    {
        const uint64_t number = input.BigEndian(width);
        // A Value holds signed integers, so 2^63 and above would turn negative.
        if (!std::in_range<int64_t>(number))
            throw BadValue("an integer beyond 63 bits");
        return number;
    }

    Value ReadSigned(size_t width)
    {
        // Moves the number's sign bit to the top and back, which fills the upper bits with it:
        // 0xdf in one byte goes up and down by 56 bits and comes out as -33.
        const size_t unusedBits = 64 - 8 * width;
        return static_cast<int64_t>(input.BigEndian(width) << unusedBits) >> unusedBits;
    }

    Value ReadArray(size_t count, int depth)
    {
        if (depth == MaxDepth)
            throw BadValue("arrays are nested too deeply");
        Value array = List();
        while (count-- > 0)
            array.Add(Read(depth + 1));
        return array;
    }
};

} // namespace

std::string Pack(const Value& value)
{
    Writer writer;
    writer.Write(value);
    return std::move(writer.bytes);
}

Value Unpack(std::string_view bytes)
{
    Reader reader{{bytes}};
    Value value = reader.Read(0);
    if (!reader.input.rest.empty())
        throw BadValue("bytes follow the value");
    return value;
}

} // namespace server
