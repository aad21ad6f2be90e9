/*
 * Passes small orders on to linked scene objects: a shake is handed its values and begun, and the
 * other methods switch one linked object on or off as a whole.
 */
#include "game/battle/flow/SceneParts.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Object.h"
#include "game/assets/AtlasAccessor.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleResource.h"
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"
#include "game/battle/staging/BattleBreakCutin.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/battle/staging/BattleCutinSkill.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleSky.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/framework/kro/Shake.h"

namespace game {

REGISTER(Battle3d)
REGISTER(BattleResource)

namespace BattleClass {

REGISTER(CameraAnim)
REGISTER(CameraManager)
REGISTER(Cutin)

void CameraManager::Shake(float time, float range) const
{
    // Both values are written before Begin, so this shake doesn't start with those of the last
    // one.
    shake->time = time;
    shake->range = range;
    shake->Begin();
}

// Const covers the link alone: the object it leads to does change.
void Map::SetEffectObject(bool on) const
{
    SetActive(effctObject, on);
}

void Map::SetEnvObject(bool on) const
{
    SetActive(env, on);
}

void SkillMotionEffect::SetSelf(bool on) const
{
    SetActive(self, on);
}

void SkillMotionEffect::SetHitObject(bool on) const
{
    SetActive(hitObject, on);
}

} // namespace BattleClass
} // namespace game
