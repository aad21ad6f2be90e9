/*
 * Draws one member and runs the balloon of actions on it. UpdateMember ties the row to a member
 * and to the layout, and has to come before any tap, since the rules for the buttons read the
 * guild through the layout. MayChangeRole and MayExpel decide both which buttons react and, at the
 * tap, whether the action runs. The actions themselves are tasks of the layout.
 */
#include "game/guild/info/MainGroupInfoMember.h"

#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/guild/info/MainGroupInfoLayout.h"
#include "game/model/social/UserParams.h"
#include "game/social/UserBanner.h"
#include "game/social/common/RecordList.h"
#include "game/social/common/UserLists.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupInfoMember)

void MainGroupInfoMember::UpdateMember(const GroupMemberInfoData& member, MainGroupInfoLayout& owner)
{
    // Set before SetBalloonButton, which reads the viewer's role through it.
    layout = &owner;
    localMenberData = member;
    const UserBannerParam user{member.userId, member.summonId, member.summonArousal, member.userName, member.userRank,
        member.degreeId, member.degreeOption, member.power, member.lastLoginUnixtime, member.partnerUnitId,
        member.friendShip};
    userBanner->UpdateBanner(user, *owner.mainManager);
    SetActive(masterMarkObject, member.IsMaster());
    SetActive(leaderMarkObject, member.IsLeader());

    // The row may have shown another member. A motion left running would set the balloon's
    // visibility at its end and undo the Hide below.
    balloonMotion.Stop();
    Hide(balloon);
    SetBalloonButton();
}

void MainGroupInfoMember::SetBalloonButton()
{
    // Appoint and deprive exclude each other: a member who already has permission gets only the
    // second.
    SetActive(appointButton, !localMenberData.IsPermission());
    SetActive(depriveButton, localMenberData.IsPermission());
    SetActive(masterAssignButton, layout->Group().HasMaster());
    for (const Ref<ButtonEx>& button : {appointButton, depriveButton, masterAssignButton})
        button->SetInteravtable(MayChangeRole());
    expelButton->SetInteravtable(MayExpel());
}

bool MainGroupInfoMember::MayChangeRole() const
{
    return layout->Group().HasMaster() && !localMenberData.IsMaster();
}

bool MainGroupInfoMember::MayExpel() const
{
    // The master may expel all but the master, a leader only members without permission. For a
    // leader facing another member with permission this gives false || (true && false), so the
    // button is off.
    return MayChangeRole() || (layout->Group().HasLeader() && !localMenberData.IsPermission());
}

void MainGroupInfoMember::OnClickNodeButton()
{
    // Taps during a motion are dropped, so opening and closing cannot overlap.
    if (!balloonMotion.IsRunning())
        balloonMotion = Run(CoPlayBalloon(!balloon->Host().IsActive()));
}

void MainGroupInfoMember::OnCloseBalloon()
{
    // The call below toggles, so without this check a scroll would open closed balloons.
    if (balloon->Host().IsShown())
        OnClickNodeButton();
}

Task MainGroupInfoMember::CoPlayBalloon(bool opens)
{
    // Done while the balloon is still hidden, so OnCloseBalloon ignores a scroll that this sets
    // off.
    if (opens)
        Host().FindAbove<RecordList>()->BringIntoView(Host());
    PlaySound(opens ? "WindowOpen" : "WindowClose");
    Show(balloon);
    balloon->Play(opens ? "balloon@Open" : "balloon@Close");
    co_await Until([this] { return balloon->IsEndAnim(); });
    // A closing balloon is hidden only now, or its animation would not be seen.
    SetActive(balloon, opens);
}

void MainGroupInfoMember::OnClickProfileButton()
{
    OpenProfile(*layout->mainManager, localMenberData.userId);
}

void MainGroupInfoMember::OnClickLeaderSetButton()
{
    const int64_t id = localMenberData.userId;
    RunIf(MayChangeRole(), localMenberData.IsLeader() ? layout->DeprivationLeader(id) : layout->AppointmentLeader(id));
}

void MainGroupInfoMember::OnClickExpelButton()
{
    RunIf(MayExpel(), layout->ExpelMember(localMenberData.userId));
}

void MainGroupInfoMember::OnClickMasterAssignButton()
{
    RunIf(MayChangeRole(), layout->AssignMaster(localMenberData.userId));
}

// On the layout, since this row may be hidden or bound anew meanwhile.
void MainGroupInfoMember::RunIf(bool isAllowed, Task operation)
{
    layout->Run(isAllowed ? std::move(operation) : layout->NoPermission());
}

} // namespace game
