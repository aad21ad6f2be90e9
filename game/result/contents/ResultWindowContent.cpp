/*
 * Waits out each animation, then for the close button, and repeats while TurnPage has refilled the
 * window.
 */
#include "game/result/contents/ResultWindowContent.h"

#include "game/sound/SoundManager.h"

namespace game {

REGISTER(ResultWindowContent)

Task ResultWindowContent::CoStand()
{
    while (true) {
        co_await Until([this] { return animWrapper->IsEndAnim(); });
        // A fresh signal, so a press during the animation doesn't count.
        closePressed = {};
        co_await closePressed;
        if (!TurnPage())
            break;
        animWrapper->Play("Window@Open");
        PlaySound("WindowOpen");
    }
    animWrapper->Play("Window@Close");
    PlaySound("WindowClose");
    co_await Until([this] { return animWrapper->IsEndAnim(); });
    Hide(obj);
}

} // namespace game
