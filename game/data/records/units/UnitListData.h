// A unit as designed. What the player made of an owned one is in StockUnitInfo.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/data/master/Record.h"

namespace game {

struct UnitListData : Record<UnitListData> {
    int id = 0;
    int picture_book_id = 0;
    int event_id = 0; // the event in which it earns event_point_percent more points
    int event_point_percent = 0;
    std::string unit_name;
    UnitParam::Sex sex{};
    ElementParam::Element element{};
    UnitParam::Job job{};
    RarityParam::Rarity rarity{};
    int base_hp = 0; // at level 1
    int base_atk = 0;
    float gro_hp = 0; // gained per level
    float gro_atk = 0;
    int speed = 0;
    int skill1 = 0; // a skill family: SkillData::skill_id
    std::string comment;
    std::string cv;
    int chara_id = 0; // shared by all units that show the same character
    int ability_id = 0;
    std::string icon_atlas_name;
    std::string identification_name; // names the character's voices and faces
    bool is_chara_quest = false;
    bool is_adv_download = false;

    void Declare(Columns& columns);
};

} // namespace game
