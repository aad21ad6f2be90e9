// Union battles: the bosses, when they appear, and the extra drops that diamonds buy.
#pragma once

#include "game/data/master/Record.h"

namespace game {

// Its quests are the QuestListData rows with its union_id, one for each difficulty.
struct UnionBattleBossListData : Record<UnionBattleBossListData> {
    int union_id = 0;
    int group_type = 0; // a UnionBattle::Group
    std::string summon_name;
    int use_item_id = 0; // entering takes these two; the quest says how many
    int use_item_id2 = 0;
    int draw_order = 0;
    int restriction_id = 0;

    void Declare(Columns& columns);
};

struct UnionScheduleListData : Record<UnionScheduleListData> {
    int id = 0;
    int64_t start_time = 0; // Unix seconds
    int64_t end_time = 0;
    std::vector<int> unionIds; // up to three, none of them 0

    void Declare(Columns& columns);
};

struct CoopBoostData : Record<CoopBoostData> {
    int id = 0; // the same as add_count
    int add_count = 0; // extra red boxes
    int diamond = 0;

    void Declare(Columns& columns);
};

} // namespace game
