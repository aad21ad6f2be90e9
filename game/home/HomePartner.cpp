/*
 * Shows one unit of the current party on the home page and changes it by a button or a swipe. A
 * change fades the old unit out, sets the new one and fades it in; on entry CoPrepare and In do
 * the last two as separate steps. Input is off from the start of a fade out or a preparation until
 * the fade in has ended.
 */
#include "game/home/HomePartner.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/units/Partner.h"

namespace game {
namespace {

// Moves the saved slot by `step` and on to the nearest that holds a unit, whose id it tells.
int ChooseUnit(int step)
{
    const Party& party = Share::Get().param.party;
    // A reference into the save, so moving the slot changes the saved value; ChangeStandChara then
    // writes the file.
    int& slot = Share::Get().save.mypageStandCharaIndex;
    // A step back from slot 0 passes -1, which is left to the helper to resolve.
    slot = Utils::GetNextPartyUnitIndex(party.Current(), slot + step, step >= 0);
    return static_cast<int>(party.edit[party.Current()][slot]);
}

} // namespace

REGISTER(HomePartner)

Task HomePartner::CoPrepare(Ref<MainManager> manager)
{
    mainManager = manager;
    motion.Stop();
    SetInteractable(false);
    co_await CoSet(ChooseUnit(0));
}

void HomePartner::In()
{
    motion = Run(CoFadeIn());
}

Task HomePartner::CoOut()
{
    // A fade in or a change under way must not go on and switch the input back on.
    motion.Stop();
    co_await CoFadeOut();
}

Task HomePartner::CoFadeOut()
{
    SetInteractable(false);
    Signal gone;
    partner->Out(gone);
    co_await gone;
}

void HomePartner::OnClickChangeStandChara()
{
    PlaySound("OK2");
    ChangeStandChara(true);
}

void HomePartner::CallbackCharaSwipeAction(SwipeEx::Direction direction)
{
    const int step = SwipeEx::PageStep(direction);
    // A swipe does not pass through the button, so the button's state is checked here to keep a
    // second change from starting during the first.
    if (step == 0 || !standCharaChangeButton->IsInteractable())
        return;
    ChangeStandChara(step > 0);
    PlaySound("Move");
}

void HomePartner::ChangeStandChara(bool next)
{
    motion = Run(CoChange(ChooseUnit(next ? 1 : -1)));
    Share::Get().soundMgr->StopVoice();
    Share::Get().FileSave();
}

Task HomePartner::CoChange(int unitId)
{
    co_await CoFadeOut();
    co_await CoSet(unitId);
    co_await CoFadeIn();
}

Task HomePartner::CoSet(int unitId)
{
    Signal<bool> set;
    partner->Set(*mainManager, unitId, ImageInfoManager::ImageInfoType::UNIT_MYPAGE, set, false);
    co_await set;
}

Task HomePartner::CoFadeIn()
{
    Signal there;
    partner->In(there);
    co_await there;
    SetInteractable(true);
}

void HomePartner::SetInteractable(bool interactable)
{
    standCharaChangeButton->SetInteractable(interactable);
    partner->button->SetInteractable(interactable);
}

} // namespace game
