/*
 * Follows ids through the master tables, from a quest to its battle row, on to the wave rows and
 * from there to the monsters, and condenses what it finds into lists. MonstersOf turns a wave into
 * the list from which GetWaveElementAndBoss picks its one summary, and the array overloads repeat
 * that for each wave of a battle. Nothing is kept between calls, and GetWaveData hands out
 * pointers to the rows instead of copies.
 */
#include "game/core/rules/Waves.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/framework/kro/Debug.h"

namespace game::Utils {
namespace {

std::vector<WaveSummary> MonstersOf(const QuestWaveData& wave)
{
    std::vector<WaveSummary> monsters;
    for (const QuestWaveData::Monster& monster : wave.monsters) {
        // An id of 0 marks an empty slot. It has to be skipped before the lookup, because At
        // raises for an id without a row.
        if (monster.id != 0)
            monsters.push_back({Tables().GetMonsterDataTable().At(monster.id).element, monster.boss_flag != 0});
    }
    return monsters;
}

} // namespace

std::vector<const QuestWaveData*> GetWaveData(int battleId)
{
    try {
        std::vector<const QuestWaveData*> waves;
        for (int waveId : Tables().GetQuestBattleDataTable().At(battleId).wave)
            waves.push_back(&Tables().GetQuestWaveDataTable().At(waveId));
        return waves;
    } catch (const std::exception& exception) {
        Debug::LogException(exception);
        return {};
    }
}

std::vector<QuestWaveData::Drop> GetDrop(const QuestBattleData& battle)
{
    std::vector<QuestWaveData::Drop> drops;
    for (int waveId : battle.wave) {
        const QuestWaveData* wave = Tables().GetQuestWaveDataTable().Find(waveId);
        if (!wave)
            continue;
        for (const QuestWaveData::Drop& drop : wave->GetDrop()) {
            if (std::ranges::find(drops, drop) == drops.end())
                drops.push_back(drop);
        }
    }
    return drops;
}

std::vector<QuestBattleRewardData::DropData> GetRewardData(int battleId)
{
    // Without this table there are simply no rewards, which is not treated as an error.
    if (!Tables().IsCreateTable<QuestBattleRewardData>())
        return {};
    std::vector<QuestBattleRewardData::DropData> rewards;
    for (const QuestBattleRewardData& row : Tables().GetQuestBattleRewardDataTable()) {
        if (row.battle_id == battleId)
            rewards.push_back(row.Get());
    }
    return rewards;
}

WaveSummary GetWaveElementAndBoss(const QuestWaveData& wave)
{
    std::vector<WaveSummary> monsters = MonstersOf(wave);
    if (monsters.empty())
        return {};
    auto frequency = [&](WaveSummary monster) {
        return std::ranges::count(monsters, monster.element, &WaveSummary::element);
    };
    // max_element keeps the first of equals, which is what lets the earlier slot win. With the
    // elements A, B, B, A both count 2, and A is chosen.
    ElementParam::Element frequent = std::ranges::max_element(monsters, {}, frequency)->element;

    // Among several bosses, one of the most frequent element is preferred to an earlier one of
    // another element. With A, A and a boss B, no A is a boss, so the second search answers B.
    auto boss = std::ranges::find(monsters, WaveSummary{frequent, true});
    if (boss == monsters.end())
        boss = std::ranges::find(monsters, true, &WaveSummary::isBoss);
    return boss == monsters.end() ? WaveSummary{frequent, false} : *boss;
}

std::vector<WaveSummary> GetWaveElementAndBossArray(const QuestBattleData& battle)
{
    std::vector<WaveSummary> summaries;
    // A wave without monsters still adds its default summary, so the index in the result matches
    // the index in `wave`.
    for (int waveId : battle.wave)
        summaries.push_back(GetWaveElementAndBoss(Tables().GetQuestWaveDataTable().At(waveId)));
    return summaries;
}

std::vector<WaveSummary> GetWaveElementAndBossArray(const QuestListData& quest, bool isHard)
{
    return GetWaveElementAndBossArray(
        Tables().GetQuestBattleDataTable().At(isHard ? quest.battle_hard_id : quest.battle_id));
}

} // namespace game::Utils
