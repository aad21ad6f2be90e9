/*
 * Keeps the last confirmed order in sortData, shows it on the two toggle groups when opened, and
 * hands it to the opener's callback on closing.
 */
#include "game/social/invite/InviteSortWindow.h"

#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(InviteSortWindow)

void InviteSortWindow::Open(Callback<InviteSortData> onClosed)
{
    callback = std::move(onClosed);
    UIWindowBase::Open();
    buttonContent->ChangeButtonFlag(static_cast<int>(sortData.enumContent), false);
    buttonOrder->ChangeButtonFlag(static_cast<int>(sortData.enumOrder), false);
}

void InviteSortWindow::OnClickChangeButton()
{
    PlaySound("OK2");
    // The toggles are read only on confirming, so dismissing the window keeps the earlier choice.
    sortData.enumContent = static_cast<InviteSortData::Content>(buttonContent->GetTrueNum());
    sortData.enumOrder = static_cast<InviteSortData::Order>(buttonOrder->GetTrueNum());
    CloseWith(true);
}

void InviteSortWindow::CloseWith(bool flagChange)
{
    // Set on both ways out, so a true from an earlier confirmation cannot linger.
    sortData.flagChange = flagChange;
    Close([this] { callback(sortData); }, !flagChange);
}

} // namespace game
