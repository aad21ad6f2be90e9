/*
 * Shows one status and picks its blinking from the time left. IconUpdate may be called in every
 * frame, since both the sprite and the animation are touched only when they change.
 */
#include "game/battle/hud/BattleStatusIcon.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/battle/hud/BattleSprites.h"
#include "game/model/battle/BuffStatus.h"

namespace game {

REGISTER(BattleStatusIcon)

void BattleStatusIcon::Clear()
{
    StopBlinking();
    statusType = SkillParam::StatusType::NONE;
    Hide(Host());
}

void BattleStatusIcon::SetSprite(SkillParam::StatusType type, bool isAbility)
{
    if (type == statusType && isAbility == isOfAbility)
        return;
    // Without this a new status would go on with the blinking of the one before it.
    StopBlinking();
    statusType = type;
    isOfAbility = isAbility;
    image->sprite = BattleSprites::GetSprite(type, isAbility);
    Show(Host());
}

void BattleStatusIcon::IconUpdate(const BattleClass::BuffStatus& entry)
{
    SetSprite(entry.statusType, entry.isAbility);
    CountDown(entry.timeArray);
}

void BattleStatusIcon::CountDown(float secondsLeft)
{
    using enum AnimeState;
    // The limits themselves belong to the calmer stage: 10 doesn't blink, 3 is still SEC10, and
    // 2.9 is SEC.
    const AnimeState stage = secondsLeft < 0.5f ? HIDE : secondsLeft < 3 ? SEC : secondsLeft < 10 ? SEC10 : NONE;
    if (stage == NONE)
        return StopBlinking();
    // Playing the clip again in each frame would keep it from getting anywhere.
    if (std::exchange(animeState, stage) == stage)
        return;
    // SEC and SEC10 share one clip, and SEC runs it at double speed.
    animator->speed = stage == SEC ? 2 : 1;
    animator->Play(stage == HIDE ? "StatusIcon@Hide" : "StatusIcon@Sec10");
}

void BattleStatusIcon::StopBlinking()
{
    if (std::exchange(animeState, AnimeState::NONE) != AnimeState::NONE)
        animator->Rebind();
}

} // namespace game
