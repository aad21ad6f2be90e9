/*
 * Stateless helpers that convert between text, bytes and numbers, build paths and write diagnostic
 * output. Byte-to-text conversions end in ValidUtf8, so their results can be passed on as text
 * whatever the bytes were. Number parsing falls back to 0, while lengths that don't fit raise an
 * error.
 */
#include "game/framework/kro/Utils.h"

#include "engine/base/Random.h"
#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"
#include "engine/io/Files.h"
#include "game/framework/kro/Debug.h"

namespace game::Kro::Utils {

Bytes StringToByte(std::string_view text)
{
    return ToBytes(text);
}

std::string ByteToString(ByteView bytes)
{
    return ValidUtf8(AsText(bytes));
}

std::string ByteToStringEx(ByteView bytes, int length)
{
    // The length is applied to raw bytes before the check for UTF-8. A cut through a character
    // leaves a torn rest that becomes the replacement character, so the result can be longer than
    // the length asked for.
    std::string text(AsText(bytes));
    text.resize(std::max(length, 0));
    return ValidUtf8(text);
}

std::string ByteToStringLength(ByteView bytes, int length)
{
    // A negative length has to be caught here, as first() takes an unsigned count and would see a
    // huge one.
    if (length < 0 || length > std::ssize(bytes))
        Raise("A text of {} bytes is not within {}", length, bytes.size());
    return ByteToString(bytes.first(length));
}

void StringToByteEx(std::string_view text, Bytes& buffer, int& length)
{
    if (text.size() > buffer.size())
        Raise("A text of {} bytes doesn't fit into {}", text.size(), buffer.size());
    // The buffer keeps its size, and bytes behind the text keep their old values, so readers must
    // go by the length.
    std::ranges::copy(text, buffer.begin());
    length = static_cast<int>(text.size());
}

int StringToInt(std::string_view text)
{
    std::string kept;
    // "1,234" gives 1234 and "a-5" gives -5, as a minus counts while nothing has been kept; in
    // "1-2" it is dropped, which gives 12.
    for (char letter : text) {
        if ((letter >= '0' && letter <= '9') || (letter == '-' && kept.empty()))
            kept += letter;
    }
    return ParseInt(kept).value_or(0);
}

int64_t StringToLong(std::string_view text)
{
    return ParseLong(text).value_or(0);
}

float StringToFloat(std::string_view text)
{
    return ParseFloat(text).value_or(0);
}

std::string DoubleQuotation(std::string_view text, bool cr)
{
    std::string quoted = '"' + Replace(text, "\"", "\\\"") + '"';
    if (!cr)
        std::erase_if(quoted, [](char letter) { return letter == '\t' || letter == '\n'; });
    return quoted;
}

std::string PersistentDataPath()
{
    return Files::SavedFolder();
}

std::string TemporaryCachePath()
{
    return Files::TemporaryFolder();
}

std::string CurrentPath(std::string_view filename)
{
    return fmt::format("{}/{}", PersistentDataPath(), filename);
}

std::string Whoami()
{
    Debug::Log("CurrentPath=" + CurrentPath());
    return CurrentPath();
}

int Random(int max)
{
    return Random(0, max);
}

int Random(int min, int max)
{
    return engine::Random::Range(min, max);
}

int AddInt(int value, int addend, int min, int max)
{
    // The sum is formed in 64 bits, so it can't overflow before it is limited: 2147483647 plus 1
    // within 0 to 100 gives 100.
    return static_cast<int>(std::max<int64_t>(std::min<int64_t>(int64_t{value} + addend, max), min));
}

int Min(int a, int b)
{
    return std::min(a, b);
}

int Max(int a, int b)
{
    return std::max(a, b);
}

int CompareFloatASC(float a, float b)
{
    // Gives -1, 0 or 1. Casting a difference to int would make 0.5 and 0.25 equal.
    return (a > b) - (a < b);
}

int CompareFloatDESC(float a, float b)
{
    return CompareFloatASC(b, a);
}

void Dump(int max, ByteView bytes, std::string_view heading)
{
    constexpr int BYTES_PER_LINE = 16;
    std::string text(heading);
    // Counting from 1 puts the line break behind the 16th, 32nd and so on, not behind the first
    // byte.
    for (int count = 1; count <= max && count <= std::ssize(bytes); ++count)
        text += fmt::format("{:02X} {}", bytes[count - 1], count % BYTES_PER_LINE == 0 ? "\n" : "");
    // With 40 bytes and a limit of 32, two full lines are followed by "print max_size(40/32)".
    if (max < std::ssize(bytes))
        text += fmt::format("\nprint max_size({}/{})\n", bytes.size(), max);
    Log::Message("{}", text);
}

void PrintClass(const void* record, const TypeInfo& type)
{
    std::string members;
    // The pointer carries no type, so the description passed in must be that of the record, or the
    // fields are read from wrong places.
    for (const Field& field : type.fields)
        members += fmt::format("{}={}, ", field.name, PrintValue(field.In(record), *field.type));
    Dev::Log(fmt::format("PrintClass {}\n{}", type.name, members.empty() ? "" : "@ : " + members + "\n"));
}

void LogMissingId(size_t tableSize, int id)
{
    Debug::LogError(fmt::format("#FindDictionary:{} entries, id={}", tableSize, id));
}

} // namespace game::Kro::Utils
