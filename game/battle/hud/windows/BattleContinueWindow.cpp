/*
 * Runs the panels through which a battle is continued or given up. OpenContinueWindow picks the
 * panel by the kind of battle and the continues left, while AnyTimeContinueWindowActive opens a
 * separate offer, also from the battle menu. OnClickContinue then checks that nothing else is
 * under way and that the diamonds suffice, and starts the task for a raid, a union battle or a
 * quest. CoEndWindow lets the open panel close before EndWindow clears the rest. isFromMenuWindow
 * ties these together: it keeps the other panels away from the menu's offer.
 */
#include "game/battle/hud/windows/BattleContinueWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/RaidBattleContinue.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/DiamondConfirmWindow.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "game/battle/hud/windows/WindowParts.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/Common.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(BattleContinueWindow)

BattleDefeated& BattleContinueWindow::Defeated() const
{
    return *Fight().defeated;
}

// Raid is asked first, so it wins over union. Zero is what disables the any-time button.
int BattleContinueWindow::ContinuesLeft() const
{
    return IsRaid() ? UNLIMITED : IsUnion() ? Defeated().userContinueCnt : Record().questContinueCount;
}

bool BattleContinueWindow::IsShow() const
{
    return backdrop->IsActive();
}

void BattleContinueWindow::BackDropActive()
{
    Show(backdrop);
}

void BattleContinueWindow::BackDropNotActive()
{
    Hide(backdrop);
}

// Leaves the backdrop and the any-time window alone, so the menu's offer survives this.
void BattleContinueWindow::HidePanels()
{
    obj->CloseWindow();
    questNoContinueWindow->CloseWindow();
    RaidBattleRetireWindow->ResetRaidBattleRetireWindow();
    Hide(annihilation);
    Hide(diamondBanner);
}

void BattleContinueWindow::SetButtonsUsable(bool usable)
{
    ContinueButton->SetInteractable(usable);
    anyTimeContinueButton->SetInteractable(usable && ContinuesLeft() != 0);
}

void BattleContinueWindow::OpenContinueWindow()
{
    // The player already has the any-time offer open from the menu, so no second panel is put up.
    if (isFromMenuWindow)
        return HidePanels();
    SetButtonsUsable(true);
    anyTimeContinueWindow->CloseWindow();
    Show(backdrop);
    if (!IsRaid())
        ShowContinueWindow();
    else if (Defeated().isTimeUpTest)
        RaidBattleRetireWindow->RaidTimeUp();
    else
        RaidBattleRetireWindow->OpenRaidBattleRetireWindow();
}

void BattleContinueWindow::ShowContinueWindow()
{
    BlockTouches(false);
    HidePanels();
    // A quest without continues gets its own panel instead of the offer. A union battle gets the
    // offer even at 0.
    if (!IsUnion() && ContinuesLeft() == 0)
        return questNoContinueWindow->Open();
    offer->Set(IsUnion(), ContinuesLeft());
    GetDiamondcount();
    SetActive(countdown, isHostRetireWait);
    SetActive(treasures, !IsUnion());
    SetActive(cautionUnionText0, IsUnion());
    SetActive(annihilation, !IsUnion());
    SetActive(diamondBanner, !IsUnion());
    obj->Open();
}

void BattleContinueWindow::GetDiamondcount()
{
    topRightDiamondText->text =
        Utils::ToStringComma(std::clamp(OwnedDiamonds::Count(), 0, OwnedDiamonds::MAX_DIAMOND_DISPLAY));
    offer->GetDiamondcount();
    anyTimeOffer->GetDiamondcount();
}

void BattleContinueWindow::AnyTimeContinueWindowActive(bool isFromMenu)
{
    // In a union battle the menu may have closed by the time this is called, and the offer then
    // has nothing to belong to.
    if (isFromMenu && IsUnion() && !Fight().menu->battleMenuWindow->IsShow())
        return;
    isFromMenuWindow = isFromMenu;
    anyTimeOffer->Set(IsUnion(), ContinuesLeft());
    SetButtonsUsable(true);
    obj->CloseWindow();
    anyTimeContinueWindow->Open();
}

