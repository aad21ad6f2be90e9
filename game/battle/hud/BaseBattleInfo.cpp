/*
 * Keeps an actor's overlay over its head. In each late update a monster's box refreshes the status
 * from the actor and then places the overlay. The place is the actor's gauge object as seen in the
 * overlay's parent, or a fixed spot in the row while the camera is in another view, and it is then
 * corrected for the screen's edges and the header's switches.
 */
#include "game/battle/hud/BaseBattleInfo.h"

#include "engine/graphics/Camera.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/ui/gauges/GaugeGeneral.h"

namespace game {

REGISTER(BattleMonsterInfo)

void BaseBattleInfo::DispObj(bool flag)
{
    SetActive(status, flag);
    SetActive(status->hpGauge, flag);
    SetActive(status->groupBuff, flag);
}

void BaseBattleInfo::StatusUpdate()
{
    status->Refresh(*charaObj);
    PositionUpdate(); // of the fallen too: the camera may still come back from the blow
}

void BaseBattleInfo::PositionUpdate()
{
    if (!charaObj || !charaObj->gaugeObject)
        return;
    Object& overlay = status->Host();
    const bool isInRow = rowPlace && Fight().Cameras().camera->cameraPosType != 0;
    const Vec3 overHead = charaObj->gaugeObject->WorldPosition() + charaObj->offsetHp;
    Vec3 place = isInRow ? rowPlace->LocalPosition() : SeenIn(*overlay.Parent(), overHead);
    const float screen = overlay.Parent()->Width() / 2, room = screen - overlay.Width() / 2;
    // With a parent 1000 wide and an overlay 200 wide, screen is 500 and room 400: an x of 450 is
    // pulled in to 400, while 520 stays and the overlay leaves with its actor. The overlay must
    // not be wider than its parent, or the clamp's bounds would cross.
    if (std::abs(place.x) < screen) // or the actor itself is out of sight
        place.x = std::clamp(place.x, -room, room);
    if (switchCorner && place.x > switchCorner->LocalPosition().x)
        place.y = std::min(place.y, switchCorner->LocalPosition().y);
    overlay.SetLocalPosition(place);
}

void BattleMonsterInfo::OnLateUpdate()
{
    if (charaObj && charaObj->selfIndex != -1 && status->Host().IsActive())
        StatusUpdate();
}

} // namespace game
