/*
 * Hands its listed objects to the BlurManager and drops the texture it answers.
 */
#include "game/ui/example/SampleBlur.h"

#include "game/ui/effects/BlurManager.h"

namespace game {

REGISTER(SampleBlur)

void SampleBlur::SetBlur()
{
    blurManager->SetBlur(*parent, {objList.begin(), objList.end()});
}

} // namespace game
