/*
 * Both openings hand SayStillToCome a callback with the answer of a closed window, Mode::None or
 * false, so a caller goes on as if the player had declined. `clicked` is never called.
 */
#include "game/multiplayer/union/CoopSelectWindows.h"

#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(CoopModeSelectWindow)
REGISTER(CoopDifficultySelectWindow)

void CoopModeSelectWindow::Open(int unionId, Callback<Mode> closed)
{
    NOT_BUILT("the choice between hosting and finding a room");
    SayStillToCome([closed] { closed(Mode::None); });
}

void CoopDifficultySelectWindow::Open(
    int unionId, MainManager& mainManager, Callback<CoopDifficultySelectNode::Data> clicked, Callback<bool> closed)
{
    NOT_BUILT("the choice of a union's difficulty");
    SayStillToCome([closed] { closed(false); });
}

} // namespace game
