/*
 * Opens and closes the battle menu and answers the header's buttons. Open refuses while the battle
 * is ending, and otherwise sets the pause and hands over to BattleMenuWindow, which calls Closed
 * once its closing animation is over.
 */
#include "game/battle/hud/windows/BattleMenu.h"

#include "engine/scene/Template.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Tap.h"

namespace game {

REGISTER(BattleMenu)

// As a template of its own it is read once, and not again with the scene before every battle.
void BattleMenu::OnCreate()
{
    battleMenuWindow = Spawn<BattleMenuWindow>("Prefab/Battle/Window/Menu", &Host());
}

void BattleMenu::Open()
{
    // A raid has no menu until its set-up is done, nor during an entered tandem.
    const bool isRaidBusy = IsRaid() && (!Fight().raid->IsSetUpOk() || IsTandemEntered());
    if (CheckEnd() || Record().summon.entry || isRaidBusy || !Fight().mainLoop)
        return;
    isUnionHost = IsUnion() && Record().host;
    // A co-op battle is shared with other players, so only other battles pause.
    Manager().menuPause = !BattleUtils::IsCoop();
    PlaySound("WindowOpen");
    battleMenuWindow->OpenWindow();
}

void BattleMenu::Closed()
{
    Manager().menuPause = false;
    PlaySound("WindowClose");
}

bool BattleMenu::CheckEnd() const
{
    // Either side being down is enough, even before the victory cut-in shows. The menu's retire
    // button asks this too.
    return Fight().cutin->cutinCongratulations->Host().IsShown() || AreMonstersDown() || AreUnitsDown();
}

void BattleMenu::EffectActive(bool isActive)
{
    GlobalUI::Get().tap->Show(isActive);
}

void BattleMenu::CameraChangeButton()
{
    PlaySound("OK2");
    Fight().Cameras().camera->CameraChangePos();
}

} // namespace game
