/*
 * Wraps a SummonWindow in a pane that CoInit shows and Release hides. CoInit has to run before
 * either setter, as it gives the inner window the manager it draws with.
 */
#include "game/party/windows/SupportSummonWindow.h"

#include "engine/scene/Object.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/MainManager.h"

namespace game {

REGISTER(SupportSummonWindow)

Task SupportSummonWindow::CoInit(Ref<MainManager> manager)
{
    Show(obj);
    summonWindow->Init(*manager);
    // The lambda looks up the outer event when it fires, so a handler that the screen sets after
    // CoInit is still reached.
    summonWindow->clickEvent.Set([this](int id, int arousal) { summonClickEvent(id, arousal); });
    summonWindow->pressEvent.Set([this](int id, int arousal) { summonPressEvent(id, arousal); });
    co_return;
}

void SupportSummonWindow::SetMyself()
{
    const Party::Support& support = Share::Get().param.party.support;
    SetOther(support.masterId, support.arousal, support.isFriend, support.isGroupMember);
}

void SupportSummonWindow::SetOther(int masterId, int arousal, bool isFriend, bool isGroupMember)
{
    summonWindow->Set(masterId, arousal, isFriend, isGroupMember);
}

void SupportSummonWindow::Release()
{
    Hide(obj);
}

} // namespace game
