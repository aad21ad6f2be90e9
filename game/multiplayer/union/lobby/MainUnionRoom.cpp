/*
 * Runs the lobby of a room, from entering it to leaving it or starting the quest. `Init` resets
 * the state and starts `CoInit`, which creates the windows, joins the room and holds the page back
 * until the first connection is made. `SetUser` turns the server's view of the room into
 * `listUser`, the state that the nodes, the buttons and the member checks read. `line` holds what
 * belongs to this connection, while `Session()` holds what other pages share. Leaving closes or
 * releases the windows before the base page exits.
 */
#include "game/multiplayer/union/lobby/MainUnionRoom.h"

#include "engine/ui/Text.h"
#include "game/core/state/AppSetting.h"
#include "game/core/state/Share.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/multiplayer/union/UnionPage.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/multiplayer/union/home/MainUnionSetRoomWindow.h"
#include "game/multiplayer/union/lobby/MainUnionRoomButton.h"
#include "game/multiplayer/union/lobby/MainUnionRoomNode.h"
#include "game/multiplayer/union/lobby/MainUnionRoomNotice.h"
#include "game/multiplayer/union/lobby/MainUnionRoomPartyWindow.h"
#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/net/messages/coop/RoomMessages.h"
#include "game/party/windows/PartyTotals.h"
#include "game/social/common/Confirm.h"
#include "game/social/invite/InviteWindow2.h"
#include "game/social/stamps/StampWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

using namespace UnionBattle;

// Lines the units up by their positions. Without any, the summons are left out too.
RoomParty GetRoomParty(const ReceiveParty& received)
{
    RoomParty party;
    for (int place = 0; place < Party::UNIT_SLOTS; ++place) {
        // Entries may be null or carry no unit, so both are tested before the position. If two
        // units claim one place, the first in the list is taken.
        const auto found = std::ranges::find_if(received.units,
            [place](const auto& unit) { return unit && unit->masterId != 0 && unit->PartyIndex() == place; });
        // A place without a unit is set too, with null, so every place of the party is written.
        party.SetOtherUnitInfo(found == received.units.end() ? nullptr : *found, place);
    }
    // A party with units but without a summon or support gets an empty one in its place.
    if (std::ranges::any_of(received.units, [](const auto& unit) { return unit != nullptr; })) {
        party.summon = received.summon.value_or(NetParty::Summon());
        party.support = received.support.value_or(NetParty::Summon());
    }
    return party;
}

RoomParam GetRoomParam(const ReceiveUser& received, int index, bool isMyself)
{
    const User& user = received.user;
    const RoomParty party = GetRoomParty(received.party);
    PartyTotals totals;
    // Each unit is dereferenced untested, so the party must hold an object for an empty place as
    // well.
    for (const auto& unit : party.units)
        totals.Add(unit->chara.hp, unit->chara.attack);
    return {.index = index,
        .rank = user.rank,
        .partnerId = user.partnerUnitMId,
        .userId = user.uniqueId,
        .userName = user.name,
        .friendShip = user.friendShip,
        .party = party,
        .flagMySelf = isMyself,
        .status = user.userStatus,
        .power = totals.Power()};
}

bool IsChoosing(const RoomParam& member)
{
    return member.status == UserStatus::SUPPORT_SELECT;
}

} // namespace

REGISTER(MainUnionRoom)

void MainUnionRoom::Init(PageParam param)
{
    // Ends the status calls that `RoomEntry::GoChooseSupport` began while the support was chosen.
    Session().FinishStatusAPI();
    Share::Get().appSetting->SleepDisable();
    // Replaces the whole state, so nothing of an earlier room remains, such as a pending stamp or
    // a start already under way.
    line = {.sessionId = Session().roomData.sessionId};
    // Empty entries need their index too, because `UpdateNode` uses it to find the node.
    for (int index = 0; index < ROOM_USER_COUNT; ++index)
        listUser[index] = {.index = index};
    Show(obj);
    Run(CoInit(std::move(param)));
}

