// The base of the windows in which a party is arranged: seven slots and their totals. A tap on an empty slot leads to
// a choice, one on a filled slot is told to the page, and a unit that is held can be carried to another slot. Its
// template starts from "Prefab/Main/Unit/Edit/PartyBoard".
#pragma once

#include "game/model/Party.h"
#include "game/party/edit/PartyEditNode.h"
#include "game/party/edit/PartyNameEditWindow.h"
#include "game/party/windows/PartyPager.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/ui/gestures/DragAction.h"

namespace game {

class PartyBoard : public PartyPager {
public:
    // The working copy.
    virtual Party::Slots Ids() const { return {}; }
    virtual void PartyUpdate(const Party::Slots& ids) {}
    void Remove(int slot);

    // Singles a slot out, above a backdrop that covers all but its panel.
    void SetFocus(int slot);
    // While one is open nothing is dragged or swiped. Its closing ends the focus.
    void SetOpenOtherWindow(bool isOpen);
    bool IsInGesture() const { return draggedSlot.has_value() || IsChange(); }

    Callback<int> onClickSlot; // a filled one

protected:
    void InitBoard(MainManager& manager, int partyCount);
    virtual void OnClickEmptySlot(int slot) {}
    virtual void OnClickPartyNameEdit() {}

    std::vector<Ref<PartyEditNode>> nodes; // in the order of a party's slots
    Ref<PartyWindowStatus> status;
    Ref<PartyNameEditWindow> partyNameEditWindow;

private:
    void SetBg(Object& panel);
    void OnClickSlot(int slot);

    void OnPressUnit(int slot);
    void OnLateUpdate() override;
    void OnPause(bool paused) override;
    void CallbackDragAction(const Object* target);
    void Drop(std::optional<int> target);

    Ref<Object> transUnit, transSummon, backdrop;
    Ref<DragAction> dragAction;
    bool pauseSwaps = false; // a pause of the game drops a carried unit where it is, instead of putting it back

    bool isImpossible = false; // to drag
    std::optional<int> draggedSlot, targetSlot;

    DESCRIBE(PartyBoard, (PartyPager), transUnit, transSummon, backdrop, nodes, status, partyNameEditWindow, dragAction,
        pauseSwaps, OnClickSlot, OnPressUnit, OnClickPartyNameEdit)
};

} // namespace game
