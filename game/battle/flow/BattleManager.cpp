/*
 * Clears both pauses, unloads leftover sounds and data, keeps the screen awake and then starts the
 * battle's one-time set-up; on leaving, it puts the clock back to normal speed.
 */
#include "game/battle/flow/BattleManager.h"

#include "engine/base/Clock.h"
#include "game/assets/DataLoader.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleResource.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleManager)

void BattleManager::OnStart()
{
    gamePause = menuPause = false;
    Share::Get().soundMgr->UnloadSe();
    Share::Get().soundMgr->UnloadVoice();
    BattleInit();
}

void BattleManager::BattleInit()
{
    // Has to come before InitOnce, whose task starts requesting this battle's own music, map and
    // models.
    Share::Get().dataloader->UnLoadRequestAllExclusionBGM();
    Share::Get().appSetting->SleepDisable();
    battle->InitOnce();
}

// However the scene is left, the next one runs at its own speed.
void BattleManager::OnDestroy()
{
    Clock::SetScale(1);
}

} // namespace game
