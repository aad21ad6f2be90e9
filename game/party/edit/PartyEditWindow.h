// The body of the page UnitEdit: a working copy of the current party, which goes to the server when the player turns to
// another, or when the page asks. A tap on an empty slot leads to the choice page, one on a filled slot is told to the
// page, and a unit that is held can be carried to another slot.
#pragma once

#include "game/model/EditCookie.h"
#include "game/party/LocalParty.h"
#include "game/party/windows/PartyPager.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class DragAction;
class PartyEditNode;
class PartyNameEditWindow;
class PartyWindowStatus;
class PointPercentObject;
class SkillDescWindow;

class PartyEditWindow : public PartyPager {
public:
    static constexpr SharedObject SHARED = SharedAs("PartyEditWindow");

    void Init(MainManager& manager);
    void Exit(); // saves which party is the current one

    const PartyEdit::LocalParty& CurrentParty() const { return party; }
    void PartyUpdate(const Party::Slots& ids);
    void Remove(int slot);
    Task CoCheckChangeParty();
    void MoveCharaEditPage(int slot, PartyEdit::EditCookie::PageType typePage);

    // Singles a slot out, above a backdrop that covers all but its panel.
    void SetFocus(int slot);
    // While one is open nothing is dragged or swiped. Its closing ends the focus.
    void SetOpenOtherWindow(bool isOpen);
    bool IsInGesture() const { return draggedSlot.has_value() || IsChange(); }

    Callback<int> onClickSlot; // a filled one

private:
    Task CoLeaveParty() override { return CoCheckChangeParty(); }
    void ShowCurrentParty() override;
    void DrawUpdate();
    void SetBg(Object& panel);
    void OnClickSlot(int slot);
    void OnClickPartyNameEdit();

    void OnPressUnit(int slot);
    void OnLateUpdate() override;
    void OnPause(bool paused) override;
    void CallbackDragAction(const Object* target);
    void Drop(std::optional<int> target);

    Ref<Object> transUnit, transSummon, backdrop;
    std::vector<Ref<PartyEditNode>> nodes; // in the order of a party's slots
    Ref<PartyWindowStatus> status;
    Ref<SkillDescWindow> skillDescWindow;
    Ref<PointPercentObject> pointObject;
    Ref<PartyNameEditWindow> partyNameEditWindow;
    Ref<DragAction> dragAction;

    PartyEdit::LocalParty party;
    Party::Slots savedIds{};
    bool isImpossible = false; // to drag
    std::optional<int> draggedSlot, targetSlot;

    DESCRIBE(PartyEditWindow, (PartyPager), transUnit, transSummon, backdrop, nodes, status, skillDescWindow,
        pointObject, partyNameEditWindow, dragAction, OnClickSlot, OnPressUnit, OnClickPartyNameEdit)
};

} // namespace game
