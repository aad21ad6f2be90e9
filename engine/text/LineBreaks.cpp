/*
 * Finds where a line may start by running ICU over the text twice, once for every permitted place
 * and once by phrases. A phrase boundary is marked as such only if the first pass permits it too
 * and the rules here do not join its neighbours. Find points the stored iterators at the new text,
 * so one LineBreaks must not serve two threads at once.
 */
#include "engine/text/LineBreaks.h"

#include "engine/base/Error.h"

#include <algorithm>
#include <unicode/ubrk.h>
#include <unicode/uchar.h>

namespace engine {
namespace {

constexpr std::u16string_view PARTICLES = u"がかでとにのはへもを";

bool IsKanji(char16_t character)
{
    return u_hasBinaryProperty(character, UCHAR_IDEOGRAPHIC);
}

// A single kanji begins the next word, as in 別|端末, or ends the one before, as in 回復|薬 and 進行|中の.
bool IsPartOfWord(std::u16string_view phrase, std::u16string_view next)
{
    const bool isBeginning = phrase.size() == 1 && IsKanji(phrase[0]);
    // In 進行|中の the character after 中 is a particle, so the two are joined. In 進行|中心 it is not, and
    // the boundary stands.
    const bool isEnding =
        IsKanji(phrase.back()) && IsKanji(next[0]) && (next.size() == 1 || PARTICLES.find(next[1]) != PARTICLES.npos);
    return isBeginning || isEnding;
}

// ICU ends a phrase also after the polite prefixes, within ください and ましょう, before ている, between a quotation or
// a number and its particle, and beside a single kanji.
bool BelongTogether(std::u16string_view phrase, std::u16string_view next)
{
    constexpr std::u16string_view PREFIXES[]{u"お", u"ご", u"くだ"}, ENDINGS[]{u"さい", u"しょ", u"て"};
    constexpr std::u16string_view CLOSINGS = u"」』】）%0123456789";
    // For example, 」 followed by と is joined by the third test. Both phrases must hold at least
    // one character.
    return std::ranges::any_of(PREFIXES, [&](auto prefix) { return phrase.ends_with(prefix); })
        || std::ranges::any_of(ENDINGS, [&](auto ending) { return next.starts_with(ending); })
        || (CLOSINGS.find(phrase.back()) != CLOSINGS.npos && PARTICLES.find(next.front()) != PARTICLES.npos)
        || IsPartOfWord(phrase, next);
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

    // The first boundary is 0 and the last is the length of the text, so two neighbours enclose
    // one phrase. An empty text gives just 0.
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
    const std::vector<int> ends = phrases->Boundaries(text);
    const auto phraseAt = [&](size_t index) { return text.substr(ends[index], ends[index + 1] - ends[index]); };
    // Skips the first and last boundaries, which have a phrase on one side only.
    for (size_t i = 1; i + 1 < ends.size(); ++i) {
        if (breaks[ends[i]] == LineBreak::Allowed && !BelongTogether(phraseAt(i - 1), phraseAt(i)))
            breaks[ends[i]] = LineBreak::BetweenPhrases;
    }
    return breaks;
}

} // namespace engine
