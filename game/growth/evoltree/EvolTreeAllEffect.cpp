/*
 * Plays the effect's sound when its animation raises the event for it.
 */
#include "game/growth/evoltree/EvolTreeAllEffect.h"

#include "game/sound/SoundManager.h"

namespace game::EvolTree {

REGISTER(EvolTreeAllEffect)

void EvolTreeAllEffect::CallAnimEventPlaySE()
{
    PlaySound(SE_ALL_EFFECT);
}

} // namespace game::EvolTree
