#include "game/battle/hud/coop/UnionBattleRetire.h"

#include "game/battle/flow/Battle.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/GiveUpWindow.h"

namespace game {

REGISTER(UnionBattleRetire)

void UnionBattleRetire::OpenUnionBattleRetireWindow()
{
    ShowNotice(Notice::Failure);
}

void UnionBattleRetire::ShowNotice(Notice which)
{
    NOT_BUILT("the windows of a lost union battle");
    notice = which;
    OnClickHostRetireOkButton();
}

void UnionBattleRetire::OnClickHostRetireOkButton()
{
    Fight().defeated->battleContinueWindow->giveUpWindow->EndUnionBattle();
}

} // namespace game
