/*
 * Keeps at most one glow visible: each begin hides the whole array first, then shows the element's
 * own entry or the shared last one.
 */
#include "game/battle/staging/BattleTandemEffect.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(BattleTandemEffect)

void BattleTandemEffect::Clear()
{
    for (Object* glow : tandemIconEffectArray)
        Hide(glow);
}

void BattleTandemEffect::EffectBegin(int type, int idx)
{
    Clear();
    const bool hasOwn = type == 0 && idx >= 0 && idx < std::ssize(tandemIconEffectArray);
    Show(hasOwn ? tandemIconEffectArray[idx] : tandemIconEffectArray.back());
}

} // namespace game
