/*
 * Plays the summon's flourish, then fills the window from the growth param and stands until
 * closed. CoShow creates the window and runs CoOpen on it.
 */
#include "game/growth/duplicate/SummonAutoGrowWindow.h"

#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/windows/OnTop.h"

namespace game {

REGISTER(SummonAutoGrowWindow)

Task SummonAutoGrowWindow::CoShow(Ref<MainManager> manager, SummonGrowParam param, bool autoGrow)
{
    const Ref<SummonAutoGrowWindow> window = co_await CoCreateOnTop<SummonAutoGrowWindow>(manager);
    co_await window->Run(window->CoOpen(manager, param, autoGrow));
}

Task SummonAutoGrowWindow::CoOpen(Ref<MainManager> manager, SummonGrowParam param, bool autoGrow)
{
    // Booked before the flourish, so it doesn't wait for the player. The texts below read only
    // `param`, which booking leaves as it was.
    if (autoGrow)
        Utils::StockSummonGrow(param);
    co_await effect->CoPlayEffect(manager, AutoGrowEffect::Kind::Summon, param.summonMasterId);

    SummonIconParam summon;
    summon.Set(param.summonMasterId, 0, false, 0);
    icon->Draw(*manager->poolManager, summon);
    textGetMedal->text = fmt::format("神獣メダル{}枚獲得！", param.addMedal);
    SetActive(objArousalMax, param.addArousal <= 0);
    textBeforeArousal->text = fmt::format("覚醒値 {}", param.beforeArousal);
    // With 3 before and 1 added, the texts read 3 and 4.
    textAfterArousal->text = After(param.beforeArousal + param.addArousal);
    co_await CoStand();
}

} // namespace game
