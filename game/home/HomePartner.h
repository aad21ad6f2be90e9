// Chooses who stands on the home page: a unit of the current party, changed by a button or a swipe. The choice is
// saved.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/gestures/SwipeEx.h"

namespace game {

class ButtonEx;
class MainManager;
class Partner;

class HomePartner : public Component {
public:
    // Loads the picture, which stays invisible until `In`.
    Task CoPrepare(Ref<MainManager> manager);
    void In();
    Task CoOut();

    bool IsMoving() const override { return motion.IsRunning(); }

private:
    void OnClickChangeStandChara();
    void CallbackCharaSwipeAction(SwipeEx::Direction direction);

    void ChangeStandChara(bool next);
    Task CoChange(int unitId);
    Task CoSet(int unitId);
    Task CoFadeIn();
    Task CoFadeOut();
    void SetInteractable(bool interactable);

    Ref<MainManager> mainManager;
    Ref<Partner> partner;
    Ref<ButtonEx> standCharaChangeButton;
    TaskHandle motion;

    DESCRIBE(
        HomePartner, (Component), partner, standCharaChangeButton, OnClickChangeStandChara, CallbackCharaSwipeAction)
};

} // namespace game
