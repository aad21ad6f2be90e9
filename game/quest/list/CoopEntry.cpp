/*
 * Fills the shared union room state with the schedules and the chosen union's group, then hands
 * over to the dialogue that works from there.
 */
#include "game/quest/list/CoopEntry.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/multiplayer/union/boss/CoopDialogue.h"
#include "game/ui/framework/MainManager.h"

namespace game {

Task CoEnterCoop(Ref<MainManager> manager, int unionId, std::vector<UnionBattle::UnionReceiveScheduleInfo> schedules)
{
    MainUnion& room = MainUnion::Get(*manager->main);
    room.Clear();
    room.unionBossInfo.Fill(schedules);
    // The group comes from the master table, so unionId must have a row there.
    room.unionBossInfo.selectGroup =
        static_cast<UnionBattle::Group>(Tables().GetUnionBattleBossDataTable().At(unionId).group_type);
    co_await CoCoopDialogue(manager, unionId);
}

} // namespace game
