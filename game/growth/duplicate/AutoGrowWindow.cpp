/*
 * Ties the window's closing to one signal: CoStand resets it before opening, then waits on it,
 * while the close handlers pass it to Close.
 */
#include "game/growth/duplicate/AutoGrowWindow.h"

#include "game/sound/SoundManager.h"

namespace game {

REGISTER(AutoGrowWindow)

std::string AutoGrowWindow::After(int value)
{
    return fmt::format("<color=green>{}</color>", value);
}

Task AutoGrowWindow::CoStand()
{
    closed = {};
    Open();
    co_await closed;
}

void AutoGrowWindow::OnClick_OK()
{
    PlaySound("OK2");
    Close(closed, false);
}

} // namespace game
