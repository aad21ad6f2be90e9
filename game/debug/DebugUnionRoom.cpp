/*
 * Takes a co-op room from its creation or search to the start of the quest, asking the server at
 * each stage. The window's buttons go through Begin, which allows one run at a time; CoProvideRoom
 * instead supplies a room to a battle and sets doBattle. Host and guest both end up in
 * CoAwaitStart, which polls the room's status until it has started and then calls QuestStart.
 * SessionId, RoomId and QuestId must be filled in before that wait. QuestStart writes the battle's
 * data, then enters the battle, clears it quickly, or leaves the rest to the caller.
 */
#include "game/debug/DebugUnionRoom.h"

#include "engine/format/Numbers.h"
#include "engine/scene/Object.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(DebugUnionRoom)

namespace {

using namespace UnionBattle;
using UnionState = ReceiveCoopUpdate::UnionState;

// These three lists are indexed by the number of the enum value, so their order must follow the
// enums.
constexpr std::array ROOM_STATUSES{"ACCEPTING", "STARTED", "BAN", "HOST_LEAVE", "TIME_OUT"};
constexpr std::array CLOSE_RESULTS{"SUCCESS", "SUCCESS2", "WAIT", "UNKOWN_ROOM", "DIFF_ENTRY_NUM"};
constexpr std::array UNION_STATES{"Battle", "Success", "Failure", "Timeout", "HostRitere", "HostTimeout"};

std::string NameIn(std::span<const char* const> names, auto value)
{
    // A negative value becomes a huge index and so falls back to its number, like one past the
    // end: 7 among five names gives "7".
    const auto index = static_cast<size_t>(value);
    return index < names.size() ? names[index] : std::to_string(ToInt(value));
}

void TellError(std::string message)
{
    CommonDialog().PresetOpenOk("エラー", std::move(message));
}

// Send may be named alone, and a default request is made, or be deduced from a request that is
// already filled in.
template <class Send>
auto AskAbout(int64_t sessionId, Send request = {})
{
    request.sessionId = sessionId;
    return AskServer(request, Network::CheckNoneFlags);
}

// The server starts no room whose host counts other members than it does.
TaskOf<int> CoCountMembers(int64_t sessionId)
{
    const auto reply = co_await AskAbout<SendUnionRoomGet>(sessionId);
    const auto isThere = [](const ReceiveUser& member) { return member.user.uniqueId != 0; };
    co_return static_cast<int>(std::ranges::count_if(reply->receiveRoomInfo.receiveUserList, isThere));
}

} // namespace

Task DebugUnionRoom::CoProvideRoom(Object& host)
{
    DebugUnionRoom& room = host.FindOrAdd<DebugUnionRoom>();
    room.doBattle = true;
    room.QuestId = Share::Get().param.mainToGame.questId;
    if (co_await Api().CoLogin(true))
        co_await room.CoCreateStatusClose();
}

void DebugUnionRoom::OpenDebugWindow(MainManager* manager)
{
    // An earlier run could go on writing RoomId and QuestId, so it is stopped before they are
    // reset.
    run.Stop();
    mainManager = manager;
    RoomId = QuestId = 0;
    field->SetText("");
    Show(obj);
}

void DebugUnionRoom::Close()
{
    if (!run.IsRunning())
        Hide(obj);
}

void DebugUnionRoom::DoCreate(bool quick)
{
    Begin(quick, CoCreateStatusClose());
}

void DebugUnionRoom::DoFindById(bool quick)
{
    Begin(quick, CoFindByIdJoinStatus(ParseInt(field->GetText()).value_or(0)));
}

void DebugUnionRoom::Begin(bool quick, Task task)
{
    if (run.IsRunning())
        return;
    isQuickClear = quick;
    // Text that is no number leaves QuestId as it was.
    QuestId = ParseInt(questField->GetText()).value_or(QuestId);
    run = Run(std::move(task));
}

Task DebugUnionRoom::CoSendSupportList()
{
    SendSupportList request;
    request.questType = SupportType::UNION;
    const auto reply = co_await AskServer(request, Network::CheckNoneFlags);
    Party& party = Share::Get().param.party;
    party.ClearSupport();
    // Takes the first summon of the first element that has one. If none has, the support stays
    // cleared.
    for (const auto& [element, summons] : reply->data.summonInfoList) {
        if (!summons.empty()) {
            party.support = {summons[0]->masterId, summons[0]->arousal, summons[0]->userId};
            break;
        }
    }
}

Task DebugUnionRoom::CoCreateStatusClose()
{
    // Goes round again just for doBattle, when a room ended without starting; the next round opens
    // a new room. A refused creation or a true from CoAwaitStart ends the loop.
    for (;;) {
        co_await CoSendSupportList();
        const auto reply = co_await CoSendRoomCreate({.questId = QuestId,
            .difficulty = Difficulty::NORMAL,
            .detail = {.limitPower = 0, .comment = "誰でもOK!"}});
        if (reply->subResult != SubResult::SUCCESS)
            co_return TellError("SubResult." + NameOf(reply->subResult));
        RoomId = reply->roomId;
        SessionId = reply->sessionId;
        if (co_await CoAwaitStart(true) || !doBattle)
            co_return;
    }
}

