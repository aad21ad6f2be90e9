// Cleaning of what players type, before it is shown or sent.
#pragma once

#include <string>
#include <string_view>

namespace game::StringExtension {

// Cut to so many UTF-16 units, but never inside a surrogate pair.
std::string Validate(std::string_view text, int maxLength);

std::string RemoveNewLine(std::string_view text);
std::string RemoveWhiteSpace(std::string_view text); // narrow and wide blanks; tabs and line ends stay
std::string RemoveNewLineAndWhiteSpace(std::string_view text);
std::string RemoveEmoji(std::string_view text);

// Keeps letters, digits, white space and the usual symbols.
std::string CharRestriction(std::string_view text);
// Keeps 0 to 9.
std::string RegexNumeral(std::string_view text);

// Whether a line holds an opening tag and, later, the closing tag of the same name. Safe for what others wrote: the
// time it takes never explodes.
bool IsHTMLTag(std::string_view text);

// So that the text is never broken at a blank.
std::string HalfSpaceReplaceNoBreak(std::string_view text);

} // namespace game::StringExtension
