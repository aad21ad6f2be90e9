/*
 * Runs regular expressions through ICU, which works on UTF-16, so texts are widened on the way in
 * and matches narrowed to UTF-8 on the way out. A Regex compiles its pattern once and its copies
 * share it. Each search builds a Search with a matcher of its own, so no search state is kept in
 * the Regex. ICU reports errors through a status, which is turned into a raised error.
 */
#include "engine/format/Regex.h"

#include "engine/base/Error.h"

#include <unicode/regex.h>

namespace engine {
namespace {

constexpr int TIME_LIMIT = 100; // in ICU's own unit, about a fifth of a millisecond
// The bytes ICU may use for backtracking, 1 MiB.
constexpr int STACK_LIMIT = 1 << 20;

icu::UnicodeString Widen(std::string_view text)
{
    return icu::UnicodeString::fromUTF8(text);
}

std::string Narrow(const icu::UnicodeString& text)
{
    std::string bytes;
    return text.toUTF8String(bytes);
}

// One pass over one text.
class Search {
public:
    // The matcher refers to `input` without copying it, so the text must live as long as the
    // matcher.
    Search(const icu::RegexPattern& pattern, std::string_view text)
        : input(Widen(text)), matcher(pattern.matcher(input, status))
    {
        Check();
        matcher->setTimeLimit(TIME_LIMIT, status);
        matcher->setStackLimit(STACK_LIMIT, status);
    }

    // Each call goes on after the match before. Index and length count UTF-16 units of the widened
    // text, so they suit Utf16Substring and not std::string::substr.
    std::optional<Regex::Match> Next()
    {
        const bool found = matcher->find(status);
        Check();
        if (!found)
            return {};
        Regex::Match match{.index = matcher->start(status)};
        match.length = matcher->end(status) - match.index;
        for (int group = 0; group <= matcher->groupCount(); ++group)
            match.groups.push_back(Narrow(matcher->group(group, status)));
        return match;
    }

    std::string ReplaceAll(std::string_view replacement)
    {
        icu::UnicodeString result;
        const icu::UnicodeString wide = Widen(replacement);
        while (matcher->find(status))
            matcher->appendReplacement(result, wide, status);
        // A failed find gives false and ends the loop just as the last match does; only this check
        // tells them apart.
        Check();
        return Narrow(matcher->appendTail(result));
    }

private:
    void Check() const
    {
        if (U_FAILURE(status))
            Raise("A regular expression was given up: {}", u_errorName(status));
    }

    // These three are initialized in this order: the matcher's creation uses both the status and
    // the input.
    UErrorCode status = U_ZERO_ERROR;
    icu::UnicodeString input;
    std::unique_ptr<icu::RegexMatcher> matcher;
};

} // namespace

struct Regex::Compiled {
    std::unique_ptr<icu::RegexPattern> pattern;
};

Regex::Regex(std::string_view pattern, Case letters)
{
    UErrorCode status = U_ZERO_ERROR;
    // With UNIX_LINES only "\n" ends a line for ".", "^" and "$"; a "\r" is an ordinary character.
    const uint32_t flags = UREGEX_UNIX_LINES | (letters == Case::Ignore ? UREGEX_CASE_INSENSITIVE : 0);
    const auto made = std::make_shared<Compiled>();
    made->pattern.reset(icu::RegexPattern::compile(Widen(pattern), flags, status));
    if (U_FAILURE(status))
        Raise("Bad regular expression {}: {}", pattern, u_errorName(status));
    compiled = made;
}

bool Regex::IsMatch(std::string_view text) const
{
    return Find(text).has_value();
}

std::optional<Regex::Match> Regex::Find(std::string_view text) const
{
    return Search(*compiled->pattern, text).Next();
}

std::vector<Regex::Match> Regex::FindAll(std::string_view text) const
{
    Search search(*compiled->pattern, text);
    std::vector<Match> matches;
    while (auto match = search.Next())
        matches.push_back(std::move(*match));
    return matches;
}

std::string Regex::Replace(std::string_view text, std::string_view replacement) const
{
    return Search(*compiled->pattern, text).ReplaceAll(replacement);
}

} // namespace engine
