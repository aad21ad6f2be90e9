/*
 * Shows and hides the two parts of the footer, the unit deck and the burst summons, apart or
 * together. ShowHide and the deck's methods meet in ShowUnitDeck, which keeps the deck's group,
 * its gradation and the summon root in step.
 */
#include "game/battle/hud/BattleFooter.h"

#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleSkillWindow.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/battle/tandem/BattleTouchObj.h"

namespace game {

REGISTER(BattleFooter)

void BattleFooter::ShowHide(bool isActive)
{
    Reveal(*burstSummmonCanvasGroup, isActive);
    ShowUnitDeck(isActive);
}

void BattleFooter::SetBurstVisible()
{
    Reveal(*burstSummmonCanvasGroup, true);
}

void BattleFooter::SetBurstInvisible()
{
    Reveal(*burstSummmonCanvasGroup, false);
}

void BattleFooter::SetUnitDeckVisible()
{
    ShowUnitDeck(true);
}

void BattleFooter::SetUnitDeckInvisible()
{
    ShowUnitDeck(false);
}

void BattleFooter::ShowUnitDeck(bool isShown)
{
    Reveal(*unitDeckCanvasGroup, isShown);
    SetActive(gradationImage, isShown);
    SetActive(summon->root, isShown);
    // Outside union battles the members' root isn't touched, so showing the deck can't bring it up
    // there.
    if (IsUnion())
        ShowUnionMember(isShown);
}

void BattleFooter::ShowUnionMember(bool flag)
{
    SetActive(userUnionRoot, flag);
}

} // namespace game
