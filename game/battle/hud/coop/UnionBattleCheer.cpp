/*
 * Runs the cheer button's cycle: charging, ready, given, and waiting for the server to name the
 * next time. Each frame picks the stage from `nextCheerTime`, which comes with the server's
 * replies, and from a local count that runs on between them.
 */
#include "game/battle/hud/coop/UnionBattleCheer.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(UnionBattleCheer)

constexpr float GAUGE_EASE = 0.3f; // of the way, each frame

void UnionBattleCheer::Init()
{
    recastTime = std::trunc(Fight().coUnion->nextCheerTime);
    gauge->SetAmount(0);
    ShowReady(false);
}

void UnionBattleCheer::Resume()
{
    // Init empties the gauge, so the recorded charge has to be put back after it.
    Init();
    gauge->SetAmount(Record().cheerGauge);
}

void UnionBattleCheer::ShowReady(bool isReady)
{
    isClickOk = isReady;
    cheerButtonImg->color = isReady ? Color() : chargingColor;
    SetActive(CheerOkImage, isReady);
    Hide(SecondNumber);
}

void UnionBattleCheer::OnUpdate()
{
    if (!FindManager())
        return;
    const float told = Fight().coUnion->nextCheerTime;
    // Just after a cheer the told time is still 0, which would otherwise pass for ready and light
    // the button again.
    if (isWaitNext) {
        isWaitNext = told == 0;
        Init();
    } else if (told > 0 || recastTime >= 0.5f) {
        CountDownTime(told);
    } else if (!isClickOk) {
        gauge->SetAmount(Record().cheerGauge = 1);
        ShowReady(true);
    }
}

void UnionBattleCheer::CountDownTime(float told)
{
    recastTime = std::max(recastTime - Clock::Delta(), 0.0f);
    if (BattleUtils::CheckServerTimeDifference(recastTime, told, 2 * Fight().coUnion->intervalTime))
        recastTime = told;
    // With 12 of 30 seconds left the record takes 1 - 12 / 30 = 0.6 at once, while the picture
    // eases there: from 0.5 it moves 0.3 of the gap, to 0.53.
    Record().cheerGauge = Clamp01(1 - recastTime / CHEER_RECAST_TIME);
    gauge->SetAmount(std::lerp(gauge->Amount(), Record().cheerGauge, GAUGE_EASE));
    if (isClickOk)
        ShowReady(false);
    Show(SecondNumber);
    SecondNumber->Set(ToInt(recastTime + 0.5f) % 60);
}

void UnionBattleCheer::OnButton()
{
    if (!isClickOk || isWaitNext)
        return;
    PlaySound("OK2");
    Fight().coUnion->cheer = isWaitNext = true;
    // Init clears only the picture; without this, Resume would bring back a full gauge.
    Record().cheerGauge = 0;
    Init();
}

} // namespace game
