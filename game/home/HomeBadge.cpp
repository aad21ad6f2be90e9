/*
 * Shows a count on a badge and plays the icon's animation while the count is not 0. Set keeps the
 * capped number, to which CountUp later runs up from 1, so Set has to come first.
 */
#include "game/home/HomeBadge.h"

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"

namespace game {
namespace {

constexpr int MAX_SHOWN = 99;

} // namespace

REGISTER(HomeBadge)

void HomeBadge::Set(int count)
{
    const bool waits = count != 0;
    number = std::clamp(count, 1, MAX_SHOWN);
    // A count-up still under way would overwrite the new text.
    Tweens::StopAll(*badge);
    badgeText->text = std::to_string(number);
    badge->SetActive(waits);
    anim->Play(animName, 1, 0, waits ? 0 : 1);
    if (!waits)
        anim->Stop();
}

void HomeBadge::CountUp()
{
    if (!badge->IsShown())
        return;
    const auto show = [this](float value) { badgeText->text = std::to_string(std::lround(value)); };
    Tweens::Number(*badge, 1, number, show, {.seconds = 0.6f, .ease = Ease::OutQuad});
}

} // namespace game
