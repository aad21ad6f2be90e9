// The base of every window that shows one party at a time, and turns to another by its arrows, a swipe or the row of
// numbers. The party turned to becomes the player's current one. Its template starts from
// "Prefab/Main/Unit/Edit/PartyPager" and puts what slides into "Obj/Body".
//
// Touches are blocked during a turn, and a turn asked for meanwhile is dropped.
#pragma once

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/party/windows/PartyEditToggleTouch.h"
#include "game/ui/gestures/SwipeEx.h"

namespace game {

class MainManager;

class PartyPager : public Component {
public:
    static constexpr int ONE_STEP = -1;

    // The party beside `partyIndex`, round the ends, unless `setPartyIdx` names one.
    static int CurrentUpdate(bool isNext, int partyIndex, int setPartyIdx, int maxDeck);

    void ChangeSwipeActionFlag(bool isSwipe) { swipe->interactable = isSwipe; }
    void ChangeArrowFlag(bool flag); // swiping too
    void ChangeToggleFlag(bool flag);
    void SetTitleName(const std::string& name);

    bool IsMoving() const override { return change.IsRunning(); }

protected:
    void InitPager(MainManager& manager, int partyCount);
    void SetToggle(int index);
    bool IsChange() const { return change.IsRunning(); }

    // The ordinary parties, unless overridden.
    virtual int CurrentIndex() const;
    virtual void SetCurrentIndex(int index);
    // Before the party on show slides out.
    virtual Task CoLeaveParty();
    virtual void ShowCurrentParty() {}

    Ref<MainManager> mainManager;
    Ref<Object> obj, header;

private:
    void OnClickPrev() { PartyChange(false, ONE_STEP); }
    void OnClickNext() { PartyChange(true, ONE_STEP); }
    void CallbackSwipeAction(SwipeEx::Direction direction);
    void OnToggleTouch(int index);
    void PartyChange(bool isNext, int setPartyIdx);
    Task CoChangeParty(bool isNext, int setPartyIdx);
    Task CoSlide(std::string state);

    Ref<Object> arrows;
    Ref<AnimatorWrapper> body;
    Ref<SwipeEx> swipe;
    Ref<PartyEditToggleTouch> toggleTouch;
    Ref<Text> titleName;
    float speed = 2; // of the slides

    int partyCount = 0;
    TaskHandle change;

    DESCRIBE(PartyPager, (Component), obj, header, arrows, body, swipe, toggleTouch, titleName, speed, OnClickPrev,
        OnClickNext, CallbackSwipeAction)
};

} // namespace game
