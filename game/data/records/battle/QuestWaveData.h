// One wave of a battle: up to three monsters, what they may drop, and where the party stands meanwhile.
// The accessors count from 0 and answer zeros for an index without a slot.
#pragma once

#include "engine/base/Math.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct QuestWaveData : Record<QuestWaveData> {
    struct Drop {
        KindParam::Category kind{};
        int masterId = 0;

        bool operator==(const Drop&) const = default;
    };
    struct Monster {
        int id = 0; // 0: an empty place
        int boss_flag = 0; // 1 or 2: a boss
        int level = 0;
        engine::Vec3 offset{};
        std::array<Drop, 15> drops;
    };

    int wave_id = 0;
    std::array<Monster, 3> monsters;
    std::array<engine::Vec3, 6> unitOffsets{};
    std::array<engine::Vec3, 6> hpOffsets{};

    int GetMonsterID(int index) const { return Slot(monsters, index).id; }
    int GetMonsterBossFlag(int index) const { return Slot(monsters, index).boss_flag; }
    int GetMonsterLevel(int index) const { return Slot(monsters, index).level; }
    engine::Vec3 GetMonsterParentOffset(int index) const { return Slot(monsters, index).offset; }
    engine::Vec3 GetUnit(int index) const { return Slot(unitOffsets, index); }
    engine::Vec3 GetHp(int index) const { return Slot(hpOffsets, index); }

    // What the quest pages list as possible drops, each once. The real drops come from the server.
    std::vector<Drop> GetDrop() const;
    // None for an empty slot and for a category that has no table to show it from.
    static std::optional<Drop> GetDrop(KindParam::Category kind, int masterId);
    void Declare(Columns& columns);
};

} // namespace game
