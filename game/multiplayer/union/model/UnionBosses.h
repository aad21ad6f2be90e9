// What the tables say of the union bosses and their quests, and which of them are on schedule.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/RarityParam.h"
#include "game/model/union/UnionRoom.h"
#include "game/model/union/UnionSchedule.h"

namespace game {
struct QuestListData;
}

namespace game::UnionBattle {

// One difficulty of one boss.
struct UnionQuest {
    // These raise if the boss or the battle has no row. Without such a quest, `questId` is 0.
    static UnionQuest Of(const QuestListData& quest);
    static UnionQuest Find(int unionId, Difficulty difficulty);

    int unionId = 0, questId = 0;
    Difficulty difficulty = Difficulty::NONE;
    int needRank = 0, needAp = 0;
    ItemInfo needItem1, needItem2; // the id 0 for none
};

struct UnionBossInfo {
    // Passes over the bosses that the tables lack or put into no group.
    void Fill(const std::vector<UnionReceiveScheduleInfo>& schedules);
    bool HasBosses(Group group) const { return table.contains(group); }
    std::vector<UnionReceiveScheduleInfo> List() const; // by `listType`

    std::map<Group, std::vector<UnionReceiveScheduleInfo>> table;
    Group selectGroup{};
    ListType listType = ListType::DEFAULT;
};

// Of the first boss in the first wave of the union's first quest; NONE without one.
ElementParam::Element GetEnemyElement(int unionId);
// Of the summon that looks like that boss; N without one.
RarityParam::Rarity GetRarity(int unionId);

template <class Entry>
std::vector<int> UnionIdsOf(const std::vector<Entry>& entries)
{
    std::vector<int> ids;
    std::ranges::transform(entries, std::back_inserter(ids), &Entry::unionId);
    return ids;
}

// Each once, in the order of the schedule table.
std::vector<int> GetUnionIdArray(std::span<const int> scheduleIds);

// No bit for a number that is no difficulty.
BitDifficulty ToBit(Difficulty difficulty);
Difficulty ToEnum(BitDifficulty bit); // NORMAL for anything but a single bit
bool HasBit(BitDifficulty set, Difficulty difficulty);

} // namespace game::UnionBattle
