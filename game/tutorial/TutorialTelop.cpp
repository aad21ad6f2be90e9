/*
 * Plays the captions in two tasks joined by a tap. CoOpen lifts its own fade, waits for the
 * animation and only then enables the touch button; CoClose darkens the screen with the global
 * fade and calls back.
 */
#include "game/tutorial/TutorialTelop.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(TutorialTelop)

void TutorialTelop::WhiteOut()
{
    fade->Alpha(1);
    Show(obj2);
}

void TutorialTelop::Open(Callback<> onEnd)
{
    onComplete = std::move(onEnd);
    Run(CoOpen());
}

Task TutorialTelop::CoOpen()
{
    // Held until the task ends, so touches cannot cut into the animation.
    const TouchHold hold;
    WhiteOut();
    Show(obj1);
    Hide(touchObj);
    touchButton->SetInteravtable(false);

    Signal clear;
    fade->In(clear);
    co_await clear;
    Signal<std::string> played;
    anim->Play("OP", played);
    co_await played;

    Show(touchObj);
    touchButton->SetInteravtable(true);
}

void TutorialTelop::OnTouch()
{
    Run(CoClose());
}

Task TutorialTelop::CoClose()
{
    const TouchHold hold;
    Signal dark;
    GlobalUI::Get().fade->Out(dark);
    co_await dark;
    // Hidden only when all is dark, so the scene behind does not flash up.
    Hide(obj1);
    Hide(obj2);
    onComplete();
}

void TutorialTelop::Release()
{
    for (Image* image : anim->Host().AllBelow<Image>())
        image->sprite = nullptr;
    onComplete = {};
}

} // namespace game
