// A member's party and support summon. A long press shows the details of either, and the host may put the member out.
#pragma once

#include "game/model/union/UnionUser.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class MainUnionRoom;
class PartyWindow;
class SummonDetailWindow;
class SupportSummonWindow;
class UnitDetailWindow;

class MainUnionRoomPartyWindow : public UIWindowBase {
public:
    Task CoInit(Ref<MainUnionRoom> lobby);
    void Open(const UnionBattle::RoomParam& member);
    Task CoForceClose(); // with the details that lie over it

private:
    void SetParty();
    void OnUnitDetailWindow(int arrayIndex);
    void OnSummonDetailWindow(int summonId, int arousal);
    Task CoClickKick();

    Ref<PartyWindow> partyWindow;
    Ref<SupportSummonWindow> supportSummonWindow;
    Ref<Object> buttonKick;

    Ref<MainUnionRoom> room;
    Ref<UnitDetailWindow> unitDetail;
    Ref<SummonDetailWindow> summonDetail;
    UnionBattle::RoomParam roomParam;

    DESCRIBE(MainUnionRoomPartyWindow, (UIWindowBase), partyWindow, supportSummonWindow, buttonKick, CoClickKick)
};

} // namespace game