Task MainUnionRoom::CoInit(PageParam param)
{
    // Comes first, as the steps that follow use the windows and the list of users may be drawn at
    // any time after.
    co_await CoCreateWindows();
    notice->Init();
    DrawRoom();
    // A host is in the room already and skips the request; for a guest its answer decides whether
    // the lobby can be used.
    const bool hasJoined = IsHost() || co_await CoSendRoomSetSupport(line.sessionId);
    if (hasJoined) {
        StartPoll(0);
        // Keeps the page from appearing before the first connection has been made.
        co_await Until([this] { return line.isInitConnect; });
    }
    RaiseUpper();
    BasePage::Init(param);

    // Waits for the page change to end, since `QuitTo` below would start another one.
    co_await While([this] { return mainManager->main->IsMoving(); });
    // After a failed join the page still finishes its entrance and then goes home. If the quest
    // has already started, the room's status is not checked here.
    if (!hasJoined)
        QuitTo(SubPage::UnionBattleHome);
    else if (line.status != InRoomStatus::STARTED)
        CheckRoomStatus();
}

Task MainUnionRoom::CoCreateWindows()
{
    co_await windowParty->CoInit(*this);
    co_await windowSetRoom->CoInit(mainManager);
    windowSetRoom->SettingInRoom(IsHost());

    windowInvite2 = co_await mainManager->mainShare->CoCreate<InviteWindow2>();
    windowInvite2->Init(*mainManager);
    windowStamp = co_await mainManager->mainShare->CoCreate<StampWindow>();
    windowStamp->Host().SetParent(stampRoot);
    windowStamp->Init(Guard(this, [this](int id) { Callback_Stamp(id); }));
    // The index is looked up at each call, not captured, because `SetUser` may move the player to
    // another slot.
    windowStamp->RegisterCloseFlagEvent([this] { return nodes.at(Session().myself.index)->IsStampLocked(); });
}

void MainUnionRoom::Exit(PageParam param)
{
    Run(CoExit(std::move(param)));
}

Task MainUnionRoom::CoExit(PageParam param)
{
    co_await windowParty->CoForceClose();
    // A hidden window is skipped; for an open one the task waits until it has closed, before the
    // base page exits.
    if (windowSetRoom->GetState() != UIWindowBase::State::HIDE) {
        Signal closed;
        windowSetRoom->Close(closed, false);
        co_await closed;
    }
    // Either may still stand open, and the marks of who was invited are this room's.
    mainManager->mainShare->Release<InviteWindow2>();
    mainManager->mainShare->Release<StampWindow>();
    LowerUpper();
    BasePage::Exit(param);
}

void MainUnionRoom::Dispose()
{
    // Stopped first, so no running task touches the notice or the page after their release.
    StopTasks();
    notice->Release();
    BasePage::Dispose();
}

MainUnion& MainUnionRoom::Session() const
{
    return MainUnion::Get(*mainManager->main);
}

bool MainUnionRoom::IsHost() const
{
    return Session().myself.IsHost();
}

void MainUnionRoom::DrawRoom()
{
    const RoomData& room = Session().roomData;
    textTitle->text = room.title;
    DrawRoomId();
    banner->Draw(room.unionId);
    button->Init(IsHost());
    UpdateNode();
}

void MainUnionRoom::DrawRoomId()
{
    textRoomId->text = fmt::format("ルームID：{}", Session().roomData.roomId);
}

void MainUnionRoom::SetUser(const UnionReceiveRoomInfo& room)
{
    // Both facts are about the old list, so they are taken before the loop overwrites it.
    const bool wasIn = std::ranges::any_of(listUser, &RoomParam::flagMySelf);
    const bool wasWaiting = std::ranges::any_of(listUser, IsChoosing);
    std::vector<ReceiveUser> users = room.receiveUserList;
    // Brings the list to the room's size: missing users become empty ones, so each slot is
    // rewritten and someone who has left disappears.
    users.resize(ROOM_USER_COUNT);
    for (int index = 0; index < ROOM_USER_COUNT; ++index) {
        listUser[index] = GetRoomParam(users[index], index, index == room.mySelfIndex);
        // The server decides the player's slot. Stamps and their lock look up the player's node by
        // this index.
        if (listUser[index].flagMySelf)
            Session().myself.index = index;
    }
    // Announces the moment when a full room has stopped waiting. If the last member to choose a
    // support is done, the notice comes once, as the next update finds nobody choosing before it.
    // The player's first update gives none, because `Init` has emptied the list.
    if (wasIn && wasWaiting && EntryUserNum() == ROOM_USER_COUNT && std::ranges::none_of(listUser, IsChoosing))
        notice->Notice();
    UpdateNode();
    for (int index = 0; index < ROOM_USER_COUNT; ++index)
        nodes.at(index)->SetStamp(users[index].user.stampId);
    // The stamp that `Callback_Stamp` left here is cleared after an update, so it does not linger
    // for the following one.
    line.stampId = 0;
}

