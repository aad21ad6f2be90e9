// How a skill (SkillEffectData) or any other happening (GenericEffectData) is staged: an effect, a sound, and up to
// eight timed stages.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/master/Record.h"

namespace game {

struct SkillEffectData : Record<SkillEffectData> {
    static constexpr int EFFECT_NODE_MAX = 8;

    NESTED_ENUM(EffectType, NONE, TRIGGER, TARGET, FIELD, MOVE_TARGET, ATTENUATION_MOVE_TARGET, MOVE_TARGET_RETURN,
        MOVE_TARGET_POSITION, MOVE_TARGET_ROTATION, TRIGGER_GROUND, TARGET_GROUND, ALL_TRIGGER, ALL_TARGET, LOOK_TARGET)

    struct EffectNode {
        float awake_time = 0; // seconds after the effect starts
        float end_time = 0; // seconds after it woke
        EffectType effect_type{};
        float distance = 0;
    };

    int id = 0;
    std::string file_name;
    std::string sound_id;
    float sound_start_time = 0;
    std::string voice_id;
    float voice_start_time = 0;
    std::array<EffectNode, EFFECT_NODE_MAX> node;

    void Declare(Columns& columns);
};

struct GenericEffectData : Record<GenericEffectData> {
    int id = 0;
    std::string file_name;
    int sound_id = 0;
    float sound_start_time = 0;
    std::array<SkillEffectData::EffectNode, SkillEffectData::EFFECT_NODE_MAX> node; // without distances

    void Declare(Columns& columns);
};

} // namespace game
