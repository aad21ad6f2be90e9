/*
 * Appends to one byte buffer, numbers with the most significant byte first. Integers and lengths
 * get the smallest tag whose range covers them, and Put or PutLength adds the digits. The writer
 * keeps no track of open arrays and maps, so the caller has to follow a header with exactly the
 * values it announced.
 */
#include "engine/io/MessagePack.h"

#include "engine/base/Error.h"
#include "engine/io/PackTags.h"

#include <bit>

namespace engine {
namespace {

constexpr int64_t SMALLEST_SHORT_INTEGER = -32;
constexpr size_t LONGEST_SHORT_TEXT = 31;
constexpr size_t LONGEST_SHORT_LIST = 15;

// 0, 1, 2 or 3 for a number that needs 1, 2, 4 or 8 bytes.
int WidthStep(uint64_t number)
{
    // Each limit passed adds one: 300 passes only the first, which gives step 1 and so 1 << 1 = 2
    // bytes.
    return (number > UINT8_MAX) + (number > UINT16_MAX) + (number > UINT32_MAX);
}

} // namespace

void PackWriter::Put(uint8_t tag, uint64_t value, int width)
{
    bytes.push_back(tag);
    for (int shift = 8 * (width - 1); shift >= 0; shift -= 8)
        bytes.push_back(static_cast<uint8_t>(value >> shift));
}

// The tags for 16 and 32 bits are neighbours, so `wide` adds 1 to the tag. A length that is too
// long raises before anything is appended.
void PackWriter::PutLength(size_t length, uint8_t tag16)
{
    if (length > UINT32_MAX)
        Raise("MessagePack: a value is too long");
    const bool wide = length > UINT16_MAX;
    Put(tag16 + wide, length, wide ? 4 : 2);
}

void PackWriter::Nil()
{
    bytes.push_back(PackTag::Nil);
}

void PackWriter::Bool(bool value)
{
    bytes.push_back(value ? PackTag::True : PackTag::False);
}

void PackWriter::Integer(int64_t value)
{
    // Numbers from zero up take the unsigned tags, which reach twice as far in the same width.
    if (value >= 0)
        return Unsigned(value);
    if (value >= SMALLEST_SHORT_INTEGER)
        return bytes.push_back(static_cast<uint8_t>(value));
    // -200 is below INT8_MIN only, so step 1 writes 0xD1 0xFF 0x38. Put leaves out the upper
    // bytes, which just repeat the sign.
    const int step = (value < INT8_MIN) + (value < INT16_MIN) + (value < INT32_MIN);
    Put(PackTag::Signed8 + step, value, 1 << step);
}

void PackWriter::Unsigned(uint64_t value)
{
    if (value <= INT8_MAX)
        return bytes.push_back(static_cast<uint8_t>(value));
    Put(PackTag::Unsigned8 + WidthStep(value), value, 1 << WidthStep(value));
}

void PackWriter::Float(float value)
{
    Put(PackTag::Float, std::bit_cast<uint32_t>(value), sizeof value);
}

void PackWriter::Double(double value)
{
    Put(PackTag::Double, std::bit_cast<uint64_t>(value), sizeof value);
}

void PackWriter::Text(std::string_view text)
{
    if (text.size() <= LONGEST_SHORT_TEXT)
        bytes.push_back(PackTag::ShortText + text.size());
    else if (text.size() <= UINT8_MAX)
        Put(PackTag::Text8, text.size(), 1);
    else
        PutLength(text.size(), PackTag::Text8 + 1);
    Packed(AsBytes(text));
}

void PackWriter::Binary(ByteView data)
{
    // Bytes have no short form, so empty data still takes two: 0xC4 0x00.
    if (data.size() <= UINT8_MAX)
        Put(PackTag::Binary8, data.size(), 1);
    else
        PutLength(data.size(), PackTag::Binary8 + 1);
    Packed(data);
}

void PackWriter::Array(size_t count)
{
    // Lists have no 8-bit length: 15 values start with 0x9F, 16 with 0xDC 0x00 0x10.
    if (count <= LONGEST_SHORT_LIST)
        bytes.push_back(PackTag::ShortArray + count);
    else
        PutLength(count, PackTag::Array16);
}

void PackWriter::Map(size_t pairs)
{
    if (pairs <= LONGEST_SHORT_LIST)
        bytes.push_back(PackTag::ShortMap + pairs);
    else
        PutLength(pairs, PackTag::Map16);
}

void PackWriter::Packed(ByteView values)
{
    bytes.insert(bytes.end(), values.data(), values.data() + values.size());
}

} // namespace engine
