// The body of the page UnitEdit: a working copy of the current party, which goes to the server when the player turns to
// another, or when the page asks.
#pragma once

#include "game/party/LocalParty.h"
#include "game/party/edit/EditCookie.h"
#include "game/party/edit/PartyBoard.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class PointPercentObject;
class SkillDescWindow;

class PartyEditWindow : public PartyBoard {
public:
    static constexpr SharedObject SHARED = SharedAs("PartyEditWindow");

    void Init(MainManager& manager);
    void Exit(); // saves which party is the current one

    const PartyEdit::LocalParty& CurrentParty() const { return party; }
    Party::Slots Ids() const override { return party.Ids(); }
    void PartyUpdate(const Party::Slots& ids) override;
    Task CoCheckChangeParty();
    void MoveCharaEditPage(int slot, PartyEdit::EditCookie::PageType typePage);

private:
    Task CoLeaveParty() override { return CoCheckChangeParty(); }
    void ShowCurrentParty() override;
    void DrawUpdate();
    void OnClickEmptySlot(int slot) override { MoveCharaEditPage(slot, PartyEdit::EditCookie::PageType::ONE); }
    void OnClickPartyNameEdit() override;

    Ref<SkillDescWindow> skillDescWindow;
    Ref<PointPercentObject> pointObject;

    PartyEdit::LocalParty party;
    Party::Slots savedIds{};

    DESCRIBE(PartyEditWindow, (PartyBoard), skillDescWindow, pointObject)
};

} // namespace game
