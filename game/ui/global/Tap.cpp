/*
 * Draws a burst where the screen is pressed and a trail that follows the finger while it stays
 * down. OnUpdate polls the input: a press restarts the burst and sets isSlide, and while that is
 * set the trail's root is moved along until the button is found up.
 */
#include "game/ui/global/Tap.h"

#include "engine/animation/Particles.h"
#include "engine/input/Input.h"
#include "engine/ui/ScreenPoints.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game {

REGISTER(Tap)

void Tap::SetShow(bool flag)
{
    show = flag;
    isSlide = false;
    // The trail stops in both directions, so switching on during a press shows nothing until the
    // next press.
    SetPlaySlideAnimation(false);
    if (!flag) {
        Hide(tapAnim);
        Hide(slideParticleRoot);
    }
}

void Tap::SetPlaySlideAnimation(bool isPlay)
{
    for (const Ref<Particles>& particles : slideParticles) {
        if (isPlay)
            particles->Play();
        else
            particles->Stop();
    }
}

void Tap::OnUpdate()
{
    // While switched off, presses are neither drawn nor logged.
    if (!show)
        return;
    if (Kro::Utils::GetMouseButtonDown())
        OnFingerDown();
    if (!isSlide)
        return;
    MoveToFinger(*slideParticleRoot);
    // Not the lifting itself: that may be missed while the input is switched off.
    if (!Kro::Utils::GetMouseButton()) {
        SetPlaySlideAnimation(false);
        isSlide = false;
    }
}

void Tap::OnFingerDown()
{
    log.Update(Input::Position());
    Hide(tapAnim); // so that its particles start again
    MoveToFinger(tapAnim->Host());
    SetActive(tapAnim, true);
    tapAnim->Play("TouchEffect");

    MoveToFinger(*slideParticleRoot);
    slideParticleRoot->SetActive(true);
    SetPlaySlideAnimation(true);
    isSlide = true;
}

void Tap::OnPause(bool paused)
{
    if (!paused)
        SetPlaySlideAnimation(false);
}

void Tap::MoveToFinger(Object& object) const
{
    object.SetLocalPosition({ScreenToLocal(Host(), Input::Position()), 0});
}

} // namespace game
