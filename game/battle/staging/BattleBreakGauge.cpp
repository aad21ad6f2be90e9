/*
 * Turns break points into pips that go out from the end of `image`. Set just hides pips, so Clear
 * or Off has to run before a lower count can show.
 */
#include "game/battle/staging/BattleBreakGauge.h"

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"

namespace game {

REGISTER(BattleBreakGauge)

int BattleBreakGauge::GetTotalPoint(int max, int breakCount)
{
    // Sums max, 2 * max, 4 * max and so on: 100 points and 3 breaks give 800 - 100 = 700.
    return breakCount < 1 ? 0 : ToInt(std::ldexp(max, breakCount) - max);
}

void BattleBreakGauge::Set(int point, int max, int breakCount)
{
    const int pips = static_cast<int>(image.size());
    const double span = std::ldexp(max, std::max(breakCount, 0));
    // With max 100, one break and 200 points, 100 of 200 are gathered, so 6 of 12 pips go out.
    const double gathered = static_cast<double>(point) - GetTotalPoint(max, breakCount);
    const int out = std::min(ToInt(gathered / span * pips), pips);
    for (int pip = 0; pip < out; ++pip)
        Hide(image[pips - 1 - pip]);
    if (out == pips)
        PlayLight("break_on");
}

void BattleBreakGauge::Break()
{
    Hide(breakAnimatorWrapper);
    for (Object* pip : image)
        Hide(pip);
}

void BattleBreakGauge::Off()
{
    PlayLight("break_off");
    Clear();
}

void BattleBreakGauge::Clear()
{
    for (Object* pip : image)
        Show(pip);
}

// The panel that holds the gauge is only shown for some bosses.
void BattleBreakGauge::PlayLight(const std::string& state)
{
    if (!Host().IsShown())
        return;
    Show(breakAnimatorWrapper);
    breakAnimatorWrapper->Play(state);
}

} // namespace game
