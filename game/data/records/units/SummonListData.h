// A summon as designed: its two skills, and the treaty whose four bonuses act while it is in the party.
// The accessors answer 0 for an index without a slot.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct SummonListData : Record<SummonListData> {
    struct Skill {
        int id = 0;
        float arousal = 0; // damage percent gained per arousal level
        float arousal2 = 0; // status percent gained per arousal level
    };
    struct Treaty {
        int skill_id = 0; // 0: none
        float base = 0;
        float arousal = 0;
    };

    int id = 0;
    int picture_book_id = 0;
    int cutin_id = 0;
    int model_id = 0;
    std::string summon_name;
    RarityParam::Rarity rarity{};
    bool is_upper = false;
    bool is_rare = false;
    ElementParam::Element element{};
    float summon_time = 0; // seconds until its gauge is full
    int camera_type = 0;
    std::string effect_name;
    float play_time = 0;
    float hit_time = 0;
    float se_skip_time = 0;
    std::string se_name;
    std::string atlas_name;
    std::string skill_name;
    std::string skill_description;
    std::array<Skill, 2> skills;
    std::string treaty_name;
    std::string treaty_description; // {0} to {3} take the bonuses' values
    std::array<Treaty, 4> treaties;

    int GetSkillId(int index) const { return Slot(skills, index).id; }
    float GetSkillArousal(int index) const { return Slot(skills, index).arousal; }
    float GetSkillArousal2(int index) const { return Slot(skills, index).arousal2; }
    int GetTreatySkillId(int index) const { return Slot(treaties, index).skill_id; }
    float GetTreatyBase(int index) const { return Slot(treaties, index).base; }
    float GetTreatyArousal(int index) const { return Slot(treaties, index).arousal; }
    void Declare(Columns& columns);
};

} // namespace game
