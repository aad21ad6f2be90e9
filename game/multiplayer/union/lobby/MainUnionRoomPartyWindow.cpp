/*
 * Shows the copy of one member's record that Open takes, and opens detail windows for what is
 * pressed in it. CoInit must have finished first, since it sets the lobby and creates those
 * windows. The copy stays the same while the lobby changes its slots, so a kick names the member
 * on show, and the lobby answers whether that member is still there.
 */
#include "game/multiplayer/union/lobby/MainUnionRoomPartyWindow.h"

#include "engine/text/Markup.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/lobby/MainUnionRoom.h"
#include "game/party/windows/PartyWindow.h"
#include "game/party/windows/SupportSummonWindow.h"
#include "game/social/common/Confirm.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainUnionRoomPartyWindow)

Task MainUnionRoomPartyWindow::CoInit(Ref<MainUnionRoom> lobby)
{
    room = lobby;
    unitDetail = co_await UnitDetailWindow::CoCreate(room->mainManager);
    summonDetail = co_await room->mainManager->mainShare->CoCreate<SummonDetailWindow>();
    co_await partyWindow->CoInit(room->mainManager);
    co_await supportSummonWindow->CoInit(room->mainManager);
    // The party's summon and the support summon open the same detail window, so they share one
    // handler.
    const auto onSummon = [this](int summonId, int arousal) { OnSummonDetailWindow(summonId, arousal); };
    partyWindow->unitPressEvent.Set([this](int, int arrayIndex) { OnUnitDetailWindow(arrayIndex); });
    partyWindow->summonPressEvent.Set(onSummon);
    supportSummonWindow->summonPressEvent.Set(onSummon);
}

void MainUnionRoomPartyWindow::Open(const UnionBattle::RoomParam& member)
{
    // SetParty and later presses read this copy and follow its party pointer, so a slot without a
    // party must not be opened.
    roomParam = member;
    SetActive(buttonKick, room->IsHost() && !member.flagMySelf);
    UIWindowBase::Open();
    SetParty();
}

void MainUnionRoomPartyWindow::SetParty()
{
    const UnionBattle::RoomParty& party = *roomParam.party;
    std::vector<OtherUnitInfo> units;
    for (const auto& unit : party.units)
        units.push_back(*unit);
    partyWindow->OtherPartyUpdate(fmt::format("{}　RANK {}", roomParam.userName, roomParam.rank), units,
        party.summon.masterId, party.summon.arousal, roomParam.friendShip == FriendShip::FRIEND, roomParam.flagMySelf);
    // The friend and group flags of the support are taken only for the player's own party; others
    // get those of an empty Support.
    const Party::Support lent = roomParam.flagMySelf ? Share::Get().param.party.support : Party::Support();
    supportSummonWindow->SetOther(party.support.masterId, party.support.arousal, lent.isFriend, lent.isGroupMember);
}

void MainUnionRoomPartyWindow::OnUnitDetailWindow(int arrayIndex)
{
    unitDetail->OpenUnitDetailWindow(*roomParam.party->units.at(arrayIndex));
}

void MainUnionRoomPartyWindow::OnSummonDetailWindow(int summonId, int arousal)
{
    summonDetail->OpenNotHaveSummonDetailWindow(summonId, *room->mainManager, arousal);
}

Task MainUnionRoomPartyWindow::CoClickKick()
{
    if (!co_await CoConfirm("このプレイヤーを強制退室させます\n本当によろしいですか？"))
        co_return;
    // The name is the member's own text, so Literal keeps signs in it from being read as markup.
    const std::string name = Literal(roomParam.userName);
    co_await Tell(name + (room->Kick(roomParam) ? "さんを\nキックしました" : "さんは\nすでに退室しております"));
    Close();
}

Task MainUnionRoomPartyWindow::CoForceClose()
{
    if (GetState() == State::HIDE)
        co_return;
    // The details lie on top and go first. The window itself is closed only when its signal fires,
    // so the caller can go on after that.
    co_await unitDetail->CoForceClose();
    if (summonDetail->GetState() != State::HIDE)
        summonDetail->OnClickClose();
    Signal closed;
    Close(closed, false);
    co_await closed;
}

} // namespace game
