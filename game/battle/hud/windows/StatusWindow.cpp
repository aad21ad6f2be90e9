/*
 * Plays the closing sound and closes the status help through its one handler.
 */
#include "game/battle/hud/windows/StatusWindow.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(StatusWindow)

void StatusWindow::Closedwindow()
{
    PlaySound("WindowClose");
    Close();
}

} // namespace game
