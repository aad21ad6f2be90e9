/*
 * Hands the word's upward motion to its animator wrapper as an awaitable task.
 */
#include "game/battle/staging/BattleText.h"

#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"

namespace game {

REGISTER(BattleText)

Task BattleText::CoAnime()
{
    return CoUtils::CoPlay(animatorWrapper, "Text@Up");
}

} // namespace game
