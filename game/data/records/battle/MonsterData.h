// An enemy as designed: looks, stats at level 1, and how it fights.
// The accessors answer 0, NONE or an empty text for an index without a slot, and allocate nothing.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/MonsterParam.h"
#include "game/data/kinds/Slots.h"
#include "game/data/kinds/UnitParam.h"
#include "game/data/master/Record.h"

namespace game {

struct MonsterData : Record<MonsterData> {
    struct Skill {
        int id = 0; // below 1: an empty slot
        float ct = 0; // cool time in seconds
        float cd = 0; // announced this long before it is used
    };
    // Runs once, when the HP has fallen to this percentage.
    struct Reach {
        int hp = 0;
        std::array<int, 3> skills{};
    };
    struct Effect {
        MonsterBBParam::StatusType type{};
        int percent = 0;
        int param = 0; // berserk only: the slot that SKILL_READY fills
    };
    struct Berserk {
        int hp_percent = 0;
        int time = 0; // 0 or less: this stage never starts
        std::array<Effect, 4> effects;
    };
    struct Parts {
        int countdown_skill_id = 0;
        std::string target_text;
        std::string effect;
    };

    int id = 0;
    std::string name;
    ElementParam::Element element{};
    UnitParam::Job job{};
    MonsterParam::RaceType race_type{};
    MonsterParam::AttackType attack_type{};

    int cutin_id = 0;
    int model_id = 0;
    float model_scale = 0;
    float effect_scale = 0;
    float model_pos_x = 0; // these three replace the model's measured bounds, unless all are 0
    float model_pos_y = 0;
    float model_pos_z = 0;
    float normal_hit_awake_time = 0;
    float skill_awake_time = 0;
    float face_offset_x = 0;
    int icon_id = 0; // 0: an ordinary monster; else an enemy that looks and speaks like a unit

    int hp = 0;
    int attack = 0;
    int speed = 0;
    float coef_hp = 0; // growth per level, as a share of the value at level 1
    float coef_attack = 0;
    float gro_coef_hp = 0; // growth with the square of the level
    float gro_coef_attack = 0;
    int evasion_percent = 0;
    int critical_percent = 0;
    int defense = 0;
    int physical_resist = 0;
    int magic_resist = 0;
    int sleep_resist = 0;
    int paralysis_resist = 0;
    int silent_resist = 0;
    int poison_resist = 0;
    int phantom_resist = 0;
    std::array<int, 3> abilityIds{};

    float cool_time = 0; // seconds between two decisions
    int phase0_hp = 0; // below this percentage phase 1 begins
    int phase1_hp = 0;
    std::array<Skill, 10> skills; // three for each phase, and one more for the last
    std::array<Reach, 2> reaches;

    bool bb_flag = false; // can be broken and go berserk
    int break_pt = 0;
    int break_time = 0;
    std::array<Effect, 4> breakEffects;
    std::array<Berserk, 3> berserks;

    // What a raid or union boss does now and then, unless the players prevent it.
    int action_type = 0;
    int skill_id = 0;
    int time_interval = 0;
    int prevent_point = 0;
    int prevent_time = 0;
    std::string prevent_text1;
    std::string prevent_text2;

    float motion_sync = 0; // how far the camera follows its movement, 0 to 1
    float offset_x = 0;
    float offset_y = 0;
    float offset_z = 0;
    std::string env_effect_name;
    std::string skillmotion_effect_name;
    int parts_target_flag = 0;
    std::array<Parts, 2> parts;

    int GetAbilityId(int index) const { return Slot(abilityIds, index); }
    int GetSkillId(int index) const { return Slot(skills, index).id; }
    float GetSkillCt(int index) const { return Slot(skills, index).ct; }
    float GetSkillCountDown(int index) const { return Slot(skills, index).cd; }
    int GetReachHp(int index) const { return Slot(reaches, index).hp; }
    int GetReachSkillId(int reach, int index) const { return Slot(Slot(reaches, reach).skills, index); }
    MonsterBBParam::StatusType GetBreakStatusType(int index) const { return Slot(breakEffects, index).type; }
    int GetBreakPercent(int index) const { return Slot(breakEffects, index).percent; }
    int GetBskHpPercent(int stage) const { return Slot(berserks, stage).hp_percent; }
    int GetBskTime(int stage) const { return Slot(berserks, stage).time; }
    MonsterBBParam::StatusType GetBskStatusType(int stage, int index) const { return BskEffect(stage, index).type; }
    int GetBskPercent(int stage, int index) const { return BskEffect(stage, index).percent; }
    int GetBskParam(int stage, int index) const { return BskEffect(stage, index).param; }
    int GetCountdownSkill(int index) const { return Slot(parts, index).countdown_skill_id; }
    const std::string& GetPartsTargetText(int index) const { return Slot(parts, index).target_text; }
    const std::string& GetPartsEffectKey(int index) const { return Slot(parts, index).effect; }

    void Declare(Columns& columns);

private:
    const Effect& BskEffect(int stage, int index) const { return Slot(Slot(berserks, stage).effects, index); }
    void DeclareLooks(Columns& columns);
    void DeclareStats(Columns& columns);
    void DeclareSkills(Columns& columns);
    void DeclareBreakAndBerserk(Columns& columns);
    void DeclareBossStaging(Columns& columns);
};

} // namespace game
