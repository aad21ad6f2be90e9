/*
 * Draws one slot from its member record and plays the stamps for it. Each redraw chooses between
 * the member's view and the empty place, and SetStamp relies on that choice, since it does nothing
 * while the member's view is hidden. One task handle is both the running stamp and the lock
 * against the next.
 */
#include "game/multiplayer/union/lobby/MainUnionRoomNode.h"

#include "engine/base/Clock.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/social/stamps/Stamp.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainUnionRoomNode)
REGISTER(MainUnionRoomAlpha)

void MainUnionRoomNode::UpdateNodeIcon(MainManager& manager, const UnionBattle::RoomParam& member)
{
    const bool existUser = member.userId != 0;
    textName->color = member.flagMySelf ? colorMyself : colorOther;
    textName->text = existUser ? fmt::format("{}  Rank {}", member.userName, member.rank)
                               : fmt::format("討伐メンバー{}", member.index + 1);
    SetActive(objIn, existUser);
    SetActive(objNone, !existUser);
    if (!existUser) {
        // Stopping the task also ends the lock, and the balloon must be hidden here because the
        // stopped task no longer gets to it.
        stampTask.Stop();
        Hide(balloon);
        return;
    }
    SetActive(objFriendShip, member.friendShip == FriendShip::FRIEND);
    ShowOnlyChild(*statusMarks, ToInt(member.status));
    // The choice counts from 1, so 1 shows child 0, while 0 and other members give -1, which is no
    // child.
    ShowOnlyChild(*dropBoostMarks, member.flagMySelf ? Share::Get().param.unionRoom.boostSelect - 1 : -1);
    partner->Draw(manager, member.partnerId);
    textPower->text = std::to_string(member.power);
    imagePowerRank->sprite = manager.main->atlasAccessor->GetBattlePowerRankIcon(int64_t{member.power});
}

void MainUnionRoomNode::SetStamp(int stampId)
{
    const Stamp stamp(stampId);
    if (stamp.IsEmpty() || IsStampLocked() || !objIn->IsShown())
        return;
    Show(balloon);
    stamp.ShowOn(*imageStamp);
    stampTask = Run(CoShowStamp());
}

Task MainUnionRoomNode::CoShowStamp()
{
    // Made at the start of the stamp, so the wait at the end lasts only for what is left of the
    // six seconds.
    Seconds unlocked(waitStampTime);
    PlaySound("WindowOpen");
    balloon->Play("Stamp@In");
    co_await Seconds(updateStampTime);
    balloon->Play("Stamp@Out");
    co_await Until([this] { return balloon->IsEndAnim(); });
    Hide(balloon);
    co_await unlocked;
}

void MainUnionRoomAlpha::OnUpdate()
{
    // A triangle wave of two seconds: time 0 gives 0, 0.5 gives 0.5, 1 gives 1 and 1.5 gives 0.5
    // again.
    group->alpha = static_cast<float>(1 - std::abs(std::fmod(Clock::Time(), 2) - 1));
}

} // namespace game
