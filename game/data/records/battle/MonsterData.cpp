/*
 * Maps the columns of an enemy's row to the fields of its record. Declare binds the identity
 * itself and passes the same Columns object to five private helpers, one for each group of fields;
 * none of them reads what another has filled. Repeated groups go through Numbered, whose second
 * argument is the number used in the column names of the first element. That number is 1 for
 * abilities and parts and 0 for the other groups, whereas the accessors in the header count from 0
 * throughout.
 */
#include "game/data/records/battle/MonsterData.h"

#include "game/data/master/Columns.h"

namespace game {

void MonsterData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("name", name);
    columns.Named("element", element);
    columns.Named("job", job);
    columns.Named("race_type", race_type);
    columns.Named("attack_type", attack_type);
    DeclareLooks(columns);
    DeclareStats(columns);
    DeclareSkills(columns);
    DeclareBreakAndBerserk(columns);
    DeclareBossStaging(columns);
}

void MonsterData::DeclareLooks(Columns& columns)
{
    columns.Strict("cutin_id", cutin_id);
    columns.Strict("model_id", model_id);
    columns.Strict("model_scale", model_scale);
    columns.Strict("effect_scale", effect_scale);
    columns.Strict("model_pos_x", model_pos_x);
    columns.Strict("model_pos_y", model_pos_y);
    columns.Strict("model_pos_z", model_pos_z);
    columns.Strict("normal_hit_awake_time", normal_hit_awake_time);
    // The column name differs from the field here, so a search for skill_awake_time does not find
    // the column.
    columns.Strict("skill_delay_awake", skill_awake_time);
    columns.Strict("face_offset_x", face_offset_x);
    columns.Strict("icon_id", icon_id);
}

void MonsterData::DeclareStats(Columns& columns)
{
    columns.Strict("hp", hp);
    columns.Strict("attack", attack);
    columns.Strict("speed", speed);
    columns.Lenient("coef_hp", coef_hp);
    columns.Lenient("coef_attack", coef_attack);
    columns.Lenient("gro_coef_hp", gro_coef_hp);
    columns.Lenient("gro_coef_attack", gro_coef_attack);
    columns.Strict("evasion_percent", evasion_percent);
    columns.Strict("critical_percent", critical_percent);
    columns.Strict("defense", defense);
    columns.Strict("physical_resist", physical_resist);
    columns.Strict("magic_resist", magic_resist);
    columns.Strict("sleep_resist", sleep_resist);
    columns.Strict("paralysis_resist", paralysis_resist);
    columns.Strict("silent_resist", silent_resist);
    columns.Strict("poison_resist", poison_resist);
    columns.Strict("phantom_resist", phantom_resist);
    // Columns ability_id1 to ability_id3 fill slots 0 to 2, so GetAbilityId(0) answers what
    // ability_id1 holds.
    Numbered(abilityIds, 1, [&](int n, int& ability) { columns.Strict({"ability_id{}", n}, ability); });
}

void MonsterData::DeclareSkills(Columns& columns)
{
    columns.Strict("cool_time", cool_time);
    columns.Strict("phase0_hp", phase0_hp);
    columns.Strict("phase1_hp", phase1_hp);
    // The size of the array decides which columns are read: ten slots mean s0_id, s0_ct and s0_cd
    // up to s9_id, s9_ct and s9_cd. Changing the size changes the columns the table has to offer.
    Numbered(skills, 0, [&](int n, Skill& skill) {
        columns.Strict({"s{}_id", n}, skill.id);
        columns.Strict({"s{}_ct", n}, skill.ct);
        columns.Strict({"s{}_cd", n}, skill.cd);
    });
    Numbered(reaches, 0, [&](int n, Reach& reach) {
        columns.Strict({"reach{}_hp", n}, reach.hp);
        // The outer number names the threshold and the inner one the step. The last skill of the
        // second threshold is therefore reach1_s2, read back with GetReachSkillId(1, 2).
        Numbered(reach.skills, 0, [&](int step, int& skill) { columns.Strict({"reach{}_s{}", n, step}, skill); });
    });
}

void MonsterData::DeclareBreakAndBerserk(Columns& columns)
{
    columns.Strict("bb_flag", bb_flag);
    columns.Strict("break_pt", break_pt);
    columns.Strict("break_time", break_time);
    // Break effects share the Effect type with berserk but have no param column, so param stays 0
    // here.
    Numbered(breakEffects, 0, [&](int n, Effect& effect) {
        columns.Named({"break_status{}_type", n}, effect.type);
        columns.Strict({"break_percent{}", n}, effect.percent);
    });
    Numbered(berserks, 0, [&](int stage, Berserk& berserk) {
        columns.Strict({"bsk{}_hp_percent", stage}, berserk.hp_percent);
        columns.Strict({"bsk{}_time", stage}, berserk.time);
        // Both numbers start at 0, the stage first and then the effect. For stage 2 and effect 3
        // the columns are bsk2_status3_type, bsk2_percent3 and bsk2_param3, and GetBskPercent(2,
        // 3) reads the second of them.
        Numbered(berserk.effects, 0, [&](int n, Effect& effect) {
            columns.Named({"bsk{}_status{}_type", stage, n}, effect.type);
            columns.Strict({"bsk{}_percent{}", stage, n}, effect.percent);
            columns.Lenient({"bsk{}_param{}", stage, n}, effect.param);
        });
    });
}

void MonsterData::DeclareBossStaging(Columns& columns)
{
    columns.Strict("action_type", action_type);
    columns.Strict("skill_id", skill_id);
    columns.Strict("time_interval", time_interval);
    columns.Strict("prevent_point", prevent_point);
    columns.Strict("prevent_time", prevent_time);
    columns.Text("prevent_text1", prevent_text1);
    columns.Text("prevent_text2", prevent_text2);
    columns.Strict("motion_sync", motion_sync);
    columns.Strict("offset_x", offset_x);
    columns.Strict("offset_y", offset_y);
    columns.Strict("offset_z", offset_z);
    columns.Text("env_effect_name", env_effect_name);
    columns.Text("skillmotion_effect_name", skillmotion_effect_name);
    columns.Strict("parts_target_flag", parts_target_flag);
    // Column numbers start at 1 but slots at 0: countdown_skill_id1 is what GetCountdownSkill(0)
    // answers.
    Numbered(parts, 1, [&](int n, Parts& set) {
        columns.Strict({"countdown_skill_id{}", n}, set.countdown_skill_id);
        columns.Text({"parts_target_text{}", n}, set.target_text);
        columns.Text({"parts_effect{}", n}, set.effect);
    });
}

} // namespace game
