#include "game/battle/hud/coop/RaidBattleContinue.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/GiveUpWindow.h"

namespace game {

REGISTER(RaidBattleContinue)

void RaidBattleContinue::OpenRaidBattleRetireWindow()
{
    NOT_BUILT("the windows that end a raid");
    OnClickRaidRetireOkButton();
}

void RaidBattleContinue::ResultScene()
{
    Fight().defeated->battleContinueWindow->postingConfirmWindow->ChangeScene();
}

void RaidBattleContinue::OnClickRaidRetireOkButton()
{
    Fight().defeated->battleContinueWindow->giveUpWindow->EndRaidBattle();
}

} // namespace game
