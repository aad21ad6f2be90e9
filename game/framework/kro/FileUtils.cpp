/*
 * Whole-file reading and writing for bytes and text, and the CRC-16 that guards unencrypted saves.
 * Text is made valid UTF-8 on loading, not on saving.
 */
#include "game/framework/kro/FileUtils.h"

#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/io/Files.h"

namespace game::Kro::FileUtils {

void SaveBin(const std::string& filename, ByteView bytes)
{
    Files::Write(filename, bytes);
}

void SaveStr(const std::string& filename, std::string_view text)
{
    Files::WriteText(filename, text);
}

std::optional<Bytes> LoadBin(const std::string& filename)
{
    return Files::Read(filename);
}

std::string LoadStr(const std::string& filename)
{
    // A file that can't be read gives "", the same as an empty one; LoadStrings keeps the two
    // apart by returning nothing.
    return ValidUtf8(Files::ReadText(filename).value_or(""));
}

std::optional<std::vector<std::string>> LoadStrings(const std::string& filename)
{
    if (const auto text = Files::ReadText(filename))
        return Split(ValidUtf8(*text), '\n');
    return {};
}

bool IsFile(const std::string& filename)
{
    return Files::IsFile(filename);
}

void Delete(const std::string& filename)
{
    Files::Delete(filename);
}

int64_t GetFileSize(const std::string& filename)
{
    return Files::Size(filename);
}

// `crc` is the running value, and nothing is applied to it at the end, so data can be summed in
// pieces by passing one result on to the next call.
uint32_t GetCRC16(ByteView bytes, uint32_t crc)
{
    // 0x1021 with its bits mirrored, which is why the loop tests the lowest bit and shifts right.
    constexpr uint32_t REFLECTED_POLYNOMIAL = 0x8408;
    for (uint8_t byte : bytes) {
        crc ^= byte;
        for (int bit = 0; bit < 8; ++bit)
            crc = crc & 1 ? (crc >> 1) ^ REFLECTED_POLYNOMIAL : crc >> 1;
    }
    return crc;
}

uint32_t GetCRC16(ByteView bytes, int offset, int count)
{
    // An empty range gives the CRC of no bytes, whatever the offset; it doesn't raise.
    if (count < 1)
        return GetCRC16({});
    // Added in 64 bits, since an offset of 2147483647 plus 1 would overflow an int and slip past
    // the test.
    if (offset < 0 || int64_t{offset} + count > std::ssize(bytes))
        Raise("CRC-16 of {} bytes from {}, but there are {}", count, offset, bytes.size());
    return GetCRC16(bytes.subspan(offset, count));
}

bool ChcekCRC16(const std::string& filename, int expected)
{
    const auto content = Files::Read(filename);
    // Compares by value across signedness, so a negative `expected` never matches. An unreadable
    // file gives false.
    return content && std::cmp_equal(GetCRC16(*content), expected);
}

} // namespace game::Kro::FileUtils
