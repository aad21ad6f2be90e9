#include "game/help/HelpWindow.h"

namespace game {

REGISTER(HelpWindow)

void HelpWindow::Init(MainManager& mainManager)
{
    NOT_BUILT("the help window");
}

} // namespace game
