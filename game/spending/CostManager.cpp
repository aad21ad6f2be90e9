#include "game/spending/CostManager.h"

#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

REGISTER(CostManager)

Task CostManager::CoInit()
{
    NOT_BUILT("loading the windows for spending");
    co_return;
}

void CostManager::RecoveryAP(bool isLessMessage, Callback<> onComplete)
{
    NOT_BUILT("recovering AP");
    SayStillToCome(std::move(onComplete));
}

void CostManager::OpenBuyDiamondWindow()
{
    NOT_BUILT("buying diamonds");
    SayStillToCome(onBuyDiaComplete);
}

} // namespace game
