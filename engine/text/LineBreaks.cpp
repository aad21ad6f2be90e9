#include "engine/text/LineBreaks.h"

#include "engine/base/Error.h"

#include <unicode/ubrk.h>

namespace engine {

struct LineBreaks::Rules {
    ~Rules() { ubrk_close(iterator); }

    UBreakIterator* iterator = nullptr;
};

LineBreaks::LineBreaks() : rules(std::make_unique<Rules>())
{
    UErrorCode status = U_ZERO_ERROR;
    rules->iterator = ubrk_open(UBRK_LINE, "ja@lb=strict", nullptr, 0, &status);
    if (U_FAILURE(status))
        Raise("The rules for line breaks are missing: {}", u_errorName(status));
}

LineBreaks::~LineBreaks() = default;

std::vector<uint8_t> LineBreaks::Find(std::u16string_view text)
{
    std::vector<uint8_t> allowed(text.size() + 1);
    UErrorCode status = U_ZERO_ERROR;
    ubrk_setText(rules->iterator, text.data(), int32_t(text.size()), &status);
    for (int at = ubrk_first(rules->iterator); at != UBRK_DONE; at = ubrk_next(rules->iterator))
        allowed[at] = true;
    return allowed;
}

} // namespace engine
