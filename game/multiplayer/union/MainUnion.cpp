#include "game/multiplayer/union/MainUnion.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/Main.h"

namespace game {

MainUnion& MainUnion::Get(Main& main)
{
    if (!Main::GetCookie<MainUnion>())
        Main::EditCookie<MainUnion>().Clear();
    return *Main::GetCookie<MainUnion>();
}

void MainUnion::Clear()
{
    const UnionBattle::RoomDetail& last = Share::Get().param.unionRoom.detail;
    *this = {};
    roomData.detail = {.limitPower = last.limitPower,
        .comment = last.comment,
        .isPrivateRoom = last.isPrivateRoom,
        .isBulkInviteFriend = last.isBulkInviteFriend,
        .isBulkInviteGroup = last.isBulkInviteGroup};
}

} // namespace game
