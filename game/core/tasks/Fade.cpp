/*
 * In and Out differ only in the direction they give to Begin, which records it and starts CoLoop.
 * The loop changes the alpha by `speed` per step and draws it through Alpha, which mixes in
 * whatever colour is set at that moment.
 */
#include "game/core/tasks/Fade.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(Fade)

void Fade::In(Callback<> callback, bool checkType)
{
    Begin(FadeType::FadeIn, std::move(callback), checkType);
}

void Fade::Out(Callback<> callback, bool checkType)
{
    Begin(FadeType::FadeOut, std::move(callback), checkType);
}

void Fade::Alpha(float alpha)
{
    image->color = {r, g, b, alpha};
}

void Fade::Show(bool flag)
{
    SetActive(image, flag);
}

void Fade::SetColor(float red, float green, float blue)
{
    r = red;
    g = green;
    b = blue;
}

void Fade::Begin(FadeType direction, Callback<> callback, bool checkType)
{
    if (checkType && type == direction) {
        callback();
        return;
    }
    // Must come before the loop starts, as CoLoop reads its direction from here.
    type = direction;
    Show(true);
    task.Stop();
    task = Run(CoLoop(std::move(callback)));
}

Task Fade::CoLoop(Callback<> callback)
{
    bool isOut = type == FadeType::FadeOut;
    float goal = isOut ? 1 : 0;
    // Clamping makes the last step land exactly on the goal, so the comparison can end the loop:
    // at a speed of 0.3, out goes 0.3, 0.6, 0.9, 1. `speed` has to be positive.
    for (float alpha = 1 - goal; alpha != goal;) {
        alpha = Clamp01(isOut ? alpha + speed : alpha - speed);
        Alpha(alpha);
        if (wait > 0)
            co_await Seconds(wait);
        else
            co_await NextFrame();
    }
    Show(isOut);
    callback();
}

} // namespace game
