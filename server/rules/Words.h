// Checks of what players write.
#pragma once

#include "server/rules/Call.h"

namespace server {

// False for a text that is too long or not UTF-8, or holds a word or sign of shared/bannedWords.
bool IsAcceptable(Call& call, const std::string& text, int maxLength);

} // namespace server
