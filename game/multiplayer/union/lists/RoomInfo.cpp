/*
 * Fills one room's row from the data of a search. `UpdateNode` draws the host, the texts and the
 * places taken, then leaves to `DrawLimits` what the room demands: the player's rank, the party's
 * strength and the quest's restriction. A row may be filled again with another room, so each
 * optional part is set both when it applies and when it does not.
 */
#include "game/multiplayer/union/lists/RoomInfo.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/multiplayer/union/UnionViews.h"
#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/ui/framework/Main.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(RoomInfo)

void RoomInfo::UpdateNode(MainManager& manager, const MainUnionRoomFindParam& room)
{
    partner->Draw(manager, room.charaMasterId);
    userNameText->text = room.userName;
    commentText->text = room.comment;
    SetActive(friendMark, room.ship == FriendShip::FRIEND);
    roomNameText->text = fmt::format("{}：{}", room.bossName, NameOf(room.difficulty));
    // The total is the number of marks in the layout, so text and marks agree on the room's size.
    roomNumText->text =
        fmt::format("<color=#52FFFFFF>{}</color><color=#FFFFFFFF>/{}</color>", room.userNum, roomNums.size());
    // Turns on the first marks and turns off the rest. With 4 marks and 2 users, places 0 and 1
    // are on, 2 and 3 are off.
    for (int place = 0; const Ref<Object>& mark : roomNums)
        mark->SetActive(place++ < room.userNum);
    DrawLimits(manager, room);
}

void RoomInfo::DrawLimits(MainManager& manager, const MainUnionRoomFindParam& room)
{
    // The rank needed is itself enough: at a limit of 20, rank 20 may tap the button and rank 19
    // sees the notice instead.
    const bool hasRank = Share::Get().param.userInfo.Rank() >= room.needRank;
    button->SetInteravtable(hasRank);
    SetActive(alpha, !hasRank);
    alphaText->text = fmt::format("ランクが足りません\n開放条件:RANK{}以上", room.needRank);

    // Guards the cast and the icon lookup below. `ANY_POWER` is the highest value with an icon;
    // for a value outside the range the icon is hidden.
    const bool isRank = room.powerRank >= 0 && room.powerRank <= UnionBattle::RoomDetail::ANY_POWER;
    SetActive(power, isRank);
    if (isRank)
        power->sprite =
            manager.main->atlasAccessor->GetBattlePowerRankIcon(static_cast<BattlePowerRank>(room.powerRank));

    const int restrictionId = Tables().GetUnionBattleBossDataTable().At(room.unionId).restriction_id;
    // A boss may have no restriction, so this lookup may yield null. The text is then emptied,
    // which also clears what an earlier room left in the row.
    const QuestRestrictionData* restriction = Tables().GetQuestRestrictionDataTable().Find(restrictionId);
    textRestriction->text =
        restriction ? fmt::format("<size=18px><color=red>{}</color></size>", restriction->name) : "";
}

} // namespace game
