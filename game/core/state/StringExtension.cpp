/*
 * Filters, rewrites and examines text without keeping any state. The filters that judge single
 * characters turn the UTF-8 into UTF-32, so that one element is one code point, drop what isn't
 * wanted and turn the rest back; the removal of line ends and blanks replaces pieces of the UTF-8
 * directly. IsHTMLTag changes nothing: it splits the text into lines and looks, for each closing
 * tag, for an opening one before it.
 */
#include "game/core/state/StringExtension.h"

#include "engine/format/Strings.h"
#include "engine/format/Utf16.h"

#include <unicode/uchar.h>

namespace game::StringExtension {
namespace {

using namespace engine;

constexpr std::u32string_view HankakuPattern = U"!\"#$%&'()=~|`{+*}<>?_-^¥@[;:],./";
constexpr std::u32string_view ZenkakuPattern = U"！”＃＄％＆’（）＝～｜‘｛＋＊｝＜＞？＿－＾￥＠「；：」、。・";
constexpr char32_t LAST_OF_BASIC_PLANE = 0xFFFF;
// The combining mark that draws a key round the character before it.
constexpr char32_t KEYCAP = 0x20E3;

struct Range {
    char32_t first, last;
};

// Both ends belong to a range, and a single character is a range whose ends are equal. Their order
// doesn't matter.
constexpr Range EMOJI[] = {{0x1F000, 0x1F6FF}, {0x2040, 0x207F}, {0x2100, 0x213F}, {0x2180, 0x21BF}, {0x2300, 0x233F},
    {0x23C0, 0x23FF}, {0x24C0, 0x24FF}, {0x2580, 0x27BF}, {0x2900, 0x293F}, {0x2B00, 0x2B7F}, {0x3030, 0x3030},
    {0x303D, 0x303D}, {0x3297, 0x3297}, {0x3299, 0x3299}, {0xA9, 0xA9}, {0xAE, 0xAE}, {0xE600, 0xE77F},
    {0xEC40, 0xEFFF}, {0xF040, 0xF0FF}};

// Only the narrow digits; RegexNumeral therefore drops wide ones such as "１".
bool IsDigit(char32_t character)
{
    return character >= '0' && character <= '9';
}

bool IsEmoji(char32_t character)
{
    return std::ranges::any_of(EMOJI, [=](Range range) { return character >= range.first && character <= range.last; });
}

bool IsAllowed(char32_t character)
{
    constexpr uint32_t WORD_CATEGORIES = U_GC_L_MASK | U_GC_ND_MASK | U_GC_MN_MASK | U_GC_PC_MASK;
    // Has to come before the test by category, which would let through letters beyond the basic
    // plane, such as the kanji U+20BB7.
    if (character > LAST_OF_BASIC_PLANE)
        return false;
    return (U_GET_GC_MASK(character) & WORD_CATEGORIES) != 0 || u_isUWhiteSpace(character)
        || HankakuPattern.find(character) != HankakuPattern.npos
        || ZenkakuPattern.find(character) != ZenkakuPattern.npos;
}

std::string Keep(std::string_view text, bool (*wanted)(char32_t))
{
    std::u32string characters = ToUtf32(text);
    std::erase_if(characters, std::not_fn(wanted));
    return ToUtf8(characters);
}

// Whether "<name>" or "<name=…>" lies within `before`.
bool HasOpeningTag(std::string_view before, std::string_view name)
{
    std::string opening = "<" + std::string(name);
    if (Contains(before, opening + ">"))
        return true;
    // The first one will do: a ">" that follows a later one follows this one as well.
    size_t withValue = before.find(opening + "=");
    return withValue != before.npos && before.find('>', withValue + opening.size()) != before.npos;
}

// Only names without ">" are tried: where a longer name pairs up, so does its beginning.
bool HasTagPair(std::string_view line)
{
    for (size_t closing = line.find("</"); closing != line.npos; closing = line.find("</", closing + 1)) {
        size_t name = closing + 2;
        // The search starts one past the beginning of the name, so a name has at least one
        // character. In "a<b>c</b>" the closing tag is at 5, the name at 7 and its end at 8, and
        // "<b>" is then found in "a<b>c".
        size_t end = line.find('>', name + 1);
        // With no ">" left after this closing tag, none of the later ones can be complete either.
        if (end == line.npos)
            return false;
        if (HasOpeningTag(line.substr(0, closing), line.substr(name, end - name)))
            return true;
    }
    return false;
}

} // namespace

std::string Validate(std::string_view text, int maxLength)
{
    return Utf16Substring(text, 0, maxLength);
}

std::string RemoveNewLine(std::string_view text)
{
    return Replace(Replace(text, "\n", ""), "\r", "");
}

std::string RemoveWhiteSpace(std::string_view text)
{
    return Replace(Replace(Replace(text, "\\s", ""), " ", ""), "\u3000", "");
}

std::string RemoveNewLineAndWhiteSpace(std::string_view text)
{
    return RemoveWhiteSpace(RemoveNewLine(text));
}

std::string RemoveEmoji(std::string_view text)
{
    std::u32string characters = ToUtf32(text);
    std::u32string kept;
    for (size_t index = 0; index < characters.size(); ++index) {
        char32_t character = characters[index];
        // A digit or "#" goes together with the keycap right after it, but stays when it stands
        // alone. At the last character, index + 1 reads the string's terminating zero, which is
        // allowed and never matches.
        if ((character == '#' || IsDigit(character)) && characters[index + 1] == KEYCAP)
            ++index;
        else if (!IsEmoji(character))
            kept += character;
    }
    return ToUtf8(kept);
}

std::string CharRestriction(std::string_view text)
{
    return Keep(text, IsAllowed);
}

std::string RegexNumeral(std::string_view text)
{
    return Keep(text, IsDigit);
}

bool IsHTMLTag(std::string_view text)
{
    return std::ranges::any_of(Split(text, '\n'), HasTagPair);
}

std::string HalfSpaceReplaceNoBreak(std::string_view text)
{
    return Replace(ValidUtf8(text), " ", "\u00A0");
}

} // namespace game::StringExtension
