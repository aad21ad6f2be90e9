/*
 * Takes a player who is short of diamonds to the shop and back to the continue. The shop's
 * callback recounts the diamonds and then leaves through the same path as the cancel button, which
 * reopens the union's or the ordinary continue once this window has closed. CloseDiamondShop ends
 * both windows without that step, for when something else is to follow.
 */
#include "game/battle/hud/windows/DiamondConfirmWindow.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/WindowParts.h"
#include "game/data/master/Common.h"
#include "game/net/api/AskServer.h"
#include "game/shop/BuyDiamondWindow.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(DiamondConfirmWindow)

void DiamondConfirmWindow::OpenDiamondConfirmWindow()
{
    cautionText2->text =
        Format("ダイヤが不足しています\nコンティニューするには<color=#ff2323>ダイヤが{0}個</color>必要です",
            Common::CONTINUE_DIAMOND_COST());
    // The count is held within what the text may show: 1200000 diamonds appear as 999999.
    const int owned = std::clamp(OwnedDiamonds::Count(), 0, OwnedDiamonds::MAX_DIAMOND_DISPLAY);
    diamonds->Set(owned, owned > 0);
    Open();
}

void DiamondConfirmWindow::OnclickParchaseButton()
{
    PlaySound("OK2");
    Clock::SetScale(1);
    // The shop is spawned on the first press and kept for later ones. It hangs beside this window,
    // under the same parent.
    if (!windowAnywhereShop)
        windowAnywhereShop = Spawn<BuyDiamondWindow>("Prefab/Main/Common/Window/BuyDiamondWindow", Host().Parent());
    Show(windowAnywhereShop);
    windowAnywhereShop->Open(Guard(this, [this] { ShopCallBack(); }));
}

void DiamondConfirmWindow::ShopCallBack()
{
    if (!windowAnywhereShop->Host().IsActive()) // the battle has ended meanwhile
        return;
    ContinueWindow().GetDiamondcount();
    // If the any-time offer is still shown, the player is already back where the purchase began,
    // and nothing needs to be reopened.
    if (!ContinueWindow().IsAnyTimeOfferShown())
        OnclickCancelButton();
}

void DiamondConfirmWindow::CloseDiamondShop()
{
    if (windowAnywhereShop && windowAnywhereShop->Host().IsActive()) {
        Hide(windowAnywhereShop);
        Api().Indicator(false); // it may have been opening
    }
    CloseWindow();
}

void DiamondConfirmWindow::OnclickCancelButton()
{
    // A press during the closing animation is dropped, so that the continue is not reopened twice.
    if (IsEndWindowAnim())
        return;
    PlaySound("WindowClose");
    Close([this] {
        if (IsUnion())
            ContinueWindow().OpenUnionContinueWindow();
        else
            ContinueWindow().OpenContinueWindow();
    });
}

} // namespace game
