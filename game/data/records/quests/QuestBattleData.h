// The battle behind a quest: its cost, place, music, missions and waves.
#pragma once

#include "engine/base/Math.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct QuestBattleData : Record<QuestBattleData> {
    static constexpr int MAX_WAVE = 10;

    struct Mission {
        int id = 0;
        int reward = 0;
    };

    int battle_id = 0;
    int ap = 0; // before campaigns
    int battle_map_id = 0;
    int battle_map_type = 0; // 1: a special map
    std::string normal_bgm_id;
    std::string boss_bgm_id;
    std::array<Mission, 3> missions;
    int continue_limit = 0;
    float offset_x = 0;
    float offset_y = 0;
    float offset_z = 0;
    std::vector<int> wave; // QuestWaveData ids in playing order, without gaps

    // Both answer 0 for an index without a mission.
    int GetMissionId(int index) const { return Slot(missions, index).id; }
    int GetMissionReward(int index) const { return Slot(missions, index).reward; }
    int GetWaveCount() const { return static_cast<int>(wave.size()); }
    engine::Vec3 GetCameraOffset() const { return {offset_x, offset_y, offset_z}; }
    void Declare(Columns& columns);
};

} // namespace game
