#include "game/tutorial/TutorialMovieWait.h"

namespace game {

REGISTER(TutorialMovieWait)

void TutorialMovieWait::Open(Callback<> onComplete)
{
    NOT_BUILT("the tutorial's movie");
    onComplete();
}

void TutorialMovieWait::Release()
{
    NOT_BUILT("stopping the tutorial's movie");
}

} // namespace game
