// One skill at one level, and the words for a status. The accessors answer NONE or 0 for an index without a slot.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/SkillParam.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct SkillData : Record<SkillData> {
    struct Status {
        SkillParam::StatusType type{};
        int time = 0; // seconds; some types read it as a count or an interval
        int success_percent = 0;
        int percent = 0;
        int param = 0;
    };

    int id = 0;
    int skill_id = 0; // the family: shared by all levels of the skill
    int level = 0;
    std::string name;
    int recast_time = 0;
    std::string description;
    std::string description_cutin;
    int icon_id = 0;
    int effect_id = 0; // a SkillEffectData; 0: none
    int tandem_id = 0;
    bool cutin_flag = false;
    int motion_id = 0;
    int sound_id = 0;
    ElementParam::Element2 element2{};
    SkillParam::SkillType skill_type{};
    SkillParam::TargetType target{};
    int damage_percent = 0;
    int damage_count = 0;
    int heal_percent = 0;
    std::array<Status, SkillParam::MAX::SKILL_STATUS> statuses;

    SkillParam::StatusType GetStatusType(int index) const { return Slot(statuses, index).type; }
    int GetTime(int index) const { return Slot(statuses, index).time; }
    int GetSuccessPercent(int index) const { return Slot(statuses, index).success_percent; }
    int GetPercent(int index) const { return Slot(statuses, index).percent; }
    int GetParam(int index) const { return Slot(statuses, index).param; }
    int GetTimeMax() const;
    // Whether it lifts debuffs or one of the five basic ailments.
    bool HasTypeRecover() const;
    // How many places it reaches.
    int GetTargetCount() const;
    void Declare(Columns& columns);
};

struct SkillStatusType : Record<SkillStatusType> {
    int id = 0; // a SkillParam::StatusType
    std::string name;
    std::string description;

    static const std::string& StatusTypeName(SkillParam::StatusType value);
    static const std::string& StatusTypeDescription(SkillParam::StatusType value);
    void Declare(Columns& columns);
};

} // namespace game
