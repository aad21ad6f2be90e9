// The Tandem of a weapon family at one strength: who must stand in the chain, and what it then does.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct TandemSkillData : Record<TandemSkillData> {
    static constexpr int NO_ENTRY = -1;

    // What one member of the chain must be. By type, index is 0: an element (6 = any), 1: a job, 2: a chara_id,
    // 3: a rarity (0 = any).
    struct Condition {
        int type = NO_ENTRY;
        int index = NO_ENTRY;
    };

    int id = 0;
    int tandem_id = 0; // the family, which weapons name
    int weapon_strval = 0;
    std::string name;
    std::string description;
    int effect_id = 0;
    std::string sound_key;
    int skill_type = 0; // the SkillData it carries out
    int damage = 0; // only shown
    std::array<Condition, 6> conditions;
    float tiling_x = 0;
    float tiling_y = 0;
    float offset_x = 0;
    float offset_y = 0;

    // The entries in use. There are as many as the Tandem costs stones.
    std::vector<int> types() const;
    std::vector<int> indexs() const;
    // NO_ENTRY for an index without a slot.
    int GetTandemTypes(int index) const;
    int GetTandemIndexs(int index) const;

    // A fixed row for trying the battle out.
    static TandemSkillData SetSample();
    void Declare(Columns& columns);
};

} // namespace game
