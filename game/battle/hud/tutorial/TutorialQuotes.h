// The lines that are spoken in the first tutorial battle, one after the other. They keep time only while the script
// runs, so a line that comes while it holds stays until somebody hides it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class TutorialQuotes : public Component {
public:
    static constexpr int GOD_SKILL_QUOTE = 2;

    int Next(); // answers its number
    void Step(float seconds);
    void QuoteHide(); // also the one that is still to come

private:
    std::vector<Ref<Object>> quoteArray;
    int quoteCount = -1;
    float quoteTime = 0;
    bool isQuoteEnd = true;

    DESCRIBE(TutorialQuotes, (Component), quoteArray)
};

} // namespace game
