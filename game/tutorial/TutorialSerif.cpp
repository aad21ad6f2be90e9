#include "game/tutorial/TutorialSerif.h"

namespace game {

REGISTER(TutorialSerif)

void TutorialSerif::Init()
{
    NOT_BUILT("the tutorial's guide");
}

void TutorialSerif::Enable(Part part, Callback<> onComplete)
{
    NOT_BUILT("the guide's lines");
    onComplete();
}

} // namespace game
