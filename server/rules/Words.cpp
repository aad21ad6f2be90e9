/*
 * Checks the length and content of what players write and raises it to capitals, leaving the
 * Unicode work to ICU.
 */
#include "server/rules/Words.h"

#include <algorithm>
#include <unicode/locid.h>
#include <unicode/unistr.h>
#include <unicode/ustring.h>

namespace server {

bool FitsInto(const std::string& text, int maxLength)
{
    int length = 0;
    UErrorCode status = U_ZERO_ERROR;
    // Without a buffer ICU only counts, so its overflow status is expected. Only an invalid
    // character means a refusal.
    u_strFromUTF8(nullptr, 0, &length, text.data(), std::ssize(text), &status);
    return status != U_INVALID_CHAR_FOUND && length <= maxLength;
}

bool IsAcceptable(Call& call, const std::string& text, int maxLength)
{
    if (!FitsInto(text, maxLength))
        return false;
    const Value banned = call.File("/shared/bannedWords");
    return std::ranges::none_of(banned.Items(), [&](const Value& word) { return text.find(word.Text()) != text.npos; });
}

std::string InCapitals(const std::string& text)
{
    std::string capitals;
    // The root locale keeps the result independent of the machine's language.
    return icu::UnicodeString::fromUTF8(text).toUpper(icu::Locale::getRoot()).toUTF8String(capitals);
}

} // namespace server
