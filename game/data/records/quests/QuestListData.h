// A quest: the stories and the battle it plays, where it is listed and who may enter it.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/QuestType.h"
#include "game/data/master/Record.h"

namespace game {

namespace QuestListParam {

// How the table writes a QuestType of the same number.
ENUM(Type, MAIN, CHARA, EVENT, UNION, RAID)

} // namespace QuestListParam

namespace QuestListExt {

std::string_view ToName(QuestListParam::Type type);

} // namespace QuestListExt

struct QuestListData : Record<QuestListData> {
    enum class TransitionID { ScenarioOnly, BattleOnly, BattleScenario, BattleEpilogue, BattleScenarioEpilogue };

    int quest_id = 0;
    QuestType quest_type{};
    int battle_id = 0; // 0: story only
    int restriction_normal_id = 0;
    int restriction_hard_id = 0;
    std::string scenario_id; // before the battle; may be empty
    std::string epilogue_id; // after it
    std::string title;
    std::string quest_name;
    int battle_hard_id = 0; // 0: no hard mode
    int stage_id = 0;
    int chapter = 0;
    int chara_lv = 0; // the level at which chara_id opens this character quest
    int chara_id = 0;
    int event_id = 0;
    int try_day_count = 0; // plays a day; 0 or less: any number
    int try_day_count_hard = 0;
    int union_id = 0;
    int use_item_cnt = 0; // of the union boss's two entry items
    int use_item_cnt2 = 0;
    int need_rank = 0;
    int coop_diff = 0;
    int is_hidden = 0;
    int join_limit = 0; // 1: a co-op battle fought alone

    TransitionID GetTransition() const;
    void Declare(Columns& columns);
};

} // namespace game
