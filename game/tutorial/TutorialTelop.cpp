#include "game/tutorial/TutorialTelop.h"

namespace game {

REGISTER(TutorialTelop)

void TutorialTelop::WhiteOut()
{
    NOT_BUILT("the white screen around the tutorial's captions");
}

void TutorialTelop::Open(Callback<> onComplete)
{
    NOT_BUILT("the tutorial's captions");
    onComplete();
}

void TutorialTelop::Release()
{
    NOT_BUILT("freeing the pictures of the tutorial's captions");
}

} // namespace game
