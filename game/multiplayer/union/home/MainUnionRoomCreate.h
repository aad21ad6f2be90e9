// The page UnionBattleRoomSelectHost: the host's settings and party, before the room exists.
#pragma once

#include "game/multiplayer/union/UnionPage.h"

namespace game {

class MainUnionSetRoomWindow;
class RestrictionObject;
class RoomPartyPanel;

class MainUnionRoomCreate : public UnionPage {
public:
    void Dispose() override;

private:
    Task CoLoad() override;
    void OnClick_Reset();
    Task CoClickCreateRoom();

    Ref<MainUnionSetRoomWindow> windowSetRoom;
    Ref<RestrictionObject> restrictionObject;
    Ref<RoomPartyPanel> partyPanel;

    DESCRIBE(MainUnionRoomCreate, (UnionPage), windowSetRoom, restrictionObject, partyPanel, OnClick_Reset,
        CoClickCreateRoom)
};

} // namespace game
