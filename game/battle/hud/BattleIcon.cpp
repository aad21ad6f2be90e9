/*
 * Sets the number and, if there is an animator and the icon is shown, plays its hop, while the
 * treasure's own animation is switched separately.
 */
#include "game/battle/hud/BattleIcon.h"

#include "engine/scene/Object.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleIcon)

void BattleIcon::Set(int value)
{
    number->Set(value);
    if (animatorWrapper && Host().IsShown())
        animatorWrapper->Play("DropIcon@Get");
}

void BattleIcon::TreasureAnimBegin()
{
    Show(treasureAnim);
}

void BattleIcon::TreasureAnimEnd()
{
    Hide(treasureAnim);
}

} // namespace game