void BattleContinueWindow::OnClickAnyTimeCancelButton()
{
    PlaySound("WindowClose");
    // The flag falls only when the window has closed. Until then OpenContinueWindow still holds
    // its panels back.
    anyTimeContinueWindow->Close([this] { isFromMenuWindow = false; });
}

void BattleContinueWindow::OnClickContinue(bool isAnyTimeContinue)
{
    if (UnionBattleRetireWindow->isRetireButton || isRetire || isContinue || IsTandemEntered())
        return;
    if (AreMonstersDown()) {
        // It is being won. But a co-op boss may turn out to have some left, so a fallen party keeps the offer.
        if (!AreUnitsDown())
            CoEndWindow(false);
        return;
    }
    PlaySound("OK2");
    // Owning exactly the cost is enough. This comes before isContinue is set, so the button still
    // works after a visit to the shop.
    if (OwnedDiamonds::Count() < Common::CONTINUE_DIAMOND_COST())
        return OfferPurchase();
    // Set before the task starts, so that a second tap returns at the top instead of continuing
    // twice.
    isContinue = true;
    SetButtonsUsable(false);
    Run(IsRaid() ? CoRaidContinue() : IsUnion() ? CoUnionContinue(isAnyTimeContinue) : CoQuestContinue());
}

void BattleContinueWindow::OfferPurchase()
{
    Hide(diamondBanner);
    // In co-op the purchase opens straight away and the offer stays; otherwise the offer closes
    // first and a confirmation follows.
    if (BattleUtils::IsCoop())
        diamondConfirmWindow->OnclickParchaseButton();
    else
        obj->Close([this] { diamondConfirmWindow->OpenDiamondConfirmWindow(); });
}

void BattleContinueWindow::CloseDiamondShop()
{
    diamondConfirmWindow->CloseDiamondShop();
}

void BattleContinueWindow::OnClickDiamondPurchaseButton()
{
    diamondConfirmWindow->OnclickParchaseButton();
}

void BattleContinueWindow::OnClickGiveUpButton()
{
    Hide(diamondBanner);
    (questNoContinueWindow->IsShown() ? questNoContinueWindow : obj)->Close([this] {
        giveUpWindow->OpenGiveUpWindow();
    });
}

void BattleContinueWindow::CoEndWindow(bool isExit)
{
    Hide(diamondBanner); // the shop leads back to the offer
    BattleWindow& panel = anyTimeContinueWindow->IsShown() ? *anyTimeContinueWindow : *obj;
    // A panel already in its end animation isn't closed a second time; the rest is cleared at
    // once.
    if (panel.IsEndWindowAnim())
        EndWindow(isExit);
    else
        panel.Close([this, isExit] { EndWindow(isExit); });
}

// Closes everything this window can have opened, whichever panel led here. The menu's window is
// closed only if the offer came from it, and the flag is cleared in the same step. Last, the time
// scale is set again for the quest type, also on the way out.
void BattleContinueWindow::EndWindow(bool isExit)
{
    HidePanels();
    Hide(backdrop);
    anyTimeContinueWindow->CloseWindow();
    giveUpWindow->CloseForce();
    CloseDiamondShop();
    if (std::exchange(isFromMenuWindow, false))
        Fight().menu->battleMenuWindow->CloseWindow();
    if (isExit)
        Fight().OnExit(1);
    BattleUtils::SetTimeScale(Record().questType);
}

// Offers no continue: the text gives the reason, time or a fallen party, and the OK button ends
// the labyrinth battle through giveUpWindow.
void BattleContinueWindow::LabyrinthRetire(bool isTimeUp)
{
    LabyrinthText->text =
        isTimeUp ? "制限時間を超過したため、\nバトルから撤退します" : "味方が全滅したため、\nバトルから撤退します";
    Defeated().isTimeUpTest = true;
    Show(backdrop);
    LabyrinthWindow->Open();
}

void BattleContinueWindow::LabyrinthRetireOkButton()
{
    LabyrinthWindow->CloseWindow();
    giveUpWindow->EndLabyrinthBattle();
}

void BattleContinueWindow::RaidTimeUpOkButton()
{
    RaidBattleRetireWindow->ResultScene();
}

void BattleContinueWindow::RaidVictory()
{
    RaidBattleRetireWindow->RaidVictory();
}

} // namespace game
