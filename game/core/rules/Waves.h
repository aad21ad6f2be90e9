// What the master tables say about a quest's battle: its waves, what they drop, and the rewards of its co-op form.
// Unless said otherwise, a missing row is a data error and raises.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleRewardData.h"

namespace game {
struct QuestBattleData;
struct QuestListData;
} // namespace game

namespace game::Utils {

// In playing order. With any row missing: reported, and none at all.
std::vector<const QuestWaveData*> GetWaveData(int battleId);

// Each once, in the order of first appearance. Waves without a row are passed over.
std::vector<QuestWaveData::Drop> GetDrop(const QuestBattleData& battle);
std::vector<QuestBattleRewardData::DropData> GetRewardData(int battleId);

// The element of the wave's boss, or else its most frequent one; the earlier slot wins a tie.
struct WaveSummary {
    ElementParam::Element element = ElementParam::Element::NONE;
    bool isBoss = false;

    bool operator==(const WaveSummary&) const = default;
};

WaveSummary GetWaveElementAndBoss(const QuestWaveData& wave);
std::vector<WaveSummary> GetWaveElementAndBossArray(const QuestBattleData& battle);
std::vector<WaveSummary> GetWaveElementAndBossArray(const QuestListData& quest, bool isHard);

} // namespace game::Utils
