/*
 * Keeps the one record of the player's room among the page cookies and refreshes its status by
 * polling the server. Get makes the record on first use and fills it through Clear, which brings
 * back the settings of the last room hosted. SetQuest adds the boss and the costs, and the polling
 * writes only roomStatus.
 */
#include "game/multiplayer/union/MainUnion.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/ui/framework/Main.h"

namespace game {
namespace {

using namespace UnionBattle;

// Asks at once, then waits as many seconds as the last reply told. The loop has no end of its own
// and must be stopped from outside. The cookie is looked up after each reply, so no reference to
// it is held across a wait.
Task CoPollStatus(int64_t sessionId)
{
    SendUnionRoomStatus request;
    request.sessionId = sessionId;
    for (float updateTime = 0;;) {
        co_await Seconds(updateTime);
        const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag, Network::IndicatorId::NONE);
        Main::EditCookie<MainUnion>().roomStatus = reply->receiveRoomInfo.roomStatus;
        updateTime = reply->receiveRoomInfo.updateTime;
    }
}

} // namespace

MainUnion& MainUnion::Get(Main& main)
{
    if (!Main::GetCookie<MainUnion>())
        Main::EditCookie<MainUnion>().Clear();
    return *Main::GetCookie<MainUnion>();
}

void MainUnion::Clear()
{
    // Stops the polling before the record that holds its handle is replaced; only roomStatus is
    // carried over.
    statusAPI.Stop();
    *this = {.roomStatus = roomStatus};
    SetRoomDetail(Share::Get().param.unionRoom.detail);
}

void MainUnion::SetRoomDetail(const RoomDetail& from)
{
    RoomDetail& detail = roomData.detail;
    detail.limitPower = from.limitPower;
    detail.comment = from.comment;
    detail.isPrivateRoom = from.isPrivateRoom;
    detail.isBulkInviteFriend = from.isBulkInviteFriend;
    detail.isBulkInviteGroup = from.isBulkInviteGroup;
}

void MainUnion::SetQuest(int questId, Difficulty difficulty)
{
    // The lookup raises before anything is written, so an unknown quest leaves the room as it was.
    const QuestListData& quest = Tables().GetQuestListDataTable().At(questId);
    const UnionQuest costs = UnionQuest::Of(quest);
    SetBoss(quest.union_id);
    roomData.questId = questId;
    roomData.title = quest.title;
    roomData.difficulty = difficulty;
    RoomDetail& detail = roomData.detail;
    detail.useAp = costs.needAp;
    detail.itemId = costs.needItem1.id;
    detail.itemNum = costs.needItem1.num;
    detail.itemId2 = costs.needItem2.id;
    detail.itemNum2 = costs.needItem2.num;
}

void MainUnion::SetBoss(int unionId)
{
    roomData.unionId = unionId;
    bossElement = GetEnemyElement(unionId);
}

void MainUnion::CallStatusAPI(Main& main)
{
    if (IsCalledStatusAPI())
        return;
    // Drops the status of an earlier room, which would otherwise stand until the first reply.
    roomStatus = InRoomStatus::ACCEPTING;
    statusAPI = main.Run(CoPollStatus(roomData.sessionId));
}

void MainUnion::FinishStatusAPI()
{
    if (!IsCalledStatusAPI())
        return;
    statusAPI.Stop();
    roomStatus = InRoomStatus::ACCEPTING;
}

} // namespace game
