// The body of the page LabyrinthEdit: a working copy of the corps' current party, with its units' hit points and its
// stigmas. It goes to the server when the player turns to another, unless it has no unit: then it is dropped.
#pragma once

#include "game/model/labyrinth/LabyrinthPartyInfo.h"
#include "game/party/edit/PartyBoard.h"

namespace game {

class MagicStoneConfrim;

class MainLabyrinthEditConfirm : public PartyBoard {
public:
    void Init(MainManager& manager, const Labyrinth::Party& party);
    // It becomes the working copy, without the units that are no longer elected.
    void ShowParty(Labyrinth::Party party);
    Task CheckChangeParty();

    Party::Slots Ids() const override;
    void PartyUpdate(const Party::Slots& ids) override;
    // Leads to the page LabyrinthEditSelect, for one slot or for all units.
    void ChooseMembers(std::optional<int> slot);
    void OpenMagicStoneDetailWindow(int magicStoneId);

    Labyrinth::Party localParty;

private:
    int CurrentIndex() const override;
    void SetCurrentIndex(int index) override;
    Task CoLeaveParty() override { return CheckChangeParty(); }
    void ShowCurrentParty() override;
    void DrawChara();
    void OnClickEmptySlot(int slot) override { ChooseMembers(slot); }
    void OnClickPartyNameEdit() override;

    Ref<MagicStoneConfrim> magicStoneConfirm;

    DESCRIBE(MainLabyrinthEditConfirm, (PartyBoard), magicStoneConfirm)
};

} // namespace game
