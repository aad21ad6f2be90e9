/*
 * Converts between UTF-8, UTF-16 and UTF-32 and measures UTF-8 texts in UTF-16 units.
 * NextCharacter does the reading of UTF-8 and AppendCharacter the writing; the other functions are
 * loops around them. What cannot be read or written becomes U+FFFD, so faulty input neither raises
 * nor stops a loop.
 */
#include "engine/format/Utf16.h"

#include <unicode/utf16.h>
#include <unicode/utf8.h>

namespace engine {
namespace {

constexpr char32_t REPLACEMENT = 0xFFFD;

} // namespace

// Moves on by at least one byte even at a faulty one, which is why the loops in this document end.
char32_t NextCharacter(std::string_view text, size_t& offset)
{
    const auto* bytes = reinterpret_cast<const uint8_t*>(text.data());
    UChar32 character;
    U8_NEXT_OR_FFFD(bytes, offset, text.size(), character);
    return character;
}

void AppendCharacter(std::string& text, char32_t character)
{
    // The macro below checks nothing, so surrogates and values beyond Unicode must be replaced
    // first.
    if (character > 0x10FFFF || U_IS_SURROGATE(character))
        character = REPLACEMENT;
    char bytes[U8_MAX_LENGTH];
    size_t length = 0;
    U8_APPEND_UNSAFE(bytes, length, character);
    text.append(bytes, length);
}

int Utf16Length(std::string_view text)
{
    int length = 0;
    for (size_t offset = 0; offset < text.size();)
        length += U16_LENGTH(NextCharacter(text, offset));
    return length;
}

std::string Utf16Substring(std::string_view text, int start, int length)
{
    // In 64 bits, since a start above 0 plus the default INT_MAX would overflow an int.
    const int64_t end = int64_t{start} + length;
    std::string part;
    int64_t position = 0;
    for (size_t offset = 0; offset < text.size() && position < end;) {
        const char32_t character = NextCharacter(text, offset);
        // Take "a", an emoji of two units, and "b". From 0 with length 2 only "a" comes out,
        // because the emoji would end at 3. From 2 only "b" comes out, because the emoji began at
        // 1.
        const bool begun = position >= start;
        position += U16_LENGTH(character);
        if (begun && position <= end)
            AppendCharacter(part, character);
    }
    return part;
}

std::u16string ToUtf16(std::string_view text)
{
    std::u16string units;
    for (size_t offset = 0; offset < text.size();) {
        const char32_t character = NextCharacter(text, offset);
        if (U_IS_BMP(character))
            units += static_cast<char16_t>(character);
        else
            units += {U16_LEAD(character), U16_TRAIL(character)};
    }
    return units;
}

std::u32string ToUtf32(std::string_view text)
{
    std::u32string characters;
    for (size_t offset = 0; offset < text.size();)
        characters += NextCharacter(text, offset);
    return characters;
}

std::string ToUtf8(std::u16string_view text)
{
    std::string bytes;
    for (size_t offset = 0; offset < text.size();) {
        UChar32 character;
        // A lone surrogate comes through unchanged here; AppendCharacter replaces it.
        U16_NEXT(text, offset, text.size(), character);
        AppendCharacter(bytes, character);
    }
    return bytes;
}

std::string ToUtf8(std::u32string_view text)
{
    std::string bytes;
    for (char32_t character : text)
        AppendCharacter(bytes, character);
    return bytes;
}

// Reads and writes each character anew, which turns faulty bytes into U+FFFD.
std::string ValidUtf8(std::string_view bytes)
{
    return Utf16Substring(bytes, 0);
}

} // namespace engine
