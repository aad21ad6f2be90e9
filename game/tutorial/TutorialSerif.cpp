#include "game/tutorial/TutorialSerif.h"

namespace game {

REGISTER(TutorialSerif)

void TutorialSerif::Init()
{
    NOT_BUILT("the tutorial's guide");
}

} // namespace game
