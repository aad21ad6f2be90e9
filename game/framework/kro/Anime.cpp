/*
 * Forwards to the animator after a null check, so that callers need none of their own.
 */
#include "game/framework/kro/Anime.h"

#include "engine/animation/Animator.h"

namespace game::Kro::Anime {

void Play(Animator* animator, std::string_view name, bool first)
{
    if (!animator)
        return;
    // Has to come before Play, or it would undo the state just started.
    if (first)
        animator->Rebind();
    animator->Play(name);
}

bool IsPlay(const Animator* animator, int layer)
{
    // A disabled animator counts as not playing, even halfway through a state.
    return animator && animator->IsEnabled() && !animator->HasEnded(layer);
}

float GetTime(const Animator* animator, std::string_view name)
{
    return animator ? animator->LengthOf(name) : 0;
}

std::string GetCurrentClipName(const Animator* animator, int layer)
{
    return animator ? std::string(animator->StateName(layer)) : "";
}

} // namespace game::Kro::Anime