void MainUnionRoom::UpdateNode()
{
    for (const RoomParam& member : listUser)
        nodes.at(member.index)->UpdateNodeIcon(*mainManager, member);
    // One member still choosing a support is enough for the buttons to be drawn in that state.
    button->SetAlpha(std::ranges::any_of(listUser, IsChoosing));
}

int MainUnionRoom::EntryUserNum() const
{
    // A user id of 0 marks an empty slot, so the count is the room's size less those.
    return ROOM_USER_COUNT - static_cast<int>(std::ranges::count(listUser, 0, &RoomParam::userId));
}

void MainUnionRoom::QuitTo(SubPage page)
{
    // Cleared before the page changes, so the session no longer refers to the room being left.
    Session().roomData.sessionId = 0;
    mainManager->main->SetPage(page, {}, FadeType::Page, Main::HistoryType::None);
}

bool MainUnionRoom::Kick(const RoomParam& member)
{
    // `member` may date from before the last update. If user 7 was shown in a slot that user 9
    // holds now, the ids differ, nobody is removed and the caller gets false.
    const bool isStillIn = listUser.at(member.index).userId == member.userId;
    // Removes by user id, not by slot, since the slot may change hands while the task runs.
    if (isStillIn)
        Run(CoKick(member.userId));
    return isStillIn;
}

void MainUnionRoom::OnClickBack()
{
    // Ignored once a start is under way, or when the player has no role in a room.
    if (line.battleStartInfo == BattleStartInfo::None && Session().myself.state != MyselfInfo::State::NONE)
        Run(CoAskToLeave());
}

Task MainUnionRoom::CoAskToLeave()
{
    if (co_await CoConfirm(
            IsHost() ? "ルームが解散されます\nよろしいですか？" : "ルームを退出します\nよろしいですか？"))
        co_await CoLeaveRoom();
}

Task MainUnionRoom::CoClickQuestStartButton()
{
    // A second tap during a start does nothing.
    if (line.battleStartInfo != BattleStartInfo::None)
        co_return;
    // A full room starts at once; with a slot free the player must agree first, and refusing
    // leaves all as it was.
    if (EntryUserNum() == ROOM_USER_COUNT)
        PlaySound("OK2");
    else if (!co_await CoConfirm("メンバーが全員揃っていませんが\n出発しますか？"))
        co_return;
    co_await CoConnectClose();
}

void MainUnionRoom::OnClickSlot(int index)
{
    // An empty slot has no party to show.
    if (listUser.at(index).userId != 0)
        windowParty->Open(listUser[index]);
}

void MainUnionRoom::OnClickStampButton()
{
    windowStamp->CheckOpenClose();
}

void MainUnionRoom::Callback_Stamp(int id)
{
    // Kept for the connection, and drawn on the player's own node at once, without waiting for an
    // update.
    line.stampId = id;
    nodes.at(Session().myself.index)->SetStamp(id);
}

void MainUnionRoom::OnClickCopyButton()
{
    // Copies the bare number, without the label that `DrawRoomId` puts before it.
    Obx::ClipBoard::SetClipBoard(std::to_string(Session().roomData.roomId));
    Tell("ルームIDをコピーしました");
}

void MainUnionRoom::OnClickInviteButton()
{
    // The window reports its tab; `CoInvite` needs to know only whether the ids are groups or
    // friends.
    const auto invite = [this](std::vector<int64_t> ids, InviteWindow2::Tab tab, OnInvited invited) {
        Run(CoInvite(std::move(ids), tab == InviteWindow2::Tab::Group, std::move(invited)));
    };
    const RoomDetail& detail = Session().roomData.detail;
    // The window opens on friends. The two flags come from the session's room, not from the
    // window's last use.
    windowInvite2->Open(
        InviteWindow2::Tab::Friend, Guard(this, invite), detail.isBulkInviteFriend, detail.isBulkInviteGroup);
}

void MainUnionRoom::OnClickDetailButton()
{
    // The changed settings are sent from the window's callback, so opening it changes nothing by
    // itself.
    windowSetRoom->Open([this] { Run(CoUpdateSettings()); });
}

} // namespace game
