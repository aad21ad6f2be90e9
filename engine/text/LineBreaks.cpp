#include "engine/text/LineBreaks.h"

#include "engine/base/Error.h"

#include <unicode/ubrk.h>

namespace engine {
namespace {

// ICU ends a phrase after the polite prefixes, and in the middle of ください.
bool LeadsOn(std::u16string_view before)
{
    return before.ends_with(u"お") || before.ends_with(u"ご") || before.ends_with(u"くだ");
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
        if (breaks[at] == LineBreak::Allowed && !LeadsOn(text.substr(0, at)))
            breaks[at] = LineBreak::BetweenPhrases;
    }
    return breaks;
}

} // namespace engine
