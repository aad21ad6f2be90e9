// Between a continue that the player cannot pay for and the window that sells diamonds. Whatever happens there, the
// player comes back to the continue.
#pragma once

#include "game/battle/hud/windows/BattleWindow.h"

namespace engine {
class Text;
}

namespace game {

class BuyDiamondWindow;
class OwnedDiamonds;

class DiamondConfirmWindow : public BattleWindow {
public:
    void OpenDiamondConfirmWindow(); // asks first
    void OnclickParchaseButton();
    void CloseDiamondShop(); // and this window, without going back

private:
    void ShopCallBack();
    void OnclickCancelButton();

    Ref<Text> cautionText2;
    Ref<OwnedDiamonds> diamonds;
    Ref<BuyDiamondWindow> windowAnywhereShop; // made when first needed

    DESCRIBE(DiamondConfirmWindow, (BattleWindow), cautionText2, diamonds, OnclickParchaseButton, OnclickCancelButton)
};

} // namespace game
