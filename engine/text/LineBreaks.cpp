#include "engine/text/LineBreaks.h"

#include "engine/base/Error.h"

#include <algorithm>
#include <unicode/ubrk.h>

namespace engine {
namespace {

// ICU ends a phrase also after the polite prefixes, within ください and ましょう, before ている, and between a quotation or
// a number and its particle.
bool IsWithinPhrase(std::u16string_view before, std::u16string_view after)
{
    constexpr std::u16string_view PREFIXES[]{u"お", u"ご", u"くだ"}, ENDINGS[]{u"さい", u"しょ", u"て"};
    constexpr std::u16string_view CLOSINGS = u"」』】）%0123456789", PARTICLES = u"がかでとにのはへもを";
    return std::ranges::any_of(PREFIXES, [&](auto prefix) { return before.ends_with(prefix); })
        || std::ranges::any_of(ENDINGS, [&](auto ending) { return after.starts_with(ending); })
        || (CLOSINGS.find(before.back()) != CLOSINGS.npos && PARTICLES.find(after.front()) != PARTICLES.npos);
}

} // namespace

class LineBreaks::Rules {
public:
    explicit Rules(const char* locale)
    {
        UErrorCode status = U_ZERO_ERROR;
        iterator = ubrk_open(UBRK_LINE, locale, nullptr, 0, &status);
        if (U_FAILURE(status))
            Raise("The rules for line breaks are missing: {}", u_errorName(status));
    }

    ~Rules() { ubrk_close(iterator); }

    std::vector<int> Boundaries(std::u16string_view text)
    {
        std::vector<int> boundaries;
        UErrorCode status = U_ZERO_ERROR;
        ubrk_setText(iterator, text.data(), int32_t(text.size()), &status);
        for (int at = ubrk_first(iterator); at != UBRK_DONE; at = ubrk_next(iterator))
            boundaries.push_back(at);
        return boundaries;
    }

private:
    UBreakIterator* iterator = nullptr;
};

LineBreaks::LineBreaks()
    : characters(std::make_unique<Rules>("ja@lb=strict")), phrases(std::make_unique<Rules>("ja@lb=strict;lw=phrase"))
{
}

LineBreaks::~LineBreaks() = default;

std::vector<LineBreak> LineBreaks::Find(std::u16string_view text)
{
    std::vector<LineBreak> breaks(text.size() + 1, LineBreak::Forbidden);
    for (int at : characters->Boundaries(text))
        breaks[at] = LineBreak::Allowed;
    for (int at : phrases->Boundaries(text)) {
        const bool isInside = at > 0 && at < int(text.size());
        if (isInside && breaks[at] == LineBreak::Allowed && !IsWithinPhrase(text.substr(0, at), text.substr(at)))
            breaks[at] = LineBreak::BetweenPhrases;
    }
    return breaks;
}

} // namespace engine
