// From the tap on the title into the game.
#include "game/boot/Title.h"

#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

void Title::StartGame()
{
    NOT_BUILT("Title: the start");
    SayStillToCome();
}

} // namespace game
