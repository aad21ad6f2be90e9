/*
 * Plays the opening animation with the OK button hidden, then shows the button and lets touches
 * through.
 */
#include "game/inventory/ItemGetWindow.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(ItemGetWindow)

void ItemGetWindow::Open()
{
    // Stopping the earlier run means that opening again in mid-animation leaves one coroutine, not
    // two, to show OK.
    opening.Stop();
    opening = Run(CoOpen());
}

Task ItemGetWindow::CoOpen()
{
    constexpr auto ANIM_OPEN = "Gacha_cloverKey";
    Show(obj);
    Hide(okButton);
    PlaySound("se_eff045");
    animWrapper->Play(ANIM_OPEN);
    co_await Until([&] { return animWrapper->IsEndAnim(ANIM_OPEN); });
    Show(okButton);
    BlockTouches(false);
}

void ItemGetWindow::Close()
{
    PlaySound("WindowClose");
    CheckClose();
}

void ItemGetWindow::CheckClose()
{
    Hide(obj);
}

bool ItemGetWindow::IsOpen() const
{
    return obj->IsActive();
}

} // namespace game
