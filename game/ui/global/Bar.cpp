/*
 * Fills a bar by elapsed time, then fades it out. Init resets and starts it, OnUpdate advances it,
 * and Exit hands over to the coroutine. The update flag is true only while the clock fills the
 * bar, so one Init leads to one exit at most.
 */
#include "game/ui/global/Bar.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(Bar)

namespace {

constexpr float SHORTEST_SECONDS = 10, LONGEST_SECONDS = 60;
constexpr float EXIT_FILL_PER_FRAME = 0.1f;
constexpr float FADE_PER_SECOND = 2;

} // namespace

void Bar::Init(float max)
{
    // An exit still running would go on to fade and hide the bar that is shown anew here.
    exitTask.Stop();
    Show(canvasGroup);
    canvasGroup->alpha = 1;
    slider->SetAmount(0);
    time = 0;
    maxTime = std::clamp(max, SHORTEST_SECONDS, LONGEST_SECONDS);
    wait = false;
    update = true;
}

void Bar::OnUpdate()
{
    if (!update)
        return;
    time += Clock::Delta();
    slider->SetAmount(time / maxTime);
    // While wait is set, Exit returns without effect and is asked again in the next frame, so the
    // bar goes once wait is cleared.
    if (time >= maxTime)
        Exit();
}

void Bar::Exit()
{
    if (!update || wait)
        return;
    update = false;
    exitTask = Run(CoExit());
}

void Bar::Vanish()
{
    exitTask.Stop();
    update = false;
    Hide(canvasGroup);
}

Task Bar::CoExit()
{
    while (slider->Amount() < 1) {
        slider->SetAmount(slider->Amount() + EXIT_FILL_PER_FRAME);
        co_await NextFrame();
    }
    while (canvasGroup->alpha > 0) {
        canvasGroup->alpha = Clamp01(canvasGroup->alpha - FADE_PER_SECOND * Clock::Delta());
        co_await NextFrame();
    }
    Hide(canvasGroup);
}

} // namespace game
