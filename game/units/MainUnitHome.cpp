/*
 * Leads from the unit menu to other pages, and during two tutorial steps points the player at one
 * of its own buttons. The highlighted button runs the same handler as an ordinary tap, so both
 * ways leave the same parameters or cookie behind.
 */
#include "game/units/MainUnitHome.h"

#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/utils/Tutorial.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/UnitSelectInput.h"

namespace game {

REGISTER(MainUnitHome)

Task MainUnitHome::CoAppear()
{
    const bool toEquip = Utils::IsTutorialMypagePart();
    // Equipping wins if both steps apply; outside the tutorial the focus is null and the page just
    // appears.
    const Ref<UIFocus> focus = toEquip || Utils::IsTutorialEvolPart() ? mainManager->tutorialFocus.Get() : nullptr;
    if (focus) {
        const auto onTap = [this, toEquip] { toEquip ? OnClickEquipButton() : OnClickEvolTreeButton(); };
        // The mask and the hand wait until the page has finished appearing.
        focus->SetMaskEnabled(false);
        focus->Enable(toEquip ? "EquipChangeButton" : "EvolTreeButton", Guard(this, onTap), false);
    }
    co_await ButtonMenuPage::CoAppear();
    if (focus) {
        focus->SetMaskEnabled(true);
        focus->SetHandEnabled(true);
    }
}

void MainUnitHome::OnClickTrainingButton()
{
    EnhanceSelectInput::SetParam(EnhanceSelectInput::ToggleID::Chara, EnhanceConfirmInput::ToggleID::Lv);
    GoTo(SubPage::EnhanceSelect);
}

void MainUnitHome::OnClickEvolTreeButton()
{
    // Left before GoTo, so that it is already there when the page changes.
    Main::SetCookie(UnitSelectInput::Cookie{SubPage::EvolTree, FadeType::Page});
    GoTo(SubPage::UnitSelect);
}

void MainUnitHome::OnClickEquipButton()
{
    GoTo(SubPage::UnitEquipProssessionList);
}

} // namespace game
