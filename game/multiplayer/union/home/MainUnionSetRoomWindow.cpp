/*
 * Shows the session's room settings and tells whether they have been changed. UpdateDetail writes
 * settings into the controls and Chosen reads them back; CallbackUpdateCheck compares that reading
 * with the room's own detail to enable the change button. CoInit must run first, since it sets the
 * manager through which Room finds the data and fills the list of power limits. Confirmed settings
 * are not written to the room here: `onChanged` is called, and its owner can fetch them with
 * Chosen.
 */
#include "game/multiplayer/union/home/MainUnionSetRoomWindow.h"

#include "engine/controls/InputField.h"
#include "engine/controls/Toggle.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/kinds/BattlePowerRank.h"
#include "game/framework/obx/ObxExtensions.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/social/common/PlayerText.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/lists/DropListEx.h"

namespace game {
namespace {

using UnionBattle::RoomDetail;

constexpr int LONGEST_COMMENT = 40;

// From no limit to the strongest rank.
std::vector<std::string> PowerLimits()
{
    std::vector<std::string> limits = {"制限なし"};
    // Entry 0 is ANY_POWER and each later entry is one rank value lower, down to rank 0 at index
    // ANY_POWER. UpdateDetail and Chosen convert with ANY_POWER minus the index, so this order
    // must not change alone.
    for (int rank = RoomDetail::ANY_POWER - 1; rank >= 0; --rank)
        limits.push_back(fmt::format("戦闘力ランク{}以上", NameOf(static_cast<BattlePowerRank>(rank))));
    return limits;
}

std::string ItemCount(int count)
{
    return fmt::format("<size=16px>x</size><size=20px>{}</size>", count);
}

} // namespace

REGISTER(MainUnionSetRoomWindow)

Task MainUnionSetRoomWindow::CoInit(Ref<MainManager> manager)
{
    mainManager = manager;
    TakeOnlyWords(*inputField, LONGEST_COMMENT);
    // The object is shown while the list is set up and then put back as it was: open as a form,
    // hidden as a pop-up.
    const bool standsOpen = obj->IsActive();
    Show(obj);
    co_await dropPower->CoInit([this](int) { CallbackUpdateCheck(); });
    dropPower->UpdateList(PowerLimits());
    obj->SetActive(standsOpen);

    const RoomDetail& detail = Room().detail;
    banner->Draw(Room().unionId);
    ShowOnlyChild(*difficultyMarks, ToInt(Room().difficulty));
    textUseAp->text = fmt::format("AP-{}", detail.useAp);
    item->Draw(*manager, detail.itemId, ItemCount(detail.itemNum));
    item2->Draw(*manager, detail.itemId2, ItemCount(detail.itemNum2));
    UpdateDetail(detail);
}

void MainUnionSetRoomWindow::SettingInRoom(bool isHost)
{
    SetActive(objHostButton, isHost);
    SetActive(objGuestButton, !isHost);
    dropPower->At<ButtonEx>("Choice").SetInteravtable(isHost);
    dropPower->At("Arrow").SetActive(isHost);
    inputField->readOnly = !isHost;
    inputField->SetInteractable(isHost);
    inputField->At<Image>().SetEnabled(isHost);
    privateToggle->SetInteractable(isHost);
    // Off for the host too, so `isBulkInviteFriend` changes only through UpdateDetail, and the
    // loop below gives its label `offColor` in both roles.
    inviteToggle->SetInteractable(false);
    for (const Toggle* toggle : {privateToggle.Get(), inviteToggle.Get()})
        toggle->At<Text>("Label").color = toggle->IsInteractable() ? onColor : offColor;
}

void MainUnionSetRoomWindow::Open(Callback<> changed)
{
    onChanged = std::move(changed);
    UIWindowBase::Open();
    // Starts again from the room's settings, so edits that were left unconfirmed at the last
    // closing are dropped.
    UpdateDetail(Room().detail);
}

void MainUnionSetRoomWindow::UpdateDetail(const RoomDetail& detail)
{
    // A limit outside 0 to ANY_POWER is clamped so that the index stays within the list. ANY_POWER
    // or more selects entry 0, and 0 or less selects the last one.
    dropPower->SetSelectIndex(RoomDetail::ANY_POWER - std::clamp(detail.limitPower, 0, RoomDetail::ANY_POWER));
    privateToggle->SetOn(detail.isPrivateRoom, Notify::No);
    inviteToggle->SetOn(detail.isBulkInviteFriend, Notify::No);
    // Kept aside so that Chosen can hand it back unchanged.
    isBulkInviteGroup = detail.isBulkInviteGroup;
    SetComment(detail.comment);
}

void MainUnionSetRoomWindow::FollowRoom(const RoomDetail& before)
{
    RoomDetail next = Room().detail;
    // Only a host with the window open can have edits worth keeping; otherwise the room's settings
    // are taken as they are.
    if (GetState() != State::HIDE && objHostButton->IsActive()) {
        const RoomDetail chosen = Chosen();
        // Compared with the settings before the read, not the new ones. If the limit was 3, the
        // host chose 5 and the read brings 4, then 5 stays; if the host left it at 3, it becomes
        // 4.
        if (chosen.limitPower != before.limitPower)
            next.limitPower = chosen.limitPower;
        if (chosen.isPrivateRoom != before.isPrivateRoom)
            next.isPrivateRoom = chosen.isPrivateRoom;
        // Takes the field's raw text, as Chosen would put the default comment into a field that
        // the host has just emptied.
        if (chosen.comment != before.comment)
            next.comment = inputField->GetText();
    }
    UpdateDetail(next);
}

RoomDetail MainUnionSetRoomWindow::Chosen() const
{
    // Only the settings are filled in. The costs, such as `useAp` and the items, keep their
    // default values, so the result is no full copy of the room's detail.
    return {.limitPower = RoomDetail::ANY_POWER - dropPower->SelectIndex(),
        .comment = inputField->GetText().empty() ? DEFAULT_COMMENT : inputField->GetText(),
        .isPrivateRoom = privateToggle->IsOn(),
        .isBulkInviteFriend = inviteToggle->IsOn(),
        .isBulkInviteGroup = isBulkInviteGroup};
}

const UnionBattle::RoomData& MainUnionSetRoomWindow::Room() const
{
    return MainUnion::Get(*mainManager->main).roomData;
}

void MainUnionSetRoomWindow::SetComment(std::string text)
{
    // A comment of nothing but spaces becomes empty, which Chosen then reads as the default. The
    // field is set without notice, so the button is checked by hand afterwards.
    inputField->SetText(ObxExtensions::IsNullOrWhiteSpace(text) ? "" : text, Notify::No);
    CallbackUpdateCheck();
}

void MainUnionSetRoomWindow::CallbackUpdateCheck()
{
    const RoomDetail& room = Room().detail;
    const RoomDetail chosen = Chosen();
    // An emptied field alone does not count as a change, although Chosen returns the default
    // comment for it, which may differ from the room's.
    buttonChange->SetInteravtable(chosen.limitPower != room.limitPower || chosen.isPrivateRoom != room.isPrivateRoom
        || (!inputField->GetText().empty() && chosen.comment != room.comment));
}

void MainUnionSetRoomWindow::OnClickToggle()
{
    PlaySound("OK2");
    CallbackUpdateCheck();
}

void MainUnionSetRoomWindow::OnClick_Change()
{
    PlaySound("OK2");
    // A read of the room may come while the window closes.
    Close(
        [this, chosen = Chosen()] {
            // Puts the settings from the moment of the tap back on show first, so that a call of
            // Chosen in `onChanged` gets them even if FollowRoom has redrawn the controls
            // meanwhile.
            UpdateDetail(chosen);
            onChanged();
        },
        false);
}

} // namespace game
