/*
 * Restarts the wanted state on each press or release and stops the animator once that state's
 * length has passed. The delay runs on unscaled time because the animator does too, so both agree
 * while the game is paused.
 */
#include "game/framework/kro/ButtonScale.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/SimpleCB.h"

namespace game::Kro {

REGISTER(ButtonScale)

void ButtonScale::OnStart()
{
    animator = Host().Add<Animator>();
    animator->SetController(controller);
    animator->realTime = true;
    animator->Stop();
}

void ButtonScale::Play(const std::string& state)
{
    Anime::Play(animator, state, true);
    SimpleCB::Invoke(
        Guard(this, [this] { OnStop(); }), Anime::GetTime(animator, state), SimpleCB::UpdateMode::UNSCALEDTIME);
}

void ButtonScale::OnStop()
{
    if (animator)
        animator->Stop();
}

} // namespace game::Kro
