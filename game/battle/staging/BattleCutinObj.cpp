/*
 * Plays a named cut-in state through CoUtils and caps the wave numbers, so that wave 120 of 150
 * reads 99 of 99.
 */
#include "game/battle/staging/BattleCutinObj.h"

#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleCutinObj)
REGISTER(BattleCutinWave)

constexpr int LAST_WAVE_SHOWN = 99;

Task BattleCutinObj::CoPlay(std::string name)
{
    return CoUtils::CoPlay(animatorWrapper, std::move(name));
}

void BattleCutinWave::Set(int v, int max)
{
    present->Set(std::min(v, LAST_WAVE_SHOWN));
    last->Set(std::min(max, LAST_WAVE_SHOWN));
}

} // namespace game
