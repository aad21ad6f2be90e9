/*
 * Shows one text over a backdrop, which appears before the window opens and is hidden only once it
 * has closed.
 */
#include "game/story/player/window/LogWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"

namespace game::adv {

REGISTER(LogWindow)

void LogWindow::Open(float delay)
{
    Show(backdrop);
    BaseWindow::Open(delay);
}

void LogWindow::SetLog(std::string text)
{
    logText->text = std::move(text);
}

void LogWindow::OnClosed()
{
    BaseWindow::OnClosed();
    Hide(backdrop);
}

} // namespace game::adv
