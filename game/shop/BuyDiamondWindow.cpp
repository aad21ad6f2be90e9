#include "game/shop/BuyDiamondWindow.h"

#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(BuyDiamondWindow)

void BuyDiamondWindow::Open(Callback<> onComplete)
{
    NOT_BUILT("buying diamonds");
    SayStillToCome(std::move(onComplete));
}

void BuyDiamondWindow::OpenCheckAgeWindow(Callback<bool> onResult)
{
    NOT_BUILT("asking for the month of birth");
    SayStillToCome([onResult] { onResult(false); });
}

} // namespace game
