// The page UnionBattleRoomSelectGuest. By the guest's role it shows the rooms of the session's boss, the invitations,
// or the room whose number the cookie holds. Any other role ends in the error box.
#pragma once

#include "game/multiplayer/union/lists/RoomListPage.h"

namespace game {

class MainUnionRoomList : public MainCoopRoomList_Simple {
public:
    struct Cookie {
        static constexpr auto KEY = "__MainUnionRoomFindByIdCookie_";
        int findRoomId = 0;
    };

    Task CoCheckJoin(MainUnionRoomFindParam room) override;

private:
    Task CoLoad() override;
    void OnClickBack() override { GoBackTo(SubPage::CoopBossList); }
    TaskOf<FoundRooms> CoFind() override;
    bool IsShown(const MainUnionRoomFindParam& room) const override;
    bool CanAutoJoin() const override;
    Task CoClickAutoJoinButton() override;
    void NextPage();

    Role role{};

    DESCRIBE(MainUnionRoomList, (MainCoopRoomList_Simple))
};

} // namespace game
