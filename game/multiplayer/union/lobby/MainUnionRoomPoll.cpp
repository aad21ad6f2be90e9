// The room's exchange with the server: the poll, and whatever a member or the host asks for.
#include "game/multiplayer/union/lobby/MainUnionRoom.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/framework/kro/Debug.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/home/MainUnionSetRoomWindow.h"
#include "game/multiplayer/union/lobby/MainUnionRoomButton.h"
#include "game/multiplayer/union/model/UnionTexts.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"

namespace game {

using namespace UnionBattle;

// The battle waits for every request made here.
template <class Send>
TaskOf<Network::ReplyTo<Send>> MainUnionRoom::CoAsk(Send request)
{
    constexpr bool IS_POLL = std::is_same_v<Send, SendUnionRoomStatus> || std::is_same_v<Send, SendUnionRoomGet>;
    if (!IS_POLL)
        line.isEnding = false; // the player could touch a button, so no dialog stands any more
    // At most four requests are out at once, and a fifth waits here until one is answered.
    co_await Until([this] { return line.requestsOut < MOST_REQUESTS; });
    ++line.requestsOut;
    // Filled in only after the wait, because a settings change answered meanwhile may have brought
    // a new session id.
    request.sessionId = line.sessionId;
    const auto reply = co_await (IS_POLL ? AskServer(request, Network::MasterDataOnlyFlag, Network::IndicatorId::NONE)
                                         : AskServer(request, Network::CheckNoneFlags));
    // CoQuestStart waits for this count to reach zero, so it must fall once for every rise.
    --line.requestsOut;
    co_return reply;
}

void MainUnionRoom::StartPoll(float waitTime)
{
    line.pollTask.Stop();
    line.pollTask = Run(CoPoll(waitTime));
}

Task MainUnionRoom::CoPoll(float waitTime)
{
    co_await Seconds(waitTime);
    for (;;) {
        // Run gives the request a task of its own, so stopping the poll doesn't cut it off between
        // raising and lowering requestsOut.
        co_await Run(line.isUpdate ? CoRoomGet() : CoRoomStatus());
        co_await Seconds(line.updateTime);
    }
}

Task MainUnionRoom::CoRoomStatus()
{
    SendUnionRoomStatus request;
    request.stampId = line.stampId;
    const UnionReceiveRoomInfo room = (co_await CoAsk(request))->receiveRoomInfo;
    if (room.updateCount != line.updateCount) {
        // A changed count leaves the status unused and cuts the wait to 0, so that CoPoll goes
        // straight on to CoRoomGet. With 4 kept here and 5 in the reply, the full read follows at
        // once and stores the room's new count.
        line.updateTime = 0;
        line.isUpdate = true;
        co_return;
    }
    line.updateTime = room.updateTime;
    line.status = room.roomStatus;
    AfterPoll();
}

Task MainUnionRoom::CoRoomGet()
{
    const UnionReceiveRoomInfo room = (co_await CoAsk(SendUnionRoomGet{}))->receiveRoomInfo;
    line.updateCount = room.updateCount;
    line.updateTime = Share::Get().param.mainToGame.unionIntervalTime = room.updateTime;
    line.status = room.roomStatus;
    line.isUpdate = false;
    if (line.status == InRoomStatus::ACCEPTING || line.status == InRoomStatus::STARTED) {
        const RoomDetail before = Session().roomData.detail;
        Session().SetRoomDetail(room.roomDetail);
        Session().roomData.detail.Save(Session().myself.state);
        windowSetRoom->FollowRoom(before);
        SetUser(room);
    }
    AfterPoll();
}

// The first reply is the opening page's to act on.
void MainUnionRoom::AfterPoll()
{
    // exchange returns the old value: the first reply finds false and only sets the flag, and
    // later ones go on to CheckRoomStatus.
    if (std::exchange(line.isInitConnect, true))
        CheckRoomStatus();
}

void MainUnionRoom::CheckRoomStatus()
{
    const auto end = [this](std::string message) { Run(CoEndWith(std::move(message), PageBefore())); };
    const std::string back = IsHost() ? HostBackMessage : GuestBackMessage;
    switch (line.status) {
    // Later replies can report the start again; CoQuestStart lets only the first through.
    case InRoomStatus::STARTED: Run(CoQuestStart()); break;
    case InRoomStatus::BAN: return end(fmt::format("{}\n{}", LeaveHostMessage2, back));
    case InRoomStatus::HOST_LEAVE:
        return end(fmt::format("{}\n{}", IsHost() ? LeaveHostMessage : LeaveHostMessage2, back));
    case InRoomStatus::TIME_OUT: return end(TimeOverMessage);
    default: break;
    }
}

Task MainUnionRoom::CoEndWith(std::string message, SubPage page)
{
    line.pollTask.Stop();
    // Two late replies may both call for an end, but only the first gets its dialog and leads out.
    // The poll is stopped before this check, so it is off either way.
    if (std::exchange(line.isEnding, true))
        co_return;
    co_await Tell(message);
    QuitTo(page);
}

Task MainUnionRoom::CoLeaveRoom()
{
    using enum ReceiveUnionRoomLeave::Result;
    line.pollTask.Stop();
    const auto result = (co_await CoAsk(SendUnionRoomLeave{}))->result;
    // CoAsk cleared isEnding at the start of this request, so if it is set now, a reply came
    // meanwhile and its dialog already leads out. A refused leave likewise yields to a battle that
    // has started, while a granted one still quits.
    const bool isOnTheWay = line.isEnding || (result != SUCCESS && line.battleStartInfo == BattleStartInfo::Start);
    if (isOnTheWay) // by a reply that has come before this one
        co_return;
    if (result == SUCCESS)
        co_return QuitTo(PageBefore());
    if (result == ERROR)
        Tell("討伐開始ボタンが押されたため\n退室に失敗しました");
    // The player stays, so the poll goes on: after a second if the start button barred the way,
    // else at once.
    StartPoll(result == ERROR ? 1 : 0);
}

Task MainUnionRoom::CoKick(int64_t userId)
{
    SendUnionRoomKick request;
    request.userUId = userId;
    co_await CoAsk(request);
}

Task MainUnionRoom::CoUpdateSettings()
{
    const RoomDetail detail = windowSetRoom->Chosen();
    Session().SetRoomDetail(detail);
    SendUnionRoomUpdate request;
    request.limitPower = detail.limitPower;
    request.isKey = detail.isPrivateRoom;
    request.comment = detail.comment;
    const auto reply = co_await CoAsk(request);
    if (reply->subResult == SubResult::BANNED_WORD) {
        co_await CommonDialog().PresetOpenClose(Common::COMMON_TITLE, BannedWordMessage);
        co_return;
    }
    if (reply->subResult != SubResult::SUCCESS)
        co_return Debug::LogWarning(fmt::format("指定されていないものが返ってきた : {}", ToInt(reply->subResult)));

    // Set a second time because a room read answered during the wait may have put the old settings
    // back.
    Session().SetRoomDetail(detail);
    RoomData& room = Session().roomData;
    if (reply->roomId != 0)
        room.roomId = reply->roomId;
    // Zero means no new id. Requests use the copy in line and the battle gets the one in roomData,
    // so both must change together.
    if (reply->sessionId != 0)
        room.sessionId = line.sessionId = reply->sessionId;
    DrawRoomId();
}

Task MainUnionRoom::CoInvite(std::vector<int64_t> ids, bool isGuild, OnInvited invited)
{
    if (isGuild) {
        SendUnionRoomInviteGuild request;
        // A guild invitation takes its id from the first entry, so the list must not be empty. The
        // callback gets that id back, or 0 when members were invited singly.
        request.inviteId = static_cast<int>(ids.at(0));
        invited((co_await CoAsk(request))->inviteList, request.inviteId);
    } else {
        SendUnionRoomInvite request;
        request.inviteList = std::move(ids);
        invited((co_await CoAsk(request))->inviteList, 0);
    }
}

Task MainUnionRoom::CoConnectClose()
{
    line.battleStartInfo = BattleStartInfo::OnButton;
    button->SetQuestStartButtonEnabled(false);
    SendUnionRoomClose request;
    // Lets the server notice that the host's view is out of date: if this says 3 and the room
    // holds 4, DIFF_ENTRY_NUM comes back.
    request.entryUserNum = EntryUserNum();
    const CloseResult result = (co_await CoAsk(request))->result;
    if (result == CloseResult::SUCCESS2 || line.battleStartInfo == BattleStartInfo::Start || line.isEnding)
        co_return;
    if (result == CloseResult::UNKOWN_ROOM)
        co_return co_await CoEndWith("ルームは解散されています\nボス選択画面に戻ります", SubPage::CoopBossList);

    // After SUCCESS the start itself comes through the poll, once its read finds STARTED, so the
    // button stays off. After DIFF_ENTRY_NUM the same read fetches the members anew, and the host
    // may press again.
    if (result == CloseResult::SUCCESS || result == CloseResult::DIFF_ENTRY_NUM) {
        line.isUpdate = true;
        StartPoll(0);
    }
    if (result == CloseResult::SUCCESS)
        co_return;
    line.battleStartInfo = BattleStartInfo::None;
    button->SetQuestStartButtonEnabled(true);
    if (result == CloseResult::WAIT)
        Tell("全てのユーザーが\n準備完了になっておりません");
    else if (result == CloseResult::DIFF_ENTRY_NUM)
        Tell("ユーザー人数が更新されました");
}

Task MainUnionRoom::CoQuestStart()
{
    line.pollTask.Stop();
    if (std::exchange(line.battleStartInfo, BattleStartInfo::Start) == BattleStartInfo::Start)
        co_return;
    CommonDialog().ForcedClose();
    // Answers still on the way may change the session, and a leave among them may succeed; the
    // check below then finds no session.
    co_await Until([this] { return line.requestsOut == 0; });
    const RoomData& room = Session().roomData;
    if (room.sessionId == 0) // the player has left meanwhile
        co_return;

    const Party& party = Share::Get().param.party;
    mainManager->main->ChangeSceneUnionBattle(
        {.partyIds = party.edit[party.Current()],
            .supportSummonMasterId = party.support.masterId,
            .supportSummonArousal = party.support.arousal,
            .questId = room.questId,
            .battleId = Tables().GetQuestListDataTable().At(room.questId).battle_id,
            .partyNo = party.Current() + 1,
            .questType = QuestType::Union},
        room.sessionId, IsHost());
}

} // namespace game