Task DebugUnionRoom::CoFindByIdJoinStatus(int roomId)
{
    const FoundRooms found = co_await CoSendRoomFindById(roomId);
    foundText->text =
        found.empty() ? "<color=red>※部屋が見つかりません※</color>" : "<color=black>※部屋に参加しました※</color>";
    if (found.empty())
        co_return;
    SessionId = found[0].sessionId;
    // The room's quest replaces the one typed into the window.
    QuestId = found[0].questId;
    const std::optional<int> joined = co_await CoCheckEntryRoom(SessionId);
    if (!joined)
        co_return;
    RoomId = *joined;
    co_await CoSendSupportList();
    if (co_await CoSendRoomSetSupport(SessionId))
        co_await CoAwaitStart(false);
}

TaskOf<bool> DebugUnionRoom::CoAwaitStart(bool isHost)
{
    TaskHandle notice;
    for (bool isAnnounced = false, isClosed = false;;) {
        const InRoomStatus status = (co_await AskAbout<SendUnionRoomStatus>(SessionId))->receiveRoomInfo.roomStatus;
        if (status == InRoomStatus::STARTED)
            break;
        if (status != InRoomStatus::ACCEPTING) {
            if (doBattle)
                Debug::LogError("#ERR 開発用のエラー回避 " + NameIn(ROOM_STATUSES, status));
            else
                TellError("RoomStatus." + NameIn(ROOM_STATUSES, status));
            co_return false;
        }
        if (!std::exchange(isAnnounced, true))
            notice = Run(CoAnnounceRoom(isHost));
        // The host closes entry once the announcement has ended, which in the window means after
        // its message was answered.
        if (isHost && !isClosed && notice.HasEnded()) {
            SendUnionRoomClose request;
            // Counted afresh for each try: if a third member joins after two were counted, the
            // server can answer DIFF_ENTRY_NUM, and the next try, two seconds later, sends 3.
            request.entryUserNum = co_await CoCountMembers(SessionId);
            const CloseResult result = (co_await AskAbout(SessionId, request))->result;
            // Skips the wait, so the status that tells of the start is read at once.
            if ((isClosed = result == CloseResult::SUCCESS))
                continue;
            if (result != CloseResult::WAIT && result != CloseResult::DIFF_ENTRY_NUM) {
                TellError("CloseResult." + NameIn(CLOSE_RESULTS, result));
                // True although nothing started: false would make CoCreateStatusClose open another
                // room when doBattle is set.
                co_return true;
            }
        }
        co_await Seconds(2);
    }
    co_await QuestStart(isHost);
    co_return true;
}

Task DebugUnionRoom::CoAnnounceRoom(bool isHost)
{
    Obx::ClipBoard::SetClipBoard(std::to_string(RoomId));
    const std::string room = fmt::format("部屋ID: {}\n", RoomId), wait = room + "ホストが出発するまで\n待ってください";
    // This one message is awaited, which holds back the closing of the room in CoAwaitStart.
    if (isHost && !doBattle)
        co_await Tell(room + "ウィンドウ出したあとに\n"
            + (isQuickClear ? "OK押したら開始します\n即クリア用です" : "OK押したらバトルへ\n進みます"));
    else if (!isHost && isQuickClear)
        Tell(wait + "\n即クリア用です");
    else if (!isHost)
        Debug::LogWarning("#### 確認：" + wait);
}

Task DebugUnionRoom::QuestStart(bool isHost)
{
    Share& share = Share::Get();
    const Party& party = share.param.party;
    // The quest must be in the table, as At looks it up. partyNo counts from 1, so a current party
    // of 0 is sent as 1.
    const QuestStartData start{.partyIds = party.edit[party.Current()],
        .supportSummonMasterId = party.support.masterId,
        .supportSummonArousal = party.support.arousal,
        .questId = QuestId,
        .battleId = Tables().GetQuestListDataTable().At(QuestId).battle_id,
        .partyNo = party.Current() + 1,
        .questType = QuestType::Union};
    SetBattleData(start);
    share.saveQB.questId = QuestId;
    share.saveQB.battleId = start.battleId;
    share.saveQB.unionSessionId = share.param.mainToGame.unionSessionId = SessionId;
    share.saveQB.host = share.param.mainToGame.unionHost = isHost;
    // Here the caller of CoProvideRoom goes on by itself with the data set above.
    if (doBattle)
        co_return;
    if (!mainManager)
        TellError("MainManager初期化忘れてます");
    else if (isQuickClear)
        co_await CoQuickClear();
    else
        mainManager->main->ChangeSceneUnionBattle(start, SessionId, isHost);
}

Task DebugUnionRoom::CoQuickClear()
{
    // Not awaited, so the updates go out while the message is open.
    Tell("クリアするのに時間かかります");
    SendCoopUpdate blow;
    blow.totalHp = 9999;
    blow.totalDamage = 999'999'999;
    UnionState state = (co_await AskAbout<SendCoopStart>(SessionId))->update.unionState;
    while (state == UnionState::Battle) {
        co_await Seconds(0.25);
        state = (co_await AskAbout(SessionId, blow))->unionState;
    }
    // On another outcome the window stays open behind the error, and the result page isn't
    // entered.
    if (state != UnionState::Success)
        co_return TellError("UnionState." + NameIn(UNION_STATES, state));
    Hide(obj);
    mainManager->main->SetPage(SubPage::UnionResult, {}, FadeType::Screen);
}

} // namespace game
