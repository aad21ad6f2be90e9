/*
 * Fills one panel with a unit's icon, parameters and technic, and can be called again for another
 * unit.
 */
#include "game/growth/evoltree/EvolTreeUnitWindow.h"

#include "engine/ui/Text.h"
#include "game/model/StockInfo.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/widgets/UIUnitParameter.h"

namespace game::EvolTree {

REGISTER(EvolTreeUnitWindow)

void EvolTreeUnitWindow::SetUnitWindowUI(StockUnitInfo& unit)
{
    // Only the first call initialises the parameter panel; `isOnce` stays true afterwards, so
    // later calls just refill it.
    if (!std::exchange(isOnce, true))
        unitParameter->Init();
    UnitIconParam param;
    param.Set(unit, false, true);
    CharaIcon& icon = *unitParameter->charaIcon;
    icon.UpdateIcon(param);
    icon.ChangeShowUpUI(false);
    icon.ChangeShowRightUP(false);
    icon.ChangeShowPointMark(false);
    unitParameter->PresetStockUnit(unit);
    unitParameter->SetEvolParamStockUnit(unit);
    textTechnic->text = std::to_string(unit.technic);
}

} // namespace game::EvolTree
