#include "game/multiplayer/union/MainUnion.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/ui/framework/Main.h"

namespace game {

ElementParam::Element UnionBattle::GetEnemyElement(int unionId)
{
    const auto* quest =
        Tables().GetQuestListDataTable().FindFirst([&](const auto& each) { return each.union_id == unionId; });
    const auto* battle = quest ? Tables().GetQuestBattleDataTable().Find(quest->battle_id) : nullptr;
    const auto* wave =
        battle && !battle->wave.empty() ? Tables().GetQuestWaveDataTable().Find(battle->wave.front()) : nullptr;
    if (!wave)
        return ElementParam::Element::NONE;
    const auto boss = std::ranges::find_if(wave->monsters, [](const auto& each) { return each.boss_flag != 0; });
    const auto* monster = boss == wave->monsters.end() ? nullptr : Tables().GetMonsterDataTable().Find(boss->id);
    return monster ? monster->element : ElementParam::Element::NONE;
}

MainUnion& MainUnion::Get(Main& main)
{
    if (!Main::GetCookie<MainUnion>())
        Main::EditCookie<MainUnion>().Clear();
    return *Main::GetCookie<MainUnion>();
}

void MainUnion::Clear()
{
    const UnionBattle::RoomDetail& last = Share::Get().param.unionRoom.detail;
    *this = {};
    roomData.detail = {.limitPower = last.limitPower,
        .comment = last.comment,
        .isPrivateRoom = last.isPrivateRoom,
        .isBulkInviteFriend = last.isBulkInviteFriend,
        .isBulkInviteGroup = last.isBulkInviteGroup};
}

} // namespace game
