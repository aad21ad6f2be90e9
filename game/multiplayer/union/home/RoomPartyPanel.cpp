/*
 * Ties the party view and the boost window to the player's shared state. The chosen boost lives in
 * `Share`, not in the panel, so each page with such a panel starts from the same choice. CoInit,
 * which must come before the buttons are used, and the boost window's result both go through
 * CallbackBoost, which keeps the stored choice and the visible mark alike.
 */
#include "game/multiplayer/union/home/RoomPartyPanel.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/multiplayer/union/home/UnionDropBoostWindow.h"
#include "game/party/windows/SimplePartyWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"

namespace game {

REGISTER(RoomPartyPanel)

Task RoomPartyPanel::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    partyWindow->Init(*manager);
    partyWindow->SetActiveToggles(showsToggles);
    dropBoostWindow = co_await manager->mainShare->CoCreate<UnionDropBoostWindow>();
    // Checks the stored choice against today's diamonds: a choice of 2 that they no longer cover
    // is stored again as 0.
    CallbackBoost(UnionDropBoostWindow::Affordable(Share::Get().param.unionRoom.boostSelect));
}

void RoomPartyPanel::Release()
{
    partyWindow->Release();
}

int RoomPartyPanel::TotalPower() const
{
    return partyWindow->TotalPower();
}

void RoomPartyPanel::OnClickEditButton()
{
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::UnitEdit, {}, editFades ? FadeType::Page : FadeType::None);
}

void RoomPartyPanel::OnClickBoostButton()
{
    dropBoostWindow->Open(
        Share::Get().param.unionRoom.boostSelect, Guard(this, [this](int index) { CallbackBoost(index); }));
}

void RoomPartyPanel::CallbackBoost(int selectIndex)
{
    Share::Get().param.unionRoom.boostSelect = selectIndex;
    ShowOnlyChild(*boostMarks, selectIndex);
}

} // namespace game
