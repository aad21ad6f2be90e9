// What the pages that list rooms share: the filter by difficulty, the party, and the two ways in. The rooms are asked
// for on entering, on the player's word and after a failed entry; never by the clock.
#pragma once

#include "game/multiplayer/union/UnionPage.h"
#include "game/multiplayer/union/home/RoomPartyPanel.h"
#include "game/multiplayer/union/lists/UnionRoomLevelTab.h"
#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

class RoomInfo;

// As it stands, the page CoopRoomList_Simple: the rooms of the session's boss.
class MainCoopRoomList_Simple : public UnionPage {
public:
    void Dispose() override;
    virtual Task CoCheckJoin(MainUnionRoomFindParam room);

    FoundRooms shown;

protected:
    using Role = UnionBattle::MyselfInfo::State;

    Task CoLoad() override;
    void OnClickBack() override;
    virtual std::vector<int> Bosses() const { return {Room().roomData.unionId}; }
    virtual TaskOf<FoundRooms> CoFind() { return UnionBattle::CoSendRoomFind(Bosses()); }
    virtual bool IsShown(const MainUnionRoomFindParam& room) const;
    virtual bool CanAutoJoin() const;
    virtual Task CoClickAutoJoinButton();
    virtual void OnClickRoomCreateButton();

    Task CoUpdateRoomList();
    void UpdateItems();

    Ref<UnionRoomLevelTab> levelTab;
    Ref<RoomPartyPanel> partyPanel;
    Ref<ButtonEx> autoJoinButton;

private:
    Task CoAfterEntry(bool hasEntered);
    void OnClickUpdateButton();

    Ref<InfiniteContent> infiniteContent;
    FoundRooms findList;

    DESCRIBE(MainCoopRoomList_Simple, (UnionPage), levelTab, partyPanel, autoJoinButton, infiniteContent, UpdateItems,
        OnClickUpdateButton, CoClickAutoJoinButton, OnClickRoomCreateButton)
};

class MainCoopRoomNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    MainCoopRoomList_Simple& Owner() const { return *Host().FindAbove<MainCoopRoomList_Simple>(); }
    void OnClickNodeButton() { Owner().Run(Owner().CoCheckJoin(Owner().shown.at(itemIndex))); }

    Ref<RoomInfo> roomInfo;

    DESCRIBE(MainCoopRoomNode, (InfiniteScrollItemBase), roomInfo, OnClickNodeButton)
};

} // namespace game
