/*
 * Puts two shared windows under its own roots and leads their long presses to the detail windows.
 * CoInit stores the manager, then borrows, places and fills the windows one after the other; the
 * press handlers and Release rely on that manager. Swipes are held while details are open, and the
 * callback from HoldSwipes, passed to the detail window, allows them again.
 */
#include "game/party/windows/DepartingParty.h"

#include "game/party/windows/PartyWindow.h"
#include "game/party/windows/SupportSummonWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(DepartingParty)

Task DepartingParty::CoInit(Ref<MainManager> manager)
{
    // Stored before the first wait, so a Release that comes before CoInit has finished still gets
    // past its check for the manager.
    mainManager = manager;
    partyWindow = co_await mainManager->mainShare->CoCreate<PartyWindow>();
    partyWindow->Host().SetParent(partyWindowRoot);
    co_await partyWindow->CoInit(mainManager);
    // This draws at once through the manager and the pager, so it has to follow the window's own
    // CoInit.
    partyWindow->PartyUpdate(PartyWindow::PartyType::Normal);
    partyWindow->unitPressEvent.Set(Guard(this, [this](int64_t id, int) { Run(OnPressUnitButton(id)); }));
    partyWindow->summonPressEvent.Set(
        Guard(this, [this](int id, int arousal) { Run(OnPressSummonButton(id, arousal, true)); }));

    supportSummonWindow = co_await mainManager->mainShare->CoCreate<SupportSummonWindow>();
    supportSummonWindow->Host().SetParent(supportSummonRoot);
    co_await supportSummonWindow->CoInit(mainManager);
    supportSummonWindow->SetMyself();
    supportSummonWindow->summonPressEvent.Set(
        Guard(this, [this](int id, int arousal) { Run(OnPressSummonButton(id, arousal, false)); }));
}

void DepartingParty::Release()
{
    // Without a manager CoInit never began, and there is nothing to give back. The windows are
    // tested one by one because CoInit may have got only as far as the first.
    if (!mainManager)
        return;
    if (partyWindow)
        partyWindow->Release();
    if (supportSummonWindow)
        supportSummonWindow->Release();
    // The windows are given back only after their own Release, in which PartyWindow drops the
    // handlers that point to this component.
    mainManager->mainShare->Release<PartyWindow>();
    mainManager->mainShare->Release<SupportSummonWindow>();
}

Task DepartingParty::OnPressUnitButton(int64_t uniqueId)
{
    const Ref<UnitDetailWindow> window = co_await UnitDetailWindow::CoCreate(mainManager);
    // HoldSwipes runs while this callback is being built, so swiping stops only once the detail
    // window has been created. Calling `letGo` allows it again.
    window->OpenUnitDetailWindow(
        uniqueId, [letGo = HoldSwipes()](int64_t) { letGo(); },
        Guard(this,
            [this](int64_t id, UnitDetailTransition type) { Utils::TransPageByUnitDetail(*mainManager, id, type); }));
}

Task DepartingParty::OnPressSummonButton(int masterId, int arousal, bool isOwn)
{
    const Ref<SummonDetailWindow> window = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();
    const auto train = [this](int id, SummonDetailTransition type) {
        Utils::TransPageBySummonDetail(*mainManager, id, type);
    };
    // A borrowed summon belongs to another player, so its arousal has to be passed along, and the
    // window gets no callback that leads to training.
    if (isOwn)
        window->OpenSummonDetailWindow(masterId, *mainManager, HoldSwipes(), Guard(this, train));
    else
        window->OpenNotHaveSummonDetailWindow(masterId, *mainManager, arousal, HoldSwipes());
}

// The party stays as it is until the answer is called.
Callback<> DepartingParty::HoldSwipes()
{
    partyWindow->ChangeSwipeActionFlag(false);
    // The callback holds the party window and not this component, so it can be called after the
    // component is gone.
    return [window = partyWindow] {
        if (window)
            window->ChangeSwipeActionFlag(true);
    };
}

} // namespace game
