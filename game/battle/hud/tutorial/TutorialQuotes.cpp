/*
 * Shows numbered quotes in turn: Next picks one, and Step switches it by its own clock.
 */
#include "game/battle/hud/tutorial/TutorialQuotes.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(TutorialQuotes)

namespace {

struct Timing {
    float wait, show;
};
// Seconds from Next: {4, 2} shows the first quote from 4 to 6. With a wait of 0, Step(0) shows it
// at once.
constexpr std::array<Timing, 5> TIMINGS{{{4, 2}, {0, 2}, {0, 2}, {0, 1.5f}, {0, 1}}};

} // namespace

int TutorialQuotes::Next()
{
    QuoteHide();
    ++quoteCount;
    quoteTime = 0;
    isQuoteEnd = false;
    Step(0);
    return quoteCount;
}

void TutorialQuotes::Step(float seconds)
{
    if (isQuoteEnd)
        return;
    const Timing& timing = TIMINGS.at(quoteCount);
    quoteTime += seconds;
    quoteArray.at(quoteCount)->SetActive(quoteTime >= timing.wait && quoteTime <= timing.wait + timing.show);
}

void TutorialQuotes::QuoteHide()
{
    isQuoteEnd = true;
    for (Object* quote : quoteArray)
        Hide(quote);
}

} // namespace game
