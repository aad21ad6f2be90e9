// A raid event's bosses, its map and the enemies on it.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RaidEnum.h"
#include "game/data/master/Record.h"

#include <limits>

namespace game {

struct RaidBossData : Record<RaidBossData> {
    int id = 0;
    int event_id = 0;
    int is_rare = 0;
    int monster_id = 0;
    int quest_id = 0;
    int minute = 0;
    int need_ap = 0; // the server's figure is the one that counts
    int entry_user_max = std::numeric_limits<int>::max();
    RaidEnum::Difficulty difficulty{};
    int need_rank = 0;

    void Declare(Columns& columns);
};

struct RaidMapData : Record<RaidMapData> {
    int event_id = 0;
    int m_enemy_id = 0; // these four are RaidMapEnemyData: monster, rare monster, boss, rare boss
    int mr_enemy_id = 0;
    int b_enemy_id = 0;
    int br_enemy_id = 0;
    float mr_percent = 0;
    float br_percent = 0;
    int item_id = 0;
    int raid_item_id = 0;
    int m_app_second = 0;
    int m_app_second_use_item = 0;
    int b_app_need_item = 0;
    std::string rim_hex_color = "#5DFF0048";

    void Declare(Columns& columns);
};

ENUM(RaidEnemyType, NORMAL, RARE)

namespace RaidMapEnemyDataExt {

std::string_view RaidEnemyTypeName(RaidEnemyType type);

} // namespace RaidMapEnemyDataExt

struct RaidMapEnemyData : Record<RaidMapEnemyData> {
    struct Drop {
        KindParam::Category category = KindParam::Category::Item;
        int id = 0;
        int count = 0;
        int percent = 0;
    };

    int enemy_id = 0;
    RaidEnemyType raid_enemy_type{};
    std::string name;
    int monster_id = 0;
    int monster_hp = 0;
    std::array<Drop, 3> drops;
    int quest_id = 0;
    int minute_max = 0;
    int need_ep = 0;
    int entry_user_max = 0;

    void Declare(Columns& columns);
};

} // namespace game
