// The one window that shows a summon. It lasts across pages:
//
//     summonDetail = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
//     summonDetail->OpenNotHaveSummonDetailWindow(masterId, *mainManager, arousal);
#pragma once

#include "game/ui/framework/PageJumps.h"
#include "game/ui/framework/SharedObject.h"
#include "game/units/detail/DetailWindowBase.h"

namespace game {

class BasePage;
class MainUnitDetailMainSkill;
class MainUnitDetailPassiveSkill;

class SummonDetailWindow : public DetailWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("SummonDetailWindow");

    using TransitionType = SummonDetailTransition;
    // After the training button, and before `onClose`. As a rule it calls `Utils::TransPageBySummonDetail`.
    using CallbackChangePage = Callback<int /*masterId*/, TransitionType>;

    // One of the player's own, with the training button. One that isn't owned is shown plain.
    void OpenSummonDetailWindow(int masterId, MainManager& manager, Callback<> onClose, CallbackChangePage callChange);
    void OpenSummonDetailWindow(int masterId, MainManager& manager, Callback<> onClose); // warns
    void OpenNotHaveSummonDetailWindow(int masterId, MainManager& manager, int arousal, Callback<> onClose = {});
    void OpenNotHaveSummonDetailWindow(int masterId, BasePage& page, int arousal, Callback<> onClose); // only logs

    void OnClickClose() override { CloseWindow(TransitionType::NONE); }

private:
    void OnClickTraining();
    void CloseWindow(TransitionType type);

    Callback<> onClose;
    CallbackChangePage callChange;

    Ref<MainUnitDetailMainSkill> skill;
    Ref<MainUnitDetailPassiveSkill> treaty;
    Ref<Object> objButtonTraining;

    DESCRIBE(SummonDetailWindow, (DetailWindowBase), skill, treaty, objButtonTraining, OnClickTraining)
};

} // namespace game
