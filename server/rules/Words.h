// What players write: checks, and the comparison with what they meant.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Whether the text is UTF-8 of at most so many UTF-16 units, in which the client's fields count.
bool FitsInto(const std::string& text, int maxLength);

// False for a text that doesn't fit, or holds a word or sign of shared/bannedWords.
bool IsAcceptable(Call& call, const std::string& text, int maxLength);

// Few look at the size of the letters when they type a code or a name.
std::string InCapitals(const std::string& text);

} // namespace server
