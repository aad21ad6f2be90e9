// The page CoopRoomList: the rooms of the player's selection of bosses, or for an invited guest the invitations.
#pragma once

#include "engine/base/Math.h"
#include "game/multiplayer/union/lists/RoomListPage.h"

namespace game {

class UnionSearchWindow;

class MainCoopRoomList : public MainCoopRoomList_Simple {
private:
    Task CoLoad() override;
    void OnClickBack() override;
    // Feeds the difficulty tab, the room request and the automatic entry, so these work on the
    // same selection.
    std::vector<int> Bosses() const override;
    TaskOf<FoundRooms> CoFind() override;
    // The tab reports all difficulties as chosen in invited mode, so the inherited test alone
    // would let the button through.
    bool CanAutoJoin() const override { return !IsInvited() && MainCoopRoomList_Simple::CanAutoJoin(); }
    void OnClickRoomCreateButton() override;

    // The mode is kept in the session, not in this page, because `RoomEntry::CoJoin` reads the
    // same role to spare invited guests the check of strength.
    bool IsInvited() const { return Room().myself.state == Role::INVITED_GUEST; }
    void ChangeInvitedMode(bool isInvited);
    void CheckSearchButtonText();
    void OnClickListChangeButton();
    Task CoClickSearchButton();

    Ref<ButtonEx> searchButton;
    Ref<Object> listChangeButton, listChangeMarks;
    Ref<UnionSearchWindow> searchWindow;
    Color filteredColor, unfilteredColor;

    DESCRIBE(MainCoopRoomList, (MainCoopRoomList_Simple), searchButton, listChangeButton, listChangeMarks, searchWindow,
        filteredColor, unfilteredColor, OnClickListChangeButton, CoClickSearchButton)
};

} // namespace game
