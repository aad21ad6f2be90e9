/*
 * Fills the places of a pattern in one pass from left to right. FormatList looks for a place at
 * each opening brace and has FillPlace fill it; what can't be filled is copied as plain text.
 * Filled text is not read again, so braces inside an argument stay as they are.
 */
#include "engine/format/Format.h"

#include "engine/format/Numbers.h"
#include "engine/format/Utf16.h"

namespace engine {
namespace {

constexpr int MAX_WIDTH = 200;
constexpr size_t MAX_LENGTH = 1 << 20;

// What stands between the braces of a place, filled; nothing when it is no place or has no argument.
std::optional<std::string> FillPlace(std::string_view place, std::span<const FormatArgument> arguments)
{
    const size_t colon = place.find(':');
    const std::string_view style = colon == place.npos ? "" : place.substr(colon + 1);
    const std::string_view head = place.substr(0, colon);
    const size_t comma = head.find(',');
    const auto index = ParseInt(head.substr(0, comma));
    const auto width = comma == head.npos ? 0 : ParseInt(head.substr(comma + 1));
    if (!index || !width || *index < 0 || *index >= std::ssize(arguments))
        return {};
    const std::string text = arguments[*index].ToString(style);
    // Clamped before abs, so even the lowest int can't overflow and the padding stays within 200.
    const int room = std::abs(std::clamp(*width, -MAX_WIDTH, MAX_WIDTH));
    const std::string blanks(std::max(room - Utf16Length(text), 0), ' ');
    // A negative width puts the blanks behind the text: "ab" at -5 is followed by three.
    return *width < 0 ? text + blanks : blanks + text;
}

} // namespace

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments)
{
    std::string text;
    while (!pattern.empty() && text.size() < MAX_LENGTH) {
        // Another opening brace before the closing one means that no place starts here: "{{0}}"
        // isn't filled and comes out as "{0}".
        const size_t end = pattern[0] == '{' ? pattern.find_first_of("{}", 1) : pattern.npos;
        std::optional<std::string> filled;
        if (end != pattern.npos && pattern[end] == '}')
            filled = FillPlace(pattern.substr(1, end - 1), arguments);
        if (filled) {
            text += *filled;
            pattern.remove_prefix(end + 1);
        } else {
            text += pattern[0];
            pattern.remove_prefix(pattern.starts_with("{{") || pattern.starts_with("}}") ? 2 : 1);
        }
    }
    return text;
}

} // namespace engine
