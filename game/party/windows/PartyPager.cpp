/*
 * Runs every turn as a single task. Arrows, swipes and the row of numbers all end in PartyChange,
 * which starts CoChangeParty unless one is running. That task slides the old party out, changes
 * the index, has the subclass draw the new party and slides it in. A subclass calls InitPager
 * first, and overrides the index methods if its parties are kept elsewhere.
 */
#include "game/party/windows/PartyPager.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(PartyPager)

int PartyPager::CurrentUpdate(bool isNext, int partyIndex, int setPartyIdx, int maxDeck)
{
    // With 6 parties, next from 5 gives 6 and wraps to 0, and previous from 0 gives -1 and wraps
    // to 5.
    const int index = setPartyIdx != ONE_STEP ? setPartyIdx : partyIndex + (isNext ? 1 : -1);
    if (index >= maxDeck)
        return 0;
    return index < 0 ? maxDeck - 1 : index;
}

void PartyPager::InitPager(MainManager& manager, int partyCount)
{
    mainManager = &manager;
    this->partyCount = partyCount;
    Show(obj);
    toggleTouch->Init(partyCount, [this](int index) { OnToggleTouch(index); });
    ChangeArrowFlag(true);
}

void PartyPager::ChangeArrowFlag(bool flag)
{
    SetActive(arrows, flag);
    ChangeSwipeActionFlag(flag);
}

void PartyPager::ChangeToggleFlag(bool flag)
{
    SetActive(toggleTouch, flag);
}

void PartyPager::SetTitleName(const std::string& name)
{
    titleName->text = name;
}

void PartyPager::SetToggle(int index)
{
    toggleTouch->SetToggle(index);
}

int PartyPager::CurrentIndex() const
{
    return Share::Get().param.party.Current();
}

void PartyPager::SetCurrentIndex(int index)
{
    Share::Get().param.party.SetCurrent(index);
}

Task PartyPager::CoLeaveParty()
{
    co_return;
}

void PartyPager::CallbackSwipeAction(SwipeEx::Direction direction)
{
    // A step of 0 is a swipe that turns no page.
    if (const int step = SwipeEx::PageStep(direction))
        PartyChange(step > 0, ONE_STEP);
}

void PartyPager::OnToggleTouch(int index)
{
    // A sliding finger reports the number under it in every frame, so the current party must be
    // ignored or it would turn to itself. The comparison only picks the side to slide to.
    if (index != CurrentIndex())
        PartyChange(index > CurrentIndex(), index);
}

void PartyPager::PartyChange(bool isNext, int setPartyIdx)
{
    if (!IsChange())
        change = Run(CoChangeParty(isNext, setPartyIdx));
}

Task PartyPager::CoChangeParty(bool isNext, int setPartyIdx)
{
    // Lives until the coroutine ends, and so covers both slides and the drawing between them.
    const TouchHold hold;
    PlaySound("Swipe");
    ChangeArrowFlag(false);
    // The index hasn't changed yet, so an override still finds the party that is leaving.
    co_await CoLeaveParty();
    co_await CoSlide(isNext ? "Layer@OutLeft" : "Layer@OutRight");
    // Must come before ShowCurrentParty, which draws whatever party the index names.
    SetCurrentIndex(CurrentUpdate(isNext, CurrentIndex(), setPartyIdx, partyCount));
    ShowCurrentParty();
    co_await CoSlide(isNext ? "Layer@InRight" : "Layer@InLeft");
    ChangeArrowFlag(true);
}

// The name is taken by value so that the coroutine owns it throughout the wait.
Task PartyPager::CoSlide(std::string state)
{
    body->Play(state, speed);
    co_await Until([&] { return body->IsEndAnim(state); });
}

} // namespace game
