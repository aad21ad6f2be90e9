/*
 * Splits, joins, trims, replaces and compares UTF-8 texts. Searches for separators and parts
 * compare bytes, while trimming reads whole characters through NextCharacter to ask ICU about
 * white space. The trim functions return views into the caller's text, which must outlive them;
 * the functions that change or split a text return copies.
 */
#include "engine/format/Strings.h"

#include "engine/format/Utf16.h"

#include <unicode/uchar.h>

namespace engine {
namespace {

// Bytes of characters beyond ASCII lie outside both letter ranges, so they stay whole and the
// length never changes.
std::string ShiftLetters(std::string_view text, char from, char to)
{
    constexpr int LETTER_COUNT = 26;
    std::string shifted(text);
    for (char& letter : shifted) {
        if (letter >= from && letter < from + LETTER_COUNT)
            letter = static_cast<char>(letter - from + to);
    }
    return shifted;
}

} // namespace

std::vector<std::string> Split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> pieces;
    // An empty separator would be found at 0 forever; it gives the whole text as one piece
    // instead.
    for (size_t end; !separator.empty() && (end = text.find(separator)) != text.npos;) {
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    pieces.emplace_back(text);
    return pieces;
}

std::vector<std::string> Split(std::string_view text, char separator)
{
    return Split(text, std::string_view(&separator, 1));
}

std::vector<std::string> Lines(std::string_view text)
{
    std::vector<std::string> lines = Split(Replace(text, "\r\n", "\n"), '\n');
    // Split returns at least one piece, so back() is valid. Only one empty piece goes: "a\n\n"
    // gives "a" and "".
    if (lines.back().empty())
        lines.pop_back();
    return lines;
}

std::string Join(const std::vector<std::string>& pieces, std::string_view separator)
{
    return fmt::to_string(fmt::join(pieces, separator));
}

std::string_view Trim(std::string_view text)
{
    return TrimEnd(TrimStart(text));
}

std::string_view TrimStart(std::string_view text)
{
    for (size_t length = 0; !text.empty() && u_isUWhiteSpace(NextCharacter(text, length)); length = 0)
        text.remove_prefix(length);
    return text;
}

// Walks forward, since characters vary in length, and remembers the end of the last one that is
// not white space. A text of blanks only leaves 0.
std::string_view TrimEnd(std::string_view text)
{
    size_t end = 0;
    for (size_t offset = 0; offset < text.size();) {
        if (!u_isUWhiteSpace(NextCharacter(text, offset)))
            end = offset;
    }
    return text.substr(0, end);
}

std::string Replace(std::string_view text, std::string_view from, std::string_view to)
{
    std::string replaced;
    // The search goes on behind each occurrence in the source, so inserted text is not searched
    // again.
    for (size_t found; !from.empty() && (found = text.find(from)) != text.npos;) {
        replaced.append(text, 0, found).append(to);
        text.remove_prefix(found + from.size());
    }
    return replaced.append(text);
}

bool Contains(std::string_view text, std::string_view part)
{
    return text.find(part) != text.npos;
}

std::string ToLower(std::string_view text)
{
    return ShiftLetters(text, 'A', 'a');
}

std::string ToUpper(std::string_view text)
{
    return ShiftLetters(text, 'a', 'A');
}

bool EqualsIgnoreCase(std::string_view first, std::string_view second)
{
    return first.size() == second.size() && ToLower(first) == ToLower(second);
}

} // namespace engine
