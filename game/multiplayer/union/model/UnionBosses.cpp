/*
 * Looks up the union bosses in the master tables and sorts the server's schedules for the boss
 * list. UnionQuest joins a quest with its boss's cost, and UnionBossInfo keeps the schedules by
 * group so that List can pick from them. Element and rarity both go through the monster found for
 * the union id, and fall back to NONE and N without one.
 */
#include "game/multiplayer/union/model/UnionBosses.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/events/UnionData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"

namespace game::UnionBattle {
namespace {

// Follows the union id to its first quest, that quest's battle, the battle's first wave and the
// first monster flagged as boss there. Other quests of the same boss and later waves are not
// looked at, and a gap anywhere gives null.
const MonsterData* FindBossMonster(int unionId)
{
    const auto* quest =
        Tables().GetQuestListDataTable().FindFirst([&](const auto& each) { return each.union_id == unionId; });
    const auto* battle = quest ? Tables().GetQuestBattleDataTable().Find(quest->battle_id) : nullptr;
    const auto* wave =
        battle && !battle->wave.empty() ? Tables().GetQuestWaveDataTable().Find(battle->wave.front()) : nullptr;
    if (!wave)
        return nullptr;
    const auto boss = std::ranges::find_if(wave->monsters, [](const auto& each) { return each.boss_flag != 0; });
    return boss == wave->monsters.end() ? nullptr : Tables().GetMonsterDataTable().Find(boss->id);
}

} // namespace

UnionQuest UnionQuest::Of(const QuestListData& quest)
{
    // At needs the record to exist, here and for the battle below. The boss names the items to pay
    // with, and the quest says how many.
    const UnionBattleBossListData& boss = Tables().GetUnionBattleBossDataTable().At(quest.union_id);
    return {.unionId = quest.union_id,
        .questId = quest.quest_id,
        .difficulty = static_cast<Difficulty>(quest.coop_diff),
        .needRank = quest.need_rank,
        .needAp = Tables().GetQuestBattleDataTable().At(quest.battle_id).ap,
        .needItem1 = {KindParam::Category::Item, boss.use_item_id, quest.use_item_cnt},
        .needItem2 = {KindParam::Category::Item, boss.use_item_id2, quest.use_item_cnt2}};
}

UnionQuest UnionQuest::Find(int unionId, Difficulty difficulty)
{
    const QuestListData* quest = Tables().GetQuestListDataTable().FindFirst(
        [&](const auto& each) { return each.union_id == unionId && each.coop_diff == ToInt(difficulty); });
    // Without such a quest only the id and difficulty are filled in, so questId and the costs keep
    // their defaults.
    return quest ? Of(*quest) : UnionQuest{.unionId = unionId, .difficulty = difficulty};
}

void UnionBossInfo::Fill(const std::vector<UnionReceiveScheduleInfo>& schedules)
{
    table.clear();
    for (const UnionReceiveScheduleInfo& schedule : schedules) {
        const UnionBattleBossListData* boss = Tables().GetUnionBattleBossDataTable().Find(schedule.unionId);
        // The range is checked before the cast, so a group outside it never becomes a key of the
        // table.
        if (boss && boss->group_type >= ToInt(Group::EVENT) && boss->group_type <= ToInt(Group::DARK))
            table[static_cast<Group>(boss->group_type)].push_back(schedule);
    }
}

std::vector<UnionReceiveScheduleInfo> UnionBossInfo::List() const
{
    const std::vector<int>& selection = Share::Get().param.unionRoom.selectUnionIdList;
    std::vector<UnionReceiveScheduleInfo> list;
    for (const auto& [group, schedules] : table) {
        std::ranges::copy_if(schedules, std::back_inserter(list), [&](const UnionReceiveScheduleInfo& each) {
            return listType == ListType::FILTER ? std::ranges::count(selection, each.unionId) > 0
                                                : group == selectGroup;
        });
    }
    return list;
}

ElementParam::Element GetEnemyElement(int unionId)
{
    const MonsterData* boss = FindBossMonster(unionId);
    return boss ? boss->element : ElementParam::Element::NONE;
}

RarityParam::Rarity GetRarity(int unionId)
{
    const MonsterData* boss = FindBossMonster(unionId);
    const SummonListData* summon = Tables().GetSummonListDataTable().FindFirst(
        [&](const auto& each) { return boss && each.model_id == boss->model_id; });
    return summon ? summon->rarity : RarityParam::Rarity::N;
}

// The order is that of the schedule table, not of the argument. If schedule 1 comes first with 5
// and 6, and schedule 2 follows with 6 and 7, asking for 2 and 1 gives 5, 6, 7.
std::vector<int> GetUnionIdArray(std::span<const int> scheduleIds)
{
    std::vector<int> ids;
    for (const UnionScheduleListData& schedule : Tables().GetUnionScheduleListDataTable()) {
        for (const int id : schedule.unionIds) {
            if (std::ranges::count(scheduleIds, schedule.id) > 0 && std::ranges::count(ids, id) == 0)
                ids.push_back(id);
        }
    }
    return ids;
}

BitDifficulty ToBit(Difficulty difficulty)
{
    const bool isKnown = difficulty >= Difficulty::NONE && difficulty <= Difficulty::MASTER;
    // A value of 0 gives 2 and 1 gives 4; the added 1 leaves the lowest bit to a value of -1. An
    // unknown difficulty has no bit, so HasBit is false for it.
    return static_cast<BitDifficulty>(isKnown ? 1 << (ToInt(difficulty) + 1) : 0);
}

Difficulty ToEnum(BitDifficulty bit)
{
    const std::vector<Difficulty> all = ValuesOf<Difficulty>();
    // Compares whole values through ToBit, so a set of two or more bits matches no difficulty and
    // gives NORMAL.
    const auto found = std::ranges::find(all, bit, ToBit);
    return found == all.end() ? Difficulty::NORMAL : *found;
}

bool HasBit(BitDifficulty set, Difficulty difficulty)
{
    return (ToInt(set) & ToInt(ToBit(difficulty))) != 0;
}

} // namespace game::UnionBattle
